using System.Reflection;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Registry;

/// <summary>Components set up like others.</summary>
public static class Extensions
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.Public;

    /// <summary>Takes over what the other's exact class declares; null, and nothing taken over, from another
    /// class.</summary>
    public static T? GetCopyOf<T>(this Component component, T other, bool exludePrivate) where T : Component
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
                    // One that refuses its value keeps its own.
                }
        foreach (var field in type.GetFields(exludePrivate ? Own : Own | BindingFlags.NonPublic))
            field.SetValue(component, field.GetValue(other));
        return (T)component;
    }

    public static T AddComponent<T>(this SceneObject one, T toAdd) where T : Component, new() =>
        one.AddComponent<T>().GetCopyOf(toAdd, exludePrivate: false)!;
}
