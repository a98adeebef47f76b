using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Pulses;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The card with the current step of the story: what to do, how far it is and what is still missing.</summary>
public sealed class UIQuestInfo : UIElement, IQuestCard
{
    const float SecondsToFade = 0.3f;
    const float SecondsToPop = 0.4f;
    const float Overshoot = 2.5f;
    const float SecondsToSettle = 0.1f;
    const float SecondsToCheer = 0.65f;
    const float SecondsToRead = 2;
    const float SecondsToFill = 0.25f;
    const float SecondsToShowHand = 0.1f;
    const float SecondsToHideHand = 0.2f;

    /// <summary>Seconds for which the hand rests each time the panel is told that the hero is at his goal.</summary>
    const float SecondsOfRest = 0.5f;

    /// <summary>Stands for "ready" where otherwise the remaining seconds are stored.</summary>
    const int ReadySecond = -1;

    QuestInfo currentInfo = new();
    List<IConditionWait> waits = [];
    Tween? delayedHide;
    bool isLeaving;
    bool isInTheWay;
    bool hasStep;
    double grownAt;
    float seenSeconds;
    bool isReached;
    bool isWaiting;
    int shownSecond;
    bool isPointing;
    double restsUntil;

    /// <summary>The picture of the step.</summary>
    public required Image image;

    /// <summary>A second picture behind the first.</summary>
    public Image? background;

    /// <summary>Shows the player the way to the goal. It covers the whole card.</summary>
    public required Button smhButton;

    /// <summary>A mark beside the button, shown if there is a way to show.</summary>
    public SceneObject? questInfoImage;

    /// <summary>A hand that points at the panel.</summary>
    public CanvasGroup? tutorialCanvas;
    public AudioSource? AppearSound;
    public AudioSource? GreenMarkSound;
    public required Label infoText;
    public required Label progressText;

    /// <summary>Text on the bar: the remaining time of something in production, or that it is ready.</summary>
    public required Label waitText;

    /// <summary>The whole progress bar.</summary>
    public required SceneObject bar;

    /// <summary>The filled part of the bar. It grows smoothly, but shrinks at once, because that means a new
    /// step.</summary>
    public required Image slider;

    /// <summary>The part up to which the bar is about to fill.</summary>
    public required Image smoothSlider;
    public required CompleteQuestAnimation completeQuestAnimation;

    /// <summary>Raised when the card appears with a new step.</summary>
    public event Action? OnShow;
    public event Action? OnQuestInfoUpdate;

    /// <summary>Raised when the player asks for the way to the goal.</summary>
    public event Action? OnShowTutorial;

    public List<IRequirement> Requirements { get; private set; } = [];
    public List<IConditionProgressCount> Counts { get; private set; } = [];
    public Label InfoText => infoText;

    public bool IsThere => sceneObject.ActiveSelf;

    /// <summary>True while the card is away because something else needs its place. It comes back.</summary>
    public bool IsMakingRoom => hasStep && isInTheWay;

    public bool IsRead => IsThere && hasStep && seenSeconds > SecondsToRead;

    /// <summary>Resources on the card that the hero still lacks, or null if nothing is missing.</summary>
    public InventoryCollection? Missing
    {
        get
        {
            foreach (var one in Requirements)
                if (hasStep && one is QuestResourcesRequirment { isComplete: false } things && !things.IsFilled())
                    return things.remainedResources;
            return null;
        }
    }

    PulseBehaviour PulseBehaviour =>
        field ??= new PulseBehaviour(PulseType.Default, HapticStrength.Medium, instanceSingle: true);

    protected override void OnCreate()
    {
        smhButton.onClick += ShowQuestTutorial;
    }

    protected override void Update()
    {
        if (!Spotlight.IsCovered)
            seenSeconds += GameTime.deltaTime;
        ShowWait();
        ShowHand();
    }

    /// <summary>Shows a new step. While something else needs the room, the card waits. If the player has already
    /// reached the goals, the card appears with its check mark, so that nobody takes it for a task.</summary>
    public void Show(ShowData data)
    {
        Requirements = data.requirements;
        Counts = data.progressCounts;
        waits = data.waits;
        hasStep = true;
        seenSeconds = 0;
        isReached = data.isReached;
        delayedHide?.Kill();
        completeQuestAnimation.Stop(isMarked: isReached);
        ShowUnlessInTheWay();
    }

