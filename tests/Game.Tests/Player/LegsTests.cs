/*
 * Steers a character with real colliders across a small platform and checks where he ends up or
 * how fast he moves. Walker builds the platform and the hero, and each test passes in the
 * modificators it is about, adds obstacles, sets the input and runs the stage. Obstacles are
 * placed relative to the start at (0.5, 0, 0.5), and the hero's radius of 0.45 decides which gaps
 * he fits through, so a change to either alters what most of the scenes mean. The expected
 * positions are ranges.
 */
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Spare.Player.Movement;
using Xunit;

namespace Dunefall.Game.Tests.Player;

/// <summary>Tests how a steered character gathers speed, and where obstacles stop it.</summary>
public sealed class LegsTests : OnStage
{
    /// <summary>
    /// Returns the engine of a hero who already stands on the ground. The platform reaches 5 metres
    /// from the origin on each side, and its top lies at height 0.
    /// </summary>
    MovementEngine Walker(params MovementModificator[] modificators)
    {
        stage.Add(new SceneObject("Platform", layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(10, 1, 10), center = new Vector3(0, -0.5f, 0) }
        });
        var body = new Rigidbody { isUpright = true, useGravity = false };
        var feet = new SceneObject("Feet");
        var ground = new GroundChecker { checkGroundPivot = feet.transform, ovelapGroundRadius = 0.3f };
        // The body's own gravity is off, so CustomGravityModificator heads the list and the
        // modificators of the test follow it.
        var engine = new MovementEngine
        {
            rg = body, groundChecker = ground, modificators = [new CustomGravityModificator(), .. modificators]
        };
        stage.Add(new SceneObject("Hero", at: new Vector3(0.5f, 0, 0.5f), layer: Layers.Player)
        {
            body,
            new CapsuleCollider { radius = 0.45f, height = 1.9f, center = new Vector3(0, 0.95f, 0) },
            ground,
            engine,
            feet,
            new PlayerFallingOffCollider(),
        });
        // Gives the physics and the ground check a moment before a test steers.
        stage.Run(0.2);
        return engine;
    }

    [Theory]
    [InlineData(1, 0), InlineData(0, -1), InlineData(0.7f, 0.7f)]
    public void The_hero_cannot_walk_off_the_edge_of_the_world(float x, float z)
    {
        var engine = Walker();
        engine.SetInput(new Vector3(x, 0, z));
        stage.Run(4);
        var place = engine.transform.Position;
        Assert.InRange(place.Y, -0.1f, 0.1f);
        // The larger of both distances counts, so one range fits straight and diagonal walks. The
        // lower limit proves that he did walk, the upper one that he stopped near the edge at 5,
        // and his height that he did not fall.
        Assert.InRange(System.MathF.Max(System.MathF.Abs(place.X), System.MathF.Abs(place.Z)), 3.5f, 5.2f);
    }

    [Fact]
    public void A_steered_character_speeds_up_and_slows_down_gradually()
    {
        var engine = Walker(new SpeedAccelrationModificator { accelerationPerSecond = 10, stopDamping = 0.1f });
        engine.SetSpeed(0, 5);
        engine.SetInput(Vector3.UnitX);
        stage.Run(0.25);
        // 10 per second for 0.25 seconds gives 2.5.
        Assert.InRange(engine.CurrentSpeed, 2, 3);
        stage.Run(0.35);
        // After 0.6 seconds, the acceleration alone would give 6, but the speed set above ends it
        // at 5.
        Assert.InRange(engine.CurrentSpeed, 5, 5.3f);
        engine.SetInput(default);
        stage.Run(0.1);
        // The speed has to fall at once but not to zero within 0.1 seconds. It is nearly gone a
        // second later.
        Assert.InRange(engine.CurrentSpeed, 1, 4.5f);
        stage.Run(1);
        Assert.InRange(engine.CurrentSpeed, 0, 0.1f);
    }

    [Theory]
    [InlineData(0), InlineData(3)]
    public void A_push_moves_a_character_no_faster_in_the_air_than_on_the_ground(float height)
    {
        var engine = Walker();
        var push = new PushModule { rg = engine.rg };
        engine.sceneObject.Add(push);
        engine.AddModificator(new ApplyPushVelocity { pushModule = push });
        engine.rg.Position = new Vector3(0, height, 0);
        // The push comes from a metre to the left, so it drives the hero towards positive X.
        push.PushAt(new Vector3(-1, height, 0), 8.5f);
        for (int step = 0; step < 30; step++)
        {
            stage.Frames();
            // Checked after each frame, because a peak that lasts for a single frame would not
            // show at the end.
            Assert.InRange(engine.rg.velocity.X, -0.1f, 8.6f);
        }
    }

    [Theory]
    [InlineData(0.5f, 0, 2), InlineData(3, 0, 3), InlineData(0, 0, 0)]
    public void A_moving_character_has_at_least_the_minimum_speed(float x, float z, float speed)
    {
        var velocity = new Vector3(x, -9, z);
        new MinimumVelocityModificator { MinMagnitude = 2 }.PreVelocityUpdate(ref velocity);
        // Only the horizontal part counts and changes: 0.5 becomes 2, while 3 is enough already.
        // The fall of -9 stays and does not count towards the minimum. A zero has no direction in
        // which it could grow, so it stays zero.
        Assert.Equal(new Vector3(speed, -9, 0), velocity);
    }

    [Theory]
    [InlineData(0.4f, 0, 3), InlineData(1, 0.2f, 3), InlineData(1, -0.2f, 3), InlineData(8, 0, 0.6f)]
    [InlineData(0.3f, 0, 3, true), InlineData(0.3f, 0.05f, 3, true)]
    [InlineData(1, 0.2f, 3, false, 0.5f)]
    public void The_hero_is_led_past_a_post_or_a_bench_but_not_along_a_wall(float width, float beside, float farthest,
        bool isOnWheel = false, float height = 3)
    {
        var engine =
            Walker(isOnWheel ? [new AroundCornersModificator(), new Drift()] : [new AroundCornersModificator()]);
        // Turns the body the way it will be steered, so that a wheel does not have to turn first.
        engine.rg.Rotation = Angles.Look(Vector3.UnitX);
        // The near side of the barrier is at x = 1.5, so a hero who runs straight against it stops
        // at about 1.05. The parameter beside shifts the barrier sideways from his line.
        stage.Add(new SceneObject("Barrier", at: new Vector3(1.7f, 0, 0.5f + beside), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(0.4f, height, width), center = new Vector3(0, height / 2, 0) },
        });
        engine.SetInput(Vector3.UnitX);
        stage.Run(1.2);
        // The value farthest is the lower end of the range: 3 means that he got past the barrier,
        // 0.6 goes with the wall of 8 metres.
        Assert.InRange(engine.transform.Position.X, farthest, farthest + 3);
        // He may step aside only a little, about a metre from his line at z = 0.5.
        Assert.InRange(engine.transform.Position.Z, -0.5f, 1.5f);
    }

    /// <summary>The near side of the post is closed, so the hero has to go the long way round.</summary>
    [Fact]
    public void The_hero_gets_out_of_a_nook_between_a_post_and_a_wall()
    {
        // The post ends at z = 0.3 and the wall begins at z = 1, which leaves 0.7 metres for a
        // hero who is 0.9 wide. On the other side his middle has to get below z = -0.55.
        var engine = Walker(new AroundCornersModificator());
        (string, Vector3, Vector3)[] obstacles =
        [
            ("Post", new(1.7f, 1.5f, 0.1f), new(0.4f, 3, 0.4f)),
            ("Wall", new(0, 1.5f, 1.2f), new(9, 3, 0.4f)),
        ];
        foreach (var (name, place, size) in obstacles)
            stage.Add(new SceneObject(name, at: place, layer: Layers.Wall) { new BoxCollider { size = size } });
        engine.SetInput(Vector3.UnitX);
        stage.Run(1.2);
        Assert.InRange(engine.transform.Position.X, 3, 6);
    }

    /// <summary>The way round the post is so long that the hero is only led there out of the nook between the post and
    /// the fence. After his first step, he no longer stands in it.</summary>
    [Fact]
    public void The_hero_gets_round_the_post_at_the_end_of_a_fence()
    {
        // The fence runs from z = 0.4, inside the post, to z = 5, the edge of the platform. The
        // only way leads round the other side of the post, where his middle must get below z =
        // -0.55, more than a metre from his line.
        var engine = Walker(new AroundCornersModificator());
        stage.Add(new SceneObject("Post", at: new Vector3(1.5f, 0, 0.4f), layer: Layers.Wall)
        {
            new CapsuleCollider { radius = 0.5f, height = 4, center = new Vector3(0, 1.5f, 0) },
        });
        stage.Add(new SceneObject("Fence", at: new Vector3(1.5f, 0, 2.7f), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(0.3f, 3, 4.6f), center = new Vector3(0, 1.5f, 0) },
        });
        engine.SetInput(Vector3.UnitX);
        stage.Run(1.5);
        Assert.InRange(engine.transform.Position.X, 3, 6);
    }

    /// <summary>The way round one side of the post seems shorter at first, and the way round the other side after one
    /// step.</summary>
    [Fact]
    public void The_hero_does_not_tremble_between_both_sides_of_a_post()
    {
        // The first post blocks his straight line. The gap between both posts is about 0.92
        // metres, just wider than his 0.9, so both sides are possible and nearly equal. The odd
        // coordinates create this tie and should not be rounded.
        var engine = Walker(new AroundCornersModificator());
        foreach (var (x, z, radius) in ((float, float, float)[])[(1.087f, 0.804f, 0.2f), (1.777f, -0.991f, 0.8f)])
            stage.Add(new SceneObject("Post", at: new Vector3(x, 0, z), layer: Layers.Wall)
            {
                new CapsuleCollider { radius = radius, height = 3 + 2 * radius, center = new Vector3(0, 1.5f, 0) },
            });
        engine.SetInput(Vector3.UnitX);
        stage.Run(1);
        Assert.InRange(engine.transform.Position.X, 3, 6);
    }

    /// <summary>The hero stands in the corner between a machine and its chute. The middle of the machine lies at 27
    /// degrees.</summary>
    [Theory]
    [InlineData(0, true), InlineData(45, true), InlineData(75, false), InlineData(-30, false)]
    public void The_hero_stops_at_a_machine_only_if_he_heads_for_its_middle(float degrees, bool stops)
    {
        // The machine begins at z = 1, just 0.05 metres in front of him, and the chute closes the
        // way to the right at x = 1.3. The ResourceFinder is what sets this obstacle apart from
        // the posts and walls of the other tests.
        var engine = Walker(new AroundCornersModificator());
        stage.Add(new SceneObject("Machine", at: new Vector3(1.1f, 0, 1.7f), layer: Layers.Wall)
        {
            new ResourceFinder(),
            new BoxCollider { size = new Vector3(1.4f, 3, 1.4f), center = new Vector3(0, 1.5f, 0) },
            new BoxCollider { size = new Vector3(0.4f, 3, 0.6f), center = new Vector3(0.4f, 1.5f, -1) },
        });
        // Zero degrees points along Z and 90 along X. The middle is 0.6 to the right and 1.2
        // ahead, hence 27 degrees: 0 and 45 differ from it by at most 27, 75 and -30 by 48 or
        // more.
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        engine.SetInput(new Vector3(sin, 0, cos));
        stage.Run(1);
        float moved = Vector3.Distance(engine.transform.Position, new Vector3(0.5f, 0, 0.5f));
        Assert.InRange(moved, stops ? 0 : 2, stops ? 0.5f : 6);
    }

    /// <summary>The angle is measured from the wall, so that 90 degrees would be straight against it.</summary>
    [Theory]
    [InlineData(45), InlineData(75)]
    public void A_wheel_that_leans_against_a_wall_rolls_along_it_like_a_walker(float degrees)
    {
        // The wall's near side is at x = 1.1, so the wheel has only 0.15 metres before it touches.
        var engine = Walker(new AroundCornersModificator(), new Drift());
        stage.Add(new SceneObject("Wall", at: new Vector3(1.3f, 1.5f, 0), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(0.4f, 3, 20) },
        });
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        engine.rg.Rotation = Angles.Look(new Vector3(sin, 0, cos));
        engine.SetInput(new Vector3(sin, 0, cos));
        stage.Run(0.9);
        // Just the part of the speed that points along the wall may remain, which is about 0.71 of
        // it at 45 degrees and 0.26 at 75.
        Assert.Equal(engine.CurrentSpeed * cos, engine.rg.velocity.Z, 0.3f);
    }

    /// <summary>The wheel rolls against the palm, which throws it back.</summary>
    [Fact]
    public void A_wheel_does_not_jerk_to_and_fro_between_a_palm_and_a_wall()
    {
        // Between the palm and the wall there is half a metre, too little for the hero, so he has
        // to pass the palm on the side away from the wall.
        var engine = Walker(new AroundCornersModificator(), new Drift());
        stage.Add(new SceneObject("Palm", at: new Vector3(1.33f, 0, 0.64f), layer: Layers.Wall)
        {
            new CapsuleCollider { radius = 0.4f, height = 3.8f, center = new Vector3(0, 1.5f, 0) },
        });
        stage.Add(new SceneObject("Wall", at: new Vector3(0, 1.5f, 1.74f), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(9, 3, 0.4f) },
        });
        // First rolls straight towards the wall, so that the wheel already moves into the narrow
        // side when the direction changes.
        engine.SetInput(Vector3.UnitZ);
        stage.Run(0.2);
        var (sin, cos) = MathF.SinCos(75 * Angles.ToRadians);
        engine.SetInput(new Vector3(sin, 0, cos));
        stage.Run(2);
        Assert.InRange(engine.transform.Position.X, 3, 6);
    }

    [Fact]
    public void The_hero_finds_a_gap_that_he_only_just_misses()
    {
        // The gap runs from z = 0.6 to 1.7. At a width of 0.9, his middle has to be between 1.05
        // and 1.25, but he starts at 0.5. The dunes are on the floor layer, not on the wall layer,
        // and are 1.5 metres high.
        var engine = Walker(new AroundCornersModificator());
        foreach (float side in (float[])[-1, 1])
            stage.Add(new SceneObject("Dune", at: new Vector3(1.7f, 0, 1.15f + side * 2.55f), layer: Layers.Floor)
            {
                new BoxCollider { size = new Vector3(0.4f, 1.5f, 4), center = new Vector3(0, 0.75f, 0) },
            });
        engine.SetInput(Vector3.UnitX);
        stage.Run(1.2);
        Assert.InRange(engine.transform.Position.X, 3, 6);
    }
}
