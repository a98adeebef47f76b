using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Takes an item away from its owner after some time, or as soon as he is lent something else, so that he can
/// use that. This is an effect of owning the item, so the time also passes while the item isn't worn.</summary>
public sealed class EquipmentItemLifetime : GameplayEffect, IMagnitudeApplicationWithCalculator
{
    /// <summary>Waits for the next frame in which no screen is open and no scene or camera flight is on. The time
    /// meanwhile doesn't count, because the player can't use the item.</summary>
    public static readonly Wait NextUse =
        Wait.Until(static () => KeyFocus.Owner is null && !Spotlight.IsWatching);

    Routine? countdown;

    /// <summary>Seconds until the item is taken away. They are multiplied by one of the item's numbers,
    /// <see cref="timerMagnitude"/>.</summary>
    public float timer = 1;
    public VariableMagnitude timerMagnitude;
    public required EquipmentItem equipmentItem;

    public void ApplyMagnitudes(IMagnitudeCalculator calculator) => timer = calculator.Calc(timer, timerMagnitude);

    public override void Activate(GameplayAttributes attributes)
    {
        var node = attributes.Get<IDiNode>()!;
        countdown = attributes.StartRoutine(Run(node.Get<CharacterInventory>()!, node.Get<CharacterEquipment>()!));
    }

    public override void Deactivate(GameplayAttributes attributes) => countdown?.Stop();

    IEnumerator<Wait> Run(CharacterInventory inventory, CharacterEquipment equipment)
    {
        float left = timer;
        // Wait even if no time is left, because the item's other effects are only just being added.
        do
            yield return NextUse;
        while ((left -= GameTime.deltaTime) > 0 && !inventory.HasLentBesides(equipmentItem));
        equipment.RemoveEquipment(equipmentItem);
        inventory.Collection.Remove(equipmentItem, 1, "");
    }
}
