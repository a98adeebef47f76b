using Dunefall.Engine.Assets;

namespace Dunefall.Game.Spare.Core.Registry;

/// <summary>A list of names that content can extend, used like an enumeration.</summary>
public sealed class DynamicEnum : ConfigurationAsset
{
    public List<string> values = [];

    public IReadOnlyList<string> Values => values;
}

/// <summary>A name in a <see cref="DynamicEnum"/>.</summary>
public sealed record DynamicEnumReference(string Value, DynamicEnum? enums = null)
{
    public IReadOnlyList<string> GetValuesFromAsset() => enums == null ? ["null"] : enums.Values;
}
