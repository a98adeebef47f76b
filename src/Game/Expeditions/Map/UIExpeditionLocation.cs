using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A destination on the map. When it is open, it shows its name, four corners and a button to travel
/// there.</summary>
public sealed class UIExpeditionLocation : Component
{
    /// <summary>The look of a destination while it is closed or open.</summary>
    public sealed class LocationState
    {
        /// <summary>Picture on the destination and on the sign at the edge of the screen.</summary>
        public required Sprite icon;
        public Sprite? icon2;
        public required SceneObject parentState;
    }

    const float SecondsToAppear = 0.25f;
    const float SecondsToVanish = 0.1f;
    const float SecondsToName = 0.15f;
    const float SecondsBeforeIcon = 0.075f;
    const float SecondsBeforeEdges = 0.7f;
    const float SecondsBeforeButton = 1;
    const float SecondsBeforeControl = 0.2f;
    const float ClosedIconScale = 0.5f;
    const float OpeningIconScale = 0.75f;
    const float SecondsToRead = 1;

    /// <summary>Canvas units from the finger to the middle of the message.</summary>
    const float UnitsBesideFinger = 90;

    /// <summary>Canvas units from the middle of the message to its left or right edge.</summary>
    const float UnitsToMessageEdge = 130;

    UIOffscreenIndicatorScreen? screenIndicatorScreen;
    bool isHide = true;

    /// <summary>Parts that shrink when the destination leaves the view and grow when it comes back.</summary>
    Transform[] parts = [];

    public LocationType locationType;
    public bool isHome;

    /// <summary>Open from the beginning.</summary>
    public bool unlockStart;
    public SceneReference? scene;
    public ExpeditionData? data;
    public required Label labelText;
    public required SceneObject labelObj;
    public required SceneObject tutorial;
    public required SceneObject edges;
    public required Image target;
    public required CanvasGroup content;

    /// <summary>The haze over a closed destination.</summary>
    public ZoneGameplay? zoneGameplay;

    /// <summary>Frame beside the name, shown while the story waits for something from there.</summary>
    public SceneObject? goalFrame;

    /// <summary>Picture of what the story waits for.</summary>
    public Image? goal;

    /// <summary>Point to which the map moves to show the destination.</summary>
    public required Transform cameraPoint;
    public OffscreenIndicatorUnit? offscreenIndicatorUnit;
    public required LocationState lockState;
    public required LocationState unlockState;

    public required SceneObject buttonTravel;

    /// <summary>Shown in place of the travel button while nobody may go there.</summary>
    public SceneObject? comingSoonState;
    public Label? comingSoonStateText;

    /// <summary>Buttons of a closed destination. They only answer "NOT YET".</summary>
    public Button[] closedButtons = [];

    /// <summary>Outline of the destination, shown while it is in view.</summary>
    public Renderer? outline;

    /// <summary>Opens or closes the destination. Only visible to developers.</summary>
    public Button? debugButton;

    public Transform CameraPoint => cameraPoint;
    public LocationType GetLocationType => locationType;
    public ExpeditionData? Data => data;
    public bool IsUnlock { get; private set; }
    public bool IsHome => isHome;

    /// <summary>True if the destination is on the map but can't be visited in this version.</summary>
    public bool IsComingSoon => !isHome && data?.EventOfLevel is { IsDisableEnter: true };

    ExpeditionMap3d ExpeditionMap3D => field ??= DiNodeExternal.Get<ExpeditionMap3d>()!;
    UIExpedition UiExpedition => field ??= UIManager.GetModule<UIExpedition>()!;

    protected override void OnCreate()
    {
        DiNodeExternal.TryGet(out screenIndicatorScreen);
        if (data is not null)
            labelText.text =
                LocalizationConfig.GetLocalizationFromKey(data.expeditionLocalizationKey, data.expeditionName);
        labelObj.SetActive(!isHome);
        parts = [lockState.parentState.transform, unlockState.parentState.transform, edges.transform,
            labelObj.transform];
    }

    protected override void OnStart()
    {
        debugButton?.onClick += DebugClick;
        debugButton?.sceneObject.SetActive(Settings.GetSettings().isDebug && !isHome);
        UiExpedition.onScreenClose += () => ShowTutorial(false);
        foreach (var button in closedButtons)
            button.onRefused += () => Refuse(UIOffscreenIndicatorScreen.PointOf(button.transform.Position));
        offscreenIndicatorUnit?.onRefused += () =>
            Refuse(((RectTransform)offscreenIndicatorUnit.Sign!.transform.Parent!).anchoredPosition);
        if (!IsUnlock)
            SetState(isUnlock: false, instant: true);
        if (unlockStart)
            Unlock(instant: true);
    }

    // Coming into view

    /// <summary>Returns true if the destination is fully in view, with its name and button.</summary>
    public bool InCamera() => screenIndicatorScreen?.Holds((RectTransform)transform) != false;

    public void Show(bool animated)
    {
        if (!isHide)
            return;
        isHide = false;
        if (!animated)
            return;
        Scale(0, 1, SecondsToAppear, Ease.OutBack);
        UISounds.Instance?.PlayMapLocationEdgesAppearSound();
        outline?.SetFloat(Renderer.Lerp, 0.15f);
    }

    public void Hide()
    {
        if (isHide)
            return;
        isHide = true;
        Scale(1, 0, SecondsToVanish, Ease.Linear);
        outline?.SetFloat(Renderer.Lerp, 0);
    }

    // Closed and open

    public void Unlock(bool instant)
    {
        IsUnlock = true;
        if (instant)
        {
            SetState(isUnlock: true, instant: true);
            SetComingSoonState(true);
            return;
        }
        lockState.parentState.SetActive(false);
        Show(animated: false);
        edges.SetActive(false);
        ExpeditionMap3D.DragTransform.MoveTo(cameraPoint, instant: false, UnlockSequence);
    }

