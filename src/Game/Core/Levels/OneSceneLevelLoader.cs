namespace Dunefall.Game.Core.Levels;

/// <summary>Loads stages that are scenes, and adds them to the running scene.</summary>
public sealed class OneSceneLevelLoader : StageLoader
{
    public required ScenesDatabase stagesDatabase;
    public bool loadAtStart;
    public LevelsDatabase.LoopRepeatType loopType;

    private protected override LevelsDatabase? Database => stagesDatabase;
    private protected override LevelsDatabase.LoopRepeatType LoopType => loopType;
    private protected override bool LoadsAtOnce => loadAtStart;

    private protected override void Place(LevelData stage) => SceneManager.LoadBeside(((SceneLevelData)stage).scene);
}
