using System.Collections.Generic;
using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Content.Home;

/// <summary>Paper in all colours bursts over the dancers, now here, now there: a burst on each beat of every fourth bar.</summary>
sealed class Fireworks(AudioSource dance, ParticleEffect[] bursts) : Component
{
    const float Beat = 60f / 126;
    const int Bar = 4, BarsToRest = 3;

    readonly AudioSource sound = new() { spatialBlend = 0.6f };
    readonly AudioClip[] pops = AudioClips.FindAll("firework");

    int next;

    public static SceneObject Over(AudioSource dance)
    {
        var show = new SceneObject("Fireworks", active: false);
        var bursts = new List<ParticleEffect>();
        foreach (var place in new Vector3[]
        {
            new(-4.5f, 4.2f, -3), new(4.5f, 4.6f, -3.5f), new(-1.5f, 3.8f, -6), new(7.5f, 5, 0), new(-7.5f, 4.8f, -1), new(2, 4, -5),
        })
        {
            bursts.Add(new ParticleEffect { kind = EffectList.Fireworks, playOnEnable = false });
            show.Add(new SceneObject("Burst", at: place) { bursts[^1] });
        }
        var fireworks = new Fireworks(dance, [.. bursts]);
        show.Add(fireworks, fireworks.sound);
        return show;
    }

    protected override void OnEnable() => StartRoutine(Burst());

    IEnumerator<Wait> Burst()
    {
        while (true)
        {
            yield return Wait.Until(() => dance.isPlaying);
            for (int i = 0; i < Bar; i++)
            {
                bursts[next++ % bursts.Length].Play();
                sound.PlayOneShot(pops[next % pops.Length]);
                yield return Wait.Seconds(Beat);
            }
            yield return Wait.Seconds(Beat * Bar * BarsToRest);
        }
    }
}
