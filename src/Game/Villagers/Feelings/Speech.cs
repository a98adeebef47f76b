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
    const float SecondsToFade = 0.35f, SecondsToRead = 3.6f;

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
        voice.PlayOneShot((tone ?? clips).PickOther());
        talking = StartRoutine(Talk());
    }

    IEnumerator<Wait> Talk()
    {
        Fade(from: 0, to: 1);
        yield return Wait.Seconds(SecondsToFade + SecondsToRead);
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
