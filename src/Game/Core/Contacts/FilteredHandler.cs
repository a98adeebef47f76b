using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Contacts;

/// <summary>Passes on who comes and goes, for things that need no class of their own.</summary>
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
