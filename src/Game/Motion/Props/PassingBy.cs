using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets an object pass by again and again, such as a cloud, a bird or a weed in the wind. Place both ends of
/// its way where the player doesn't see them, or let it <see cref="hide"/> there.</summary>
public sealed class PassingBy : Component
{
    const float SecondsToHide = 0.4f;

    Vector3 home;
    float time;

    /// <summary>Offset of the point where the object disappears from its place in the scene, in the directions of its
    /// parent.</summary>
    public required Vector3 offset;
    public required float seconds;

    /// <summary>Seconds between two passes.</summary>
    public float pause;

    /// <summary>Seconds before the first pass.</summary>
    public float delay;

    /// <summary>Moves the object back the same way, like a cloud that only sways.</summary>
    public bool returns;

    /// <summary>Number of jumps on the way. The object touches the ground between them.</summary>
    public int jumps;

    /// <summary>Height of each jump in metres.</summary>
    public float height;

    /// <summary>Metres by which the object sinks into the ground at the end of its way. It rises again at the beginning
    /// of the next pass.</summary>
    public float hide;

    protected override void OnCreate()
    {
        home = transform.LocalPosition;
        time = -delay;
    }

    protected override void Update()
    {
        time += GameTime.deltaTime;
        if (time > seconds + pause)
            time -= seconds + pause;
        float share = Math.Clamp(time / seconds, 0, 1);
        if (returns)
            share = 0.5f - 0.5f * MathF.Cos(share * MathF.Tau);
        float hidden = 1 - Math.Clamp(MathF.Min(time, seconds - time) / SecondsToHide, 0, 1);
        float up = height * MathF.Abs(MathF.Sin(share * jumps * MathF.PI)) - hide * hidden;
        transform.LocalPosition = home + share * offset + new Vector3(0, up, 0);
    }
}