    public override void Show()
    {
        if (sceneObject.ActiveSelf && !isLeaving)
            return;
        isLeaving = false;
        completeQuestAnimation.Stop(isMarked: isReached);
        sceneObject.SetActive(true);
        StopMotion();
        canvas.interactable = true;
        canvas.alpha = 0;
        canvas.TweenAlpha(1, SecondsToFade).SetUnscaled();
        canvas.transform.LocalScale = Vector3.Zero;
        canvas.transform.TweenScale(1, SecondsToPop).SetEase(Ease.OutBack, Overshoot);
        grownAt = GameTime.time + SecondsToPop;
        seenSeconds = 0;
        OnShow?.Invoke();
        AppearSound?.Play();
    }

    public override void Hide()
    {
        if (!sceneObject.ActiveSelf || isLeaving)
            return;
        isLeaving = true;
        StopMotion();
        canvas.interactable = false;
        completeQuestAnimation.SlideOut(SecondsToFade);
        canvas.TweenAlpha(0, SecondsToFade).SetUnscaled().OnComplete(() =>
        {
            isLeaving = false;
            onScreenClose?.Invoke();
            sceneObject.SetActive(false);
            completeQuestAnimation.Stop();
        });
    }

    public void ContentUpdate(QuestInfo info)
    {
        ShowText(info);
        currentInfo = info;
        progressText.text = Progress(info.progress);
        Fill(info.progress);
        ShowHand();
        ShowPicture(info);
        OnQuestInfoUpdate?.Invoke();
    }

    /// <summary>Celebrates the finished step and then hides the card.</summary>
    public void Complete()
    {
        hasStep = false;
        if (!sceneObject.ActiveSelf)
            return;
        if (isWaiting)
            FillWait();
        // If the card is still growing, both animations together would make it too wide for an upright screen.
        Tweening.KillOf(canvas.transform);
        canvas.transform.TweenScale(1, SecondsToSettle);
        completeQuestAnimation.Play();
        GreenMarkSound?.Play();
        float secondsToGrow = MathF.Max(0, (float)(grownAt - GameTime.time));
        delayedHide = Tweening.CallAfter(secondsToGrow + SecondsToCheer, Hide, isUnscaled: false, target: this);
        PulseBehaviour.RunPulse();
    }

    public void HideOnCameraTween(bool active)
    {
        isInTheWay = active;
        if (hasStep)
            ShowUnlessInTheWay();
    }

    public void DisableSMH() => EnableSMH(false);

    /// <summary>Makes the card a button only if pressing it shows something.</summary>
    public void EnableSMH(bool hasWay)
    {
        smhButton.interactable = hasWay;
        questInfoImage?.SetActive(hasWay);
    }

    public void ShowQuestTutorial()
    {
        DiNodeExternal.Get<ConditionTutorial>()?.ShowConditionTutorial();
        OnShowTutorial?.Invoke();
        HideHand();
    }

    /// <summary>Hides the pointing hand once the player has pressed something on the panel.</summary>
    public void HideHand() => currentInfo.useTutorial = false;

    /// <summary>Lets the pointing hand rest, because the hero is at his goal. Called as long as he is there.</summary>
    public void RestHand() => restsUntil = GameTime.time + SecondsOfRest;

    /// <summary>Returns the panel's content, so that it can continue in another scene.</summary>
    public QuestSerializedInfo GetQuestSerializedInfo() => new()
    {
        text = currentInfo.text,
        localizedKeyQuest = currentInfo.localizationKeyQuest,
        localizedKeyResource = currentInfo.localizationKeyResource ?? "",
        iconKey = currentInfo.sprite?.Name ?? "",
        fontSize = currentInfo.fontSize,
        fontSizeMin = currentInfo.fontSizeMin,
        requirements = Requirements.ConvertAll(static one =>
            new QuestSerializedInfo.Requirement { Json = one.Save(), Type = one.GetType().FullName! }),
        showProgressBar = currentInfo.showProgressBar,
    };

    void ShowUnlessInTheWay()
    {
        if (isInTheWay)
            Hide();
        else
            Show();
    }

    void StopMotion()
    {
        Tweening.KillOf(canvas);
        Tweening.KillOf(canvas.transform);
    }

