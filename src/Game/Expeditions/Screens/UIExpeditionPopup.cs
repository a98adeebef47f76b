using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Reports;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>Asks the player whether he wants to travel, and takes him there. On the map it shows the destination's goal
/// and price. On a journey it shows what has been found so far.</summary>
public sealed class UIExpeditionPopup : UIElement
{
    /// <summary>Whether the hero has the energy for a journey, and if not, how the player can get more.</summary>
    public enum State
    {
        HasEnergy = 0,

        /// <summary>More energy for watching a film.</summary>
        GetReward = 1,

        /// <summary>More energy for free, because the player owns the VIP pack.</summary>
        GetVip = 2,

        /// <summary>More energy for gems.</summary>
        GetGems = 3,
    }

    const string RestorePlace = "ad_rewarded_restore_energy";
    const string RestoredThing = "get_resource";
    const string DoneColour = "#3F9E2E";
    const float SecondsToGrow = 0.25f;
    const float SecondsToShrink = 0.15f;
    const float SecondsToVeil = 0.1f;
    const float SecondsToLeave = 1;

    ExpeditionMap3d? expeditionMap3D;
    UIOffscreenIndicatorScreen? indicatorScreen;
    ExpeditionData data = null!;
    TypeScreen form;
    State state;
    string sceneName = "";
    bool isShow;

    public required ExpeditionEnergy energy;
    public required LoadingScreenToScene loadingScreenToScene;
    public required RectTransform mainPanel;

    /// <summary>Darkens the screen behind the panel.</summary>
    public required CanvasGroup fade;
    public required AudioSource appearSound;

    // Texts and pictures on the panel
    public required Label label;
    public required Label expeditionLevel;
    public required Label targetText;
    public required Label resourceText;
    public required Label requiredEnergyText;
    public required Image icon;

    /// <summary>Bar that shows how many steps of the journey are done.</summary>
    public required SceneObject progressBar;
    public required SceneObject goalNotComplete;
    public required Image slider;
    public required Label questsCompleteText;

    /// <summary>Grid of the items that can be found or have been found.</summary>
    public required UIResourceSlots resourceSlots;

    /// <summary>Shown while nothing has been found.</summary>
    public required SceneObject noFinds;
    public Vector2 enterGridSettings;
    public Vector2 exitGridSettings;

    /// <summary>All items that can be found anywhere, from the most common to the rarest.</summary>
    public required CommonItem[] finds;

    /// <summary>The coin, listed before everything else that has been found.</summary>
    public required CommonItem coin;

    /// <summary>Number of items that fit on the panel before a journey.</summary>
    public int mostToFind = int.MaxValue;

    /// <summary>Number of items that fit on the panel during a journey.</summary>
    public int mostFound = int.MaxValue;

    // Buttons, and parts that only one form of the panel has
    public required SceneObject enterButton;
    public required SceneObject enterFreeButton;
    public required SceneObject getEnergyButton;
    public required SceneObject closeButton;
    public required SceneObject leaveButton;
    public required SceneObject completeButton;
    public required SceneObject stayButton;
    public required SceneObject backComplete;
    public required SceneObject backDefault;
    public required SceneObject[] completeContent;

    /// <summary>A hand that points at the button to travel.</summary>
    public required SceneObject tutorial;

    /// <summary>Returns how the player can currently get more energy.</summary>
    public Func<State> offer = static () => State.GetReward;

    /// <summary>Returns how many films the player may still watch for energy today.</summary>
    public Func<int> filmsLeft = static () => 0;

    /// <summary>Raised with the current state, and true if it is the same as before.</summary>
    public event Action<State, bool>? onChangeState;

    /// <summary>Raised when the hero sets out on a journey.</summary>
    public static event Action? OnLand;
    public static event Action? OnLeave { add => WayHome.OnLeave += value; remove => WayHome.OnLeave -= value; }
    public static event Action? OnLeavePopupShow
    {
        add => WayHome.OnLeavePopupShow += value; remove => WayHome.OnLeavePopupShow -= value;
    }

    static UIExpeditionPopup() => ProcessState.OnReset(() => OnLand = null);

    /// <summary>The destination that the panel is about.</summary>
    public ExpeditionData Destination => data;

    ExpeditionLevelData Visit => data.CurrentExpeditionLevelData;

    UIExpedition uiExpedition => field ??= UIManager.GetModule<UIExpedition>()!;

    protected override void OnCreate()
    {
        DiNodeExternal.TryGet(out expeditionMap3D);
        DiNodeExternal.TryGet(out indicatorScreen);
        onChangeState += ReportOffer;
    }

    protected override void OnDestroy() => energy.OnChangeEnergy -= UpdateButtons;

