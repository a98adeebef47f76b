using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero past what he only just walks against: a post, a gate's pillar, the tip of a dune. Who has
/// arrow keys and eight directions seldom stands exactly before a gap.</summary>
public sealed class AroundCornersModificator : MovementModificator
{
    /// <summary>Metres that the hero steps aside at most, which leads him past a pot from its middle; the same when he
    /// stands in a nook; and how far the way must be free from there.</summary>
    const float Farthest = 1.1f;
    const float OutOfNook = 1.6f;
    const float Ahead = 1;

    /// <summary>Metres: round what is round he steps back, too.</summary>
    const float Back = 0.5f;

    /// <summary>Metres: how finely he looks for that place, and how near is what holds him.</summary>
    const float Fineness = 0.1f;
    const float Touching = 0.15f;

    /// <summary>A ball, a little slimmer than he is, that meets no low step.</summary>
    const float Radius = 0.4f;
    const float Height = 0.8f;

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
        if (FindBarrier(default, way, Touching) is not { } barrier || IsGoal(barrier.Collider))
            return;
        engine.Detour = FindSide(way, 0) ?? FindSide(way, RoomFrom(default, -way, Back)) ?? default;
        sideways = engine.Detour * speed;
    }

    /// <summary>Also on a wheel, which otherwise goes only where it points.</summary>
    public override void AfterVelocityUpdate()
    {
        if (sideways != default)
            rg.velocity = sideways with { Y = rg.velocity.Y };
    }

    /// <summary>A wheel would go on sliding.</summary>
    void TakeBack()
    {
        if (sideways == default)
            return;
        rg.velocity -= sideways * (Vector3.Dot(rg.velocity, sideways) / sideways.LengthSquared());
        sideways = default;
    }

    /// <summary>The one on which he gets past sooner.</summary>
    Vector3? FindSide(Vector3 way, float back)
    {
        var start = -back * way;
        var right = new Vector3(-way.Z, 0, way.X);
        float toTheRight = RoomFrom(start, right, OutOfNook);
        float toTheLeft = RoomFrom(start, -right, OutOfNook);
        float farthest = MathF.Min(toTheRight, toTheLeft) < Farthest ? OutOfNook : Farthest;
        for (float aside = Fineness; aside <= farthest; aside += Fineness)
        {
            if (aside <= toTheRight && FindBarrier(start + aside * right, way, Ahead + back) is null)
                return right;
            if (aside <= toTheLeft && FindBarrier(start - aside * right, way, Ahead + back) is null)
                return -right;
        }
        return null;
    }

    float RoomFrom(Vector3 start, Vector3 direction, float most) =>
        FindBarrier(start, direction, most)?.Distance ?? most;

    /// <summary>The first on the way, seen from him.</summary>
    RayHit? FindBarrier(Vector3 start, Vector3 direction, float distance)
    {
        int count = PhysicsWorld.SphereCastAll(rg.Position + start + new Vector3(0, Height, 0), Radius, direction, hits,
            distance, solid);
        for (int i = 0; i < count; i++)
            if (!hits[i].Collider.isTrigger && !IsDugAway(hits[i].Collider))
                return hits[i];
        return null;
    }

    /// <summary>He stays before what he can strike, and before a machine that makes something.</summary>
    static bool IsGoal(Collider barrier) =>
        barrier.GetInParents<ExtractableResource>() is { IsLockExtracion: false, IsCantBreak: false }
            || barrier.GetInParents<ResourceFinder>() is not null;

    /// <summary>Sand gives way as soon as he turns to it.</summary>
    bool IsDugAway(Collider barrier)
    {
        digging ??= engine.GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        return digging is { brush.lockInteractable: false } && barrier.GetInParents<SandPlane>() is { } sand
            && digging.brush.SandPlaneValidation(sand);
    }
}
