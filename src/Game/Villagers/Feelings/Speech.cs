using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Says something in words: they stand in a bubble over a head, and his voice is heard.</summary>
public sealed class Speech : Component
{
    const float SecondsToFade = 0.35f;
    const float SecondsToRead = 3.6f;

    /// <summary>A line that is longer is hidden behind the player's counters on an upright screen.</summary>
    const float Longest = 500;

    Routine? talking;

    /// <summary>Off while he is silent.</summary>
    public required CanvasGroup bubble;
    public required Label words;
    public required AudioSource voice;
    public AudioClip[] clips = [];

    public bool IsTalking => talking is { IsDone: false };

    protected override void OnCreate() => bubble.sceneObject.SetActive(false);
    protected override void OnDisable() => bubble.sceneObject.SetActive(false);

    /// <summary>The last thing counts. He chatters, unless he has a tone for it.</summary>
    public void Say(string key, AudioClip[]? tone = null)
    {
        if (!sceneObject.IsActive)
            return;
        talking?.Stop();
        words.text = LocalizationConfig.GetLocalizationFromKey(key, "");
        if (words.PreferredSize.X > Longest)
            words.text = InTwoLines(words.text);
        voice.PlayOneShot((tone ?? clips).PickOther());
        talking = StartRoutine(Talk());
    }

    /// <summary>Somebody else speaks.</summary>
    public void FallSilent()
    {
        if (!IsTalking)
            return;
        talking!.Stop();
        talking = StartRoutine(End());
    }

    /// <summary>Broken as near to the middle as there is a space, or the end of a phrase where nobody writes
    /// spaces.</summary>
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
        yield return Wait.Seconds(SecondsToFade + SecondsToRead);
        yield return Wait.For(StartRoutine(End()));
    }

    IEnumerator<Wait> End()
    {
        Fade(from: 1, to: 0);
        yield return Wait.Seconds(SecondsToFade);
        bubble.sceneObject.SetActive(false);
    }

    void Fade(float from, float to)
    {
        Tweening.KillOf(bubble);
        bubble.sceneObject.SetActive(true);
        bubble.alpha = from;
        bubble.TweenAlpha(to, SecondsToFade).SetEase(Ease.InOutSine);
    }
}
