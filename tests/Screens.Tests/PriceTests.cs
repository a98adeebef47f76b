/*
 * Starts the story at a named step, places the hero near a building site, lets the game run, and
 * checks whether the price there is open, where it hangs and what it says. Plate tells whether a
 * sign can be seen, PixelOf turns a point of the world into a pixel, and IsCovered looks for
 * screen elements over that pixel. A change shows only after the stage has run, so the order is
 * set up, run, check. Several tests count the places or rows they really checked, so that a price
 * that never opens can't let them pass.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Player.Tools;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests that prices can be read on a full screen and open at the right time.</summary>
public sealed class PriceTests : InStory
{
    /// <summary>How many points on each side of a price are checked.</summary>
    const int PointsPerSide = 7;

    /// <summary>Heights of the hero's middle and head, in metres.</summary>
    static readonly float[] heroHeights = [0.9f, 1.6f];

    Vector3 Feet => player.Hero.transform.Position;

    /// <summary>
    /// Inactive children are searched too, because a test fetches the sign before its price has
    /// opened. The result must exist: the owner has to be the exact name of an object with such a
    /// sign below it.
    /// </summary>
    static HangsBeforeHero Sign(string owner) => Find(owner).GetInChildren<HangsBeforeHero>(includeInactive: true)!;
    static HangsBeforeHero PriceOf(string owner) => Sign(owner + " Panel");

    /// <summary>
    /// Returns the rectangle of the price only while it can be seen: the sign is enabled, the
    /// layout is scaled above zero and the group isn't fully transparent. Otherwise it returns
    /// null, so the tests use it both as the question "is it open?" and as the area to measure.
    /// </summary>
    static RectTransform? Plate(HangsBeforeHero sign) =>
        sign.IsActiveAndEnabled && sign.GetInChildren<VerticalLayout>()
            ?.transform is RectTransform { Scale.X: > 0 } plate
            && sign.Get<CanvasGroup>()!.alpha > 0 ? plate : null;

    /// <summary>A lock such as "Find Wren at the lone ranch" repeats the text of a step.</summary>
    [Fact]
    public void A_lock_shows_the_same_picture_as_the_step_of_the_story_that_it_repeats()
    {
        Begin("kitchen");
        // Walks through the conditions of each building level and pairs a condition with a step
        // when its text key is "quest_" plus the step's key, as "quest_wren" belongs to the step
        // "wren". Conditions without such a step drop out of the join, so the list has to be
        // checked for being empty before the loop.
        var locks =
            from recipe in Recipe.Buildings
            from level in recipe.levels
            from one in level.info.conditions
            let text = one is CustomCondition told ? told.key : one.localizationKey
            join step in VillageStory.Line.Steps on text equals "quest_" + step.Key
            select (one, step);
        Assert.NotEmpty(locks);
        foreach (var (one, step) in locks)
        {
            one.Init();
            Assert.Equal(step.picture, one.icon!.Name);
        }
    }

    /// <summary>Cases: a wide building, a pipe between beds, the longest list of resources, the lattice, and a hero on
    /// his monowheel, for whom the camera looks further ahead. A message is shown at the same time.</summary>
    [Theory]
    [InlineData("house_a", "House A Panel"), InlineData("corn_pipe", "Corn Pipe Panel"),
        InlineData("basin_2", "Water Basin Rings Panel")]
    [InlineData("lattice", "North Lattice"), InlineData("house_a2", "House A Rooms Panel")]
    public void A_price_is_wholly_on_the_screen_and_uncovered_wherever_the_hero_stands(string step, string owner)
    {
        Begin(step);
        stage.Run(4);
        var sign = Sign(owner);
        var place = Find(owner).GetInChildren<Footprint>(includeInactive: true)!;
        // Half the width of the site plus 0.9 m puts the hero just beyond its left or right edge.
        // A site 4 m wide gives 2.9 m to either side of its middle.
        float side = place.size.X / 2 + 0.9f;
        int seen = 0;
        foreach (var (width, height) in new[] { (1280, 720), (540, 960) })
        {
            Screen.Resize(width, height);
            foreach (var feet in (Vector3[])[default, new(0, 0, -3), new(-side, 0, place.distance),
                new(side, 0, place.distance), new(0, 0, place.distance)])
            {
                // The places are given relative to the site, and Point turns them into places in
                // the world. The default value is therefore the middle of the site and not the
                // middle of the map.
                Go(place.transform.Point(feet));
                stage.Run(1.5);
                UIRibbon.Tell("So that's how a burner works!");
                stage.Run(0.5);
                // A price may stay closed at some of the places, and there is nothing to measure
                // there. Only open ones are counted in seen.
                if (Plate(sign) is not { } plate)
                    continue;
                seen++;
                string where = $"{owner} at {width}x{height} from {feet}";
                Assert.False(sign.Get<Canvas>()!.isHiddenByThings, where);
                for (int i = 0; i < PointsPerSide * PointsPerSide; i++)
                {
                    // The remainder gives the column and the whole division gives the row, both
                    // from 0 to 6. Dividing by 6 makes shares from 0 to 1, so the edges and
                    // corners are checked as well. For example, i = 10 is column 3 in row 1, which
                    // is half of the width and a sixth of the height.
                    var share = new Vector2(i % PointsPerSide, i / PointsPerSide) / (PointsPerSide - 1);
                    var pixel = PixelOf(plate.Point(new Vector3(plate.Rect.At(share), 0)));
                    Assert.True(pixel is { X: >= 0, Y: >= 0 } && pixel.X <= width && pixel.Y <= height,
                        $"{where} lies off the screen");
                    Assert.False(IsCovered(pixel), $"{where} is covered");
                }
                // Covering the hero's middle or head counts as a failure, while a price may lie
                // over his feet.
                foreach (float up in heroHeights)
                    Assert.False(Ui.AreaOnScreen(plate).Contains(PixelOf(Feet + new Vector3(0, up, 0))),
                        $"{where} covers the hero");
            }
        }
        Screen.Resize(1280, 720);
        // Two screen sizes with five places each give at most 10 open prices. At least 4 are
        // required, since the checks in the loop say nothing about a price that was skipped.
        Assert.InRange(seen, 4, 10);
    }

    [Fact]
    public void A_price_that_only_the_camera_visits_hangs_over_its_building_site()
    {
        Begin("house_a");
        stage.Run(4);
        var panel = Panel("House A").Get<PanelLook>()!;
        Go(panel.transform.Position + new Vector3(0, 0, -14));
        CameraStaticService.ShowTutorCamera(panel.transform);
        panel.ShowDelay(2);
        stage.Run(1.5);
        // Only the horizontal pixel is compared, with a tolerance of one, because the sign may
        // hang higher or lower than the site itself.
        Assert.Equal(PixelOf(panel.transform.Position).X, PixelOf(PriceOf("House A").transform.Position).X, 1f);
    }

    /// <summary>Metres from the building site to where the hero pays, and to where he goes afterwards.</summary>
    [Theory]
    [InlineData("house_a", "House A", 2.5f, -3, 5, -3), InlineData("house_a", "House A", 0, -3, 0, -7)]
    [InlineData("water_pump", "Water Pump", -2, 1, -4.5f, 1)]
    public void The_clock_of_a_building_stays_at_the_site_when_the_hero_leaves(
        string step, string owner, float x, float z, float toX, float toZ)
    {
        Begin(step);
        stage.Run(4);
        BeRich();
        // The two objects are kept for the whole test, since the same panel and sign are followed
        // through paying, leaving and coming back.
        var panel = Panel(owner);
        var sign = PriceOf(owner);
        var place = panel.transform.Position;
        Go(place + new Vector3(x, 0, z));
        stage.Run(1);
        panel.Buy();
        stage.Run(3);
        Assert.NotNull(Plate(sign));
        // While the hero is at the place where he paid, the clock has his horizontal position and
        // not that of the site. This is the state that the next walk has to change.
        Assert.Equal(PixelOf(Feet).X, PixelOf(sign.transform.Position).X, 1f);
        player.WalkTo(place + new Vector3(toX, 0, toZ));
        stage.Run(0.8);
        // Once he has walked on, the clock must have the horizontal position of the site. In the
        // first case he goes from 2.5 m to 5 m beside it, so a clock that still followed him would
        // be clearly off.
        Assert.Equal(PixelOf(place).X, PixelOf(sign.transform.Position).X, 1f);
        player.WalkTo(place + new Vector3(x, 0, z));
        stage.Run(0.8);
        // Coming back has to bring the clock to the hero again, so that leaving isn't a change for
        // good.
        Assert.NotNull(Plate(sign));
        Assert.Equal(PixelOf(Feet).X, PixelOf(sign.transform.Position).X, 1f);
    }

    [Fact]
    public void The_clock_of_a_building_never_runs_under_the_counters()
    {
        Begin("house_a");
        BeRich();
        // The tall, narrow screen is set before the hero pays, so the clock is laid out for it
        // from the beginning.
        Screen.Resize(540, 960);
        var place = Panel("House A").transform.Position;
        Go(place);
        stage.Run(1);
        Panel("House A").Buy();
        stage.Run(3);
        int seen = 0;
        // Tries 20 distances, from 2 m to 11.5 m in steps of half a metre. The hero moves towards
        // smaller Z, and 0.8 seconds at each stop give the clock time to settle or to close.
        for (float away = 2; away < 12; away += 0.5f)
        {
            Go(place - new Vector3(0, 0, away));
            stage.Run(0.8);
            if (Plate(PriceOf("House A")) is not { } plate)
                continue;
            seen++;
            for (int i = 0; i < PointsPerSide * PointsPerSide; i++)
            {
                // The same grid of 7 by 7 points as in the test of the open price, edges included.
                // Here a point is only checked for being covered, not for lying on the screen.
                var share = new Vector2(i % PointsPerSide, i / PointsPerSide) / (PointsPerSide - 1);
                Assert.False(IsCovered(PixelOf(plate.Point(new Vector3(plate.Rect.At(share), 0)))),
                    $"a counter covers the clock when the hero is {away} m away");
            }
        }
        Screen.Resize(1280, 720);
        // Of the 20 distances, at least 2 must show the clock and at least 2 must not. The range
        // therefore also notices a clock that never closes as the hero goes away.
        Assert.InRange(seen, 2, 18);
    }

    /// <summary>Planks rise where the hero stands and push him away.</summary>
    [Fact]
    public void The_clock_of_a_building_stays_with_a_hero_who_is_pushed_off_the_site()
    {
        Begin("cabin");
        BeRich();
        Go(Find("Farm Cabin").transform.Position);
        stage.Run(1);
        Panel("Farm Cabin").Buy();
        stage.Run(6);
        // The work has to be still going on after six seconds, because the clock is only expected
        // during it. Without this check, a building that finished sooner would look like a lost
        // clock.
        Assert.True(Panel("Farm Cabin").IsProcessUpdate);
        Assert.NotNull(Plate(PriceOf("Farm Cabin")));
        Assert.Equal(PixelOf(Feet).X, PixelOf(PriceOf("Farm Cabin").transform.Position).X, 1f);
    }

    [Fact]
    public void Two_prices_that_are_open_at_once_hang_side_by_side()
    {
        Begin("vacuum_3");
        stage.Run(4);
        Go(new Vector3(0, 0, -7));
        stage.Run(1.5);
        // Plate is used here without a check for null, so each active sign that is found has to be
        // open. Sorting by the left edge lets one comparison decide: the right edge of the first
        // must lie left of the second.
        var areas = SceneManager.FindAll<HangsBeforeHero>().Select(static sign => Ui.AreaOnScreen(Plate(sign)!))
            .OrderBy(static area => area.X).ToArray();
        Assert.Equal(2, areas.Length);
        Assert.True(areas[0].Max.X < areas[1].X);
    }

    /// <summary>The test uses a price of the first lessons, because no offer covers its locked button.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_locked_button_of_a_price_shows_the_missing_resource_for_a_tap_and_for_Enter(bool byKey)
    {
        Begin("vac_bench");
        stage.Run(4);
        Go(Panel("Vacuum Bench").transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        // The camera has to be at rest before the button is used. Otherwise, a flight that was
        // already under way would pass for the answer to the tap or to Enter.
        Assert.False(CameraStaticService.IsRunning);
        if (byKey)
            Press(MenuKey.Confirm);
        else
        {
            Touches.Script.Tap(PixelOf(Panel("Vacuum Bench").Get<PanelLook>()!.buttonUpgrade.transform.Position));
            stage.Run(0.6);
        }
        Assert.True(CameraStaticService.IsRunning);
    }

    /// <summary>The pipe lies beside a bed that the hero could pay for, too.</summary>
    [Fact]
    public void The_price_that_the_story_asks_for_opens_before_its_neighbours()
    {
        Begin("tomato_pipe");
        stage.Run(4);
        var pipe = Panel("Tomato Pipe");
        var bed = Panel("Corn Bed B");
        int shared = 0;
        // A grid of five by five places around the pipe. The pattern with var always matches and
        // only gives the place a name, so the bounds of both panels and the bed's collider decide
        // whether it counts.
        for (float x = -3; x <= 3; x += 1.5f)
            for (float z = -4; z <= 4; z += 2)
                if (pipe.transform.Position + new Vector3(x, 0, z) is var place && pipe.InBounds(place)
                    && bed.InBounds(place) && bed.IsEnableCollider)
                {
                    Go(place);
                    stage.Run(0.8);
                    Assert.NotNull(Plate(PriceOf("Tomato Pipe")));
                    shared++;
                }
        // At least two places must lie in reach of both prices, or the order of opening wouldn't
        // have been tested. The upper limit of 25 is the size of the grid.
        Assert.InRange(shared, 2, 25);
    }

    /// <summary>The fence keeps the hero away from things that he reaches later, through a fire or a gate.</summary>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void A_price_behind_a_fence_does_not_open_for_a_hero_in_front_of_the_fence(int level)
    {
        Arrival.At(Destinations.Station, level, visit: "", stage, folder);
        var panel = Panel("Signal");
        var beforeTheFence = panel.transform.Position + new Vector3(0, 0, -3.6f);
        // Proves that the place lies within the bounds of the price, half a metre above the
        // ground. Distance alone then can't explain why the price stays closed in front of the
        // fence.
        Assert.True(panel.InBounds(beforeTheFence + new Vector3(0, 0.5f, 0)));
        Go(beforeTheFence);
        stage.Run(1.5);
        Assert.False(panel.Get<PanelLook>()!.IsNear);
        // The same price has to open when the hero stands at the panel itself, so the earlier
        // result doesn't come from a price that can't open at all.
        Go(panel.transform.Position);
        stage.Run(1.5);
        Assert.True(panel.Get<PanelLook>()!.IsNear);
    }

    [Theory]
    [InlineData("", 0, ""), InlineData("Loneranch", 0, "Wren")]
    [InlineData("Station", 0, "Hugo"), InlineData("Station", 2, "")]
    public void A_price_opens_everywhere_within_the_corners_marked_on_the_ground(string place, int level, string visit)
    {
        Start();
        // An empty name matches no journey, so the first case stays where Start leaves the game.
        // The others travel to their destination and replace what is checked below.
        if (Array.Find(Destinations.Places, one => one.name == place) is { } journey)
            Arrival.At(journey, level, visit, stage, folder);
        int seen = 0;
        // Inactive panels and corners are included, because marks that belong to a later price
        // must fit its bounds as well.
        foreach (var panel in SceneManager.FindAll<UpgradePanel>(includeInactive: true))
            foreach (var edges in panel.GetAllInChildren<AnimatedEdges>(includeInactive: true))
                foreach (var corner in edges.graphic.Children)
                {
                    Assert.True(panel.InBounds(corner.Position),
                        $"{corner.sceneObject.name} of {panel.sceneObject.name}");
                    seen++;
                }
        // Four corners are one marked site. Fewer would mean that the loops found nothing worth
        // checking.
        Assert.True(seen >= 4);
    }

    [Fact]
    public void No_price_opens_while_a_new_building_is_being_celebrated()
    {
        Begin("tomato_bed");
        BeRich();
        var bed = Panel("Tomato Bed A");
        Go(bed.transform.Position + new Vector3(0, 0, -0.8f));
        stage.Run(6);
        bed.Buy();
        stage.RunUntil(() => bed.CurrentLevel > 0, seconds: 60);
        // Prices react to the hero only five times a second, so the test first waits a moment.
        for (stage.Run(0.3); Celebration.IsOnAt(Feet, orComing: true); stage.Frames())
            Assert.DoesNotContain(SceneManager.FindAll<PanelLook>(), static look => look.IsNear);
        // After the celebration some price must open within a second. This shows that the hero
        // stood in reach of one while the loop found none open.
        stage.Run(1);
        Assert.Contains(SceneManager.FindAll<PanelLook>(), static look => look.IsNear);
    }

    /// <summary>The whole building doesn't fit on the screen, so the camera has to fly. Its next price would hold that
    /// back for seconds. Meanwhile, the player does something else.</summary>
    [Theory]
    [InlineData("walks up and down"), InlineData("rests his thumb on the screen"), InlineData("reads a window")]
    [InlineData("has left the game")]
    public void A_new_building_is_celebrated_before_its_next_price_opens(string what)
    {
        Begin("bike");
        BeRich();
        // Other news has to be over before the purchase, so that it can't delay the celebration or
        // be taken for it.
        stage.RunUntil(static () => Spotlight.IsFree, seconds: 30);
        var shop = Panel("Bike Workshop");
        Go(shop.transform.Position);
        stage.Run(3);
        shop.DebugBuy();
        stage.Run(1);
        if (what == "has left the game")
        {
            // The game is saved during the work, and the clock jumps two minutes before it starts
            // again. The building is thus due while nobody plays, and the celebration must still
            // come afterwards.
            Save();
            stage.Clock.Skip(TimeSpan.FromMinutes(2));
            Start();
        }
        else if (what == "walks up and down")
        {
            // The direction changes after 30 frames, so a full turn takes 60 and the hero stays
            // near the shop. Steering ends with the work, and only then is the stick set back to
            // the middle.
            for (int i = 0; shop.IsProcessUpdate; i++)
            {
                Touches.Script.Steer(i % 60 < 30 ? Vector2.UnitX : -Vector2.UnitX);
                stage.Frames();
            }
            Touches.Script.Steer(default);
        }
        else if (what == "reads a window")
        {
            // The window stays open for three seconds beyond the end of the work. The celebration
            // has to be shown after the window is hidden.
            UIManager.GetModule<UISettings>()!.Show();
            stage.RunUntil(() => !shop.IsProcessUpdate, seconds: 120);
            stage.Run(3);
            UIManager.GetModule<UISettings>()!.Hide();
        }
        else
        {
            // The thumb goes down before the building is finished and is lifted 0.6 seconds after
            // it, so the end of the work falls into the time of the touch.
            Touches.Script.Press(new Vector2(640, 216));
            stage.RunUntil(() => !shop.IsProcessUpdate, seconds: 120);
            stage.Run(0.6);
            Touches.Script.Release();
        }
        // All four cases meet here, with the same demand: the ribbon shows within three seconds
        // after the player is free again.
        stage.RunUntil(static () => UIManager.GetModule<UIRibbon>() is { IsShowed: true }, seconds: 3);
    }

    /// <summary>The celebration of a building nearby waits until the player lifts his thumb.</summary>
    [Fact]
    public void A_price_opens_for_a_hero_who_stands_while_the_players_thumb_rests_on_the_screen()
    {
        Begin("glassworks");
        BeRich();
        Screen.Resize(540, 960);
        stage.RunUntil(static () => Spotlight.IsFree, seconds: 60);
        var look = Panel("Glassworks").Get<PanelLook>()!;
        // The thumb has to rest on the screen before the celebration is asked for. In the other
        // order, the celebration could begin at once and keep the price closed.
        Touches.Script.Press(new Vector2(270, 280));
        Find("House A").GetInChildren<Celebration>()!.Play();
        Go(look.transform.Position + new Vector3(1.5f, 0, -1));
        stage.Run(3.5);
        // The answer is stored first, so the thumb is lifted and the screen gets its size back
        // before the check can end the test.
        bool isOpen = look.IsNear;
        Touches.Script.Release();
        Screen.Resize(1280, 720);
        Assert.True(isOpen);
    }

    /// <summary>The celebration waits for its turn, because other news is on the ribbon.</summary>
    [Fact]
    public void A_price_stays_open_until_the_celebration_of_a_building_nearby_begins()
    {
        Begin("house_b");
        stage.Run(4);
        var look = Panel("House B").Get<PanelLook>()!;
        Go(look.transform.Position);
        stage.Run(1);
        UIRibbon.Tell("It rains!");
        // The ribbon must already be showing the other news when Play is called, or the
        // celebration wouldn't have to wait.
        stage.RunUntil(static () => UIManager.GetModule<UIRibbon>() is { IsShowed: true });
        var celebration = Find("House B").GetInChildren<Celebration>()!;
        celebration.Play();
        // The rays mark the true beginning of the celebration. Until they are active, the price is
        // checked frame by frame; the first 0.3 seconds pass unchecked.
        for (stage.Run(0.3); !celebration.rays.sceneObject.IsActive; stage.Frames())
            Assert.True(look.IsNear);
        stage.Run(0.3);
        // Soon after the rays appear, the price has to be closed, although the hero hasn't moved.
        Assert.False(look.IsNear);
    }

    /// <summary>A site under sand shows no text, and a site that can be paid for shows its price in place of the
    /// text. The sand covers half of the kitchen's site at first.</summary>
    [Theory]
    [InlineData("plank", "Kitchen", "Kitchen, Later")]
    [InlineData("house_a", "Kitchen", "Kitchen, Later"), InlineData("house_a", "Field Gate", "Field Gate, Later")]
    [InlineData("can", "Tomato Bed A", "Tomato Bed, Later")]
    [InlineData("plank", "House A", ""), InlineData("house_a", "House A", "")]
    public void A_building_site_names_the_building_that_will_stand_there_later(string step, string owner, string says)
    {
        Begin(step);
        stage.Run(4);
        Go(Find(owner).transform.Position + new Vector3(0, 0, -0.6f));
        stage.Run(1);
        // The whole text is compared, so a second sign would fail as well as a wrong name. An
        // empty string means that no sign is shown, as at House A, whose own price takes that
        // place.
        Assert.Equal(says, Signs);
    }

    /// <summary>The tile of the vacuum leads to sand, which still covers half of the vacuum bench's site.</summary>
    [Fact]
    public void The_camera_shows_a_building_site_together_with_the_name_of_the_building()
    {
        Begin("green_sand");
        stage.Run(4);
        var sand = Find("Sand Green").Get<SandSurface>()!;
        // Measures how far the middle of the bench lies from the origin of the sand along Z. Only
        // this stretch is cleared, which leaves sand on the other half of the site.
        float cleared = Panel("Vacuum Bench").transform.Position.Z - sand.transform.Position.Z;
        // The cast cuts the distance down to whole rows before it is multiplied by the cells in a
        // row, so no row is cleared in part. A distance of 3 with cells of 0.5 would clear the
        // first 6 rows.
        Array.Clear(sand.Heights, 0, (int)(cleared / SandSurface.CellSize) * SandSurface.Cells);
        Go(new Vector3(-3, 0, -11));
        stage.Run(1);
        SceneManager.FindAll<UIDisplayEquipSlot>().Find(static one => one.EquipmentItem == Tool.Hoover)!
            .button.Click();
        stage.Run(1.2);
        Assert.Equal("Vacuum Bench, Later", Signs);
        // Waits until the camera has finished and the sign has gone. The next check would
        // otherwise read the name from the visit before.
        stage.RunUntil(static () => !CameraStaticService.IsBusy && Signs == "");
        CameraStaticService.ShowTutorCamera(Panel("Tomato Shop").transform);
        stage.Run(1.2);
        Assert.Equal("Tomato Shop, Later", Signs);
        stage.RunUntil(static () => !CameraStaticService.IsBusy && Signs == "");
        CameraStaticService.ShowTutorCamera(Find("Tree of Life").transform);
        stage.Run(1.2);
        // The tree is the counterexample: the camera visits it in the same way, but no sign may
        // appear.
        Assert.Equal("", Signs);
    }

    /// <summary>
    /// Puts the name and the second line of each sign into one string, such as "Kitchen, Later".
    /// Without signs the result is empty, so one comparison covers the number of signs and their
    /// words.
    /// </summary>
    static string Signs => string.Join(' ',
        SceneManager.FindAll<TextIconPopup>().Select(static one => $"{one.text.text}, {one.text2.text}"));

    /// <summary>The hero stands on the ground of a pipe that comes later, and in reach of a bed's price.</summary>
    [Fact]
    public void A_building_site_that_comes_later_has_no_sign_where_a_price_opens()
    {
        Begin("corn_bed");
        stage.Run(3);
        var pipe = Panel("Tomato Pipe").Get<Footprint>()!;
        Go(pipe.transform.Point(new Vector3(0, 0, pipe.distance)));
        // Looks at 120 single frames instead of only the last one, so a sign that flashes up
        // before the price opens is found too.
        for (int i = 0; i < 120; i++)
        {
            stage.Frames();
            Assert.Empty(SceneManager.FindAll<TextIconPopup>());
        }
        // The bed's price must be open at the end. Otherwise the missing sign could simply mean
        // that the hero stands out of reach of everything.
        Assert.True(Panel("Corn Bed B").Get<PanelLook>()!.IsNear);
    }

    [Fact]
    public void The_sign_of_a_building_site_goes_when_a_price_opens()
    {
        Begin("house_a");
        stage.Run(4);
        Go(Find("Kitchen").transform.Position + new Vector3(0, 0, -0.6f));
        stage.Run(1);
        Assert.Single(SceneManager.FindAll<TextIconPopup>());
        // The price is opened directly while the hero stays at the kitchen. The sign thus goes
        // because of the open price and not because he walked away.
        Panel("House A").Get<PanelLook>()!.Show(instant: false);
        stage.Run(0.6);
        Assert.Empty(SceneManager.FindAll<TextIconPopup>());
    }

    /// <summary>The card of a completed step stays for a moment, when the panel already asks for the next
    /// level.</summary>
    [Theory]
    [InlineData("pickaxe_1", "Pickaxe"), InlineData("vacuum_2", "Vacuum"), InlineData("tree_1", "Tree of Life")]
    public void The_card_of_a_completed_step_does_not_show_the_price_of_the_next_level(string step, string owner)
    {
        Begin(step);
        BeRich();
        Go(Panel(owner).transform.Position);
        stage.Run(4);
        var needs = SceneManager.Find<UiQuestPanel_CounterPanel>()!;
        // Remembers the pictures asked for before paying. It must not be empty, since the loop
        // below accepts an empty answer, and the comparison would then prove little.
        string asked = Asked();
        Assert.NotEqual("", asked);
        Panel(owner).Buy();
        // Runs as long as the paid step is still the current one, including the moment in which
        // its card stays after the level has risen. Changing the bag in each frame gives the card
        // a reason to refresh. It may show the old pictures or none, but not those of the next
        // level.
        for (int i = 0; Step == step; i++)
        {
            stage.Frames();
            Bag.Add(Item.Wood, 1);
            Assert.Contains(Asked(), (string[])[asked, ""]);
            // Ends the test with a failure after 1500 frames if the step doesn't finish, instead
            // of letting it run on.
            Assert.True(i < 1500);
        }

        string Asked()
        {
            // Only active slots count, because unused ones may still hold an old picture. When
            // none is active, the joined names give the empty string that the loop accepts.
            var shown = needs.slots.Where(static slot => slot.sceneObject.IsActive);
            return string.Join(' ', shown.Select(static slot => slot.resourceIcon.sprite!.Name));
        }
    }

    [Fact]
    public void A_price_that_the_story_does_not_ask_for_opens_only_when_the_hero_stops()
    {
        Begin("house_a");
        stage.Run(4);
        Go(new Vector3(-0.8f, 0, -12));
        stage.Run(1);
        Touches.Script.Steer(Vector2.UnitY);
        // The hero walks from Z = -12 until he passes -6, and the price may not open in any frame
        // on the way. The limit of 600 frames fails the test if something stops him.
        for (int frame = 0; Feet.Z < -6; frame++)
        {
            stage.Frames();
            Assert.Null(Plate(PriceOf("Vacuum")));
            Assert.True(frame < 600);
        }
        // He ends within the bounds of the price, so only his walking can have kept it closed.
        // Letting go of the stick must then be enough to open it.
        Assert.True(Panel("Vacuum").InBounds(Feet));
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(1);
        Assert.NotNull(Plate(PriceOf("Vacuum")));
    }

    /// <summary>Cases: a cart beside the tool bench, and the pile to which the hero brings corn for the
    /// kitchen.</summary>
    [Theory]
    [InlineData("vac_bench", "Pickaxe Panel", 14, -25), InlineData("house_b", "Kitchen Stoves Panel", -8.7f, 8)]
    public void A_price_does_not_open_over_a_thing_at_which_the_hero_works(string step, string price, float x, float z)
    {
        Begin(step);
        Bag.Add(Item.Corn, 40);
        var look = Find(price).Get<PanelLook>()!;
        Go(look.transform.Position);
        stage.Run(1);
        // The price has to be open first, so that its closing beside the cart or the pile is a
        // real change.
        Assert.True(look.IsNear);
        Go(new Vector3(x, 0, z + 1.6f));
        stage.Run(0.6);
        Assert.False(look.IsNear);
        // The price isn't lost for good: it has to open again at the same place within 30 seconds,
        // without another move by the test.
        stage.RunUntil(() => look.IsNear, seconds: 30);
    }

    /// <summary>The hero stands at the peddler's mat, and the tree behind him still lacks villagers.</summary>
    [Fact]
    public void A_locked_price_does_not_open_until_the_peddler_has_gone()
    {
        Begin("peddler");
        stage.Run(4);
        Bag.Add(Item.Stone, 30);
        var tree = Panel("Tree of Life").Get<PanelLook>()!;
        var goods = Find("Peddler In").Parent!;
        player.WalkTo(new Vector3(1.5f, 0, -3));
        // A scale of exactly 1 means that the goods are fully laid out. The loop ends in the first
        // frame in which they change size, and up to then the tree's price must stay closed.
        for (int i = 0; goods.transform.LocalScale.X == 1; i++)
        {
            stage.Frames();
            Assert.False(tree.IsNear);
            Assert.True(i < 900);
        }
        // Both conditions have to hold in one frame: the price opens, and it is still locked. An
        // opening because the lock has gone wouldn't meet them.
        stage.RunUntil(() => tree is { IsNear: true, IsLocked: true });
    }

    /// <summary>Cases: a trunk that is too hard for the hero's tools, a chest behind a wall, and coins that he can't
    /// reach from there.</summary>
    [Theory]
    [InlineData("house_a", "House A Panel", -16.5f, -4.2f), InlineData("house_e", "House E Panel", 12, 21.8f)]
    [InlineData("glassworks", "House B Rooms Panel", -12, 12.9f)]
    public void A_price_opens_over_a_thing_at_which_the_hero_can_not_work_from_there(
        string step, string price, float x, float z)
    {
        Begin(step);
        Fill("House B Coins", Item.Coin);
        var look = Find(price).Get<PanelLook>()!;
        // The opposite of the test with the cart and the corn pile: something lies here too, but
        // the hero can't work at it, so it has no right to keep the price closed.
        Go(new Vector3(x, 0, z));
        stage.Run(1.5);
        Assert.True(look.IsNear);
    }

    [Fact]
    public void Prices_say_UPGRADE_and_a_level_for_existing_things_and_BUILD_for_new_ones()
    {
        Begin("free");
        stage.Run(1);
        foreach (var panel in SceneManager.FindAll<UpgradePanel>())
            if (panel is { IsMaxLevel: false, IsLocked: false })
            {
                var look = panel.Get<PanelLook>()!;
                // The price is opened by hand, wherever the hero is, and two frames let its texts
                // and lines take their state before they are read.
                look.Show(instant: true);
                stage.Frames(2);
                var view = look.expandedStatePreset.defaultStatus;
                // The level shown is the current one plus LevelInfoAdd. With 0 and 1 the thing
                // already stands, so the price says UPGRADE and "lvl 1"; with 0 and 0 it says
                // BUILD and has no line for the level.
                bool stands = panel.CurrentLevel + panel.LevelInfoAdd > 0;
                string says = look.buttonUpgrade.GetInChildren<Label>()!.text;
                Assert.True(view.labelText[0].text != "", $"{panel.sceneObject.name} has no name");
                Assert.True(stands == view.twoLine!.IsActive, panel.sceneObject.name);
                Assert.True(says == (stands ? "UPGRADE" : "BUILD"), $"{panel.sceneObject.name}: {says}");
                if (stands)
                    Assert.Equal($"lvl {panel.CurrentLevel + panel.LevelInfoAdd}", view.currentLevelText!.text);
                // Each price is hidden before the next one is opened, so they don't pile up during
                // the loop.
                look.InstantHide();
            }
    }

    [Fact]
    public void A_price_that_waits_for_a_villager_says_in_every_language_where_to_find_him()
    {
        Begin("wren");
        var bed = Panel("Corn Bed A Rows");
        // The level is set without the course of an upgrade, which brings the bed straight to the
        // price that waits for the villager.
        bed.SetLevel(1, isUpgrade: false);
        bed.Get<PanelLook>()!.Show(instant: true);
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            Plovex.changeLanguage(language);
            // The open price is filled again after the change of language, and the frames after it
            // lay out the new words before they are measured.
            bed.Get<PanelLook>()!.UpdateContent(instant: true);
            stage.Frames(2);
            // Single also checks that the lock is the only line of the price, with no resources
            // listed beside it.
            var line = bed.GetAllInChildren<UP_ResourceSlot>().Single().label;
            Assert.Equal(LocalizationConfig.GetLocalizationFromKey("quest_wren", ""), line.text);
            var area = line.Rect.Rect;
            // A letter counts as fitting when its pen position lies in the label's rectangle. The
            // test looks at the letters one by one, so a line that runs out at any side is found.
            Assert.True(line.Layout.Letters.ToArray().All(one => area.Contains(one.Pen)), $"{line.text} doesn't fit");
        }
    }

    /// <summary>The picture is shown above the clock and in the window for skipping the wait.</summary>
    [Fact]
    public void Everything_that_can_be_built_or_enlarged_has_a_picture_at_each_level()
    {
        Begin("free");
        var panels = SceneManager.FindAll<UpgradePanel>(includeInactive: true);
        // More than 20 panels are required, because the loop would pass without a word if the
        // search found none. Inactive ones are included, as their pictures are needed later in the
        // story.
        Assert.True(panels.Count > 20);
        foreach (var panel in panels)
            for (int level = 0; level < panel.Holder!.GetLevelsInfo().Count; level++)
                Assert.True(panel.GetLevelIcon(level) is not null, $"{panel.sceneObject.name}, level {level}");
    }

    /// <summary>Each row shows the largest numbers of the game. Smaller words couldn't be read on a phone.</summary>
    [Fact]
    public void The_benefit_of_the_next_level_is_large_enough_to_read_and_fits_in_every_language()
    {
        const float frame = 10;
        Begin("free");
        var prices = SceneManager.FindAll<PanelLook>();
        // Prices without rows for a benefit are dropped here, since they have nothing to measure.
        prices.RemoveAll(static look => look.panel.Settings.additionalInfos.Count == 0);
        int seen = 0;
        foreach (var language in Enum.GetValues<PlovexLanguage>())
            for (int level = 0; level < 4; level++)
            {
                Plovex.changeLanguage(language);
                foreach (var price in prices)
                {
                    // The level is set before the price is shown, so that the rows are built for
                    // that level. They are collected again for each language and level, because
                    // their number may change.
                    price.panel.SetLevel(level, isUpgrade: false);
                    price.Show(instant: true);
                }
                var gains = prices.SelectMany(static price => price.GetAllInChildren<UP_UIAdditionalInfo>()).ToArray();
                // The numbers are replaced only after Show, which could otherwise write the real
                // ones over them. The layout then needs the two frames before its sizes are read.
                foreach (var gain in gains)
                    (gain.currentValue.text, gain.nextValue.text) = ("120", "200");
                stage.Frames(2);
                foreach (var gain in gains)
                {
                    Assert.True(gain.label.size >= gain.nextValue.size);
                    var last = gain.nextValue.Rect;
                    var row = (RectTransform)gain.transform;
                    string where = $"{gain.label.text} {gain.currentValue.text} {gain.nextValue.text} in {language}";
                    // The number may be squeezed to three quarters of the width it would like, but
                    // no further. If it prefers 40, its rectangle must be at least 30 wide.
                    Assert.True(last.Rect.Width >= gain.nextValue.PreferredSize.X * 0.75f, where + " is too small");
                    // The right edge of the number is carried into the space of the row, where
                    // both can be compared. It must end at least 10 units before the row's own
                    // edge: at 140 or less if the row ends at 150.
                    Assert.True(row.InversePoint(last.Point(new Vector3(last.Rect.Max, 0))).X <= row.Rect.Max.X - frame,
                        where + " touches the frame");
                    seen++;
                }
            }
        Assert.True(seen > 100);
    }

    /// <summary>The hero stands before a bed, in reach of the pipe that the story asks for. The bed's price
    /// opens only once the pipe is finished and celebrated.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Pressing_twice_pays_for_one_building_and_not_for_the_next_one_as_well(bool byKey)
    {
        Begin("tomato_pipe");
        BeRich();
        Bag.Add(Item.Corn, 100);
        Bag.Add(Item.Sand, 100);
        var pipe = Panel("Tomato Pipe");
        var bed = Panel("Corn Bed B");
        Go(pipe.transform.Position + new Vector3(1.1f, 0, -2));
        stage.Run(1);
        Pay(pipe);
        Assert.True(pipe.IsProcessUpdate);
        // The second press comes 0.7 seconds after the first. The hero also stands at the bed and
        // could afford it, so nothing but the order of the prices keeps it from being paid.
        Pay(bed);
        Assert.False(bed.IsProcessUpdate);

        // The bed's price has only just opened here, so a press 0.2 seconds later must still be
        // ignored. The player may have meant it for something else.
        stage.RunUntil(() => bed.Get<PanelLook>()!.IsNear, seconds: 10);
        stage.Run(0.2);
        Pay(bed);
        Assert.False(bed.IsProcessUpdate);
        // The camera shows the next step first.
        stage.Run(0.5);
        stage.RunUntil(static () => !CameraHandler.IsAway);
        stage.Run(1);
        // After the camera has returned and another second has passed, the same press has to be
        // accepted. The earlier refusals were thus a matter of time and not of a missing resource.
        Pay(bed);
        Assert.True(bed.IsProcessUpdate);

        void Pay(UpgradePanel panel)
        {
            // Enter goes to whatever holds the key at that moment and ignores the panel that is
            // passed in. A tap is aimed at the button of that panel, even when its price is
            // closed.
            if (byKey)
                Touches.Script.PressKey(MenuKey.Confirm);
            else
                Touches.Script.Tap(PixelOf(panel.Get<PanelLook>()!.buttonUpgrade.transform.Position));
            stage.Run(0.7);
        }
    }

    /// <summary>The story asks for 12 cobs in the step "corn", and for soup from them in the step "soup".</summary>
    [Theory]
    [InlineData("corn", true, 12, true), InlineData("soup", false, 12, true)]
    [InlineData("corn", true, 24, false), InlineData("wren", false, 12, false)]
    public void A_price_that_takes_what_the_story_needs_next_asks_before_it_is_paid(
        string step, bool isStepBefore, int corn, bool asks)
    {
        if (isStepBefore)
            BeginBefore(step);
        else
            Begin(step);
        BeRich();
        // The bag is emptied of corn first, so that it later holds exactly the number given by the
        // case, whatever BeRich or the step has put into it.
        Bag.Remove(Item.Corn, player.Has(Item.Corn));
        var bed = Panel("Corn Bed A Rows");
        Go(bed.transform.Position);
        Bag.Add(Item.Corn, corn);
        stage.RunUntil(() => bed.Get<PanelLook>()!.IsNear, seconds: 10);
        stage.Run(1);
        Press(MenuKey.Confirm);
        // Where the price asks, the first press only raises the question, and the bed isn't being
        // built yet. Where it doesn't, this press already pays.
        Assert.Equal(!asks, bed.IsProcessUpdate);
        Press(MenuKey.Confirm);
        // A second press right after the first must not answer the question. In the cases without
        // a question the work simply goes on.
        Assert.Equal(!asks, bed.IsProcessUpdate);
        stage.Run(1);
        Press(MenuKey.Confirm);
        // After a second for reading, the third press pays. All cases end alike, so the question
        // delays the purchase but doesn't forbid it.
        Assert.True(bed.IsProcessUpdate);
    }

    /// <summary>The question interrupts other news, which returns afterwards.</summary>
    [Fact]
    public void A_price_that_asks_first_can_be_paid_only_when_the_question_has_been_read()
    {
        BeginBefore("corn");
        BeRich();
        var bed = Panel("Corn Bed A Rows");
        Go(bed.transform.Position);
        // Fills the corn up to 12 instead of adding 12, because the amount decides whether the
        // price asks.
        Bag.Add(Item.Corn, 12 - player.Has(Item.Corn));
        stage.RunUntil(() => bed.Get<PanelLook>()!.IsNear, seconds: 10);
        // Earlier news has to be over, so that the message about the rain really is on the ribbon
        // when the question interrupts it.
        stage.RunUntil(static () => Spotlight.IsFree, seconds: 20);
        UIRibbon.Tell("It rains!");
        stage.Run(0.3);
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        Press(MenuKey.Confirm);
        Press(MenuKey.Confirm);
        Press(MenuKey.Confirm);
        Assert.False(bed.IsProcessUpdate);
        // The refused presses alone could also mean that Enter did nothing. The changed text shows
        // that the question has taken the ribbon.
        Assert.NotEqual("It rains!", ribbon.label.text);
        stage.Run(0.8);
        Press(MenuKey.Confirm);
        Assert.True(bed.IsProcessUpdate);
        // The interrupted message has to come back by itself within four seconds after the answer.
        stage.RunUntil(() => ribbon.label.text == "It rains!", seconds: 4);
    }

    /// <summary>The hero's bag changes meanwhile, because he picks something up.</summary>
    [Theory]
    [InlineData("pickaxe_1", "Pickaxe"), InlineData("vacuum_2", "Vacuum")]
    public void A_paid_price_shrinks_away_without_its_button_or_the_next_price(string step, string owner)
    {
        Begin(step);
        BeRich();
        var panel = Panel(owner);
        var look = panel.Get<PanelLook>()!;
        var board = look.requiredResourcePanel;
        Go(panel.transform.Position);
        stage.Run(4);
        panel.Buy();
        stage.RunUntil(() => !panel.IsProcessUpdate);
        // Taken at the moment the work ends, while the board still shows the amount that was paid.
        // The panel itself may already stand at the next level.
        string paid = board.GetSlot(0).label.text;
        // Follows the board frame by frame until it is inactive or has shrunk to nothing. Wood is
        // added in each round, so a board that refreshes with the bag would show its new price
        // here.
        for (; board.sceneObject.IsActive && board.transform.LocalScale.X > 0; stage.Frames())
        {
            Assert.Equal((false, paid), (look.buttonUpgrade.sceneObject.IsActive, board.GetSlot(0).label.text));
            Bag.Add(Item.Wood, 1);
        }
        stage.RunUntil(() => look.buttonUpgrade.sceneObject.IsActive, seconds: 20);
        // When the button returns, the first amount must be a different one. This proves that the
        // next price does arrive, only not during the shrinking.
        Assert.NotEqual(paid, board.GetSlot(0).label.text);
    }

    [Fact]
    public void A_level_that_was_paid_before_its_step_began_is_not_followed_by_the_next_price()
    {
        BeginBefore("tree_4");
        stage.Run(3);
        // The tree reaches level 4 while the step before "tree_4" is still current, so the story
        // later begins a step whose goal is already met.
        Panel("Tree of Life").SetLevel(4, isUpgrade: true);
        // The camera looks at the tree first.
        stage.Run(14);
        // Completes the conditions of the current step by force, which lets the story move on to
        // the one that was fulfilled too early.
        DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.conditionArray.ForceDone();
        stage.RunUntil(static () => SceneManager.Find<UIQuestInfo>()
            ?.infoText.text == "Let the tree bloom", seconds: 20);
        stage.Run(0.5);
        // The counters must be hidden half a second after the new text appears. Shown counters
        // would be asking for the level after the one already paid.
        Assert.False(SceneManager.Find<UiQuestPanel_CounterPanel>()!.canvasGroup.sceneObject.IsActive);
    }

    /// <summary>
    /// The pattern with var always matches and serves only to name the result, so the default is
    /// never returned. The third component of the screen point is dropped, which means that a point
    /// behind the camera isn't told apart.
    /// </summary>
    static Vector2 PixelOf(Vector3 point) =>
        Camera.Main!.WorldToScreen(point) is var seen ? new Vector2(seen.X, seen.Y) : default;

    /// <summary>Things that the hero finds meanwhile rise over his head for a moment, which doesn't count.</summary>
    static bool IsCovered(Vector2 pixel)
    {
        // An element covers the pixel only if it is an image on a screen canvas, more than half
        // opaque in both its colour and its own alpha, and not part of the popups. The pixel must
        // lie within its clip. It is then carried back through the inverse of Place, so that
        // turned or scaled elements are compared in their own space. An element scaled to zero has
        // no inverse and is passed over.
        foreach (ref readonly var one in CanvasRunner.Elements)
            if (!one.Canvas.isInWorld && one.Graphic is Image { colour.A: > 0.5f } && one.Alpha > 0.5f
                && one.Graphic.GetInParents<PopupsController>() is null
                && one.Canvas.PointUnder(pixel) is { } point
                && one.Clip.Contains(point) && Matrix4x4.Invert(one.Place, out var back)
                    && one.Area.Contains(Vector2.Transform(point, back)))
                return true;
        // Reached only when no element met all the conditions. Texts and faint images are
        // therefore no obstacle to reading a price.
        return false;
    }
}
