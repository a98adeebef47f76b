namespace Dunefall.Game.Core.Contacts;

/// <summary>The property by which a handler selects the objects that it reports. Not used by the village yet.</summary>
public enum FilterType
{
    none = 0,
    layer = 1,
    tag = 2,
}
