using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Levels;

/// <summary>Loads levels, here called stages, into one scene, which is restarted for each. Each save remembers the
/// stage.</summary>
public abstract class StageLoader : LevelLoader
{
    private protected StageLoader() : base("Stage", "MixedStagesQueue") { }

    public override bool sceneValid => true;

    public int stageNumberInList => NumberInList;
    public int allStagesCount => Count;

    private protected abstract bool LoadsAtOnce { get; }

    protected override void OnCreate()
    {
        User.GetData().onDataSaved += WriteInfo;
        ReadInfo();
        if (!LoadsAtOnce)
            return;
        int position = PositionOf(currentSceneID);
        LoadStage(position, Database!.CalculateLevelPack(position), allStagesCount);
    }

    protected override void OnDestroy() => User.GetData().onDataSaved -= WriteInfo;

    public override void LoadNextLevel()
    {
        RaiseSceneLoad();
        SceneManager.Load(SceneManager.Active.Index);
    }

    /// <summary>Loads a stage. If <paramref name="availableStages"/> isn't null, only the pack's stages with these
    /// indices are used.</summary>
    public void LoadStage(int number, int packID, int maxLevel, int[]? availableStages = null)
    {
        if (maxLevel > 0)
            Place(Prepare(number, packID, maxLevel, availableStages));
    }

    public LevelData GetStageDataByStageNumber(int stageID) => Find(stageID);

    private protected abstract void Place(LevelData stage);
}
