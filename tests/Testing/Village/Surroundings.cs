using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Testing;

/// <summary>Looks at the running scene as somebody does who walks round in it, and lists what can't be as it is.
/// People, animals, pickups and what the wind carries don't count, because they move.</summary>
sealed class Surroundings
{
    /// <summary>Metres within which two things touch each other.</summary>
    const float TouchMetres = 0.12f;

    /// <summary>Heights in metres between which a thing stops a hero.</summary>
    const float KneeHeight = 0.6f, ChestHeight = 1.3f;

    /// <summary>Height in metres of the tallest hat in the village.</summary>
    const float HatHeight = 2.5f;

    static readonly LayerMask solid = LayerMask.Of(Layers.Default, Layers.Wall, Layers.Item, Layers.Building);
    static readonly string[] lowPlants = ["grass_", "flower_1", "flower_2", "tuft_"];

    /// <summary>Corners of the ground below a box, as shares of its size.</summary>
    static readonly Vector3[] corners =
        [new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f)];

    readonly Thing[] things =
        [.. SceneManager.FindAll<MeshView>().Where(static view => !Moves(view)).Select(static view => new Thing(view))];

    readonly Vector3 hero = SceneManager.Active.Find<PlayerRoot>()!.transform.Position;

    /// <summary>Lists what neither stands on the ground nor touches anything that does.</summary>
    public IEnumerable<string> FindHanging()
    {
        var held = things.ToLookup(static one => one.IsOnGround);
        List<Thing> firm = [.. held[true]], loose = [.. held[false]];
        for (int i = 0; i < firm.Count; i++)
            foreach (var one in loose.FindAll(firm[i].Touches))
            {
                loose.Remove(one);
                firm.Add(one);
            }
        return loose.Select(static one => one.ToString());
    }

    /// <summary>Lists low plants that come out of something.</summary>
    public IEnumerable<string> FindPlantsInThings()
    {
        var plants = things.Where(IsLowPlant);
        var others = things.Where(static one => one.Sway <= 0).ToArray();
        return
            from plant in plants
            from other in others
            where other.IsPierced(plant.View.transform.Position, plant.View.Bounds.Max.Y)
            select $"{plant} in {other}";
    }

    /// <summary>Lists things that are as high as the hero's chest but let him into more than a third of them.</summary>
    public IEnumerable<string> FindOpen()
    {
        foreach (var one in things)
        {
            if (one.Sway != 0)
                continue;
            Vector3[] body = [.. one.Points.Where(static point => point.Y is > KneeHeight and < ChestHeight)
                .DistinctBy(static point => ((int)MathF.Floor(4 * point.X), (int)MathF.Floor(4 * point.Z)))];
            var open = Array.FindAll(body,
                static point => !PhysicsWorld.IsAnyInSphere(point, TouchMetres, solid));
            if (3 * open.Length > body.Length && Array.Exists(open, CanReach))
                yield return $"{one}: {open.Length} of {body.Length}";
        }
    }

    /// <summary>Lists cloth that swings so low over a way that a hat gets into it.</summary>
    public IEnumerable<string> FindLowCloth() =>
        from one in things
        where one.Sway < 0 && Array.Exists(one.Points, point => point.Y < HatHeight && CanReach(point))
        select one.ToString();

    /// <summary>Lists pairs of things between which a path leads, although the hero sticks there.</summary>
    public IEnumerable<string> FindNarrowWays()
    {
        // The hero is 0.9 metres wide and slips through slightly less.
        const float bodyRadius = 0.41f;
        const float halfMetres = 55;
        const float stepMetres = 0.1f;
        var found = new Collider[16];
        var pairs = new HashSet<(Collider, Collider)>();
        for (float x = -halfMetres; x < halfMetres; x += stepMetres)
            for (float z = -halfMetres; z < halfMetres; z += stepMetres)
            {
                if (!NavigationWorld.FindNearest(new(x, 0, z), out _, stepMetres / 2))
                    continue;
                Vector3 body = new(x, (KneeHeight + ChestHeight) / 2, z);
                int count = PhysicsWorld.OverlapSphere(body, bodyRadius, found, solid);
                for (int i = 0; i < count; i++)
                    for (int j = 0; j < i; j++)
                        if (Vector3.Dot(DirectionTo(found[i]), DirectionTo(found[j])) < -0.7f
                            && CanReach(body) && pairs.Add((found[i], found[j])))
                            yield return FormattableString.Invariant(
                                $"{found[i].sceneObject.Path} and {found[j].sceneObject.Path} at {x:0.0}, {z:0.0}");

                Vector3 DirectionTo(Collider thing) => thing is { isTrigger: false, Body: null }
                    ? Vector3.Normalize((thing.ClosestPoint(body) - body) with { Y = 0 }) : default;
            }
    }

    /// <summary>Lists solid things through which a path leads, and obstacles around which paths lead although nothing
    /// stops the hero there.</summary>
    public IEnumerable<string> FindWrongWays()
    {
        const float halfMetres = 55, stepMetres = 0.25f, besideMetres = 1.2f;
        var found = new Collider[16];
        var through = new HashSet<string>();
        for (float x = -halfMetres; x < halfMetres; x += stepMetres)
            for (float z = -halfMetres; z < halfMetres; z += stepMetres)
            {
                if (!NavigationWorld.FindNearest(new(x, 0, z), out _, TouchMetres))
                    continue;
                Vector3 body = new(x, (KneeHeight + ChestHeight) / 2, z);
                int count = PhysicsWorld.OverlapSphere(body, TouchMetres, found, solid);
                if (found.Take(count).FirstOrDefault(static one => one is { isTrigger: false, Body: null }) is { } thing
                    && CanReach(body) && through.Add(thing.sceneObject.Path))
                    yield return FormattableString.Invariant(
                        $"A path leads through {thing.sceneObject.Path} at {x}, {z}");
            }
        foreach (var obstacle in SceneManager.FindAll<NavigationObstacle>())
            if (obstacle is { Enabled: true, area: null, areaAt: null })
                foreach (var corner in corners)
                    if (obstacle.transform.Point(obstacle.center + corner * obstacle.size) is var point
                        && !PhysicsWorld.IsAnyInSphere(point with { Y = KneeHeight }, besideMetres, solid))
                        yield return $"Nothing stands at {point}, but {obstacle.sceneObject.Path} turns paths aside";
    }

    bool CanReach(Vector3 point) =>
        NavigationWorld.FindNearest(point with { Y = 0 }, out var near, TouchMetres)
        && NavigationWorld.FindStart(near, hero, TouchMetres, out _);

    static bool IsLowPlant(Thing one) => lowPlants.Any(one.View.model.StartsWith);

    static bool Moves(MeshView view) =>
        view.GetInParents<Animator>() is not null || view.GetInParents<PlayerRoot>() is not null
        || view.GetInParents<PickUpResource>() is not null || view.GetInParents<EquipPickup>() is not null
        || view.GetInParents<RestingOnSand>() is { transform.Position.Y: > 0 }
        || view.GetInParents<PassingBy>() is not null;

    sealed class Thing(MeshView view)
    {
        readonly Mesh mesh = Model.Find(view.model).Mesh;
        Vector3[]? points;

        public MeshView View => view;
        public float Sway => mesh.sway;

        /// <summary>Points on the surface, so close to each other that nothing fits between them.</summary>
        public Vector3[] Points => points ??= [.. Sample()];

        public bool IsOnGround => Array.Exists(mesh.positions, one => IsNearGround(view.transform.Point(one)));

        public bool Touches(Thing other)
        {
            if (!Meets(view.Bounds, other.View.Bounds))
                return false;
            var cells = Points.Select(Cell).ToHashSet();
            return other.Points.Any(one => cells.Contains(Cell(one)));
        }

        /// <summary>Returns whether a plant of this height would come out of the thing if it grew at this
        /// place.</summary>
        public bool IsPierced(Vector3 place, float top)
        {
            var box = view.Bounds;
            return place.X > box.Min.X && place.X < box.Max.X && place.Z > box.Min.Z && place.Z < box.Max.Z
                && box.Min.Y < top && Array.Exists(Points, one => one.Y > 0.01f && one.Y < top - 0.05f
                    && Vector3.Distance(one with { Y = 0 }, place with { Y = 0 }) < TouchMetres / 2);
        }

        public override string ToString()
        {
            var at = view.transform.Position;
            return FormattableString.Invariant($"{view.sceneObject.Path} ({view.model}) at {at.X:0.0}, {at.Z:0.0}");
        }

        static bool IsNearGround(Vector3 point)
        {
            float ground = Ground.Current?.dunes?.HeightAt(point.X, point.Z) ?? 0;
            return point.Y - ground < TouchMetres;
        }

        static bool Meets(Bounds a, Bounds b) =>
            a.Min.X < b.Max.X + TouchMetres && b.Min.X < a.Max.X + TouchMetres
            && a.Min.Y < b.Max.Y + TouchMetres && b.Min.Y < a.Max.Y + TouchMetres
            && a.Min.Z < b.Max.Z + TouchMetres && b.Min.Z < a.Max.Z + TouchMetres;

        static (int, int, int) Cell(Vector3 point) => ((int)MathF.Floor(point.X / (2 * TouchMetres)),
            (int)MathF.Floor(point.Y / (2 * TouchMetres)), (int)MathF.Floor(point.Z / (2 * TouchMetres)));

        IEnumerable<Vector3> Sample()
        {
            for (int i = 0; i < mesh.triangles.Length; i += 3)
            {
                var a = view.transform.Point(mesh.positions[mesh.triangles[i]]);
                var b = view.transform.Point(mesh.positions[mesh.triangles[i + 1]]) - a;
                var c = view.transform.Point(mesh.positions[mesh.triangles[i + 2]]) - a;
                int steps = 1 + (int)(MathF.Max(b.Length(), c.Length()) / TouchMetres);
                for (int u = 0; u <= steps; u++)
                    for (int v = 0; v <= steps - u; v++)
                        yield return a + b * u / steps + c * v / steps;
            }
        }
    }
}
