using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;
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

/// <summary>From the lookout the hero sees how far the desert goes: he raises his binoculars, and the map
/// opens.</summary>
public sealed class Tower : Component, ISaveable
{
    public sealed class SaveData
    {
        public bool isDone;
    }

    const float SecondsToLook = 6;
    const float SecondsToPutAway = 1;
    const float SecondsToLoad = 0.5f;
    const float SecondsToStand = 0.1f;

    UIExpedition uiExpedition = null!;
    UICraftTable? uiCraftTable;
    CharacterEquipment characterEquipment = null!;
    PlayerRoot playerRoot = null!;
    Player_Saves playerSaves = null!;
    bool isShow;
    bool isDone;
    bool isEnterPlayer;

    /// <summary>The binoculars.</summary>
    public required EquipmentItem slot;

    /// <summary>Where the hero stands afterwards.</summary>
    public required Transform resetPoint;

    /// <summary>Leads here whoever asks for what its first item is made of, until he knows the recipe.</summary>
    public ResourceFinder? resourceFinder;

    /// <summary>What goes once he has been up there.</summary>
    public List<SceneObject> disableGo = [];

    protected override void OnCreate()
    {
        uiCraftTable = UIManager.GetModule<UICraftTable>();
        uiExpedition = UIManager.GetModule<UIExpedition>()!;
        playerRoot = DiNodeExternal.Get<PlayerRoot>()!;
        playerSaves = DiNodeExternal.Get<Player_Saves>()!;
        characterEquipment = playerRoot.Get<IDiNode>()!.Get<CharacterEquipment>()!;
    }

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
        uiExpedition.SetEnterLocation(LocationType.Station);
        isShow = false;
        isEnterPlayer = true;
        playerSaves.wayBack = resetPoint;
        PlayerRoot.Hold();
        UIManager.GetModule<UIGame>()?.Hide();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.ShowFrames(enableAnimation: true);
        uiExpedition.DisableExpeditionButton();
        uiExpedition.onScreenClose -= ResetPlayer;
        uiExpedition.onScreenClose += ResetPlayer;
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
        uiExpedition.OnShowClick();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.HideFrames();
        this.DelayCall(SecondsToPutAway, () => EquipBinocular(false));
    }

    public void EquipBinocular(bool enable)
    {
        if (enable)
            characterEquipment.WearEquipment(slot, 0);
        else
            characterEquipment.RemoveEquipment(slot);
        characterEquipment.SetSlotLock(EquipmentItemType.Tool, enable, "");
    }

    public void ResetPlayer()
    {
        if (!isEnterPlayer)
            return;
        isEnterPlayer = false;
        playerSaves.wayBack = null;
        User.GetInput().inputEnabled = true;
        playerRoot.transform.Position = resetPoint.Position;
        playerRoot.GetInChildren<Animator>()?.CrossFade("Movement", SecondsToStand);
    }
}
