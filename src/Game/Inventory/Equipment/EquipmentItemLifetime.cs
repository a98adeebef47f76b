using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>An item that its owner has only for a while. Taken off it keeps its time.</summary>
public sealed class EquipmentItemLifetime : GameplayEffect, IMagnitudeApplicationWithCalculator
{
    /// <summary>The next frame without a screen: whoever looks at one can't use what he has, and loses nothing of its
    /// time.</summary>
    public static readonly Wait NextUse = Wait.Until(static () => KeyFocus.Owner is null);

    Routine? countdown;

    /// <summary>Seconds, times a number of the item.</summary>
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
        // Never while the item's effects are still coming on.
        do
            yield return NextUse;
        while ((left -= GameTime.deltaTime) > 0);
        equipment.RemoveEquipment(equipmentItem);
        inventory.Collection.Remove(equipmentItem, 1, "");
    }
}
