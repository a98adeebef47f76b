using System.Linq;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>Prices among all that the player's screen shows by then.</summary>
public sealed class PriceTests : InStory
{
    /// <summary>Points that are looked at, on each side.</summary>
    const int Points = 7;

    /// <summary>On foot, and from a monowheel, whose rider looks further ahead.</summary>
    [Theory]
    [InlineData("tower", "Lookout Tower Panel"), InlineData("house_a2", "House A Rooms Panel"), InlineData("lattice", "North Lattice")]
    public void Nothing_on_the_screen_covers_a_price(string step, string owner)
    {
        Begin(step);
        stage.Run(4);
        var spot = Find(owner).GetInChildren<PlateSpot>(includeInactive: true)!;
        var place = spot.transform.Parent!.Position;
        foreach (var (width, height) in new[] { (1280, 720), (720, 1280) })
        {
            Screen.Resize(width, height);
            stage.Run(0.5);
            Go(place + new Vector3(0, 0, -5));
            Go(place);
            stage.Run(2);
            var plate = (RectTransform)spot.GetInChildren<VerticalLayout>()!.transform;
            for (int i = 0; i < Points * Points; i++)
            {
                var share = new Vector2(i % Points, i / Points) / (Points - 1);
                var pixel = Camera.Main!.WorldToScreen(plate.Point(new Vector3(plate.Rect.At(share), 0)));
                Assert.InRange(pixel.X, 0, width);
                Assert.InRange(pixel.Y, 0, height);
                Assert.False(IsCovered(new Vector2(pixel.X, pixel.Y)), $"{owner} at {width}x{height}, {share}");
            }
        }
        Screen.Resize(1280, 720);
    }

    /// <summary>With a full bag on its left and tools on its right, an upright screen has room only below.</summary>
    [Fact]
    public void The_hero_never_hides_a_price_for_want_of_room_on_the_screen()
    {
        Begin("kitchen");
        BeRich();
        Screen.Resize(720, 1280);
        stage.Run(0.5);
        Go(Panel("Kitchen").transform.Position + new Vector3(-0.5f, 0, -1.5f));
        stage.Run(2);
        var plate = (RectTransform)Panel("Kitchen").Get<PanelLook>()!.GetInChildren<VerticalLayout>()!.transform;
        Screen.Resize(1280, 720);
        Assert.True(plate.Scale.X > 0);
        var (west, east) = (plate.Point(new Vector3(plate.Rect.Min, 0)), plate.Point(new Vector3(plate.Rect.Max, 0)));
        var hero = player.Hero.transform.Position;
        Assert.False(hero.X > west.X && hero.X < east.X && hero.Z > west.Z - 2 && hero.Z < east.Z);
    }

    /// <summary>Between the beds of the field there is room for nothing else.</summary>
    [Fact]
    public void No_rope_of_a_building_site_crosses_a_price()
    {
        Begin("corn_bed");
        Screen.Resize(720, 1280);
        Go(new Vector3(28.3f, 0, -5.9f));
        stage.Run(2);
        var plate = (RectTransform)Panel("Corn Bed A").Get<PanelLook>()!.GetInChildren<VerticalLayout>()!.transform;
        Vector3 from = plate.Point(new Vector3(plate.Rect.Min, 0)), to = plate.Point(new Vector3(plate.Rect.Max, 0));
        foreach (var thing in Renderer.All)
            if (thing is MeshView { model: "site_rope" or "site_peg", Bounds: { } box }
                && box.Min.X < to.X && box.Max.X > from.X && box.Min.Z < to.Z && box.Max.Z > from.Z)
                Assert.True(box.Center.Y < from.Y, $"{thing.sceneObject.Path} lies over it");
    }

    /// <summary>No offer covers the locked button, since sand can't be bought.</summary>
    [Fact]
    public void Enter_leads_to_what_a_price_lacks()
    {
        Begin("pump");
        stage.Run(4);
        Go(Panel("Water Filter").transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        Assert.False(CameraStaticService.IsRunning);
        Press(MenuKey.Confirm);
        Assert.True(CameraStaticService.IsRunning);
    }

    [Fact]
    public void A_price_waits_where_it_lies_while_the_camera_looks_elsewhere()
    {
        Begin("house_a");
        stage.Run(4);
        Go(Panel("House A").transform.Position + new Vector3(0, 0, 3));
        stage.Run(2);
        var plate = Panel("House A").GetInChildren<PlateSpot>()!.transform;
        var before = plate.Position;
        CameraStaticService.ShowTutorCamera(plate.Position + new Vector3(8, 0, 8));
        stage.RunUntil(() => !CameraStaticService.IsRunning || plate.Position != before, seconds: 10);
        Assert.Equal(before, plate.Position);
    }

    [Fact]
    public void A_bird_overhead_drives_no_price_away()
    {
        Begin("kitchen");
        var place = Panel("Kitchen").transform.Position;
        Vector3 Lies()
        {
            Go(place + new Vector3(0, 0, -12));
            Go(place);
            stage.Run(2);
            return Panel("Kitchen").GetInChildren<PlateSpot>()!.transform.Position;
        }
        var before = Lies();
        stage.Add(new SceneObject("Bird", before with { Y = 5 }) { new PeopleView { model = "bird" } });
        Assert.Equal(before, Lies());
    }

    [Fact]
    public void No_bar_over_a_growing_plant_hides_what_another_row_costs()
    {
        Begin("kitchen");
        Go(Find("Corn Bed A").transform.Position + new Vector3(0.7f, 0, 0.3f));
        stage.Run(2);
        var button = OnScreen(Panel("Corn Bed A Rows").Get<PanelLook>()!.buttonUpgrade.transform);
        var bars = SceneManager.FindAll<CornCell_RipeProgressBar>().ConvertAll(static bar => OnScreen(bar.transform));
        Assert.NotEmpty(bars);
        Assert.DoesNotContain(bars, bar => bar.Intersects(button));
    }

    static Bounds OnScreen(Transform part)
    {
        var area = ((RectTransform)part).Rect;
        return Bounds.Around([.. new[] { area.Min, area.Max }.Select(corner => Camera.Main!.WorldToScreen(part.Point(new Vector3(corner, 0))) with { Z = 0 })]);
    }

    static bool IsCovered(Vector2 pixel)
    {
        foreach (ref readonly var one in CanvasRunner.Elements)
            if (!one.Canvas.isInWorld && one.Graphic is Image { colour.A: > 0.5f } && one.Alpha > 0.5f && one.Canvas.PointUnder(pixel) is { } point
                && one.Clip.Contains(point) && Matrix4x4.Invert(one.Place, out var back) && one.Area.Contains(Vector2.Transform(point, back)))
                return true;
        return false;
    }
}