    public void Show(string sceneName, TypeScreen type, ExpeditionData data)
    {
        if (isShow)
            return;
        isShow = true;
        this.sceneName = sceneName;
        form = type;
        this.data = data;
        canvas.interactable = true;
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(true);
        expeditionMap3D?.FadeLocations(true);
        indicatorScreen?.SetVisible(false);
        appearSound.Play();
        AudioManager.Instance?.SetMusicFilter();
        AudioManager.Instance?.SetSFXLowVolume();
        ShowPanel();
        UpdateText();
        UpdateQuests();
        UpdateSlots();
        UpdateButtons();
        energy.OnChangeEnergy += UpdateButtons;
        UpdateState();
        if (form == TypeScreen.Leave)
            WayHome.ShowLeavePopup();
    }

    /// <summary>Closes the panel and restores the sound and the map. Called on a closed panel, too, when another screen
    /// opens.</summary>
    public override void Hide()
    {
        if (!uiExpedition.IsMapScene)
        {
            AudioManager.Instance?.SetDefaultMusicFilter();
            AudioManager.Instance?.SetDefaultSFXVolume();
        }
        if (isShow)
        {
            UISounds.Instance?.PlayCloseSound();
            expeditionMap3D?.FadeLocations(false);
        }
        isShow = false;
        state = State.HasEnergy;
        indicatorScreen?.SetVisible(true);
        energy.OnChangeEnergy -= UpdateButtons;
        Tweening.KillOf(fade);
        fade.TweenAlpha(0, SecondsToVeil).SetUnscaled().OnComplete(() =>
        {
            UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(false);
            fade.sceneObject.SetActive(false);
        });
        Tweening.KillOf(mainPanel);
        mainPanel.TweenScale(0, SecondsToShrink).SetEase(Ease.Linear).SetUnscaled()
            .OnComplete(() => mainPanel.sceneObject.SetActive(false));
        onScreenClose?.Invoke();
    }

    // Travelling

    /// <summary>Takes the hero to the destination that the panel is about.</summary>
    public void Land(bool spendEnergy)
    {
        expeditionMap3D?.DragTransform.SetDisableMove(false);
        canvas.interactable = false;
        EndTutorial();
        OnLand?.Invoke();
        if (spendEnergy)
            energy.SpendEnergy(data.energyRequired);
        tutorial.SetActive(false);
        loadingScreenToScene.SetAsyncOperation(sceneName, WayIn.Entrance);
        User.GetData().SaveData();
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(false);
        UISounds.Instance?.PlayClaimSound();
        Tweening.CallAnyway(SecondsToLeave, () =>
        {
            loadingScreenToScene.LoadingScreen();
            AudioManager.Instance?.SetMasterVolumeLow();
        }, target: this);
    }

    public void Leave()
    {
        canvas.interactable = false;
        World.actualWorld!.GetInChildren<ExpeditionSceneService>()!.Leave();
        EndTutorial();
        loadingScreenToScene.SetAsyncOperation(uiExpedition.HomeSceneName, WayIn.Entrance);
        loadingScreenToScene.LoadingScreen();
        AudioManager.Instance?.SetMasterVolumeLow();
        UISounds.Instance?.PlayClaimSound();
    }

    void EndTutorial()
    {
        if (!uiExpedition.GetTutorialPreset.replayTutorial)
            uiExpedition.ResetTutorial();
    }

    // More energy

    public void RestoreEnergy_Click()
    {
        energy.RestoreRV();
        Log.Message($"Restored energy: {state}");
        if (state is State.GetVip or State.GetReward)
            CustomEventsService.UseCustomTrackRewardOffer(RestoredThing, new CustomEventsService.CustomRewardData
            {
                count = 1, total = filmsLeft(), source = RestorePlace,
                currency = state == State.GetVip ? "vip" : "none",
            }, CurrencyOf(state).ToString());
        UpdateButtons();
        UpdateState();
    }

    public void RestoreEnergyForGems_Click()
    {
        energy.RestoreGems();
        UpdateButtons();
    }

    void ReportOffer(State offered, bool isUnchanged)
    {
        if (isUnchanged || offered == State.HasEnergy || !getEnergyButton.ActiveSelf)
            return;
        if (offered == State.GetReward)
            AdvertisingAdapter.TrackRewardedOffer(RestorePlace);
        else
            CustomEventsService.ScreenCustomTrackRewardOffer(RestoredThing, RestorePlace,
                CurrencyOf(offered).ToString());
    }

    static CustomEventsService.CurrencyType CurrencyOf(State state) => state switch
    {
        State.GetVip => CustomEventsService.CurrencyType.Vip,
        State.GetGems => CustomEventsService.CurrencyType.Gems,
        _ => CustomEventsService.CurrencyType.Video,
    };

    // The panel

