namespace Dunefall.Game.Core.Contacts;

/// By what a handler chooses whom it tells about.
public enum FilterType
{
    none = 0,
    layer = 1,
    tag = 2,
}
