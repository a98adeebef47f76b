using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Crafting;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.Spawning;

namespace Dunefall.Game.Expeditions.Travel;

/// <summary>The lookout tower: the hero looks through his binoculars, and the map opens.</summary>
public sealed class Tower : Component, ISaveable
{
    public sealed class SaveData
    {
        public bool isDone;
    }

    const float SecondsToLook = 6;
    const float SecondsToPutAway = 1;
    const float SecondsToLoad = 0.5f;
    const float SecondsToBlend = 0.1f;

    UICraftTable? uiCraftTable;
    bool isShow;
    bool isDone;
    bool isEnterPlayer;

    /// <summary>The binoculars that the hero uses up there.</summary>
    public required EquipmentItem slot;

    /// <summary>Where the hero stands when he comes down.</summary>
    public required Transform resetPoint;

    /// <summary>Leads players to the tower who look for the ingredients of its first item. Switched off once they know
    /// the recipe.</summary>
    public ResourceFinder? resourceFinder;

    /// <summary>Objects that disappear after the hero's first visit.</summary>
    public List<SceneObject> disableGo = [];

    UIExpedition UiExpedition => field ??= UIManager.GetModule<UIExpedition>()!;
    PlayerRoot PlayerRoot => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    Player_Saves PlayerSaves => field ??= DiNodeExternal.Get<Player_Saves>()!;
    CharacterEquipment CharacterEquipment => field ??= PlayerRoot.Get<IDiNode>()!.Get<CharacterEquipment>()!;

    protected override void OnCreate() => uiCraftTable = UIManager.GetModule<UICraftTable>();

    protected override void OnEnable() => uiCraftTable?.onUnlock += UpdateSMH;

    protected override void OnStart()
    {
        Load();
        UpdateSMH();
    }

    protected override void OnDisable() => uiCraftTable?.onUnlock -= UpdateSMH;

    public object Save() => new SaveData { isDone = isDone };

    public void Load()
    {
        if (!this.LoadData(out SaveData? saved))
            return;
        isDone = saved.isDone;
        if (isDone)
            this.DelayCall(SecondsToLoad, () => disableGo.ForEach(static one => one.SetActive(false)));
    }

    public void UpdateSMH()
    {
        if (resourceFinder is null)
            return;
        bool isKnown =
            uiCraftTable?.slots.Any(card => card.Product == resourceFinder.mineResources[0] && card.isUnlock) == true;
        resourceFinder.sceneObject.SetActive(!isKnown);
    }

    public void ShowFrames()
    {
        UiExpedition.SetEnterLocation(LocationType.Station);
        isShow = false;
        isEnterPlayer = true;
        PlayerSaves.returnPoint = resetPoint;
        PlayerRoot.Hold();
        UIManager.GetModule<UIGame>()?.Hide();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.ShowFrames(enableAnimation: true);
        UiExpedition.DisableExpeditionButton();
        UiExpedition.onScreenClose -= ResetPlayer;
        UiExpedition.onScreenClose += ResetPlayer;
        this.DelayCall(SecondsToLook, () =>
        {
            if (isShow)
                return;
            EquipBinocular(true);
            Show();
        });
    }

    public void Show()
    {
        isShow = isDone = true;
        UiExpedition.OnShowClick();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.HideFrames();
        this.DelayCall(SecondsToPutAway, () => EquipBinocular(false));
    }

    public void EquipBinocular(bool enable)
    {
        if (enable)
            CharacterEquipment.WearEquipment(slot, 0);
        else
            CharacterEquipment.RemoveEquipment(slot);
        CharacterEquipment.SetSlotLock(EquipmentItemType.Tool, enable, "");
    }

    public void ResetPlayer()
    {
        if (!isEnterPlayer)
            return;
        isEnterPlayer = false;
        PlayerSaves.returnPoint = null;
        User.GetInput().inputEnabled = true;
        PlayerRoot.transform.Position = resetPoint.Position;
        PlayerRoot.GetInChildren<Animator>()?.CrossFade("Movement", SecondsToBlend);
    }
}
