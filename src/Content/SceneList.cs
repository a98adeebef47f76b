using Dunefall.Content.Home;
using Dunefall.Content.Loading;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content;

/// All scenes; their order is known to saves.
public static class SceneList
{
    public static SceneBlueprint[] All =>
    [
        new(LoadingScene.Name, LoadingScene.Compose),
        new(HomeScene.Name, HomeScene.Compose, Prepare: Model.ReadAll),
    ];
}
