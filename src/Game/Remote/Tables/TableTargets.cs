using Dunefall.Engine.Assets;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Tables;

/// <summary>What tables can tune: assets and components.</summary>
static class TableTargets
{
    /// <summary>The key of its row.</summary>
    public static string NameOf(object target) => target switch
    {
        ConfigurationAsset asset => asset.name,
        Component component => component.sceneObject.name,
        _ => "",
    };
}
