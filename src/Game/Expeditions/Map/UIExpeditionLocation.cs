using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Cameras;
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

/// <summary>A place on the map: closed, or open with its name, four corners and the way there.</summary>
public sealed class UIExpeditionLocation : Component
{
    /// <summary>How it looks closed, and how open.</summary>
    public sealed class LocationState
    {
        /// <summary>On the place and at the edge of the screen.</summary>
        public required Sprite icon;
        public Sprite? icon2;
        public required SceneObject parentState;
    }

    const float SecondsToAppear = 0.25f;
    const float SecondsToVanish = 0.1f;
    const float SecondsToName = 0.15f;
    const float BeforeIcon = 0.075f;
    const float BeforeEdges = 0.7f;
    const float BeforeButton = 1;
    const float BeforeFreedom = 0.2f;
    const float ClosedIcon = 0.5f;
    const float OpeningIcon = 0.75f;
    const float SecondsToRead = 1;

    /// <summary>Canvas units from the finger to the middle of an answer, and from there to its left or right
    /// edge.</summary>
    const float BesideFinger = 90;
    const float HalfAnswer = 130;

    ExpeditionMap3d expeditionMap3D = null!;
    UIExpedition uiExpedition = null!;
    UIOffscreenIndicatorScreen? screenIndicatorScreen;
    bool isHide = true;

    /// <summary>What comes and goes with the view.</summary>
    Transform[] parts = [];

    public LocationType locationType;
    public bool isHome;

    /// <summary>It needs nobody to open it.</summary>
    public bool unlockStart;
    public SceneReference? scene;
    public ExpeditionData? data;
    public required Label labelText;
    public required SceneObject labelObj;
    public required SceneObject tutorial;
    public required SceneObject edges;
    public required Image target;
    public required CanvasGroup content;

    /// <summary>The haze over what can't be visited yet.</summary>
    public ZoneGameplay? zoneGameplay;

    /// <summary>Beside its name, in a frame, while the story waits for something from there.</summary>
    public SceneObject? goalFrame;
    public Image? goal;

    /// <summary>Where the camera stands to see it.</summary>
    public required Transform cameraPoint;
    public OffscreenIndicatorUnit? offscreenIndicatorUnit;
    public required LocationState lockState;
    public required LocationState unlockState;

    /// <summary>Instead of the way there, as long as nobody may go.</summary>
    public required SceneObject comingSoonState;
    public required SceneObject buttonTravel;
    public required Label comingSoonStateText;

    /// <summary>Buttons of a closed place. They only answer "NOT YET".</summary>
    public Button[] closedButtons = [];

    /// <summary>The outline while it is in view.</summary>
    public Renderer? outline;

    /// <summary>Opens the place and closes it again; only developers see it.</summary>
    public Button? debugButton;

    public Transform CameraPoint => cameraPoint;
    public LocationType GetLocationType => locationType;
    public ExpeditionData? Data => data;
    public bool IsUnlock { get; private set; }
    public bool IsHome => isHome;

    /// <summary>Some places are on the map long before anybody can go there.</summary>
    public bool IsComingSoon => !isHome && data?.EventOfLevel is { IsDisableEnter: true };

    protected override void OnCreate()
    {
        expeditionMap3D = DiNodeExternal.Get<ExpeditionMap3d>()!;
        uiExpedition = UIManager.GetModule<UIExpedition>()!;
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
        uiExpedition.onScreenClose += () => ShowTutorial(false);
        foreach (var button in closedButtons)
            button.onRefused += () => Refuse(UIOffscreenIndicatorScreen.PointOf(button.transform.Position));
        offscreenIndicatorUnit?.onRefused += () =>
            Refuse(((RectTransform)offscreenIndicatorUnit.Sign!.transform.Parent!).anchoredPosition);
        if (!IsUnlock)
            SetState(isUnlock: false, instant: true);
        if (unlockStart)
            Unlock(instant: true);
    }

    // In view

    /// <summary>Whole, with its name and the way there.</summary>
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
        expeditionMap3D.DragTransform.MoveTo(cameraPoint, instant: false, UnlockSequence);
    }

    /// <summary>Without any change to be seen yet.</summary>
    public void SetUnlockValue() => IsUnlock = true;

    public void Lock()
    {
        IsUnlock = false;
        SetState(isUnlock: false, instant: true);
        CloseZone();
    }

    public void UnlockSequence()
    {
        expeditionMap3D.FadeLocations(false);
        SetState(isUnlock: true, instant: false);
        Tweening.CallAnyway(BeforeFreedom, () =>
        {
            if (uiExpedition.GetTutorialPreset.lockInput)
                return;
            screenIndicatorScreen?.SetVisible(true);
            expeditionMap3D.DragTransform.SetDisableMove(false);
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
            target.transform.LocalScale = new(isUnlock ? 1 : ClosedIcon);
            foreach (var part in parts)
                part.LocalScale = new(isHide ? 0 : 1);
            if (isUnlock)
                OpenZone();
            return;
        }
        Grow(labelObj.transform, 0, SecondsToName, Ease.Linear);
        Grow(target.transform, OpeningIcon, SecondsToAppear, Ease.OutBack);
        Tweening.CallAnyway(BeforeIcon, () =>
        {
            target.sprite = state.icon;
            OpenZone();
        }, target: this);
        Grow(edges.transform, 0, SecondsToAppear, Ease.OutBack, BeforeEdges);
        Grow(state.parentState.transform, 0, SecondsToAppear, Ease.OutBack, BeforeButton);
    }

    public void SetComingSoonState(bool isUnlock)
    {
        if (!isUnlock || !IsComingSoon)
            return;
        comingSoonState.SetActive(true);
        buttonTravel.SetActive(false);
        ShowTutorial(false);
        var visit = data!.EventOfLevel!;
        comingSoonStateText.text = LocalizationConfig.GetLocalizationFromKey(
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

    // The player's wishes

    public void ShowPopup()
    {
        if (isHome)
        {
            uiExpedition.OnHomeClick();
            AudioManager.Instance?.SetMasterVolumeLow();
        }
        else
            uiExpedition.ShowPopup(scene!, data!);
    }

    /// <summary>Tells a player who touches a closed place that it opens later. The answer appears beside the finger,
    /// towards the middle of the screen.</summary>
    void Refuse(Vector2 touched)
    {
        float side = Canvas.ScreenSize.X / 2 - HalfAnswer;
        if (UIManager.GetModule<PopupsController>() is { } popups && !popups.isPopupRunning<TextPopup>())
            popups.RunPopup<TextPopup>("Not Yet Popup", SecondsToRead, Vector2.One)
                ?.SetText(LocalizationConfig.GetLocalizationFromKey("expedition_locked", "NOT YET"), 36)
                .SetPositionData(PopupSpace.CanvasSpace, new Vector3(
                    Math.Clamp(touched.X, -side, side), touched.Y - MathF.CopySign(BesideFinger, touched.Y), 0));
    }

    /// <summary>While something else is to be looked at.</summary>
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

    /// <summary>For developers.</summary>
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
