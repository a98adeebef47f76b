using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Content.Home;

/// <summary>Bursts of coloured paper over the crowd, in time with the music. In every fourth bar there is a burst on
/// each beat, every time at another place.</summary>
sealed class Fireworks(AudioSource music, float secondsPerBeat, ParticleEffect[] bursts) : Component
{
    const int BeatsInBar = 4;
    const int BarsOfRest = 3;

    readonly AudioSource sound = new() { spatialBlend = 0.6f };
    readonly AudioClip[] pops = AudioClips.FindAll("firework");

    int next;

    public static SceneObject Over(AudioSource music, float secondsPerBeat, params ReadOnlySpan<Vector3> places)
    {
        var show = new SceneObject("Fireworks", active: false);
        var bursts = new List<ParticleEffect>();
        foreach (var place in places)
        {
            bursts.Add(new ParticleEffect { kind = EffectList.Fireworks, playOnEnable = false });
            show.Add(new SceneObject("Burst", at: place) { bursts[^1] });
        }
        var fireworks = new Fireworks(music, secondsPerBeat, [.. bursts]);
        show.Add(fireworks, fireworks.sound);
        return show;
    }

    protected override void OnEnable() => StartRoutine(Burst());

    IEnumerator<Wait> Burst()
    {
        var beats = new Pace();
        for (int beat = 1; ; beat = beat % BeatsInBar + 1)
        {
            do
                yield return Wait.Frame;
            while (!beats.IsDue || !music.isPlaying);
            bursts[next++ % bursts.Length].Play();
            sound.PlayOneShot(pops[next % pops.Length]);
            int rest = beat == BeatsInBar ? BeatsInBar * BarsOfRest : 0;
            beats.Pause(secondsPerBeat * (1 + rest));
        }
    }
}
