using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Player.Movement;

/// <summary>Tells whether the hero can walk to a thing near him in a few steps. If he can't, a wall, a dune or a closed
/// gate lies between them, and nothing may pass from one to the other.</summary>
public static class ShortWay
{
    /// <summary>Length of the longest way that counts as short, in metres. From the front of the market stall to the
    /// goods behind it, the hero walks 11 metres.</summary>
    const float MostMetres = 14;

    /// <summary>Distance from a thing at which the way to it ends, in metres.</summary>
    const float BesideMetres = 1;

    static readonly LayerMask walls = LayerMask.Of(Layers.Wall, Layers.Building, Layers.RisingWall, Layers.Floor);
    static readonly uint ground = GroundKinds.Through(0);
    static readonly NavigationPath path = new();
    static readonly RayHit[] between = new RayHit[16];

    public static bool Leads(Vector3 hero, Vector3 thing)
    {
        hero.Y = thing.Y;
        return IsFree(hero, thing) || NavigationWorld.FindPath(hero, thing, path, ground, longest: MostMetres)
            && Vector3.Distance(path.Corners[^1] with { Y = thing.Y }, thing) < BesideMetres;
    }

    /// <summary>Returns whether nothing solid lies between the hero and a thing. What surrounds the thing doesn't
    /// count, such as a house that was built over it.</summary>
    static bool IsFree(Vector3 hero, Vector3 thing)
    {
        int count = PhysicsWorld.RaycastAll(thing + new Vector3(0, AroundCornersModificator.HeightMetres, 0),
            hero - thing, between, Vector3.Distance(hero, thing), walls);
        foreach (var one in between.AsSpan(0, count))
            if (!one.Collider.isTrigger)
                return false;
        return true;
    }
}
