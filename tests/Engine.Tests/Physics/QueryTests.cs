using System.Linq;
using Dunefall.Engine.Physics;
using Xunit;

namespace Dunefall.Engine.Tests.Physics;

public sealed class QueryTests : OnStage
{
    [Fact]
    public void A_ray_meets_each_kind_of_collider_where_its_surface_is()
    {
        Collider[] kinds =
        [
            new BoxCollider { size = new(2, 2, 2) },
            new SphereCollider { radius = 1 },
            new CapsuleCollider { radius = 1, height = 4 },
            new MeshCollider { mesh = Square(1) },
            new MeshCollider { mesh = Square(1), convex = true, isTrigger = true },
        ];
        for (int i = 0; i < kinds.Length; i++)
            stage.Add(new SceneObject("Thing", at: new(i * 10, i % 2, 0), yaw: 90) { kinds[i] });
        for (int i = 0; i < kinds.Length; i++)
        {
            Assert.True(PhysicsWorld.Raycast(new(i * 10, 9, 0), -Vector3.UnitY, out var hit));
            float top = i % 2 + kinds[i] switch { CapsuleCollider => 2, MeshCollider => 0, _ => 1 };
            Assert.Same(kinds[i], hit.Collider);
            Assert.Equal(0, Vector3.Distance(new(i * 10, top, 0), hit.Point), 1e-3f);
            Assert.Equal(0, Vector3.Distance(Vector3.UnitY, hit.Normal), 1e-3f);
            Assert.Equal(9 - top, hit.Distance, 1e-3f);
            Assert.False(PhysicsWorld.Raycast(new(i * 10, 9, 0), -Vector3.UnitY, out _, distance: 9 - top - 0.01f));
        }
    }

    [Fact]
    public void No_ray_slips_between_two_triangles_and_each_hit_has_its_texture_coordinate()
    {
        stage.Add(
            new SceneObject("Square", at: new(3, 0, 3)) { new MeshCollider { mesh = Square(8), isTwoSided = true } });
        for (int i = 0; i <= 200; i++)
        {
            float at = i / 200f;
            Assert.True(PhysicsWorld.Raycast(new(-5 + 16 * at, 5, -5 + 16 * at), -Vector3.UnitY, out var hit));
            Assert.Equal(0, Vector2.Distance(new(at, at), hit.TextureCoordinate), 1e-4f);
            Assert.True(PhysicsWorld.Raycast(new(-5 + 16 * at, -5, 3), Vector3.UnitY, out hit));
            Assert.Equal(0, Vector2.Distance(new(at, 0.5f), hit.TextureCoordinate), 1e-4f);
        }
    }

    [Fact]
    public void Casts_ignore_colliders_that_contain_their_origin_and_sort_the_others_by_distance()
    {
        var around = Add(new SphereCollider { radius = 2, isTrigger = true }, default);
        var far = Add(new BoxCollider(), new(8, 0, 0), Layers.Item);
        var near = Add(new BoxCollider { isTrigger = true }, new(5, 0, 0));
        var hits = new RayHit[4];
        Assert.Equal(2, PhysicsWorld.RaycastAll(default, Vector3.UnitX, hits));
        Assert.Equal([near, far, null!], hits.Take(3).Select(h => h.Collider));
        Assert.True(PhysicsWorld.Raycast(default, Vector3.UnitX, out var hit, layers: LayerMask.Of(Layers.Item)));
        Assert.Same(far, hit.Collider);

        Assert.True(PhysicsWorld.SphereCast(new(0, 0.9f, 0), 0.5f, Vector3.UnitX, out hit));
        Assert.Same(near, hit.Collider);
        Assert.InRange(hit.Distance, 4.1f, 4.3f);
        Assert.Equal(2, PhysicsWorld.SphereCastAll(new(0, 0.9f, 0), 0.5f, Vector3.UnitX, hits));
        Assert.NotSame(around, hits[0].Collider);
    }

