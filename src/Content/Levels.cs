using Dunefall.Content.Home;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Reports;

namespace Dunefall.Content;

/// <summary>Lists the levels of the game. The village is the only one, so a player who goes home from the pause menu
/// begins there again.</summary>
public static class Levels
{
    static readonly ScenesDatabase database = new()
    {
        name = "Levels",
        loopType = LevelsDatabase.LoopRepeatType.Repeat,
        levelsPacks = [new LevelsPackData
        {
            name = "Village", scenesLevelData = [new SceneLevelData { scene = new SceneReference(HomeScene.Name) }]
        }],
    };

    /// <summary>Returns the object that tells a playable scene its level, and notes in which version of the game it was
    /// played.</summary>
    public static SceneObject Compose(out LevelLoadSystem levels) =>
        new("Level")
        {
            (levels = new LevelLoadSystem { scenesDatabase = database }), new AppVersion(), new SessionLogging()
        };
}
