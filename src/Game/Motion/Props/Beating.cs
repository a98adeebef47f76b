using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Motion.Props;

/// <summary>Makes an object beat like a heart, with two strokes and then a rest. The object grows with each
/// stroke.</summary>
public sealed class Beating : Component
{
    const float SecondsToSecondStroke = 0.28f;
    const float FadingPerSecond = 7;

    float time;

    /// <summary>Share by which the object grows.</summary>
    public float strength = 0.25f;

    /// <summary>Seconds from one beat to the next.</summary>
    public float seconds = 1.5f;

    /// <summary>Plays one of <see cref="clips"/> with each beat.</summary>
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
        transform.LocalScale = new Vector3(1 + strength * (Stroke(time) + 0.6f * Stroke(time - SecondsToSecondStroke)));
    }

    static float Stroke(float since) => since < 0 ? 0 : MathF.Exp(-FadingPerSecond * since) * MathF.Min(1, since * 12);
}
