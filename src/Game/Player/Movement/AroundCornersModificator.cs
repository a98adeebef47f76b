using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.Movement;

/// <summary>Leads the hero past what he only just walks against: a post, a gate's pillar, the tip of a dune. Who has arrow keys and
/// eight directions seldom stands exactly before a gap.</summary>
public sealed class AroundCornersModificator : MovementModificator
{
    /// <summary>Metres: so far he steps aside at most, and so far the way must be free from there.</summary>
    const float Farthest = 0.9f, Ahead = 1;

    /// <summary>Metres: how finely he looks for that place, and how near is what holds him.</summary>
    const float Fineness = 0.1f, Touching = 0.15f;

    /// <summary>A ball, a little slimmer than he is, that meets no low step.</summary>
    const float Radius = 0.4f, Height = 0.8f;

    /// <summary>What can be mined isn't among them: he stands before it to strike.</summary>
    static readonly LayerMask solid = LayerMask.Of(Layers.Wall, Layers.Building);
    static readonly LayerMask solidAndSand = LayerMask.Of(Layers.Wall, Layers.Building, Layers.Floor);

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
        if (IsFree(default, way, Touching))
            return;
        var right = new Vector3(-way.Z, 0, way.X);
        for (float aside = Fineness; aside <= Farthest; aside += Fineness)
            foreach (var side in (ReadOnlySpan<Vector3>)[right, -right])
                if (IsFree(default, side, aside) && IsFree(side * aside, way, Ahead))
                {
                    sideways = side * speed;
                    return;
                }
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

    /// <summary>Sand bars only the way of who can't dig it away.</summary>
    bool IsFree(Vector3 aside, Vector3 direction, float distance)
    {
        digging ??= engine.GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);
        var layers = digging is { brush.lockInteractable: false } ? solid : solidAndSand;
        return !PhysicsWorld.SphereCast(rg.Position + aside + new Vector3(0, Height, 0), Radius, direction, out _, distance, layers);
    }
}
