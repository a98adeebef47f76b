using Dunefall.Engine.Scenes;
using Dunefall.Game.DevTools;

namespace Dunefall.Content.Interface.Debug;

/// What only developers see.
static class DebugPanel
{
    public static SceneObject Compose() => GameInterface.Screen("Debug", new StoryJump());
}
