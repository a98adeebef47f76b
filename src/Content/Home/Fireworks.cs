using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Content.Home;

/// <summary>Paper in all colours bursts over the people, now here, now there: a burst on each beat of every fourth
/// bar.</summary>
sealed class Fireworks(AudioSource music, float beat, ParticleEffect[] bursts) : Component
{
    const int Bar = 4;
    const int BarsToRest = 3;

    readonly AudioSource sound = new() { spatialBlend = 0.6f };
    readonly AudioClip[] pops = AudioClips.FindAll("firework");

    int next;

    public static SceneObject Over(AudioSource music, float beat, params ReadOnlySpan<Vector3> places)
    {
        var show = new SceneObject("Fireworks", active: false);
        var bursts = new List<ParticleEffect>();
        foreach (var place in places)
        {
            bursts.Add(new ParticleEffect { kind = EffectList.Fireworks, playOnEnable = false });
            show.Add(new SceneObject("Burst", at: place) { bursts[^1] });
        }
        var fireworks = new Fireworks(music, beat, [.. bursts]);
        show.Add(fireworks, fireworks.sound);
        return show;
    }

    protected override void OnEnable() => StartRoutine(Burst());

    IEnumerator<Wait> Burst()
    {
        while (true)
        {
            yield return Wait.Until(() => music.isPlaying);
            for (int i = 0; i < Bar; i++)
            {
                bursts[next++ % bursts.Length].Play();
                sound.PlayOneShot(pops[next % pops.Length]);
                yield return Wait.Seconds(beat);
            }
            yield return Wait.Seconds(beat * Bar * BarsToRest);
        }
    }
}