    void ShowPanel()
    {
        // Ordinary journeys have no form of their own for a completed goal, but it is celebrated like the story's.
        bool isReached = form == TypeScreen.Complete || form == TypeScreen.Leave && Visit.GoalData.IsComplete;
        backComplete.SetActive(isReached);
        backDefault.SetActive(!isReached);
        foreach (var part in completeContent)
            part.SetActive(isReached);
        if (isReached)
            UISounds.Instance?.PlayCompliteSound();
        Tweening.KillOf(mainPanel);
        mainPanel.sceneObject.SetActive(true);
        mainPanel.LocalScale = default;
        mainPanel.TweenScale(1, SecondsToGrow).SetEase(Ease.OutBack).SetUnscaled();
        Tweening.KillOf(fade);
        fade.sceneObject.SetActive(true);
        fade.TweenAlpha(1, SecondsToVeil).SetUnscaled();
    }

    void UpdateText()
    {
        var goal = data.CurrentGoal;
        icon.sprite = goal.Icon;
        label.text = Translate(data.expeditionLocalizationKey, data.expeditionName).ToUpperInvariant();
        expeditionLevel.text = Translate("expedition_popup_expedition_level", $"Journey {data.DisplayLevel}");
        requiredEnergyText.text = data.energyRequired.ToString(CultureInfo.InvariantCulture);
        resourceText.text = form == TypeScreen.Enter
            ? Translate("expedition_popup_can_find", "You can find:")
            : Translate("expedition_popup_found", "You found:");
        string done = Translate("expedition_popup_target_complete", "done");
        targetText.text = form == TypeScreen.Complete
            ? $"{Translate("expedition_popup_target", "Goal:")} <color={DoneColour}>{done}</color>"
            : Translate(goal.GoalNameLocalizationKey, goal.GoalName);
    }

    void UpdateQuests()
    {
        var goal = Visit.GoalData;
        progressBar.SetActive(data.EventName != "" && data.showsSteps);
        goalNotComplete.SetActive(form == TypeScreen.Enter || !data.IsSearch);
        slider.fillAmount = goal switch
        {
            // A reached goal fills the bar even if some steps are still open.
            { IsComplete: true } => 1,
            { questsCount: 0 } => 0,
            _ => (float)goal.questsCompleteCount / goal.questsCount,
        };
        questsCompleteText.text = Numbers.Share(slider.fillAmount);
    }

    void UpdateSlots()
    {
        bool isEntering = form == TypeScreen.Enter;
        List<UIResourceSlot.UIResourceSlotInfo> found = [];
        List<UIResourceSlot.UIResourceSlotInfo> coins = [];
        if (!isEntering)
            List(coin, coins);
        foreach (var item in isEntering ? Visit.ResourcesData.AvailableResources : [.. finds])
            List(item, found);
        if (!isEntering)
            found.AddRange(Array.ConvertAll(data.Finds, static one => new UIResourceSlot.UIResourceSlotInfo
            {
                key = one.GoalNameLocalizationKey, icon = one.Icon, disableCountLabel = true,
            }));
        noFinds.SetActive(coins.Count + found.Count == 0);
        if (noFinds.ActiveSelf)
            resourceText.text = Translate("expedition_popup_nothing", "Nothing found yet");
        // If there isn't enough room, the first items go, because the last ones are the rarest.
        if (coins.Count + found.Count - (isEntering ? mostToFind : mostFound) is > 0 and var tooMany)
            found.RemoveRange(0, tooMany);
        resourceSlots.UpdateSlots([.. coins, .. found], isEntering ? enterGridSettings : exitGridSettings,
            needClear: true);

        void List(CommonItem item, List<UIResourceSlot.UIResourceSlotInfo> list)
        {
            int count = Visit.ResourcesData.CollectedResourcesData.GetElementsCount(item);
            if (isEntering || count > 0)
                list.Add(new()
                {
                    key = item.name, icon = item.icon, count = count, disableCountLabel = isEntering, item = item
                });
        }
    }

    public void UpdateButtons()
    {
        bool isEntering = form == TypeScreen.Enter;
        bool hasEnergy = energy.Energy >= data.energyRequired;
        var lesson = uiExpedition.GetTutorialPreset;
        bool isLocked = isEntering && lesson is { enable: true, lockInput: true };
        enterButton.SetActive(isEntering && hasEnergy && !isLocked);
        getEnergyButton.SetActive(isEntering && !hasEnergy && !isLocked);
        enterFreeButton.SetActive(isLocked);
        closeButton.SetActive(isEntering && !isLocked);
        leaveButton.SetActive(form == TypeScreen.Leave);
        completeButton.SetActive(form == TypeScreen.Complete);
        stayButton.SetActive(!isEntering);
        tutorial.SetActive(isEntering && lesson.enable);
    }

    public void UpdateState()
    {
        if (form != TypeScreen.Enter)
            return;
        var now = getEnergyButton.ActiveSelf ? offer() : State.HasEnergy;
        bool isUnchanged = now == state;
        state = now;
        onChangeState?.Invoke(now, isUnchanged);
    }

    static string Translate(string key, string english) =>
        key == "" ? english : LocalizationConfig.GetLocalizationFromKey(key, english);
}
