using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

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
        while (true)
        {
            yield return Wait.Until(() => music.isPlaying);
            for (int i = 0; i < BeatsInBar; i++)
            {
                bursts[next++ % bursts.Length].Play();
                sound.PlayOneShot(pops[next % pops.Length]);
                yield return Wait.Seconds(secondsPerBeat);
            }
            yield return Wait.Seconds(secondsPerBeat * BeatsInBar * BarsOfRest);
        }
    }
}
