using System.Collections;
using System.Reflection;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Assets;

/// <summary>Copies plain data with everything it holds, so that changes to the copy never reach the original. An object
/// that occurs several times in the original, even in a circle, also occurs only once in the copy. Objects of the
/// engine are shared instead of copied, and callbacks are left out.</summary>
public static class DeepCopyExtensions
{
    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<object, object> cloneMethod = typeof(object)
        .GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<object, object>>();

    /// <summary>If <paramref name="onlySerializable"/> is true, fields marked as not serialised aren't copied but share
    /// their objects with the original.</summary>
    public static T DeepCopy<T>(this T original, bool onlySerializable) =>
        (T)Copy(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance), onlySerializable)!;

    /// <summary>Returns a new asset with the same name and values. Objects of the engine that it refers to are
    /// shared.</summary>
    public static T CopyAsset<T>(this T original) where T : EngineObject =>
        (T)CopyFields(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance),
            onlySerializable: false);

    /// <summary>Returns true for numbers, characters, booleans and texts, but not for enumerations.</summary>
    public static bool IsPrimitive(this Type type) => type == typeof(string) || type.IsPrimitive;

    static object? Copy(object? source, Dictionary<object, object> copies, bool onlySerializable)
    {
        if (source is null or Delegate)
            return null;
        var type = source.GetType();
        if (type.IsPrimitive() || type.IsEnum || IsShared(type))
            return source;
        if (copies.TryGetValue(source, out var known))
            return known;
        if (source is not Array && Refill(source, copies, onlySerializable) is { } refilled)
            return refilled;
        if (source is not Array)
            return CopyFields(source, copies, onlySerializable);
        var array = (Array)cloneMethod(source);
        copies.Add(source, array);
        if (!type.GetElementType()!.IsPrimitive())
            array.ForEach((all, at) => all.SetValue(Copy(all.GetValue(at), copies, onlySerializable), at));
        return array;
    }

    static object CopyFields(object source, Dictionary<object, object> copies, bool onlySerializable)
    {
        object copy = cloneMethod(source);
        copies.Add(source, copy);
        for (var owner = source.GetType(); owner is not null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(Declared))
                CopyField(field, source, copy, copies, onlySerializable);
        return copy;
    }

    static void CopyField(FieldInfo field, object source, object copy, Dictionary<object, object> copies,
        bool onlySerializable)
    {
        if (field.FieldType.IsPrimitive() || IsShared(field.FieldType)
            || (onlySerializable && field.IsDefined(typeof(NonSerializedAttribute))))
            return;
        try
        {
            field.SetValue(copy, Copy(field.GetValue(source), copies, onlySerializable));
        }
        catch (Exception error)
        {
            Log.Message($"{field.DeclaringType}.{field.Name} stays shared in a copy: {error.Message}");
        }
    }

    /// <summary>Copies a list, map or set by adding copies of its elements to a new one. Copying its fields wouldn't
    /// work, because the inner order of a map or set depends on which objects it holds.</summary>
    static object? Refill(object source, Dictionary<object, object> copies, bool onlySerializable)
    {
        if (source is not (IList or IDictionary) && !IsSet(source.GetType())
            || source.GetType().GetConstructor([]) is not { } create)
            return null;
        object copy = create.Invoke(null);
        copies.Add(source, copy);
        if (source is IDictionary map)
            foreach (DictionaryEntry entry in map)
                ((IDictionary)copy).Add(Copy(entry.Key, copies, onlySerializable)!,
                    Copy(entry.Value, copies, onlySerializable));
        else if (source is IList list)
            foreach (object? item in list)
                ((IList)copy).Add(Copy(item, copies, onlySerializable));
        else
        {
            var add = source.GetType().GetMethod("Add")!;
            foreach (object? item in (IEnumerable)source)
                add.Invoke(copy, [Copy(item, copies, onlySerializable)]);
        }
        return copy;
    }

    static bool IsSet(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>);

    /// <summary>Returns true for types whose objects are never copied: scene objects, components, assets, templates and
    /// pictures.</summary>
    static bool IsShared(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type)
            || (type.Assembly == typeof(EngineObject).Assembly && !type.IsValueType);
}
