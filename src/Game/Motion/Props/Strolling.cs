using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Props;

/// <summary>Walks about near its home, as hens do: a few steps, then it finds something on the ground.</summary>
public sealed class Strolling : Component
{
    const string Walks = "Walk";
    const float SecondsToTurn = 0.12f;

    Animator animator = null!;
    Vector3 home;
    Vector3 goal;
    Quaternion turning;
    double next;

    /// <summary>Metres from its home, and metres a second.</summary>
    public float radius = 1.2f;
    public float speed = 0.8f;

    /// <summary>Seconds for which it stays where it is.</summary>
    public float shortestStay = 3;
    public float longestStay = 9;

    bool IsWalking => animator.GetBool(Walks);

    protected override void OnCreate()
    {
        animator = Get<Animator>()!;
        home = goal = transform.LocalPosition;
    }

    protected override void OnEnable() => next = GameTime.time + GameRandom.Range(0, longestStay);

    protected override void Update()
    {
        if (IsWalking)
            Walk();
        else if (GameTime.time >= next)
        {
            var aside = GameRandom.InsideCircle() * radius;
            goal = home + new Vector3(aside.X, 0, aside.Z);
            animator.SetBool(Walks, true);
        }
    }

    void Walk()
    {
        var way = goal - transform.LocalPosition;
        float step = speed * GameTime.deltaTime;
        if (way.Length() <= step)
        {
            animator.SetBool(Walks, false);
            next = GameTime.time + GameRandom.Range(shortestStay, longestStay);
            return;
        }
        transform.LocalRotation = RotationUtilities.QuaternionSmoothDamp(transform.LocalRotation, Angles.Look(way),
            ref turning, SecondsToTurn);
        transform.LocalPosition += Vector3.Normalize(way) * step;
    }
}
