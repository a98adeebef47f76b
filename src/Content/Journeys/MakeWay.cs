using Dunefall.Engine.Navigation;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player;

namespace Dunefall.Content.Journeys;

/// <summary>Moves the hero out of the way of things that roll, fall or appear.</summary>
static class MakeWay
{
    /// <summary>Directions in which the hero may jump aside, in degrees, in the order in which they are
    /// tried.</summary>
    static readonly float[] turns = [0, 45, -45, 90, -90, 135, -135, 180];

    static PlayerRoot Hero => DiNodeExternal.Get<PlayerRoot>()!;

    /// <summary>Returns how many metres the hero stands east of a thing's middle. Somebody who gets out of it needs to
    /// know, because the hero could be in his way or hide him.</summary>
    public static float HeroEastOf(SceneObject thing) => thing.transform.InversePoint(Hero.transform.Position).X;

    /// <summary>Makes the hero jump aside if he stands between these two corners. Corners and <paramref name="aside"/>
    /// are local to the place.</summary>
    public static void Between(SceneObject place, Vector2 southWest, Vector2 northEast, Func<Vector3, Vector3> aside)
    {
        var at = place.transform.InversePoint(Hero.transform.Position);
        if (at.X > southWest.X && at.Z > southWest.Y && at.X < northEast.X && at.Z < northEast.Y)
            Jump(place.transform.Point(aside(at)), static () => { });
    }

    /// <summary>Shows a thing. If the hero stands where it is solid, he jumps aside. While a place is loaded, he stays
    /// where he was, because everything that he sees again has been there before.</summary>
    public static void Show(SceneObject thing)
    {
        thing.SetActive(true);
        if (User.GetInput().IsPlaceSeen && Hero.transform.Position is var place
            && thing.GetAllInChildren<NavigationObstacle>().Exists(one => one.area is null && one.Covers(place))
            && NavigationWorld.FindNearest(place, out var free, areas: GroundKinds.BehindTheHero))
            Jump(free, static () => { });
    }

    /// <summary>Calls <paramref name="rest"/>, which puts something solid at a place of the world. If the hero stands
    /// within its <paramref name="radius"/> in metres, he jumps aside first.</summary>
    public static void For(Vector3 place, Action rest, float radius = 0.75f)
    {
        const float bodyMetres = 0.45f;
        const float freeMetres = 0.4f;
        const float toleranceMetres = 0.05f;
        float near = radius + bodyMetres;
        var apart = (Hero.transform.Position - place) with { Y = 0 };
        if (apart.Length() > near)
        {
            rest();
            return;
        }
        var aside = apart == default ? -Vector3.UnitZ : Vector3.Normalize(apart);
        var places =
            Array.ConvertAll(turns,
                turn => place + (near + freeMetres) * Vector3.Transform(aside, Angles.FromEuler(0, turn, 0)));
        int free = Array.FindIndex(places,
            static to => NavigationWorld.FindNearest(to, out _, toleranceMetres, GroundKinds.BehindTheHero));
        Jump(places[Math.Max(free, 0)], rest);
    }

    /// <summary>Gravity is off during the jump. Otherwise the speed that it adds up would throw the hero into the air
    /// as he lands.</summary>
    static void Jump(Vector3 to, Action landed)
    {
        const float height = 0.7f;
        const float seconds = 0.5f;
        var legs = Hero.GetInChildren<MovementEngine>()!;
        legs.isKinematic = true;
        Hero.transform.TweenJump(to, height, 1, seconds).OnComplete(() =>
        {
            legs.isKinematic = false;
            landed();
        });
    }
}
