using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Places;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>Asks the player whether he wants to travel, and takes him there. On the map it shows the destination's goal
/// and price. On a journey it shows what has been found so far.</summary>
public sealed partial class UIExpeditionPopup : UIElement
{
    const float SecondsToGrow = 0.25f;
    const float SecondsToShrink = 0.15f;
    const float SecondsToVeil = 0.1f;
    const float SecondsToLeave = 1;

    ExpeditionMap3d? expeditionMap3D;
    UIOffscreenIndicatorScreen? indicatorScreen;
    ExpeditionData data = null!;
    TypeScreen form;
    string sceneName = "";
    bool isShow;

    public required ExpeditionEnergy energy;
    public required LoadingScreenToScene loadingScreenToScene;
    public required RectTransform mainPanel;

    /// <summary>Darkens the screen behind the panel.</summary>
    public required CanvasGroup fade;
    public required AudioSource appearSound;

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

    UIExpedition UiExpedition => field ??= UIManager.GetModule<UIExpedition>()!;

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
        expeditionMap3D?.FadeLocations(true);
        indicatorScreen?.SetVisible(false);
        appearSound.Play();
        AudioManager.Instance?.SetMusicFilter();
        AudioManager.Instance?.SetSFXLowVolume();
        ShowPanel();
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(true);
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
        if (!UiExpedition.IsMapScene)
        {
            AudioManager.Instance?.SetDefaultMusicFilter();
            AudioManager.Instance?.SetDefaultSFXVolume();
        }
        if (isShow)
        {
            UISounds.Instance?.PlayCloseSound();
            expeditionMap3D?.FadeLocations(false);
        }
        isShow = canvas.interactable = false;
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
        Tweening.CallAfter(SecondsToLeave, () =>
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
        loadingScreenToScene.SetAsyncOperation(UiExpedition.HomeSceneName, WayIn.Entrance);
        loadingScreenToScene.LoadingScreen();
        AudioManager.Instance?.SetMasterVolumeLow();
        UISounds.Instance?.PlayClaimSound();
    }

    void EndTutorial()
    {
        if (!UiExpedition.GetTutorialPreset.replayTutorial)
            UiExpedition.ResetTutorial();
    }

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

    public void UpdateButtons()
    {
        bool isEntering = form == TypeScreen.Enter;
        bool hasEnergy = energy.Energy >= data.energyRequired;
        var lesson = UiExpedition.GetTutorialPreset;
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
}
