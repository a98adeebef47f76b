using Dunefall.Content.Home;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Reports;

namespace Dunefall.Content;

/// <summary>The village is the game's only level: whoever goes home from a pause begins there again.</summary>
public static class Levels
{
    static readonly ScenesDatabase only = new()
    {
        name = "Levels",
        loopType = LevelsDatabase.LoopRepeatType.Repeat,
        levelsPacks = [new LevelsPackData
        {
            name = "Village", scenesLevelData = [new SceneLevelData { scene = new SceneReference(HomeScene.Name) }]
        }],
    };

    /// <summary>Every scene in which is played has it: what it is called and which version of the game it was played
    /// in.</summary>
    public static SceneObject Compose(out LevelLoadSystem levels) =>
        new("Level")
        {
            (levels = new LevelLoadSystem { scenesDatabase = only }), new AppVersion(), new SessionLogging()
        };
}
