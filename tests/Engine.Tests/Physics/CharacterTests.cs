using System.Linq;
using Dunefall.Engine.Physics;
using Xunit;

namespace Dunefall.Engine.Tests.Physics;

public sealed class CharacterTests : OnStage
{
    [Fact]
    public void A_walking_character_slides_along_a_wall_and_does_not_climb_it()
    {
        Floor();
        stage.Add(new SceneObject("Wall", at: new(0, 1, 5)) { new BoxCollider { size = new(60, 2, 1) } });
        var hero = stage.Add(Walker.At(Vector3.Zero, new(3, 0, 3)));
        stage.Run(5);
        Assert.Equal(15, hero.transform.Position.X, 0.2f);
        Assert.Equal(4.1f, hero.transform.Position.Z, 0.05f);
        Assert.Equal(0, hero.transform.Position.Y, 0.03f);
    }

    [Fact]
    public void A_character_walks_up_and_down_a_slope_and_stands_on_it()
    {
        stage.Add(new SceneObject("Slope", layer: Layers.Floor)
        {
            new BoxCollider { size = new(40, 1, 40), center = new(0, -0.5f, 0) }
        })
            .transform.LocalEulerAngles = new(0, 0, 30);
        var hero = stage.Add(Walker.At(new(0, 0.2f, 0), new(4, 0, 0)));
        stage.Run(2);
        Assert.InRange(hero.transform.Position.X, 6, 8);
        Stand();
        hero.Get<Walker>()!.Input = new(-4, 0, 0);
        stage.Run(2);
        Assert.InRange(hero.transform.Position.X, -3, 0);
        Stand();

        void Stand()
        {
            hero.Get<Walker>()!.Input = default;
            stage.Run(0.1);
            var start = hero.transform.Position;
            stage.Run(3);
            Assert.Equal(0, Vector3.Distance(start, hero.transform.Position), 0.01f);
        }
    }

