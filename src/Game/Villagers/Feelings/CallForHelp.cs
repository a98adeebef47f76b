using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Lets a trapped villager call for help, so that he can be heard from afar. He calls less and less often.
/// While he is in view he is silent, because his <see cref="UIEmotions"/> speak for him.</summary>
public sealed class CallForHelp : Component
{
    const float FirstPauseSeconds = 6;
    const float PauseGrowth = 1.5f;
    const float LongestPauseSeconds = 60;

    SceneCamera worldCamera = null!;
    double next;
    float pause = FirstPauseSeconds;

    public required Emotions emotions;
    public required AudioSource voice;
    public required AudioClip[] calls;

    protected override void OnStart() => worldCamera = new SceneCamera("World Camera", this);

    protected override void Update()
    {
        if (emotions.Emotion != EmotionType.Help || GameTime.time < next || worldCamera.IsSeeing())
            return;
        next = GameTime.time + pause * GameRandom.Range(0.8f, 1.2f);
        pause = MathF.Min(pause * PauseGrowth, LongestPauseSeconds);
        voice.PlayOneShot(calls.PickOther());
    }
}
