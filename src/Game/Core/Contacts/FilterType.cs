namespace Dunefall.Game.Core.Contacts;

/// <summary>By what a handler chooses whom it tells about.</summary>
public enum FilterType
{
    none = 0,
    layer = 1,
    tag = 2,
}
