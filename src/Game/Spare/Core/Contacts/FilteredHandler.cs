namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Base of components that report the objects that touch this one, if wanted only those of some layers or with
/// a tag.</summary>
public abstract class FilteredHandler : Component
{
    public FilterType filterType;
    public LayerMask layers;
    public string tagName = "";

    protected bool IsWanted(SceneObject other) => filterType switch
    {
        FilterType.layer => layers.Contains(other.layer),
        FilterType.tag => other.tag == tagName,
        _ => true,
    };
}
