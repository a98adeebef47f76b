using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero past the edge of an obstacle that he only just bumps into, such as a gatepost or the tip of
/// a dune. With arrow keys there are only eight directions, so he seldom stands exactly in front of a gap.</summary>
public sealed class AroundCornersModificator : MovementModificator
{
    /// <summary>How far the hero is led aside at most. This is enough to get past a pot even if he walks against its
    /// middle.</summary>
    const float AsideMetres = 1.1f;

    /// <summary>How far the hero is led aside at most when he stands in a nook.</summary>
    const float NookAsideMetres = 1.6f;

    /// <summary>Length of free ground that has to lie ahead once the hero has stepped aside.</summary>
    const float FreeAheadMetres = 1;

    /// <summary>How far the hero may also step back, which leads him past round obstacles.</summary>
    const float BackMetres = 0.5f;

    /// <summary>Distance between two places beside the hero that are tried.</summary>
    const float SearchStepMetres = 0.1f;

    /// <summary>Distance at which an obstacle holds the hero up.</summary>
    const float TouchingMetres = 0.15f;

    /// <summary>Radius of the ball that stands for the hero in the search. It is a little slimmer than he is.</summary>
    internal const float RadiusMetres = 0.4f;

    /// <summary>Height above the ground of the centre of the ball that stands for the hero, so that it passes over low
    /// steps, but not over benches.</summary>
    internal const float HeightMetres = 0.65f;

    /// <summary>Greatest angle between the hero's way and the middle of a thing at which he has come for that
    /// thing.</summary>
    const float GoalDegrees = 35;

    /// <summary>Seconds for which the hero remembers to which side he was last led, so that he doesn't tremble between
    /// both.</summary>
    const float SecondsOnSide = 0.5f;

    /// <summary>The way to a side is barred if the hero keeps less than this share of his sideways speed.</summary>
    const float BarredShare = 0.1f;

    /// <summary>Depth down to which ground is looked for.</summary>
    const float DeepestMetres = 20;

    static readonly float goalCosine = MathF.Cos(GoalDegrees * Angles.ToRadians);
    static readonly LayerMask solid = LayerMask.Of(Layers.Wall, Layers.Building, Layers.Item, Layers.Floor);
    static readonly LayerMask ground = LayerMask.Of(Layers.Floor);

    readonly RayHit[] hits = new RayHit[16];
    Player_DiggingSand? digging;
    Vector3 sideways;

    /// <summary>Direction in which the hero was last led; zero once he has forgotten it.</summary>
    Vector3 side;

