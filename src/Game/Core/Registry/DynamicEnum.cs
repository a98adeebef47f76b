using System.Collections.Generic;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// A list of names that content may extend, where code would have an enumeration.
public sealed class DynamicEnum : ConfigurationAsset
{
    public List<string> values = [];

    public IReadOnlyList<string> Values => values;
}

/// One name out of such a list.
public sealed record DynamicEnumReference(string Value, DynamicEnum? enums = null)
{
    public IReadOnlyList<string> GetValuesFromAsset() => enums == null ? ["null"] : enums.Values;
}
