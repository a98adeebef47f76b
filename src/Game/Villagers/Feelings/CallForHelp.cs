using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Somebody who is trapped can be heard from afar, less and less often, until he is in view and speaks with
/// his <see cref="UIEmotions"/>.</summary>
public sealed class CallForHelp : Component
{
    const float FirstPause = 6;
    const float Fading = 1.5f;
    const float LongestPause = 60;

    SceneCamera worldCamera = null!;
    double next;
    float pause = FirstPause;

    public required Emotions emotions;
    public required AudioSource voice;
    public required AudioClip[] calls;

    protected override void OnStart() => worldCamera = new SceneCamera("World Camera", this);

    protected override void Update()
    {
        if (emotions.Emotion != EmotionType.Help || GameTime.time < next || worldCamera.IsSeeing())
            return;
        next = GameTime.time + pause * GameRandom.Range(0.8f, 1.2f);
        pause = MathF.Min(pause * Fading, LongestPause);
        voice.PlayOneShot(calls.PickOther());
    }
}