    [Fact]
    public void A_character_who_walks_into_a_limp_figure_at_a_wall_stays_on_the_floor()
    {
        Floor();
        stage.Add(new SceneObject("Wall", at: new(3, 1, 0)) { new BoxCollider { size = new(1, 2, 20) } });
        static Rigidbody Limb(float z, out SceneObject limb)
        {
            var body = new Rigidbody { useGravity = true };
            limb = new SceneObject("Limb", at: new(2, 0.25f, z)) { body, new SphereCollider { radius = 0.25f } };
            return body;
        }
        var hips = Limb(-0.2f, out var first);
        Limb(0.2f, out var second);
        second.Add(new CharacterJoint { connectedBody = hips });
        stage.Add(first);
        stage.Add(second);
        stage.Run(0.2);
        var hero = stage.Add(Walker.At(Vector3.Zero, new(3, 0, 0)));
        for (int i = 0; i < 60; i++)
        {
            stage.Frames(2);
            Assert.Equal(0, hero.transform.Position.Y, 0.05f);
        }
        Assert.Equal(2.1f, hero.transform.Position.X, 0.05f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(180)]
    public void A_wall_of_sand_is_solid_from_both_sides_while_it_is_dug_away(float yaw)
    {
        Floor();
        var sand = new MeshCollider { isTwoSided = true };
        stage.Add(new SceneObject("Sand", at: new(0, 0, 2), yaw: yaw) { sand });
        var hero = stage.Add(Walker.At(Vector3.Zero, new(2, 0, 4)));
        for (int i = 0; i < 60; i++)
        {
            sand.mesh = Wall(new Vector3(0, 0, (yaw == 0 ? 1 : -1) * i * 0.05f));
            stage.Frames(3);
        }
        Assert.Equal(2 + 59 * 0.05f - 0.4f, hero.transform.Position.Z, 0.06f);
        Assert.Equal(6, hero.transform.Position.X, 0.2f);
    }

    [Fact]
    public void A_rising_floor_carries_a_character_and_a_wall_that_becomes_solid_keeps_him_outside()
    {
        var lift = stage.Add(new SceneObject("Lift", at: new(0, -0.5f, 0), layer: Layers.Floor)
        {
            new Rigidbody { isKinematic = true, velocity = new(0, 0.5f, 0) },
            new BoxCollider { size = new(4, 1, 4) },
        });
        var hero = stage.Add(Walker.At(Vector3.Zero));
        stage.Run(2);
        Assert.Equal(0.5f, lift.transform.Position.Y, 0.01f);
        Assert.Equal(1, hero.transform.Position.Y, 0.03f);
        lift.Get<Rigidbody>()!.velocity = default;

        var wall = new MeshCollider { mesh = Wall(default), isTwoSided = true, convex = true, isTrigger = true };
        stage.Add(new SceneObject("Wall", at: new(0, 1, 0.2f)) { wall });
        hero.Get<Walker>()!.Input = new(0, 0, 1);
        stage.Run(1);
        wall.convex = false;
        wall.isTrigger = false;
        hero.Get<Walker>()!.Input = new(0, 0, -1);
        stage.Run(1);
        Assert.Equal(0.6f, hero.transform.Position.Z, 0.02f);
    }

    [Fact]
    public void A_character_is_pushed_out_of_a_wall_put_onto_him_and_falls_when_the_ground_disappears()
    {
        Floor();
        var wall = stage.Add(new SceneObject("Wall", at: new(9, 1, 0)) { new BoxCollider { size = new(1, 2, 4) } });
        var hero = stage.Add(Walker.At(Vector3.Zero));
        stage.Run(3);
        wall.transform.Position = new(0.6f, 1, 0);
        stage.Run(1);
        Assert.Equal(-0.3f, hero.transform.Position.X, 0.03f);
        SceneManager.Active.FindObject("Ground")!.SetActive(false);
        stage.Run(1);
        Assert.InRange(hero.transform.Position.Y, -7, -4);
    }

    [Fact]
    public void The_same_moves_lead_to_exactly_the_same_result_each_time()
    {
        Assert.Equal(Play(), Play());

        static string Play()
        {
            using var stage = new Stage();
            stage.Add(new SceneObject("Ground", at: new(0, -0.5f, 0), layer: Layers.Floor)
            {
                new BoxCollider { size = new(100, 1, 100) }
            });
            var things = new List<SceneObject>();
            for (int i = 0; i < 30; i++)
            {
                things.Add(stage.Add(Walker.At(new(i % 6, 0, i / 6), new(3 - i % 7, 0, i % 5 - 2))));
                things.Add(stage.Add(
                    new SceneObject("Crate", at: new(i % 5, 2 + i, i / 5), yaw: i * 20)
                    {
                        new Rigidbody { useGravity = true }, new BoxCollider()
                    }));
            }
            for (int i = 0; i < 300; i++)
            {
                if (i % 50 == 20)
                    things[i / 10].SetActive(false);
                if (i % 50 == 40)
                    things[i / 10 - 2].SetActive(true);
                things[i % 7].Get<RoundedCollider>()!.center = new(0, 0.9f + i % 3 * 0.01f, 0);
                stage.Frames();
            }
            return string.Join("; ", things.Select(thing => PoseBits(thing.transform)));
        }

        static string PoseBits(Transform one) =>
            $"{Bits(one.Position.X)} {Bits(one.Position.Y)} {Bits(one.Position.Z)} "
            + $"{Bits(one.Rotation.X)} {Bits(one.Rotation.W)}";

        static int Bits(float value) => BitConverter.SingleToInt32Bits(value);
    }

    void Floor() => stage.Add(new SceneObject("Ground", at: new(0, -0.5f, 0), layer: Layers.Floor)
    {
        new BoxCollider { size = new(100, 1, 100) }
    });

    /// <summary>Returns a wall that is two metres high and forty metres long, made of many triangles.</summary>
    static ColliderMesh Wall(Vector3 at)
    {
        var mesh = new ColliderMesh();
        for (int i = 0; i < 160; i++)
        {
            int first = mesh.Positions.Count;
            var corner = at + new Vector3(-20 + i * 0.25f, -0.1f, 0);
            mesh.Positions.AddRange([corner, corner + new Vector3(0, 2, 0), corner + new Vector3(0.25f, 2, 0),
                corner + new Vector3(0.25f, 0, 0)]);
            mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return mesh;
    }
}
