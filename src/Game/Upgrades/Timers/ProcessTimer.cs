using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Texts;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Upgrades.Timers;

/// <summary>Counts down while something is being made. After an absence, it catches up with the clock. Its display may
/// be hidden in the meantime, but its own object must stay active.</summary>
public sealed class ProcessTimer : Component
{
    public enum TypeEndTimer
    {
        DisableSlider = 0,
        DisableText = 1,
    }

    /// <summary>Real seconds after the return to the game's window before the timer catches up.</summary>
    const float SecondsToReturn = 0.25f;

    /// <summary>Value for a skip that covers all the remaining time.</summary>
    const int WholeTime = -1;

    float remaining;
    float all;
    int shownSecond;
    bool isFreeSkip;
    bool isDone;
    bool wasOffered;
    Tween? countdown;
    Routine? catchUp;

    /// <summary>Sets how much time one skip saves. If it is null, <see cref="rewardTimerSkip"/> does.</summary>
    public UpgradeRecipeTimerConfig? upgradeRecipeTimerConfig;

    /// <summary>Seconds that one skip saves; −1 for all the remaining time.</summary>
    public int rewardTimerSkip = WholeTime;

    /// <summary>Skips all the remaining time without showing a film.</summary>
    public bool disableAD;

    /// <summary>Treats every film as if it hadn't been watched, so that it saves no time.</summary>
    public bool cancelAd;

    /// <summary>Bar that fills as time passes.</summary>
    public required Image slider;
    public required Label text;

    /// <summary>Which part of the display is hidden at the end.</summary>
    public TypeEndTimer typeEndTimer;

    /// <summary>The buttons that shorten the wait. Invisible while the timer is paused.</summary>
    public CanvasGroup? buttonsGroup;
    public SceneObject? skipButtonGroup;

    /// <summary>Button that appears at the end, to collect what is ready.</summary>
    public Button? getButton;
    public AudioSource? completeSound;

    /// <summary>The sound at the end is only played while this panel has its full size, so that closed panels stay
    /// silent.</summary>
    public Transform? mainPanel;

    /// <summary>Picture of the bar while the time runs.</summary>
    public Sprite? sliderDefault;

    /// <summary>Picture of the bar when the time is over. If it is set, the text stays and shows
    /// <see cref="completeText"/>.</summary>
    public Sprite? sliderComplete;
    public Colour sliderCompleteColor = Colour.White;
    public string completeText = "COMPLETE";
    public string completeLocalizationKey = "";

    /// <summary>Name under which films for skips are reported.</summary>
    public string AdPlacementKey = "";

    /// <summary>Whether the start of the timer is reported as an offer to skip it.</summary>
    public bool trackOfferOnStartCraft;

    /// <summary>Button with the price of a skip in gems.</summary>
    public GemsButtonController? gemsButtonController;

    /// <summary>Time at which the countdown began, or empty if there is none. The owner saves it.</summary>
    public string cooldownTimestamp = "";

    /// <summary>Raised whenever the countdown ends. <see cref="SetDone"/> is a usual listener.</summary>
    public event Action? onCompleteEvent;

    /// <summary>Raised at the start, with the remaining seconds and whether one skip covers them.</summary>
    public event Action<float, bool>? onStartTimer;

    /// <summary>Raised in every frame of the countdown, with the remaining seconds and how full the bar is, from 0 to
    /// 1.</summary>
    public event Action<float, float>? OnUpdateTimer;

    /// <summary>Raised when the countdown ends, unless the caller of <see cref="OnComplete"/> suppresses it.</summary>
    public event Action? onEndTimer;

    /// <summary>Raised when the finished work has been collected or noticed, in <see cref="SetDone"/>.</summary>
    public event Action? onComplete;

    /// <summary>Raised when a skip has shortened the wait.</summary>
    public event Action? onSkipTimer;

    /// <summary>Raised after a film for a skip, with whether it was watched to the end.</summary>
    public event Action<bool>? onSkipTimerRV;

    /// <summary>Remaining time in whole seconds.</summary>
    public int RemainingTime => (int)remaining;

    /// <summary>Length of the whole countdown in seconds.</summary>
    public int AllTime => (int)all;
    public float SliderValue => slider.fillAmount;

    /// <summary>Whether the timer is in use: from the start until <see cref="SetDone"/>.</summary>
    public bool IsProcess { get; private set; }
    public bool IsPause { get; private set; }

    /// <summary>Whether the time is over and the finished work waits to be collected.</summary>
    public bool IsReady => IsProcess && remaining <= 0;

    /// <summary>Whether the time ran out while the player was away from the game, and not only on a journey.</summary>
    public bool HasEndedInAbsence { get; private set; }

    /// <summary>Remaining seconds according to the system clock.</summary>
    public float Cooldown => all - StringUtilities.SecondsPassedFromTimestamp(cooldownTimestamp);

