using System;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets a thing pass by again and again: clouds, birds, a weed in the wind. It begins and ends where nobody
/// sees it.</summary>
public sealed class PassingBy : Component
{
    Vector3 home;
    float time;

    /// <summary>From where the scene has put it, in its parent's directions.</summary>
    public required Vector3 way;
    public required float seconds;

    /// <summary>How long it stays away, and when it sets out first.</summary>
    public float pause;
    public float delay;

    /// <summary>It comes back the way it went, as clouds that only sway.</summary>
    public bool returns;

    /// <summary>How often it touches the ground on its way, and how high it jumps in between.</summary>
    public int jumps;
    public float height;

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
        transform.LocalPosition =
            home + share * way + new Vector3(0, height * MathF.Abs(MathF.Sin(share * jumps * MathF.PI)), 0);
    }
}
