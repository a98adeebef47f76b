using System.Reflection;

namespace Dunefall.Game.Spare.Core.Registry;

/// <summary>Sets up components like existing ones.</summary>
public static class Extensions
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.Public;

    /// <summary>Copies everything that the other component's own class declares, but not what its base classes declare.
    /// If the classes differ, copies nothing and returns null.</summary>
    public static T? GetCopyOf<T>(this Component component, T other, bool excludePrivate) where T : Component
    {
        var type = component.GetType();
        if (type != other.GetType())
            return null;
        foreach (var property in type.GetProperties(Own | BindingFlags.NonPublic))
            if (property.CanWrite && property.CanRead)
                try
                {
                    property.SetValue(component, property.GetValue(other));
                }
                catch (TargetInvocationException)
                {
                    // A property that refuses the other's value keeps its own.
                }
        foreach (var field in type.GetFields(excludePrivate ? Own : Own | BindingFlags.NonPublic))
            field.SetValue(component, field.GetValue(other));
        return (T)component;
    }

    public static T AddComponent<T>(this SceneObject one, T toAdd) where T : Component, new() =>
        one.AddComponent<T>().GetCopyOf(toAdd, excludePrivate: false)!;
}
