using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// <summary>A list of names that content can extend, used like an enumeration. Not used by the village yet.</summary>
public sealed class DynamicEnum : ConfigurationAsset
{
    public List<string> values = [];

    public IReadOnlyList<string> Values => values;
}

/// <summary>One of the names in a <see cref="DynamicEnum"/>. Not used by the village yet.</summary>
public sealed record DynamicEnumReference(string Value, DynamicEnum? enums = null)
{
    public IReadOnlyList<string> GetValuesFromAsset() => enums == null ? ["null"] : enums.Values;
}
