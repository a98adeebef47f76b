using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Quests.GameConditions;

/// <summary>Fires its step's actions whenever the vacuum's bag becomes full of sand that can be delivered, or has room
/// again. The goal itself is never reached, so use it only outside the story.</summary>
public sealed class OnFullSandCapacity : Condition
{
    Player_DiggingSand? diggingSand;
    Player_Cargo_Interact? giving;
    bool isFull;

    /// <summary>Fires when the bag becomes full. Otherwise when it has room again.</summary>
    public bool completeOnFull = true;

    /// <summary>Piles of machines that take sand.</summary>
    public required ResourcesCargo[] cargos;

    public override void InitCondition(SceneObject owner)
    {
        var hero = Node.GetExternal<PlayerRoot>();
        diggingSand = hero?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        giving = hero?.GetInChildren<Player_Cargo_Interact>(includeInactive: true);
    }

    public override void Update()
    {
        bool isNow = diggingSand is { IsWorthEmptying: true, collectedResource: var sand } && giving is not null
            && Array.Exists(cargos, pile => giving.CanSpare(sand, pile));
        if (isNow == isFull)
            return;
        isFull = isNow;
        if (isFull == completeOnFull)
            CompleteConditionWithoutDone();
    }
}
