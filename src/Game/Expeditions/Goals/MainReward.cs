using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// How the steps of a visit, and that for which the hero has come, get into the place.
public abstract class MainReward
{
    public abstract void Init();

    /// The object above the steps.
    protected static QuestParent? Parent => SceneManager.Find<QuestParent>(includeInactive: true);
}
