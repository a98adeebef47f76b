using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;

namespace Dunefall.Game.DevTools;

/// <summary>The part of the developers' panel that makes the hero faster and stronger than he should be.</summary>
public sealed partial class UIDebug
{
    static readonly float[] speedData = [0, 1, 2, 3, 4, 5];
    static readonly float[] damageData = [0, 5, 10, 20, 50, 300];
    static readonly float[] vacuumGunForceData = [0, 3, 4, 5, 6, 7, 8];

    int speedPreset;
    int damagePreset;
    int vacuumGunForcePreset;

    public void ChangeSpeedButton() => SetSpeedButton(speedPreset + 1);
    public void ChangeDamageButton() => SetDamageButton(damagePreset + 1);
    public void ChangeVaccumGunForce() => SetVaccumGunForceButton(vacuumGunForcePreset + 1);

    public void SetSpeedButton(int preset) =>
        Set(out speedPreset, preset, speedData, changeSpeedButton, "speed", Attribute.MovementSpeed);

    public void SetDamageButton(int preset)
    {
        Set(out damagePreset, preset, damageData, changeDamageButton, "damage", Attribute.ExtractionDamage);
        if (damagePreset == 0 && PickaxeDamage is { } own)
            Add(Attribute.ExtractionDamage, own);
    }

    public void SetVaccumGunForceButton(int preset) =>
        Set(out vacuumGunForcePreset, preset, vacuumGunForceData, changeVacuumGunForceButton, "hoover force",
            Attribute.DiggingSand_MovementSpeed);

    static float? PickaxeDamage =>
        DiNodeExternal.TryGet(CharacterInventory.PlayerCollection, out CharacterInventoryCollection? bag)
            && bag.GetSlot("Pickaxe", out EquipmentItemSlot? pickaxe)
            ? pickaxe.GetMagnitude(VariableMagnitude.Damage) : null;

    static void Set(out int preset, int wanted, float[] values, ButtonData button, string what, Attribute attribute)
    {
        preset = wanted % values.Length;
        button.SetLabel(FormattableString.Invariant($"Change {what} +{values[preset]}"));
        Add(attribute, values[preset]);
    }

    static void Add(Attribute attribute, float value)
    {
        if (DiNodeExternal.TryGet(out PlayerRoot? player) && player.Get<GameplayAttributes>()
            ?.Find(attribute) is { } variable)
            variable.additive = value;
    }
}
