using Dunefall.Engine.Tweens;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a scene object has appeared: it and everything above it are switched on.</summary>
public sealed class IsActiveSceneObject : Condition
{
    SceneObject owner = null!;
    bool isSeen;

    public required SceneObject watched;

    /// <summary>Real seconds between the object's appearance and the end of the goal.</summary>
    public float delay;

    public override void InitCondition(SceneObject owner) => this.owner = owner;

    public override void Update()
    {
        if (isSeen || !watched.IsActive)
            return;
        isSeen = true;
        Tweening.CallAfter(delay, CompleteCondition, target: owner);
    }

    public override void ForceCompleteCondition() => watched.SetActive(true);
}
