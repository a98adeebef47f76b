using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Shows a villager's emotion in a bubble above his head, again and again. While he is in view, he also makes
/// a sound that fits.</summary>
public sealed class UIEmotions : Component
{
    public sealed record EmotionView(EmotionType Type, params Sprite[] Sprite)
    {
        /// <summary>Colour in which a white picture is drawn.</summary>
        public Colour Colour { get; init; } = Colour.White;
    }

    const float SecondsToBegin = 0.4f;
    const float SecondsShown = 3;
    const float FadeSeconds = 0.35f;
    const int ShortestPauseSeconds = 3;
    const int LongestPauseSeconds = 5;

    SceneCamera worldCamera = null!;
    AudioSource audioSource = null!;
    EmotionView? view;
    string labelString = "";
    Routine? showing;
    bool show;

    public required Emotions emotions;
    public required Image icon;
    public Label? label;

    /// <summary>The bubble. It is a child of this object, which itself is always switched on.</summary>
    public required CanvasGroup canvas;
    public EmotionView[] views = [];
    public RendererVisibleCallback? visibleCallback;
    public AudioClip[] happyClips = [];
    public AudioClip[] sadClips = [];
    public AudioClip[] noWaterClips = [];
    public AudioClip[] hungryClips = [];
    public AudioClip[] homelessClips = [];

    /// <summary>Chance in percent that the villager makes a sound each time he shows that he is thirsty.</summary>
    public float noWaterChance = 70;

    /// <summary>Chance in percent that the villager makes a sound each time he shows that he is hungry.</summary>
    public float hungryChance = 70;

    protected override void OnCreate()
    {
        canvas.sceneObject.SetActive(false);
        emotions.OnEmotionChanged += Change;
        if (visibleCallback is not null)
            visibleCallback.onBecomeVisible += Restart;
    }

    protected override void OnStart()
    {
        worldCamera = new SceneCamera("World Camera", this);
        audioSource = new AudioSource { spatialBlend = 1, maxDistance = 50 };
        sceneObject.Add(audioSource);
    }

    protected override void OnEnable() => Restart();

    void Change(Emotions.EmotionData emotion)
    {
        SetShown(false);
        view = Array.Find(views,
            one => one.Type == emotion.Type && one.Type != EmotionType.None && one.Sprite.Length > 0);
        labelString = emotion.Label;
        Restart();
    }

    void Restart()
    {
        showing?.Stop();
        showing = view is null || !sceneObject.IsActive ? null : StartRoutine(Show());
    }

    IEnumerator<Wait> Show()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsToBegin);
            SetShown(true);
            yield return Wait.Seconds(SecondsShown);
            SetShown(false);
            yield return Wait.Seconds(GameRandom.Range(ShortestPauseSeconds, LongestPauseSeconds + 1));
        }
    }

    void SetShown(bool isShown)
    {
        if (show == isShown)
            return;
        show = isShown;
        Tweening.KillOf(canvas);
        if (!isShown)
        {
            canvas.TweenAlpha(0, FadeSeconds).SetEase(Ease.InOutSine).OnComplete(() =>
            {
                canvas.sceneObject.SetActive(false);
                label?.sceneObject.SetActive(false);
            });
            return;
        }
        Speak();
        icon.sprite = view!.Sprite[GameRandom.Range(0, view.Sprite.Length)];
        icon.colour = view.Colour;
        label?.sceneObject.SetActive(labelString != "");
        label?.text = labelString;
        canvas.sceneObject.SetActive(true);
        canvas.alpha = 0;
        canvas.TweenAlpha(1, FadeSeconds).SetEase(Ease.InOutSine);
    }

    void Speak()
    {
        var (clips, chance) = view!.Type switch
        {
            EmotionType.Happy => (happyClips, 100),
            EmotionType.Thrist or EmotionType.No_Water => (noWaterClips, noWaterChance),
            EmotionType.Starve_Corn or EmotionType.No_Corn => (hungryClips, hungryChance),
            EmotionType.Help => (sadClips, 100),
            EmotionType.HasNoPlace => (homelessClips, 100),
            _ => ([], 0),
        };
        if (clips.Length > 0 && GameRandom.Range(0f, 100) < chance && worldCamera.IsSeeing())
            audioSource.PlayOneShot(clips.PickOther());
    }
}