    /// <summary>Seconds until the hero forgets <see cref="side"/>.</summary>
    float secondsLeft;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        TakeBack();
        secondsLeft -= GameTime.stepTime;
        if (secondsLeft < 0)
            side = default;
        var direction = velocity with { Y = 0 };
        float speed = direction.Length();
        if (speed < 0.1f || !engine.IsHeld)
            return;
        direction /= speed;
        if (FindBarrier(default, direction, TouchingMetres) is not { } barrier || IsGoal(barrier.Collider, direction))
            return;
        engine.Detour = FindSide(direction) ?? default;
        sideways = engine.Detour * speed;
        if (engine.Detour == default)
            return;
        side = engine.Detour;
        secondsLeft = SecondsOnSide;
    }

    /// <summary>Moves the hero sideways even on a wheel, which otherwise goes only where it points.</summary>
    public override void AfterVelocityUpdate()
    {
        if (sideways != default)
            rg.velocity = sideways with { Y = rg.velocity.Y };
    }

    /// <summary>Removes the sideways speed of the last physics step, because a wheel would keep sliding. If hardly any
    /// of it is left, something bars the way to this side, and the hero tries the other one.</summary>
    void TakeBack()
    {
        if (sideways == default)
            return;
        float left = Vector3.Dot(rg.velocity, sideways) / sideways.LengthSquared();
        rg.velocity -= left * sideways;
        sideways = default;
        if (left < BarredShare)
            side = -side;
    }

    /// <summary>Returns the direction to the side on which the hero gets past, or null if neither side is free. The one
    /// to which he was led before comes first, even if his first steps have led him out of a nook.</summary>
    Vector3? FindSide(Vector3 direction)
    {
        var right = new Vector3(-direction.Z, 0, direction.X);
        var back = -RoomFrom(default, -direction, BackMetres) * direction;
        float farthest = IsNook(default, right) || IsNook(back, right) ? NookAsideMetres : AsideMetres;
        return (side == default ? null : GoOn(default) ?? GoOn(back))
            ?? FindSide(direction, default, farthest, default) ?? FindSide(direction, back, farthest, default);

        Vector3? GoOn(Vector3 start) => FindSide(direction, start, NookAsideMetres, side);
    }

    bool IsNook(Vector3 start, Vector3 right) =>
        RoomFrom(start, right, AsideMetres) < AsideMetres || RoomFrom(start, -right, AsideMetres) < AsideMetres;

    /// <summary>Returns the direction to the side on which the hero gets past sooner from a place. If one side is
    /// given, only that one is tried.</summary>
    Vector3? FindSide(Vector3 direction, Vector3 start, float farthest, Vector3 only)
    {
        var right = new Vector3(-direction.Z, 0, direction.X);
        float isRight = Vector3.Dot(right, only);
        float toTheRight = isRight < 0 ? 0 : RoomFrom(start, right, farthest);
        float toTheLeft = isRight > 0 ? 0 : RoomFrom(start, -right, farthest);
        float ahead = FreeAheadMetres + start.Length();
        for (float aside = SearchStepMetres; aside <= MathF.Max(toTheRight, toTheLeft); aside += SearchStepMetres)
        {
            if (aside <= toTheRight && IsFree(start + aside * right, direction, ahead))
                return right;
            if (aside <= toTheLeft && IsFree(start - aside * right, direction, ahead))
                return -right;
        }
        return null;
    }

    /// <summary>Returns whether the hero could walk this far from a place: nothing bars the way, and it doesn't lead
    /// off the edge of the world.</summary>
    bool IsFree(Vector3 start, Vector3 direction, float distance) => FindBarrier(start, direction, distance) is null
        && PhysicsWorld.Raycast(
            rg.Position + start + (distance + RadiusMetres) * direction + new Vector3(0, HeightMetres, 0),
            -Vector3.UnitY, out _, DeepestMetres, ground);

    float RoomFrom(Vector3 start, Vector3 direction, float most) =>
        FindBarrier(start, direction, most)?.Distance ?? most;

    /// <summary>Returns the first obstacle in a direction. <paramref name="start"/> is relative to the hero.</summary>
    RayHit? FindBarrier(Vector3 start, Vector3 direction, float distance)
    {
        int count = PhysicsWorld.SphereCastAll(rg.Position + start + new Vector3(0, HeightMetres, 0), RadiusMetres,
            direction, hits,
            distance, solid);
        for (int i = 0; i < count; i++)
            if (!hits[i].Collider.isTrigger && !IsDugAway(hits[i].Collider))
                return hits[i];
        return null;
    }

    /// <summary>Returns whether the hero came for this obstacle: he heads for the middle of a resource that he can
    /// strike, or of a place that offers items.</summary>
    bool IsGoal(Collider barrier, Vector3 direction)
    {
        Component? thing = barrier.GetInParents<ExtractableResource>() is { IsLockExtracion: false, IsCantBreak: false }
            one ? one : barrier.GetInParents<ResourceFinder>();
        if (thing is null)
            return false;
        var toMiddle = (thing.transform.Position - rg.Position) with { Y = 0 };
        return Vector3.Dot(toMiddle, direction) >= goalCosine * toMiddle.Length();
    }

    /// <summary>Returns whether the obstacle is sand that the hero's vacuum removes as soon as he turns to
    /// it.</summary>
    bool IsDugAway(Collider barrier)
    {
        digging ??= engine.GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        return digging is { brush.lockInteractable: false } && barrier.GetInParents<SandPlane>() is { } sand
            && digging.brush.SandPlaneValidation(sand);
    }
}
