using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the hero comes near a place, or if he already carries what he would find there.</summary>
public sealed class OnPlayerCloseToPoint : Condition, IConditionPlace
{
    PlayerRoot? player;

    public required Transform targetPoint;

    /// <summary>The place is the exit of a journey: reached when the hero goes home.</summary>
    public bool isExpedition;

    /// <summary>Metres from the place at which the goal is reached.</summary>
    public float distance;

    /// <summary>The thing to find at the place.</summary>
    public ISerializedInventoryItem? item;

    public override void InitCondition(SceneObject owner)
    {
        if (isExpedition)
            WayHome.OnLeave += CompleteCondition;
        player = Node.GetExternal<PlayerRoot>();
        if (item is not null && Node.GetExternal<CharacterInventory>()
            ?.Collection.Has(item.Element, item.Amount) == true)
            CompleteCondition();
    }

    public override void Update()
    {
        if (!IsDone && !isExpedition && player is not null
            && Vector3.Distance(player.transform.Position, targetPoint.Position) < distance)
            CompleteCondition();
    }

    public override void OnDisable() => WayHome.OnLeave -= CompleteCondition;

    public Place? Place => new(targetPoint) { IsExact = true };
}
