using Dunefall.Content.Home;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content;

/// All scenes; their order is known to saves.
public static class SceneList
{
    public static SceneBlueprint[] All =>
    [
        new("Loading", () => []),
        new(HomeScene.Name, HomeScene.Compose),
    ];
}
