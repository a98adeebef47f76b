using Dunefall.Engine.Scenes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Lets its step act whenever the hero's bag is full of sand, or has room again. It is never reached: use it outside the
/// story.</summary>
public sealed class OnFullSandCapacity : Condition
{
    Player_DiggingSand? diggingSand;

    public bool completeOnFull = true;

    public override void InitCondition(SceneObject owner)
    {
        diggingSand = Node.GetExternal<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        diggingSand?.onOverheated += Tell;
    }

    public override void OnDisable() => diggingSand?.onOverheated -= Tell;

    void Tell(bool isFull)
    {
        if (isFull == completeOnFull)
            CompleteConditionWithoutDone();
    }
}
