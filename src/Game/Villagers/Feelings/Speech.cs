using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Lets a character speak. The words appear in a bubble above his head, and his voice is heard.</summary>
public sealed class Speech : Component
{
    const float FadeSeconds = 0.35f;
    const float ReadingSeconds = 3.6f;

    /// <summary>Width of a line above which the text is broken into two. On an upright screen, the player's counters
    /// would hide a longer line.</summary>
    const float LongestLinePixels = 340;

    Routine? talking;

    /// <summary>The speech bubble. It is switched off while the character is silent.</summary>
    public required CanvasGroup bubble;
    public required Label words;
    public required AudioSource voice;
    public AudioClip[] clips = [];

    /// <summary>Key of the latest text.</summary>
    public string Key { get; private set; } = "";

    public bool IsTalking => talking is { IsDone: false };

    protected override void OnCreate() => bubble.sceneObject.SetActive(false);
    protected override void OnDisable() => bubble.sceneObject.SetActive(false);

    /// <summary>Says a text, and breaks off what the character was saying before. <paramref name="tone"/> replaces the
    /// usual sounds of his voice.</summary>
    public void Say(string key, AudioClip[]? tone = null)
    {
        if (!sceneObject.IsActive)
            return;
        talking?.Stop();
        Key = key;
        words.text = LocalizationConfig.GetLocalizationFromKey(key, "");
        if (words.PreferredSize.X > LongestLinePixels)
            words.text = InTwoLines(words.text);
        voice.PlayOneShot((tone ?? clips).PickOther());
        talking = StartRoutine(Talk());
    }

    /// <summary>Breaks off what the character is saying, because somebody else speaks.</summary>
    public void FallSilent()
    {
        if (!IsTalking)
            return;
        talking!.Stop();
        talking = StartRoutine(End());
    }

    /// <summary>Breaks a text at the space nearest to its middle. In languages without spaces, it is broken after a
    /// punctuation mark.</summary>
    static string InTwoLines(string text)
    {
        int end = 0;
        for (int i = 1; i < text.Length; i++)
            if ((text[i] == ' ' || text[i - 1] is '。' or '、' or '，' or '！' or '？')
                && Math.Abs(2 * i - text.Length) < Math.Abs(2 * end - text.Length))
                end = i;
        return end == 0 ? text : text[..end] + "\n" + text[end..].TrimStart();
    }

    IEnumerator<Wait> Talk()
    {
        Fade(from: 0, to: 1);
        yield return Wait.Seconds(FadeSeconds + ReadingSeconds);
        yield return Wait.For(StartRoutine(End()));
    }

    IEnumerator<Wait> End()
    {
        Fade(from: 1, to: 0);
        yield return Wait.Seconds(FadeSeconds);
        bubble.sceneObject.SetActive(false);
    }

    void Fade(float from, float to)
    {
        Tweening.KillOf(bubble);
        bubble.sceneObject.SetActive(true);
        bubble.alpha = from;
        bubble.TweenAlpha(to, FadeSeconds).SetEase(Ease.InOutSine);
    }
}
