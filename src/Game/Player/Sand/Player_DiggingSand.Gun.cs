using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Sand;

/// <summary>Puts the vacuum into the hero's hand when something needs it there, and puts it away when nothing needs it
/// any more.</summary>
public sealed partial class Player_DiggingSand
{
    const string Lock = "hoover";
    const float SecondsToPutAway = 0.5f;

    CharacterEquipment Equipment => field ??= Node.Get<CharacterEquipment>()!;
    CharacterEquipmentView EquipmentView => field ??= Node.Get<CharacterEquipmentView>()!;
    CharacterEquipment.ItemSwapInstruction ToolResetInstruction =>
        field ??= new() { characterEquipment = Equipment, executeDelay = SecondsToPutAway };
    int showWeaponCounter;

    /// <summary>Forgets the vacuum after each use, so that the hero can't dig again before he gets a new one.</summary>
    public bool clearSlotWhenDone = true;

    /// <summary>Place on the hero's body that holds the vacuum.</summary>
    public EquipmentViewSlot? HandSlot { get; private set; }

    /// <summary>Model of the vacuum in the hero's hand; null while it isn't there.</summary>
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
            ToolResetInstruction.Activate(FindVgTool(findCommon: true, findReward: true), force: true);
            Equipment.SetSlotLock(EquipmentItemType.Tool, true, Lock);
        }
        HandSlot = EquipmentView.FindSlot(EquipmentItemType.Tool);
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
        Equipment.SetSlotLock(EquipmentItemType.Tool, false, Lock);
        ToolResetInstruction.DoInventoryValidation(Inventory);
        // If the hero's object is being deactivated, the vacuum stays in his hand until the next time.
        if (sceneObject.IsActive)
            ToolResetInstruction.Deactivate();
    }

    /// <summary>Puts the hero's own vacuum into his hand after the lent one is gone.</summary>
    void SwapWeapon()
    {
        if (showWeaponCounter == 0)
            return;
        HideWeapon(stopFx: true);
        ShowWeapon(playFx: true);
    }
}
