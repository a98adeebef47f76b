using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>The hero rides a monowheel over a distance. The first wheel is only lent: when its time is up, the ride is
/// over and counts, however far it went.</summary>
public sealed class OnRide : Condition, IConditionPlace
{
    /// <summary>Longest way of a rider between two frames, in metres. A longer one is a jump to another place and
    /// doesn't count.</summary>
    const float Leap = 2;

    PlayerRoot hero = null!;
    Player_Monowheel riding = null!;
    CharacterInventory bag = null!;
    Vector3 place;
    float ridden;

    /// <summary>The monowheel that lies ready for the hero.</summary>
    public required EquipPickup wheel;
    public float metres = 50;

    public override void InitCondition(SceneObject owner)
    {
        (hero, bag) = (Node.GetExternal<PlayerRoot>()!, Node.GetExternal<CharacterInventory>()!);
        riding = hero.GetInChildren<Player_Monowheel>(includeInactive: true)!;
        place = hero.transform.Position;
        if (float.TryParse(SaveData, NumberStyles.Float, CultureInfo.InvariantCulture, out float saved))
            ridden = saved;
        Progress = ridden / metres;
    }

    public override void Update()
    {
        float way = Vector3.Distance(hero.transform.Position, place);
        place = hero.transform.Position;
        if (riding.IsRiding && way is > 0 and < Leap)
        {
            ridden += way;
            SetSaveData(ridden.ToString("F1", CultureInfo.InvariantCulture));
            Progress = ridden / metres;
        }
        if (ridden >= metres || ridden > 0 && !HasWheel && !wheel.sceneObject.IsActive)
            CompleteCondition();
    }

    /// <summary>The hero gets the wheel, as if he had taken it.</summary>
    public override void ForceCompleteCondition()
    {
        if (!HasWheel)
            new EquipmentItemSerialized(wheel.equipmentItem, wheel.Level).AddSlot(bag.Collection, Node);
        CompleteCondition();
    }

    public Vector3? FindPlace(Vector3 hero) => HasWheel ? null : wheel.transform.Position;

    bool HasWheel => bag.Collection.HasSlot(wheel.equipmentItem);
}
