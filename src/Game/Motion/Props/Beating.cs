using System;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Motion.Props;

/// <summary>Beats like a heart: two strokes, then a rest. Whatever is below it grows with each.</summary>
public sealed class Beating : Component
{
    const float SecondStroke = 0.28f;
    const float Fading = 7;

    float time;

    /// <summary>How much it grows, and how long it takes from one beat to the next.</summary>
    public float strength = 0.25f;
    public float seconds = 1.5f;

    /// <summary>Heard with each beat.</summary>
    public required AudioSource sound;
    public required AudioClip[] clips;

    protected override void Update()
    {
        time += GameTime.deltaTime;
        if (time >= seconds)
        {
            time %= seconds;
            sound.PlayOneShot(clips.PickOther());
        }
        transform.LocalScale = new Vector3(1 + strength * (Stroke(time) + 0.6f * Stroke(time - SecondStroke)));
    }

    static float Stroke(float since) => since < 0 ? 0 : MathF.Exp(-Fading * since) * MathF.Min(1, since * 12);
}
