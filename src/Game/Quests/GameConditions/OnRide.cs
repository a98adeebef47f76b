using System.Globalization;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the hero has ridden a monowheel over a distance. The first wheel is only lent: when its time
/// is up, the goal is reached even if he has never moved.</summary>
public sealed class OnRide : Condition, IConditionPlace
{
    /// <summary>Longest distance in metres that a rider can cover between two frames. A longer one is a jump to another
    /// place and doesn't count.</summary>
    const float MaxMetresPerFrame = 2;

    Vector3 place;
    float ridden;

    /// <summary>The monowheel that lies ready for the hero.</summary>
    public required EquipPickup wheel;
    public float metres = 50;

    PlayerRoot Hero => field ??= Node.GetExternal<PlayerRoot>()!;
    Player_Monowheel Riding => field ??= Hero.GetInChildren<Player_Monowheel>(includeInactive: true)!;
    CharacterInventory Bag => field ??= Node.GetExternal<CharacterInventory>()!;

    public override void InitCondition(SceneObject owner)
    {
        place = Hero.transform.Position;
        if (float.TryParse(SaveData, NumberStyles.Float, CultureInfo.InvariantCulture, out float saved))
            ridden = saved;
        Progress = ridden / metres;
    }

    public override void Update()
    {
        float distance = Vector3.Distance(Hero.transform.Position, place);
        place = Hero.transform.Position;
        if (Riding.IsRiding && distance is > 0 and < MaxMetresPerFrame)
            Count(distance);
        else if (HasWheel && !HadWheel)
            Count(0);
        if (ridden >= metres || HadWheel && !HasWheel)
            CompleteCondition();
    }

    /// <summary>Also gives the hero the wheel, as if he had picked it up.</summary>
    public override void ForceCompleteCondition()
    {
        if (!HasWheel)
            new EquipmentItemSerialized(wheel.equipmentItem, wheel.Level).AddSlot(Bag.Collection, Node);
        CompleteCondition();
    }

    public Place? Place => HasWheel ? null : new(wheel.transform) { IsExact = true };

    bool HasWheel => Bag.Collection.HasSlot(wheel.equipmentItem);

    /// <summary>Whether the hero has had the wheel during this step, even if the game was closed since.</summary>
    bool HadWheel => SaveData != "";

    void Count(float distance)
    {
        ridden += distance;
        SetSaveData(ridden.ToString("F1", CultureInfo.InvariantCulture));
        Progress = ridden / metres;
    }
}