    public bool IsDone() => remaining <= 0 && isDone;

    protected override void OnEnable() => Application.FocusChanged += CatchUp;

    protected override void OnDisable() => Application.FocusChanged -= CatchUp;

    /// <summary>Starts the countdown. Nothing happens if it is already running. While the timer is paused, it
    /// waits. With <paramref name="isReplay"/>, a countdown goes on with another time, so its price in gems isn't
    /// reported as a new offer.</summary>
    public void StartTimer(float remainingTime, float allTime, bool isLoad, bool isReplay = false)
    {
        if (IsProcess)
            return;
        remaining = remainingTime;
        all = allTime;
        HasEndedInAbsence =
            isLoad && remaining <= 0 && (cooldownTimestamp == "" || -Cooldown > GameTime.unscaledTime);
        onStartTimer?.Invoke(remaining, IsSkipLargerTimer(remaining));
        NoteStart();
        isDone = false;
        IsProcess = true;
        Show(slider: true, text: true, get: false, skip: true);
        if (sliderComplete is not null)
        {
            slider.sprite = sliderDefault;
            slider.colour = Colour.White;
        }
        countdown?.Kill();
        if (remaining <= 0)
        {
            OnComplete(true);
            return;
        }
        // The last second is left out, so the player never waits at "00:01".
        float wait = remaining > 1 ? remaining - 1 : remaining;
        slider.fillAmount = 1 - wait / all;
        ShowTime();
        OfferWithoutShop();
        if (trackOfferOnStartCraft && !wasOffered && !isLoad && !Plovex.gameConfig.IsShopClosed)
        {
            wasOffered = true;
            RewardTrackOffer(RewardType.Screen);
            if (!isReplay)
                gemsButtonController?.SetNeedTrackRewardOffer();
        }
        if (!IsPause)
            countdown = slider.TweenFill(1, wait).SetEase(Ease.Linear).OnUpdate(Count)
                .OnComplete(() => OnComplete(true));
    }

    /// <summary>Continues with another remaining time. Nothing happens if the timer isn't running.</summary>
    public void ReplayTimer(int remainingTime, float allTime, bool invoke, bool resetProcess, bool isLoad)
    {
        if (!IsProcess)
            return;
        remaining = remainingTime;
        HasEndedInAbsence = isLoad && remaining <= 0;
        if (remaining <= 0)
        {
            IsProcess = !resetProcess;
            OnComplete(invoke);
            return;
        }
        IsProcess = false;
        StartTimer(remaining, allTime, isLoad, isReplay: true);
    }

    public void OnComplete(bool invoke)
    {
        countdown?.Kill();
        remaining = 0;
        cooldownTimestamp = "";
        wasOffered = false;
        slider.fillAmount = 1;
        Show(
            slider: typeEndTimer != TypeEndTimer.DisableSlider,
            text: typeEndTimer != TypeEndTimer.DisableText || sliderComplete is not null, get: true, skip: false);
        if (sliderComplete is not null)
        {
            text.text = LocalizationConfig.GetLocalizationFromKey(completeLocalizationKey, completeText, text);
            slider.sprite = sliderComplete;
            slider.colour = sliderCompleteColor;
        }
        if (getButton is not null && mainPanel is not null
            && Vector3.Distance(mainPanel.LocalScale, Vector3.One) < 1e-5f)
            completeSound?.Play();
        onCompleteEvent?.Invoke();
        if (invoke)
            onEndTimer?.Invoke();
    }

    /// <summary>Frees the timer for the next countdown, after the finished work has been collected or
    /// noticed.</summary>
    public void SetDone()
    {
        countdown?.Kill();
        slider.fillAmount = 0;
        Show(slider: true, text: true, get: false, skip: false);
        isDone = true;
        IsProcess = false;
        onComplete?.Invoke();
    }

    /// <summary>Pauses the timer or lets it continue. A countdown that is already running goes on; only one that starts
    /// now waits.</summary>
    public void SetPause(bool isPause)
    {
        IsPause = isPause;
        if (!isPause)
        {
            // Noting the start anew leaves out the time of the pause.
            cooldownTimestamp = "";
            ReplayTimer(RemainingTime, all, invoke: true, resetProcess: false, isLoad: false);
        }
        if (buttonsGroup is not null)
        {
            buttonsGroup.alpha = isPause ? 0 : 1;
            buttonsGroup.interactable = !isPause;
            buttonsGroup.blocksTouches = !isPause;
        }
    }

    // Ways to wait less

    /// <summary>Makes the next skip free.</summary>
    public void SetFreeSkip(bool enable) => isFreeSkip = enable;

