using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Testing;

/// <summary>Starts the game as if the player had already seen the opening scene: the gate is open, and the hero stands
/// behind it.</summary>
static class Village
{
    public static void Enter(string folder, string scene = HomeScene.Name, bool isDebug = false)
    {
        Launch.Begin(folder, scene, isDebug);
        SaveServicePrefs.SetInt("Cutscene01_done", 1);
        Preferences.Set("first_launch", 1);
    }
}
