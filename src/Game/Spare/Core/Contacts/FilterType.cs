namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>The property by which a handler selects the objects that it reports.</summary>
public enum FilterType
{
    none = 0,
    layer = 1,
    tag = 2,
}