    /// <summary>Skips time in exchange for a film.</summary>
    public void Skip()
    {
        if (!disableAD && AdPlacementKey != "")
        {
            SkipTimer(rewarded: true);
            return;
        }
        if (!disableAD)
            Log.Error("timer ad placement = empty! The wait ends without a film.", sceneObject);
        isFreeSkip = false;
        OnComplete(true);
    }

    public void SkipVIP() => SkipTimer(rewarded: false);

    /// <summary>Skips all the remaining time, after a payment in gems.</summary>
    public void FullSkip()
    {
        OnComplete(true);
        isFreeSkip = false;
        onSkipTimer?.Invoke();
    }

    public void SkipTimer(bool rewarded)
    {
        int seconds = SecondsOf(rewarded);
        if (isFreeSkip)
        {
            isFreeSkip = false;
            OnComplete(true);
        }
        else if (rewarded)
            AdvertisingAdapter.ShowRewardedAd(isWatched => OnVideo(isWatched, seconds), AdPlacementKey);
        else
            Shorten(seconds);
        RewardTrackOffer(RewardType.Use);
    }

    /// <summary>Seconds that one skip saves this player, either for a film or with the VIP pack. −1 means all the
    /// remaining time.</summary>
    public int SecondsToSkip => SecondsOf(rewarded: !IAPHandler.HasVIP);

    /// <summary>Whether one skip covers this many seconds.</summary>
    public bool IsSkipLargerTimer(float time) => SecondsToSkip is var skip && (skip == WholeTime || time <= skip);

    public bool IsEnoughToSkipFullTime() => IsSkipLargerTimer(remaining);

    /// <summary>Reports the offer to skip a running countdown, but only in a game that sells nothing. Called at each
    /// start of the timer, and for all timers of the craft table when that opens.</summary>
    public void OfferWithoutShop()
    {
        if (Plovex.gameConfig.IsShopClosed && IsProcess && !IsPause && remaining > 0)
            RewardTrackOffer(RewardType.Screen);
    }

    public void RewardTrackOffer(RewardType what) =>
        OfferReport.Track(what, "skip_time", AdPlacementKey, VideoCountGroupService.GroupType.SkipTime);

    int SecondsOf(bool rewarded)
    {
        if (upgradeRecipeTimerConfig is not { } config)
            return rewardTimerSkip;
        return (int)(rewarded ? config.CalculateTimer() : config.CalculateTimerVIP());
    }

    void OnVideo(bool isWatched, int seconds)
    {
        if (isWatched && !cancelAd)
            Shorten(seconds);
        else
            Log.Message($"ad error {AdPlacementKey}. The film wasn't watched to its end, so the wait goes on.");
        onSkipTimerRV?.Invoke(isWatched);
    }

    /// <summary>Takes seconds off the remaining time. Nothing happens if the countdown ended while the film was
    /// shown.</summary>
    void Shorten(int seconds)
    {
        if (remaining <= 0)
            return;
        if (seconds == WholeTime)
            OnComplete(true);
        else
        {
            cooldownTimestamp = StringUtilities.GetTimestampString(Cooldown - all - seconds);
            ReplayTimer((int)MathF.Max(0, remaining - seconds), all, invoke: true, resetProcess: false, isLoad: false);
        }
        onSkipTimer?.Invoke();
    }

    // The time

    /// <summary>Notes when the countdown began. If the stored start leaves more time than remains, the system clock was
    /// set back, so the start is noted anew.</summary>
    void NoteStart()
    {
        if (cooldownTimestamp == "" || Cooldown > remaining + 1)
            cooldownTimestamp = StringUtilities.GetTimestampString(remaining - all);
    }

    void Count()
    {
        remaining -= GameTime.deltaTime;
        if (RemainingTime != shownSecond)
            ShowTime();
        OnUpdateTimer?.Invoke(remaining, slider.fillAmount);
    }

    /// <summary>Updates the text with the remaining time. It never shows "00:00" while the timer runs.</summary>
    void ShowTime()
    {
        shownSecond = RemainingTime;
        text.text = TimeStaticService.FormatClock(Math.Max(1, shownSecond));
    }

    void CatchUp(bool hasFocus)
    {
        if (!hasFocus || IsPause)
            return;
        catchUp?.Stop();
        catchUp = StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.RealSeconds(SecondsToReturn);
            yield return Wait.Until(() => cooldownTimestamp != "");
            if (IsProcess && !isDone && all > 0)
                ReplayTimer((int)MathF.Min(Cooldown, remaining), all, invoke: true, resetProcess: false, isLoad: true);
        }
    }

    void Show(bool slider, bool text, bool get, bool skip)
    {
        this.slider.sceneObject.SetActive(slider);
        this.text.sceneObject.SetActive(text);
        getButton?.sceneObject.SetActive(get);
        skipButtonGroup?.SetActive(skip);
    }
}
