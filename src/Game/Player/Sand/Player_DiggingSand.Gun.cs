using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Sand;

/// <summary>Whoever needs the gun in the hero's hand asks for it, and the last one puts it away.</summary>
public sealed partial class Player_DiggingSand
{
    const string Lock = "hoover";
    const float SecondsToPutAway = 0.5f;

    CharacterEquipment equipment = null!;
    CharacterEquipmentView equipmentView = null!;
    CharacterEquipment.ItemSwapInstruction toolResetInstruction = null!;
    int showWeaponCounter;

    /// <summary>Needs a new gun after each use.</summary>
    public bool clearSlotWhenDone = true;

    /// <summary>Where the gun is held.</summary>
    public EquipmentViewSlot? HandSlot { get; private set; }

    /// <summary>The gun as it is seen in the hand; null while it isn't.</summary>
    public VG_EquipView? HandView => HandSlot?.Instance?.View?.GetInChildren<VG_EquipView>();

    public bool HasRequiredToolInHand() => HandSlot?.Instance is { View: not null } shown && shown.Data == requiredTool;

    void EnterArea()
    {
        ShowWeapon(playFx: false);
        vgAreaCameraPreset?.SetActive(true);
    }

    void LeaveArea()
    {
        HideWeapon(stopFx: false);
        vgAreaCameraPreset?.SetActive(false);
    }

    void ShowWeapon(bool playFx)
    {
        if (++showWeaponCounter != 1)
            return;
        if (!LockWear)
        {
            toolResetInstruction.Activate(FindVgTool(findCommon: true, findReward: true), force: true);
            equipment.SetSlotLock(EquipmentItemType.Tool, true, Lock);
        }
        HandSlot = equipmentView.FindSlot(EquipmentItemType.Tool);
        if (playFx)
            HandView?.SuckingFx.Play();
    }

    void HideWeapon(bool stopFx)
    {
        if (--showWeaponCounter != 0)
            return;
        if (stopFx)
            HandView?.SuckingFx.Stop();
        if (clearSlotWhenDone)
        {
            VgSlot = null;
            HandSlot = null;
        }
        if (LockWear)
            return;
        equipment.SetSlotLock(EquipmentItemType.Tool, false, Lock);
        toolResetInstruction.DoInventoryValidation(inventory);
        // A hero who goes off keeps it in hand until the next time.
        if (sceneObject.IsActive)
            toolResetInstruction.Deactivate();
    }

    /// <summary>The lent gun is gone: the own one takes its place.</summary>
    void SwapWeapon()
    {
        if (showWeaponCounter == 0)
            return;
        HideWeapon(stopFx: true);
        ShowWeapon(playFx: true);
    }
}