    [Theory]
    [InlineData(typeof(BoxCollider)), InlineData(typeof(SphereCollider)), InlineData(typeof(CapsuleCollider))]
    public void A_ball_flies_until_it_touches_and_slides_along_what_it_touches(Type kind)
    {
        const float radius = 0.4f;
        const float near = 0.01f;
        var random = new Random(1);
        var thing = Add((Collider)Activator.CreateInstance(kind)!, new(3, 1, -2));
        thing.transform.LocalEulerAngles = new(20, 30, 40);
        thing.transform.LocalScale = new(1.5f);
        int met = 0;
        for (int i = 0; i < 500; i++)
        {
            var from = thing.transform.Position + 4 * Direction();
            var direction = Vector3.Normalize(thing.transform.Position + 1.5f * Direction() - from);
            bool isMet = PhysicsWorld.SphereCast(from, radius, direction, out var hit, distance: 8);
            float free = isMet ? hit.Distance - near : 8;
            for (float away = 0; away < free; away += 0.1f)
                Assert.False(Touches(from + away * direction),
                    $"from {from} towards {direction} it is in the thing after {away} m");
            if (!isMet)
                continue;
            met++;
            var touching = from + hit.Distance * direction;
            Assert.True(Touches(touching - near * hit.Normal), $"from {from} towards {direction} it stops in the air");
            Assert.Equal(0, Vector3.Distance(touching, hit.Point + radius * hit.Normal), 1e-3f);
            Assert.False(PhysicsWorld.SphereCast(touching, radius, direction, out _));
        }
        Assert.InRange(met, 50, 450);

        bool Touches(Vector3 center) => PhysicsWorld.IsAnyInSphere(center, radius - near / 2);
        Vector3 Direction() => Vector3.Normalize(
            new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f));
    }

    [Fact]
    public void Overlap_searches_list_colliders_by_age_and_leave_the_rest_of_the_buffer_unchanged()
    {
        Collider[] things = [.. new[] { 3f, 1, 2, 9 }.Select(x => Add(new BoxCollider(), new(x, 0, 0)))];
        var ground = Add(new MeshCollider { mesh = Square(20) }, default, Layers.Floor);
        var found = new Collider[6];
        found[5] = things[3];
        Assert.Equal(4, PhysicsWorld.OverlapSphere(new(2, 0, 0), 1, found));
        Assert.Equal([things[0], things[1], things[2], ground, null!, things[3]], found);
        Assert.Equal(2, PhysicsWorld.OverlapSphere(new(2, 0, 0), 1, found.AsSpan(0, 2)));

        var turned = Angles.FromEuler(0, 45, 0);
        Assert.Equal(1,
            PhysicsWorld.OverlapBox(new(9.75f, 0, 0.75f), new(0.4f), turned, found, LayerMask.AllBut(Layers.Floor)));
        Assert.Equal(0,
            PhysicsWorld.OverlapBox(new(9.85f, 0, 0.85f), new(0.4f), turned, found, LayerMask.AllBut(Layers.Floor)));
        Assert.True(PhysicsWorld.IsAnyInSphere(new(2, 0, 0), 0.1f, LayerMask.Of(Layers.Floor)));
        Assert.False(PhysicsWorld.IsAnyInSphere(new(2, 2, 0), 0.1f));
        Assert.True(PhysicsWorld.Overlaps(things[0], ground));
        Assert.False(PhysicsWorld.Overlaps(things[0], things[1]));
    }

    [Fact]
    public void A_search_takes_every_earlier_change_into_account()
    {
        var cart = new SceneObject("Cart");
        var box = new BoxCollider();
        cart.Add(new SceneObject("Box", at: new(0, 0, 1)) { box });
        stage.Add(cart);
        Assert.Equal(new Vector3(0, 0, 1), box.Bounds.Center);
        cart.transform.Position = new(5, 0, 0);
        Assert.True(IsAt(new(5, 0, 1)));
        cart.transform.LocalEulerAngles = new(0, 90, 0);
        Assert.True(IsAt(new(6, 0, 0)));
        Assert.False(IsAt(new(5, 0, 1)));
        cart.transform.LocalScale = new(3);
        Assert.True(IsAt(new(9.4f, 0, 0)));
        box.size = new(0.1f);
        Assert.False(IsAt(new(9.4f, 0, 0)));
        Assert.Equal(0, Vector3.Distance(new(8.15f, 0, 0), box.ClosestPoint(new(20, 0, 0))), 1e-4f);
        box.Enabled = false;
        Assert.False(IsAt(new(8, 0, 0)));
        box.Enabled = true;
        cart.Add(new Rigidbody { isKinematic = true });
        Assert.True(IsAt(new(8, 0, 0)));
        Assert.Same(cart.Get<Rigidbody>(), box.Body);
        cart.transform.Position = Vector3.Zero;
        Assert.True(IsAt(new(3, 0, 0)));
        Assert.False(IsAt(new(8, 0, 0)));

        static bool IsAt(Vector3 point) => PhysicsWorld.IsAnyInSphere(point, 0.01f);
    }

    static ColliderMesh Square(float half) => new(
        [new(-half, 0, -half), new(-half, 0, half), new(half, 0, half), new(half, 0, -half)], [0, 1, 2, 0, 2, 3],
        [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);

    T Add<T>(T collider, Vector3 at, int layer = Layers.Default) where T : Collider
    {
        stage.Add(new SceneObject("Thing", at: at, layer: layer) { collider });
        return collider;
    }
}
