using Dunefall.Engine.Physics;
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
    const float RadiusMetres = 0.4f;

    /// <summary>Height above the ground of the centre of the ball that stands for the hero, so that it passes over low
    /// steps.</summary>
    const float HeightMetres = 0.8f;

    static readonly LayerMask solid = LayerMask.Of(Layers.Wall, Layers.Building, Layers.Item, Layers.Floor);

    readonly RayHit[] hits = new RayHit[16];
    Player_DiggingSand? digging;
    Vector3 sideways;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        TakeBack();
        var way = velocity with { Y = 0 };
        float speed = way.Length();
        if (speed < 0.1f || !engine.IsHeld)
            return;
        way /= speed;
        if (FindBarrier(default, way, TouchingMetres) is not { } barrier || IsGoal(barrier.Collider))
            return;
        engine.Detour = FindSide(way, 0) ?? FindSide(way, RoomFrom(default, -way, BackMetres)) ?? default;
        sideways = engine.Detour * speed;
    }

    /// <summary>Moves the hero sideways even on a wheel, which otherwise goes only where it points.</summary>
    public override void AfterVelocityUpdate()
    {
        if (sideways != default)
            rg.velocity = sideways with { Y = rg.velocity.Y };
    }

    /// <summary>Removes the sideways speed of the last physics step, because a wheel would keep sliding.</summary>
    void TakeBack()
    {
        if (sideways == default)
            return;
        rg.velocity -= sideways * (Vector3.Dot(rg.velocity, sideways) / sideways.LengthSquared());
        sideways = default;
    }

    /// <summary>Returns the direction to the side on which the hero gets past sooner, or null if neither side is
    /// free.</summary>
    Vector3? FindSide(Vector3 way, float back)
    {
        var start = -back * way;
        var right = new Vector3(-way.Z, 0, way.X);
        float toTheRight = RoomFrom(start, right, NookAsideMetres);
        float toTheLeft = RoomFrom(start, -right, NookAsideMetres);
        float farthest = MathF.Min(toTheRight, toTheLeft) < AsideMetres ? NookAsideMetres : AsideMetres;
        for (float aside = SearchStepMetres; aside <= farthest; aside += SearchStepMetres)
        {
            if (aside <= toTheRight && FindBarrier(start + aside * right, way, FreeAheadMetres + back) is null)
                return right;
            if (aside <= toTheLeft && FindBarrier(start - aside * right, way, FreeAheadMetres + back) is null)
                return -right;
        }
        return null;
    }

    float RoomFrom(Vector3 start, Vector3 direction, float most) =>
        FindBarrier(start, direction, most)?.Distance ?? most;

    /// <summary>Returns the first obstacle in a direction. `start` is relative to the hero.</summary>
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

    /// <summary>Returns whether the hero came for this obstacle: a resource that he can strike, or a place that offers
    /// items.</summary>
    static bool IsGoal(Collider barrier) =>
        barrier.GetInParents<ExtractableResource>() is { IsLockExtracion: false, IsCantBreak: false }
            || barrier.GetInParents<ResourceFinder>() is not null;

    /// <summary>Returns whether the obstacle is sand that the hero's vacuum removes as soon as he turns to
    /// it.</summary>
    bool IsDugAway(Collider barrier)
    {
        digging ??= engine.GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        return digging is { brush.lockInteractable: false } && barrier.GetInParents<SandPlane>() is { } sand
            && digging.brush.SandPlaneValidation(sand);
    }
}