    /// <summary>Marks the destination as unlocked without showing it yet.</summary>
    public void SetUnlockValue() => IsUnlock = true;

    public void Lock()
    {
        IsUnlock = false;
        SetState(isUnlock: false, instant: true);
        CloseZone();
    }

    public void UnlockSequence()
    {
        ExpeditionMap3D.FadeLocations(false);
        SetState(isUnlock: true, instant: false);
        Tweening.CallAfter(SecondsBeforeControl, () =>
        {
            if (UiExpedition.GetTutorialPreset.lockInput)
                return;
            screenIndicatorScreen?.SetVisible(true);
            ExpeditionMap3D.DragTransform.SetDisableMove(false);
            SetComingSoonState(true);
        }, target: this);
    }

    public void SetState(bool isUnlock, bool instant)
    {
        var state = isUnlock ? unlockState : lockState;
        lockState.parentState.SetActive(!isUnlock);
        unlockState.parentState.SetActive(isUnlock);
        offscreenIndicatorUnit?.SetIcon(state.icon, state.icon2);
        offscreenIndicatorUnit?.CanBeTouched = isUnlock;
        labelObj.SetActive(isUnlock && !isHome);
        edges.SetActive(isUnlock);
        StopMotion();
        if (instant || !isUnlock)
        {
            target.sprite = state.icon;
            target.transform.LocalScale = new(isUnlock ? 1 : ClosedIconScale);
            foreach (var part in parts)
                part.LocalScale = new(isHide ? 0 : 1);
            if (isUnlock)
                OpenZone();
            return;
        }
        Grow(labelObj.transform, 0, SecondsToName, Ease.Linear);
        Grow(target.transform, OpeningIconScale, SecondsToAppear, Ease.OutBack);
        Tweening.CallAfter(SecondsBeforeIcon, () =>
        {
            target.sprite = state.icon;
            OpenZone();
        }, target: this);
        Grow(edges.transform, 0, SecondsToAppear, Ease.OutBack, SecondsBeforeEdges);
        Grow(state.parentState.transform, 0, SecondsToAppear, Ease.OutBack, SecondsBeforeButton);
    }

    public void SetComingSoonState(bool isUnlock)
    {
        if (!isUnlock || !IsComingSoon)
            return;
        comingSoonState?.SetActive(true);
        buttonTravel.SetActive(false);
        ShowTutorial(false);
        var visit = data!.EventOfLevel!;
        comingSoonStateText?.text = LocalizationConfig.GetLocalizationFromKey(
            visit.EnterLocalizationKey == "" ? "quest_coming_soon" : visit.EnterLocalizationKey,
            visit.DisableEnterText);
    }

    public void OpenZone()
    {
        if (zoneGameplay is not { IsOpen: false } zone)
            return;
        if (isHome)
            zone.sceneObject.SetActive(false);
        else
            zone.Open();
    }

    public void CloseZone()
    {
        if (zoneGameplay is not { IsOpen: true } zone)
            return;
        if (isHome)
            zone.sceneObject.SetActive(false);
        else
            zone.Close();
    }

    // Touched by the player

    public void ShowPopup()
    {
        if (isHome)
        {
            UiExpedition.OnHomeClick();
            AudioManager.Instance?.SetMasterVolumeLow();
        }
        else
            UiExpedition.ShowPopup(scene!, data!);
    }

    /// <summary>Tells a player who touches a closed destination that it opens later. The message appears beside the
    /// finger, towards the middle of the screen.</summary>
    void Refuse(Vector2 touched)
    {
        float side = Canvas.ScreenSize.X / 2 - UnitsToMessageEdge;
        if (UIManager.GetModule<PopupsController>() is { } popups && !popups.isPopupRunning<TextPopup>())
            popups.RunPopup<TextPopup>("Not Yet Popup", SecondsToRead, Vector2.One)
                ?.SetText(LocalizationConfig.GetLocalizationFromKey("expedition_locked", "NOT YET"), 36)
                .SetPositionData(PopupSpace.CanvasSpace, new Vector3(
                    Math.Clamp(touched.X, -side, side), touched.Y - MathF.CopySign(UnitsBesideFinger, touched.Y), 0));
    }

    /// <summary>Hides the destination's buttons and name while the player should look at something else.</summary>
    public void SetFadeContent(bool isFade)
    {
        Tweening.KillOf(content);
        content.interactable = !isFade;
        content.blocksTouches = !isFade;
        if (isFade)
            content.alpha = 0;
        else
        {
            content.TweenAlpha(1, SecondsToName).SetUnscaled();
            UISounds.Instance?.PlayUnblockingMapAreaSound();
        }
    }

    public void ShowGoal()
    {
        goal?.sprite = data!.CurrentGoal.Icon;
        goalFrame?.SetActive(true);
    }

    public void ShowTutorial(bool enable) => tutorial.SetActive(enable);

    /// <summary>Opens or closes the destination for developers.</summary>
    public void DebugClick()
    {
        if (IsUnlock)
            Lock();
        else
            Unlock(instant: true);
    }

    void Scale(float from, float to, float seconds, Ease ease)
    {
        StopMotion();
        foreach (var part in parts)
        {
            part.LocalScale = new(from);
            part.TweenScale(to, seconds).SetEase(ease).SetUnscaled();
        }
    }

    void StopMotion()
    {
        foreach (var part in parts)
            Tweening.KillOf(part);
    }

    static void Grow(Transform part, float from, float seconds, Ease ease, float delay = 0)
    {
        part.LocalScale = new(from);
        part.TweenScale(1, seconds).SetEase(ease).SetDelay(delay).SetUnscaled();
    }
}
