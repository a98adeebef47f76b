using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Finds the names of assets and components that a table can tune.</summary>
static class TableTargets
{
    /// <summary>Returns the key of the row that tunes this object.</summary>
    public static string NameOf(object target) => target switch
    {
        ConfigurationAsset asset => asset.name,
        Component component => component.sceneObject.name,
        _ => "",
    };
}