    void ShowText(QuestInfo info)
    {
        infoText.size = info.fontSize;
        infoText.minSize = info.fontSizeMin;
        infoText.text = Translate(info.localizationKeyQuest, info.text)
            .Replace(ShowQuestPanel.Resource, Translate(info.localizationKeyResource, info.resource));
    }

    string Translate(string? key, string text) =>
        string.IsNullOrEmpty(key) ? text : LocalizationConfig.GetLocalizationFromKey(key, text, infoText);

    string Progress(float progress)
    {
        if (Counts.Count == 0)
            return progress == -1 ? "" : Numbers.Share(progress);
        int current = 0;
        int max = 0;
        foreach (var count in Counts)
        {
            current += Math.Min(count.currentCount, count.maxCount);
            max += count.maxCount;
        }
        // Things that were finished before the step began may no longer exist.
        return max == 0 ? "" : $"{current}/{max}";
    }

    /// <summary>Shows the progress of something in production on the bar. The remaining time stands beside the bar, or
    /// on it if a counter takes that place.</summary>
    void ShowWait()
    {
        ProcessTimer? running = null;
        foreach (var one in waits)
            running ??= one.Timer;
        if (running is null)
        {
            if (isWaiting)
                ContentUpdate(currentInfo);
            isWaiting = false;
            waitText.text = "";
            return;
        }
        bar.SetActive(true);
        Tweening.KillOf(slider);
        slider.fillAmount = smoothSlider.fillAmount = running.IsProcess ? running.SliderValue : 1;
        int second = running.IsReady ? ReadySecond : running.RemainingTime;
        if (isWaiting && shownSecond == second)
            return;
        isWaiting = true;
        shownSecond = second;
        bool isCounted = Counts.Exists(static one => one.maxCount > 1);
        string time = second <= 0 ? "" : TimeStaticService.FormatClock(second);
        if (second == ReadySecond)
            waitText.text = LocalizationConfig.GetLocalizationFromKey("quest_panel_collect", "Collect", waitText);
        else
            waitText.text = isCounted ? time : "";
        progressText.text = isCounted ? Progress(currentInfo.progress) : time;
    }

    /// <summary>Fills the bar, because the thing in production is ready.</summary>
    void FillWait()
    {
        waits = [];
        isWaiting = false;
        slider.fillAmount = smoothSlider.fillAmount = 1;
        progressText.text = Progress(currentInfo.progress);
    }

    void Fill(float progress)
    {
        bool isNew = !bar.ActiveSelf;
        bar.SetActive(progress != -1);
        if (progress == -1)
            return;
        Tweening.KillOf(slider);
        slider.fillAmount = isNew ? 0 : MathF.Min(slider.fillAmount, progress);
        smoothSlider.fillAmount = progress;
        if (progress != 0)
            slider.TweenFill(progress, SecondsToFill).SetEase(Ease.InOutSine);
    }

    /// <summary>Shows the hand only while a press on the panel would help: not behind a window, at the goal or while
    /// something is being made.</summary>
    void ShowHand()
    {
        bool isBeingMade = isWaiting && shownSecond != ReadySecond;
        bool isNeeded =
            currentInfo.useTutorial && !Spotlight.IsCovered && !isBeingMade && GameTime.time >= restsUntil;
        if (tutorialCanvas is null || isNeeded == isPointing)
            return;
        isPointing = isNeeded;
        Tweening.KillOf(tutorialCanvas);
        if (isPointing)
        {
            tutorialCanvas.sceneObject.SetActive(true);
            tutorialCanvas.TweenAlpha(1, SecondsToShowHand).SetUnscaled();
        }
        else
            tutorialCanvas.TweenAlpha(0, SecondsToHideHand).SetUnscaled()
                .OnComplete(() => tutorialCanvas.sceneObject.SetActive(false));
    }

    void ShowPicture(QuestInfo info)
    {
        image.sceneObject.SetActive(info.sprite is not null);
        image.sprite = info.sprite;
        if (background is null || info.sprite is null)
            return;
        background.sprite = info.spriteBackground ?? background.sprite;
        background.colour = background.colour.WithAlpha(info.spriteBackground is null ? 0 : 1);
        background.sceneObject.SetActive(true);
    }
}
