using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>How the steps of a visit, and that for which the hero has come, get into the place.</summary>
public abstract class MainReward
{
    public abstract void Init();

    /// <summary>The object above the steps.</summary>
    protected static QuestParent? Parent => SceneManager.Find<QuestParent>(includeInactive: true);
}
