/*
 * Tests the components that turn physics into events: contacts, trigger zones, and box, sphere and
 * sweep searches, along with a collider built from visible parts. Each test sets up simple shapes,
 * subscribes handlers that write to told or to local counters, and runs the stage so that the
 * physics can act. The assertions then compare names, their order and the number of reports. Most
 * sizes are chosen so that one object is just inside a limit and the next just outside.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Contacts;
using Dunefall.Game.Spare.Core.Contacts;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Core;

public sealed class ContactTests : OnStage
{
    readonly List<string> told = [];

    /// <summary>
    /// Makes a falling ball of radius 0.5; the layer and tag are what the filters look at.
    /// </summary>
    SceneObject Ball(string name, Vector3 at, int layer = 0, string tag = "") =>
        stage.Add(new SceneObject(name, at, tag: tag, layer: layer)
        {
            new SphereCollider { radius = 0.5f }, new Rigidbody { useGravity = true }
        });

    [Theory]
    [InlineData(FilterType.none, "enter Floor, exit Floor")]
    [InlineData(FilterType.layer, "")]
    [InlineData(FilterType.tag, "enter Floor, exit Floor")]
    public void A_body_reports_the_ground_that_it_touches_and_leaves_unless_that_is_filtered_out(FilterType filter,
        string expected)
    {
        // A box two high and centred at -1 has its top at 0, hence the contact point near 0 and
        // the normal pointing up.
        stage.Add(new SceneObject("Floor", at: new Vector3(0, -1, 0), tag: "ground")
        {
            new BoxCollider { size = new Vector3(20, 2, 20) }
        });
        var ball = Ball("Ball", new Vector3(0, 1.5f, 0));
        var handler = new ContactHandler { filterType = filter, tagName = "ground" };
        handler.onContactEnter += contact =>
        {
            told.Add("enter " + contact.Other.sceneObject.name);
            Assert.Equal(1, contact.Normal.Y, 0.01f);
            Assert.Equal(0, contact.Point.Y, 0.05f);
        };
        handler.onContactExit += contact => told.Add("exit " + contact.Other.sceneObject.name);
        int stays = 0;
        handler.onContactStay += _ => stays++;
        ball.Add(handler);
        stage.Run(2);
        // The filter must also silence the stay reports, which otherwise come repeatedly while the
        // ball rests.
        Assert.Equal(filter != FilterType.layer, stays > 10);
        // Lifting the ball ends the contact, and 0.1 seconds is too short for it to fall back and
        // enter again.
        ball.transform.Position = new Vector3(0, 9, 0);
        stage.Run(0.1);
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(35)]
    [InlineData(90)]
    public void A_collider_created_from_visible_parts_fits_them_at_every_angle(float yaw)
    {
        var log = new SceneObject("Log", new Vector3(2, 0, 1), yaw, scale: 0.5f)
        {
            new SceneObject("View") { new MeshView { model = "cube" } },
            new CreateColliderFromBounds(),
        };
        // With the log's scale of 0.5 the view measures 4 by 1 by 1, so it reaches 2 along its
        // length and 0.5 to the side. The probes at 1.8 and 0.3 lie inside, those at 2.2 and 0.7
        // outside.
        log.transform.Children[0].LocalScale = new Vector3(8, 2, 2);
        stage.Add(log);
        stage.Frames(2);
        // Turns the point with the log and casts a ray straight down from above it, so the same
        // spots on the log are tested at every yaw.
        bool IsSolidAt(Vector3 place) =>
            PhysicsWorld.Raycast(log.transform.Position + log.transform.Direction(place) + Vector3.UnitY * 9,
                -Vector3.UnitY, out _);
        Assert.Equal(
            [true, true, false, false],
            [IsSolidAt(new(1.8f, 0, 0.3f)), IsSolidAt(new(-1.8f, 0, -0.3f)), IsSolidAt(new(2.2f, 0, 0)),
                IsSolidAt(new(0, 0, 0.7f))]);
    }

    [Fact]
    public void A_trigger_zone_reports_only_objects_of_the_chosen_layers()
    {
        var zone = new TriggerZoneHandler { filterType = FilterType.layer, layers = LayerMask.Of(Layers.Pickup) };
        zone.onZoneEnter += other => told.Add("enter " + other.sceneObject.name);
        zone.onZoneExit += other => told.Add("exit " + other.sceneObject.name);
        // There is no floor, so both balls fall right through the zone, which reaches from y -1 to
        // 1. The stone passes as well but is on another layer.
        stage.Add(new SceneObject("Zone") { zone, new BoxCollider { size = new Vector3(4, 2, 4), isTrigger = true } });
        Ball("Coin", new Vector3(0, 2, 0), Layers.Pickup);
        Ball("Stone", new Vector3(1, 2, 0));
        stage.Run(2);
        Assert.Equal(["enter Coin", "exit Coin"], told);
    }

    [Fact]
    public void Searched_shapes_report_their_colliders_at_the_rate_that_was_set()
    {
        // The box reaches to x 1 and finds only the stone at 0; the ball and the sweep reach to 2
        // and also find the one at 1.5. The stone at 4 is beyond them all.
        foreach (float x in new[] { 0f, 1.5f, 4 })
            stage.Add(new SceneObject($"Stone {x}", at: new Vector3(x, 0, 0)) { new SphereCollider { radius = 0.2f } });
        var box = new BoxOverlapHandler { boundsSize = new Vector3(2, 1, 1), boxCastRefreshRate = 0.5f };
        var ball = new SphereOverlapHandler { radius = 2, useNonAlloc = true, maxCapacity = 5 };
        var sweep = new SphereSweepHandler
        {
            radius = 0.1f, offset = new Vector3(-2, 0, 0), direction = Vector3.UnitX, distance = 4
        };
        var nothing = new SphereOverlapHandler { radius = 1, offset = new Vector3(0, 50, 0), returnNull = true };
        int boxes = 0;
        int balls = 0;
        int nothings = 0;
        Collider?[] inBall = [];
        RayHit[] hits = [];
        box.onBoxOverlap += _ => boxes++;
        ball.onSphereOverlap += found => (inBall, balls) = (found!, balls + 1);
        sweep.onSphereSweep += found => hits = found!;
        // Adding 100 for a result that is not null makes the later comparison fail if even one
        // empty search returns an array.
        nothing.onSphereOverlap += found => nothings += found is null ? 1 : 100;
        var at = stage.Add(new SceneObject("Sensor") { box, ball, sweep, nothing });
        stage.Run(1.2);
        // At a rate of 0.5 seconds, 1.2 seconds hold three searches: at the start, at 0.5 and at
        // 1.0. The ball has no rate set and reports about 60 times a second.
        Assert.Equal(3, boxes);
        Assert.Single(box.OverlappedColliders!);
        Assert.InRange(balls, 50, 75);
        // The array keeps its full capacity of five, with null in the unused places, so readers
        // must skip those.
        Assert.Equal((5, 2), (inBall.Length, inBall.Count(static one => one is not null)));
        Assert.Equal(balls, nothings);
        Assert.Equal(["Stone 0", "Stone 1.5"], hits.Select(static hit => hit.Collider.sceneObject.name));
        // Doubling the width makes the box reach to 2 and take in the second stone, while
        // GetBounds goes on giving the size without the scale.
        at.transform.LocalScale = new Vector3(2, 1, 1);
        stage.Run(0.6);
        Assert.Equal(2, box.OverlappedColliders!.Length);
        Assert.Equal(new Vector3(2, 1, 1), box.GetBounds().Size);
    }
}
