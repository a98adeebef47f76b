using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets an animal walk around near its home, as hens do: a few steps, and then it looks for food on the
/// ground.</summary>
public sealed class Strolling : Component
{
    const string Walks = "Walk";
    const float SecondsToTurn = 0.12f;

    /// <summary>An animal beside a wall looks for another way if this one would end sooner.</summary>
    const float ShortestWalkMetres = 0.2f;

    /// <summary>Metres between the middle of the animal and its beak.</summary>
    const float BeakMetres = 0.15f;

    Animator Animator => field ??= Get<Animator>()!;
    Vector3 home;
    Vector3 goal;
    Quaternion turning;
    double next;

    /// <summary>Greatest distance from the home, in metres.</summary>
    public float radius = 1.2f;

    /// <summary>Speed in metres per second.</summary>
    public float speed = 0.8f;

    /// <summary>Shortest stop between two walks, in seconds.</summary>
    public float shortestStay = 3;

    /// <summary>Longest stop between two walks, in seconds.</summary>
    public float longestStay = 9;

    bool IsWalking => Animator.GetBool(Walks);

    protected override void OnCreate() => home = goal = transform.LocalPosition;

    protected override void OnEnable() => next = GameTime.time + GameRandom.Range(0, longestStay);

    protected override void Update()
    {
        if (IsWalking)
            Walk();
        else if (GameTime.time >= next)
        {
            var aside = GameRandom.InsideCircle() * radius;
            goal = FindReachable(home + new Vector3(aside.X, 0, aside.Z));
            Animator.SetBool(Walks, Vector3.Distance(transform.LocalPosition, goal) > ShortestWalkMetres);
        }
    }

    /// <summary>Returns how far the animal gets on the straight way to a point before its beak touches
    /// something.</summary>
    Vector3 FindReachable(Vector3 point)
    {
        var parent = transform.Parent!;
        var offset = parent.Point(point) - transform.Position;
        var beak = offset * (BeakMetres / MathF.Max(offset.Length(), BeakMetres));
        NavigationWorld.IsClear(transform.Position, transform.Position + offset + beak, out var end);
        return parent.InversePoint(end - beak) with { Y = home.Y };
    }

    void Walk()
    {
        var offset = goal - transform.LocalPosition;
        float step = speed * GameTime.deltaTime;
        if (offset.Length() <= step)
        {
            Animator.SetBool(Walks, false);
            next = GameTime.time + GameRandom.Range(shortestStay, longestStay);
            return;
        }
        transform.LocalRotation = RotationUtilities.QuaternionSmoothDamp(transform.LocalRotation, Angles.Look(offset),
            ref turning, SecondsToTurn);
        transform.LocalPosition += Vector3.Normalize(offset) * step;
    }
}
