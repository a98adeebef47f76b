using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Assets;

/// <summary>Copies plain data with everything it holds, so that changes to the copy never reach what was authored. What
/// is shared in the source is shared in the copy, circles included. Things of the engine stay the same ones, and
/// callbacks are dropped.</summary>
public static class DeepCopyExtensions
{
    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<object, object> cloneMethod = typeof(object)
        .GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object,
        object>>();

    /// <summary>With <paramref name="onlySerializable"/>, fields marked as not serialised are taken over as they
    /// are.</summary>
    public static T DeepCopy<T>(this T original, bool onlySerializable) =>
        (T)Copy(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance), onlySerializable)!;

    /// <summary>An asset of its own with the same name and values. The things of the engine that it names stay the same
    /// ones.</summary>
    public static T CopyAsset<T>(this T original) where T : EngineObject =>
        (T)CopyFields(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance),
            onlySerializable: false);

    /// <summary>Texts count too; enumerations and records don't.</summary>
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

    /// <summary>Lists, maps and sets are filled anew by their own rules: their insides depend on who the elements
    /// are.</summary>
    static object? Refill(object source, Dictionary<object, object> copies, bool onlySerializable)
    {
        if (source is not (IList or IDictionary) && !IsSet(source.GetType()) || source.GetType()
            .GetConstructor([]) is not { } create)
            return null;
        object copy = create.Invoke(null);
        copies.Add(source, copy);
        if (source is IDictionary map)
            foreach (DictionaryEntry entry in map)
                ((IDictionary)copy)
                    .Add(Copy(entry.Key, copies, onlySerializable)!, Copy(entry.Value, copies, onlySerializable));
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

    /// <summary>Scene objects, components, assets, templates, pictures.</summary>
    static bool IsShared(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type)
            || (type.Assembly == typeof(EngineObject).Assembly && !type.IsValueType);
}
