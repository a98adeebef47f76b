using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Levels;

/// <summary>Loads levels that are scenes of their own.</summary>
public sealed class LevelLoadSystem() : LevelLoader("SceneID", "MixedScenesQueue"), IAsyncLevelLoader
{
    static bool hasLoaded;

    public required ScenesDatabase scenesDatabase;

    /// <summary>Loads the saved level as soon as this component is created.</summary>
    public bool loadNextAtStart;

    static LevelLoadSystem() => ProcessState.OnReset(() => hasLoaded = false);

    /// <summary>True once a level has been loaded since the program was started.</summary>
    public override bool sceneValid => hasLoaded;

    public int sceneNumberInList => NumberInList;
    public int allScenesCount => Count;

    private protected override LevelsDatabase? Database => scenesDatabase;
    private protected override LevelsDatabase.LoopRepeatType LoopType => scenesDatabase.loopType;

    protected override void OnCreate()
    {
        ReadInfo();
        if (loadNextAtStart)
            LoadNextLevel();
    }

    public override void LoadNextLevel()
    {
        int position = PositionOf(NextID);
        LoadScene(position, scenesDatabase.CalculateLevelPack(position), allScenesCount);
    }

    public SceneLoading? LoadNextLevelAsync()
    {
        int position = PositionOf(NextID);
        return LoadSceneAsync(position, scenesDatabase.CalculateLevelPack(position), allScenesCount);
    }

    public void LoadScene(int number, int packID, int maxLevel)
    {
        if (maxLevel > 0)
            SceneManager.Load(Choose(number, packID, maxLevel));
    }

    public SceneLoading? LoadSceneAsync(int number, int packID, int maxLevel) =>
        maxLevel <= 0 ? null : SceneLoadUtility.TravelTo(Choose(number, packID, maxLevel), WayIn.Entrance);

    public LevelData GetSceneDataBySceneID(int sceneID) => Find(sceneID);

    public void SaveData() => WriteInfo();

    SceneReference Choose(int position, int pack, int count)
    {
        var level = (SceneLevelData)Prepare(position, pack, count);
        SaveData();
        hasLoaded = true;
        RaiseSceneLoad();
        return level.scene;
    }
}
