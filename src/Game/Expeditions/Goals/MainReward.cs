namespace Dunefall.Game.Expeditions.Goals;

/// <summary>A way to add the steps and the main goal of a journey to its place.</summary>
public abstract class MainReward
{
    public abstract void Init();

    /// <summary>The object below which the steps are placed.</summary>
    protected static QuestParent? Parent => SceneManager.Find<QuestParent>(includeInactive: true);
}
