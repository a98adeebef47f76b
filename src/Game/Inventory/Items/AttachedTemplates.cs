using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Items;

/// <summary>One thing that an item brings into the world.</summary>
public sealed class AttachedTemplate(string name, Template? reference)
{
    SceneObject? specimen;

    public string Name => name;
    public Template? Reference => reference;

    /// <summary>The component of that class or interface that each such thing has on its object, to look at; null when
    /// it has none.</summary>
    public Component? Find(Type type)
    {
        specimen ??= reference?.Compose();
        foreach (var component in specimen?.Components ?? [])
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }
}

/// <summary>The things that an item brings into the world, found by name or by what they carry:
/// <c>attachedTemplates = { { "pickup", Pickups.Wood }, … }</c></summary>
public sealed class AttachedTemplates : IEnumerable<AttachedTemplate>
{
    readonly List<AttachedTemplate> list = [];

    public void Add(string name, Template? reference) => list.Add(new AttachedTemplate(name, reference));
    public void Add(AttachedTemplate attached) => list.Add(attached);

    public Template? GetTemplate(string key) =>
        list.Find(one => one.Reference is not null && one.Name == key)?.Reference;

    public bool FindAttachedTemplate<T>([NotNullWhen(true)] out Template? template) where T : class =>
        Find<T>(null, out template);

    public bool FindAttachedTemplate<T>(string key, [NotNullWhen(true)] out Template? template) where T : class =>
        Find<T>(key, out template);

    public IEnumerator<AttachedTemplate> GetEnumerator() => list.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();

    bool Find<T>(string? key, [NotNullWhen(true)] out Template? template) where T : class
    {
        foreach (var one in list)
            if ((key is null || one.Name == key) && one.Find(typeof(T)) is not null)
            {
                template = one.Reference!;
                return true;
            }
        template = null;
        return false;
    }
}
