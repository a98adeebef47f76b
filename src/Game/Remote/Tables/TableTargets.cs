using Dunefall.Engine.Assets;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Tables;

/// What tables can tune: assets and components.
static class TableTargets
{
    /// The key of its row.
    public static string NameOf(object target) => target switch
    {
        ConfigurationAsset asset => asset.name,
        Component component => component.sceneObject.name,
        _ => "",
    };
}
