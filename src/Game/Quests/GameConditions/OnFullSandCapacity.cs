using Dunefall.Engine.Scenes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Lets its step act whenever the hero's bag is full of sand of which he can get rid, or has room again. It is
/// never reached: use it outside the story.</summary>
public sealed class OnFullSandCapacity : Condition
{
    Player_DiggingSand? diggingSand;
    Player_Cargo_Interact? giving;
    bool isFull;

    public bool completeOnFull = true;

    /// <summary>Takes it from him.</summary>
    public required ResourcesCargo cargo;

    public override void InitCondition(SceneObject owner)
    {
        var hero = Node.GetExternal<PlayerRoot>();
        diggingSand = hero?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        giving = hero?.GetInChildren<Player_Cargo_Interact>(includeInactive: true);
    }

    public override void Update()
    {
        bool isNow =
            diggingSand is { IsOverheated: true } && giving?.CanSpare(diggingSand.collectedResource, cargo) == true;
        if (isNow == isFull)
            return;
        isFull = isNow;
        if (isFull == completeOnFull)
            CompleteConditionWithoutDone();
    }
}
