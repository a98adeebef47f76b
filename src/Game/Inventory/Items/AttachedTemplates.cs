using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Dunefall.Game.Inventory.Items;

/// <summary>A named template of an object that shows an item in the world.</summary>
public sealed class AttachedTemplate(string name, Template? reference)
{
    SceneObject? specimen;

    public string Name => name;
    public Template? Reference => reference;

    /// <summary>Returns the first component of this class or interface on the template's object, or null. The component
    /// belongs to a sample that isn't in any scene, so it can only be read.</summary>
    public Component? Find(Type type)
    {
        specimen ??= reference?.Compose();
        foreach (var component in specimen?.Components ?? [])
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }
}

/// <summary>The templates of objects that show an item in the world. They are found by their name or by a component of
/// their object: <c>attachedTemplates = { { "pickup", Pickups.Wood }, … }</c></summary>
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
