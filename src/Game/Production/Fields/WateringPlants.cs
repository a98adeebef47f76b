using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;

namespace Dunefall.Game.Production.Fields;

/// <summary>Lets the hero water the dry plants around him as soon as he stands still. It sits on a trigger around
/// him.</summary>
public sealed class WateringPlants : Component
{
    const string Pouring = "watering";
    const string Clip = "watering tree";
    const float RaiseSeconds = 0.2f;

    readonly List<PlantCell> plants = [];
    readonly CharacterEquipment.ItemSwapInstruction itemReset = new();
    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    GameplayAttributes Attributes => field ??= Node.Get<GameplayAttributes>()!;
    Animator Animator => field ??= Node.Get<Animator>()!;

    bool isActive;

    /// <summary>The watering can.</summary>
    public required EquipmentItem equipmentTool;

    /// <summary>Water that each plant gets per second. A plant needs 1 altogether.</summary>
    public float wateringSpeed = 1;

    protected override void OnCreate() => itemReset.characterEquipment = Node.Get<CharacterEquipment>();

    /// <summary>Gives the hero his tool and his freedom of movement back if the watering is interrupted.</summary>
    protected override void OnDisable()
    {
        if (isActive)
            Stop();
        plants.Clear();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<PlantCell>() is { } cell)
            plants.Add(cell);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Get<PlantCell>() is { } cell)
            plants.Remove(cell);
    }

    protected override void Update()
    {
        var thirsty = plants.Find(static one => one.CanWateting());
        bool isFree = (isActive || !Attributes.HasTag(GameplayTag.CharacterInAction))
            && !Attributes.HasTag(GameplayTag.CharacterIsMoving);
        bool active = thirsty is not null && isFree;
        if (active && !isActive)
            Begin(thirsty!);
        else if (!active && isActive)
            Stop();
        if (!active)
            return;
        foreach (var plant in plants)
            plant.Watering(wateringSpeed * GameTime.deltaTime);
    }

    void Begin(PlantCell first)
    {
        isActive = true;
        GetInParents<PlayerRoot>()?.transform.TweenLookAt(first.transform.Position, RaiseSeconds);
        Attributes.AddTag(GameplayTag.CharacterInAction);
        Animator.CrossFade(Clip, RaiseSeconds);
        Animator.SetBool(Pouring, true);
        var can = new EquipmentItemSlot(equipmentTool);
        can.SetLevel(1);
        itemReset.Activate(can, force: true);
    }

    void Stop()
    {
        isActive = false;
        Animator.SetBool(Pouring, false);
        itemReset.Deactivate();
        Attributes.RemoveTag(GameplayTag.CharacterInAction);
    }
}
