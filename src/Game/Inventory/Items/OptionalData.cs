using Dunefall.Engine.Interface;

namespace Dunefall.Game.Inventory.Items;

/// <summary>Base of details that only some items have, such as a description.</summary>
public abstract class OptionalData(string name)
{
    public string name { get; } = name;

    /// <summary>Returns true if the detail holds a value of this type.</summary>
    public virtual bool CastType(Type type, out object? value)
    {
        value = null;
        return false;
    }

    /// <summary>Finds the first detail that is of type <typeparamref name="T"/> or holds a value of it. If
    /// <paramref name="name"/> isn't null, only details with this name are considered. A picture that isn't set is
    /// found as null.</summary>
    public static bool TryFindVariable<T>(List<OptionalData> list, string? name, out T? value)
    {
        foreach (var one in list)
        {
            if (name is not null && one.name != name)
                continue;
            if (one is T itself)
            {
                value = itself;
                return true;
            }
            if (one.CastType(typeof(T), out object? held))
            {
                value = (T?)held;
                return true;
            }
        }
        value = default;
        return false;
    }
}

public sealed class Description(string name, string text) : OptionalData(name)
{
    public string text { get; } = text;
}

public sealed class SpriteRef(string name, Sprite? sprite) : OptionalData(name)
{
    public override bool CastType(Type type, out object? value)
    {
        value = type == typeof(Sprite) ? sprite : null;
        return type == typeof(Sprite);
    }
}

public sealed class TemplateRef(string name, Template template) : OptionalData(name)
{
    readonly AttachedTemplate attached = new(name, template);

    public override bool CastType(Type type, out object? value)
    {
        value = typeof(Component).IsAssignableFrom(type) ? attached.Find(type) : null;
        return value is not null;
    }
}
