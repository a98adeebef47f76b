using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Fishing;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class FishingTests : OnStage
{
    readonly ZoneParent zones = new()
    {
        spawnStep = 30, rotateStep = 10,
        zoneTemplate = new("Zone", static () =>
        {
            var group = new CanvasGroup();
            SceneObject min = Ui.Object("Min", Anchor.Centre, default, new Vector2(0, 100));
            SceneObject max = Ui.Object("Max", Anchor.Centre, default,
                100 * new Vector2(MathF.Sin(MathF.PI / 18), MathF.Cos(MathF.PI / 18)));
            return Ui.Object("Zone", Anchor.Centre, default, default,
                new CatchZone { min = min.transform, max = max.transform, canvas = group },
                group,
                min,
                max);
        }),
    };

    public FishingTests()
    {
        stage.Add(Ui.OnScreen("Screen", Ui.Object("Ring", Anchor.Centre, new Vector2(200), default, zones)));
        stage.Frames();
        zones.CreatePosiblePositions();
    }

    /// <summary>Returns the right side of an arrow that points this many degrees counterclockwise from the
    /// top.</summary>
    static Vector3 Arrow(float degrees) => Vector3.Transform(Vector3.UnitX, Angles.FromEuler(0, 0, degrees));

    [Fact]
    public void A_tap_on_any_segment_takes_the_whole_zone_and_a_tap_beside_it_takes_nothing()
    {
        zones.SpawnZones(3);
        float start = zones.AllZones[0].transform.EulerAngles.Z;
        Assert.InRange(start, 29.9f, 300.1f);
        Assert.Equal([0, 10, 20],
            zones.AllZones.Select(one => MathF.Round(Angles.Wrap(one.transform.EulerAngles.Z - start))));
        foreach (float beside in new[] { start - 12, start + 22, start + 5 + 180 })
            Assert.False(zones.CheckArrowInZones(Arrow(beside)));
        Assert.Equal(3, zones.AllZones.Count);
        Assert.True(zones.CheckArrowInZones(Arrow(start + 15)));
        Assert.Empty(zones.AllZones);
        stage.Run(0.6);
        Assert.Empty(zones.transform.Children.ToArray());
    }

    [Fact]
    public void Zones_on_the_fishing_ring_keep_their_distance_until_no_place_is_left()
    {
        for (int i = 0; i < 3; i++)
            zones.SpawnZones(1);
        float[] places = [.. zones.AllZones.Select(static one => one.transform.EulerAngles.Z).Order()];
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 59));
        Assert.ThrowsAny<ArgumentException>(() =>
        {
            for (int i = 0; i < 10; i++)
                zones.SpawnZones(1);
        });
        zones.RemoveAllZones();
        Assert.Empty(zones.AllZones);
    }
}
