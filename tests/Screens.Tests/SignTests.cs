/*
 * Plays scenes of the game, mostly on an upright and a wide screen, and compares rectangles in
 * screen pixels: the area of a sign against the counters, the hero, a villager or another sign. A
 * test begins a story, sizes the screen, brings the hero to a place and runs the stage until the
 * sign shows. Then it measures the layout, often in many short steps, so that a sign that moves is
 * caught, too. Prepare sets up the place, FindSign and FindPart get the sign, and Watch and
 * AssertIsReadable judge it. Tests that resize the screen end by setting 1280 by 720 again, and
 * tests that steer let go of the scripted touch.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests that signs in the world can be read on every screen and point at what they belong to.</summary>
public sealed class SignTests : InStory
{
    /// <summary>
    /// Watch waits a tenth of a second between two looks, so 0.8 seconds make 8 looks and 3 seconds
    /// make 30.
    /// </summary>
    const int LooksPerSecond = 10;

    /// <summary>Pixels by which a sign may lag behind its place while the hero walks.</summary>
    const float LagPixels = 8;

    /// <summary>Pixels at the corner of a bubble where its tip can't be, and a little more.</summary>
    const float CornerPixels = 30;

    [Theory]
    [InlineData(540, 960), InlineData(1280, 720)]
    public void The_sign_at_a_boulder_is_neither_under_the_counters_nor_over_the_hero(int width, int height)
    {
        Begin("tool_bench");
        Screen.Resize(width, height);
        var boulder = Find("Path Boulders").GetInChildren<ExtractableResource>()!.transform.Position;
        // The hero first waits three metres short of the boulder along z, so the camera has had
        // time to settle before the second walk takes him two metres closer.
        Prepare(boulder + new Vector3(1.4f, 0, -3));
        Go(boulder + new Vector3(1.4f, 0, -1));
        stage.RunUntil(static () => FindSign<TextPopup>() is not null, seconds: 5);
        Watch<TextPopup>(seconds: 0.8);
        Screen.Resize(1280, 720);
    }

    /// <summary>The hero pushes against the sand and slides along its edge.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(1280, 720)]
    public void The_sign_at_heavy_sand_goes_with_the_hero_and_is_neither_under_the_counters_nor_over_him(int width,
        int height)
    {
        Begin("vac_bench");
        Screen.Resize(width, height);
        Prepare(Find("Sand East").transform.Position + new Vector3(-2, 0, 12));
        // The normalised direction is about (0.86, -0.51): x presses him against the sand, z moves
        // him along its edge. Steering stays on until Steer(default), so he keeps moving while
        // Watch looks.
        Touches.Script.Steer(Vector2.Normalize(new(1, -0.6f)));
        stage.RunUntil(static () => FindSign<TextIconPopup>() is not null, seconds: 5);
        Watch<TextIconPopup>(seconds: 3);
        Touches.Script.Steer(default);
        Screen.Resize(1280, 720);
    }

    /// <summary>The hero stands behind Bram or beside him, so the bubble has to go to another side of Bram's
    /// head.</summary>
    [Fact]
    public void The_tip_of_a_feeling_points_at_the_villager_on_whichever_side_of_him_the_bubble_hangs()
    {
        Begin("east_sand");
        Screen.Resize(540, 960);
        var bram = Find("Bram");
        // The bubble may still be inactive here, so the search includes inactive children. The
        // loop waits at each place until it is active.
        var bubble = bram.GetInChildren<UIEmotions>()!.GetInChildren<StaysInSight>(includeInactive: true)!;
        var tip = FindPart(bubble, "Tip");
        foreach (var (x, z) in new[] { (0.5f, 1.5f), (0, 1), (-0.5f, 1.5f), (1, 0.5f), (-1, 0.5f) })
        {
            Prepare(bram.transform.Position + new Vector3(x, 0, z));
            stage.RunUntil(() => bubble.IsActiveAndEnabled, seconds: 10);
            stage.Run(0.8);
            // A point 1.55 metres above Bram's feet stands for his head. It is projected anew at
            // each place, because the camera goes with the hero.
            var seen = Camera.Main!.WorldToScreen(bram.transform.Position + new Vector3(0, 1.55f, 0));
            var head = new Vector2(seen.X, seen.Y);
            var area = Ui.AreaOnScreen((RectTransform)bubble.transform);
            // Clamping the head to the bubble's rectangle gives the nearest point of the bubble,
            // and a gap of zero if the head is inside. With the head at (300, 500) and a bubble
            // from (320, 520) to (480, 600), that point is (320, 520) and the gap is about 28
            // pixels. The centre of the tip must then be less than 58 pixels from the head, which
            // a tip on the far side of the bubble would miss.
            float gap = Vector2.Distance(head, Vector2.Clamp(head, area.Min, area.Max));
            float toTip = Vector2.Distance(head, Ui.AreaOnScreen(tip).Centre);
            Assert.True(toTip < gap + CornerPixels, $"{toTip} px from the tip to the head, {gap} from the bubble");
        }
        Screen.Resize(1280, 720);
    }

    /// <summary>On an upright screen, the quest card and the hero's goods leave no room over Bram's head.</summary>
    [Theory]
    [InlineData(0, -3), InlineData(0, -4), InlineData(0, -5), InlineData(2, -4), InlineData(-2, -4)]
    public void A_hero_who_comes_from_the_south_sees_that_somebody_calls_for_help(float x, float z)
    {
        Begin("free_bram");
        Screen.Resize(540, 960);
        var bram = Find("Bram");
        Go(bram.transform.Position + new Vector3(x, 0, z));
        stage.Run(2);
        var call = bram.GetInChildren<UIEmotions>()!.GetInChildren<StaysInSight>(includeInactive: true)!;
        stage.RunUntil(() => call.IsActiveAndEnabled, seconds: 10);
        stage.Run(0.8);
        // The sign's own verdict is asked only after it has been active for 0.8 seconds, which
        // leaves it time to find its place.
        Assert.True(call.IsInSight);
        Screen.Resize(1280, 720);
    }

    /// <summary>On an upright screen, the ribbon with her name leaves no room over Mira's head. There is some beside
    /// her, where the tools are at other times. When the ribbon goes, the star slides over her head.</summary>
    [Theory]
    [InlineData(540, 960, -1.8f, -0.8f), InlineData(1280, 720, -1.8f, -0.8f)]
    [InlineData(540, 960, 0, -2.2f), InlineData(1280, 720, 0, -2.2f)]
    public void The_star_of_a_freed_villager_is_seen_and_never_covers_her(int width, int height, float x, float z)
    {
        Begin("free_mira");
        Screen.Resize(width, height);
        var mira = Find("Mira");
        Go(mira.transform.Position + new Vector3(x, 0, z));
        stage.Run(0.5);
        // The loop runs over a copy, so it doesn't matter if extracting a piece changes the
        // villager's own list.
        foreach (var rubble in mira.Get<VillagerMind>()!.targetResource.ToArray())
            rubble.Extract(100_000, null, 0, 1);
        var star = mira.GetInChildren<UIEmotions>()!.GetInChildren<StaysInSight>(includeInactive: true)!;
        int seen = 0;
        // Thirty looks cover three seconds. A look counts only while the ribbon is shown and the
        // star is active with an alpha above 0.2, so a star that has hardly begun to fade in is
        // not judged.
        for (int i = 0; i < 30; i++, stage.Run(0.1))
            if (UIManager.GetModule<UIRibbon>()!.IsShowed && star.IsActiveAndEnabled
                && star.Get<CanvasGroup>() is { alpha: > 0.2f })
            {
                seen++;
                var middle = mira.transform.Position + new Vector3(0, 0.9f, 0);
                var body = FreeScreen.AreaOf(middle, new Vector2(0.3f, 0.6f));
                Assert.False(Ui.AreaOnScreen((RectTransform)star.transform).Meets(body), "The star covers Mira.");
            }
        // At least 11 of the 30 looks must have counted. Otherwise a star that never appears would
        // pass, because it covers nobody.
        Assert.True(seen > 10, "The star can't be seen.");
        Screen.Resize(1280, 720);
    }

    /// <summary>The quest card leaves while the peddler speaks, and the planks that he gives appear in the
    /// list.</summary>
    [Theory]
    [InlineData(540, 960, 2.6f, -4.8f), InlineData(540, 960, 3.6f, -5.6f), InlineData(1280, 720, 1.5f, -3)]
    public void Words_stay_where_they_have_appeared_beside_the_speaker(int width, int height, float x, float z)
    {
        const float mostMetresAway = 3;
        Begin("peddler");
        Screen.Resize(width, height);
        stage.Run(4);
        Bag.Add(Item.Stone, 30);
        player.WalkTo(new Vector3(x, 0, z));
        var sol = Find("Sol on His Way");
        var speech = sol.GetInChildren<Speech>()!;
        // The bubble must be fully opaque before its place is recorded, as that place is the
        // reference for all later looks.
        stage.RunUntil(() => speech.bubble.alpha == 1 && speech.IsTalking, seconds: 15);
        var words = speech.bubble.GetInChildren<StaysInSight>()!;
        var first = Ui.AreaOnScreen((RectTransform)words.transform);
        // The speaker's surroundings are turned into a screen area, so the limit in metres holds
        // for both screen sizes.
        var near = FreeScreen.AreaOf(sol.transform.Position + new Vector3(0, 1.55f, 0), new Vector2(mostMetresAway));
        Assert.True(first.Meets(near), $"The words at {first} are far from the speaker at {near.Centre}.");
        // Each of the 25 looks is compared with the first place and not with the look before, so a
        // slow drift adds up and fails once it exceeds one pixel.
        for (int i = 0; i < 25; i++, stage.Run(0.1))
            Assert.Equal(0, Vector2.Distance(first.Centre, Ui.AreaOnScreen((RectTransform)words.transform).Centre), 1f);
        Screen.Resize(1280, 720);
    }

    /// <summary>The words appear while the camera is on its way from the kitchen to the laid table.</summary>
    [Fact]
    public void Words_do_not_cover_the_face_of_the_speaker_to_whom_the_camera_flies()
    {
        Begin("feast");
        Live(50);
        Screen.Resize(540, 960);
        Go(SceneManager.Find<Kitchen>()!.CookSlot.Position + new Vector3(0, 0, -3));
        stage.Run(3);
        Fill("Kitchen Out", Item.Soup);
        stage.RunUntil(static () => SceneManager.FindAll<Speech>().Exists(static one => one.IsTalking), seconds: 5);
        // The test doesn't fix who speaks. It takes the first speech that is talking and finds its
        // villager through the parents.
        var speech = SceneManager.FindAll<Speech>().Find(static one => one.IsTalking)!;
        stage.Run(1);
        var words = (RectTransform)speech.bubble.GetInChildren<StaysInSight>()!.transform;
        for (int i = 0; i < 20; i++, stage.Run(0.1))
        {
            // The face is projected again at every look, since the flying camera moves it over the
            // screen even if the villager stands still.
            var feet = speech.GetInParents<VillagerMind>()!.transform.Position;
            var head = FreeScreen.AreaOf(feet + new Vector3(0, 1.55f, 0), new Vector2(0.4f));
            Assert.False(Ui.AreaOnScreen(words).Meets(head), $"The words cover the face at {head.Centre}.");
        }
        Screen.Resize(1280, 720);
    }

    /// <summary>The hero walks along a row and waters each plant. Before that, the player is shown which plants are
    /// dry.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(1280, 720)]
    public void No_sign_of_a_plant_lies_over_the_hero_who_waters_it(int width, int height)
    {
        Begin("corn_water");
        Screen.Resize(width, height);
        var plants = Find("Corn Bed A").GetAllInChildren<PlantCell>();
        var first = plants[0].transform.Position;
        Prepare(first + new Vector3(0, 0, 4));
        CameraStaticService.ShowTutorCamera(plants[1].transform);
        stage.Run(1.5);
        // This proves that IsSignOver can find a plant's sign. Without it, the looks below would
        // also pass if plants had no signs at all.
        Assert.True(IsSignOver(plants[1].transform.Position), "The player isn't shown that the plant is dry.");
        // The camera has to be back from the plant before the hero's area on the screen is judged.
        stage.RunUntil(static () => !CameraStaticService.IsRunning);
        // The hero makes eight stops from -0.7 to 4.2 metres, walking towards negative z, with ten
        // looks in one second at each.
        for (float metres = -0.7f; metres < 4.3f; metres += 0.7f)
        {
            Go(first - new Vector3(0, 0, metres));
            for (int i = 0; i < 10; i++, stage.Run(0.1))
                Assert.False(IsSignOver(player.Hero.transform.Position), $"A sign covers the hero after {metres} m.");
        }
        // Every plant must have reached the growth state, which shows that the walk along the row
        // did its work and the looks were taken while he watered.
        Assert.All(plants, static one => Assert.Equal(PlantCell.State.Growth, one.state));
        Screen.Resize(1280, 720);

        static bool IsSignOver(Vector3 feet)
        {
            var person = FreeScreen.AreaOf(feet + new Vector3(0, 1.1f, 0), new Vector2(0.4f, 0.8f));
            // Only elements that are seen and have a PlantCell among their parents count, so
            // counters and the hero's own signs are ignored.
            foreach (ref readonly var one in CanvasRunner.Elements)
                if (one.IsSeen && one.Graphic!.GetInParents<PlantCell>() is not null
                    && Ui.AreaOnScreen(one.Graphic.Rect).Meets(person))
                    return true;
            return false;
        }
    }

    /// <summary>The camera is closer to the hero while he clears sand.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(1280, 720)]
    public void The_last_seconds_of_a_lent_tool_can_be_read_while_the_hero_clears_sand(int width, int height)
    {
        Begin("east_sand");
        Screen.Resize(width, height);
        Prepare(Find("Sand East").transform.Position + new Vector3(-2, 0, 12));
        // The time left is in seconds and is set before he starts to dig, so that the digit is on
        // the screen when it is measured.
        DiNodeExternal.Get<GameplayRewardsService>()!.GetSharedData(GameplayRewardType.SuperPickaxe).AbilityTime = 4;
        Touches.Script.Steer(Vector2.Normalize(new(1, -0.6f)));
        stage.Run(2.5);
        var digit = Inside(SceneManager.Find<LastSeconds>()!.digit.Rect);
        AssertIsReadable(digit);
        var bag = Ui.AreaOnScreen((RectTransform)SceneManager.Find<CapacityBar>()!.uiElement.transform);
        // AssertIsReadable knows only the counters and the hero's body, so the bar of his bag
        // needs a check of its own.
        Assert.False(digit.Meets(bag), $"{digit} covers the bag at {bag}");
        Touches.Script.Steer(default);
        Screen.Resize(1280, 720);
    }

    /// <summary>The hero's bag is full, he gets stones, and he has a lent tool for a few more seconds.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(1280, 720)]
    public void Signs_over_the_hero_do_not_cover_each_other(int width, int height)
    {
        WalkWithFullBagAgainstHeavySand(width, height);
        LentPickaxe.AbilityTime = 4;
        Bag.Add(Item.Stone, 2);
        stage.Run(0.6);
        // Both popups must be fully opaque at this moment, since FindSign returns null for one
        // that is still fading.
        RectTransform[] signs =
        [
            FindPart(FindSign<TextIconPopup>()!, "Plate"), FindSign<CountIconPopup>()!.text.Rect,
            SceneManager.Find<LastSeconds>()!.digit.Rect,
            (RectTransform)SceneManager.Find<CapacityBar>()!.uiElement.transform,
        ];
        // The four areas are measured at the same moment and before the screen changes its size.
        // The checks below use only these stored numbers.
        var areas = Array.ConvertAll(signs, Ui.AreaOnScreen);
        Touches.Script.Steer(default);
        Screen.Resize(1280, 720);
        // The inner loop stops before i, so each pair is compared once: four signs make six pairs.
        for (int i = 0; i < signs.Length; i++)
            for (int other = 0; other < i; other++)
                Assert.False(areas[i].Meets(areas[other]),
                    $"{signs[i].sceneObject.Path} covers {signs[other].sceneObject.Path}");
    }

    /// <summary>The notice moves aside when the first amount or digit appears, and then nothing else moves
    /// it.</summary>
    [Theory]
    [InlineData(540, 960, true), InlineData(1280, 720, false)]
    public void A_notice_does_not_jump_whenever_the_hero_gains_something_or_another_second_is_counted_down(
        int width, int height, bool gains)
    {
        const float jumpPixels = 30;
        WalkWithFullBagAgainstHeavySand(width, height);
        var plate = FindPart(FindSign<TextIconPopup>()!, "Plate");
        Vector2 place = default;
        float farthestPixels = 0;
        // Each case tries one cause. With gains, wood arrives at steps 0, 50, 100, 150 and 200
        // while the tool has a minute left. Without gains, only the last five seconds are counted
        // down.
        LentPickaxe.AbilityTime = gains ? 60 : 5;
        for (int i = 0; i < 210; i++)
        {
            if (gains && i % 50 == 0)
                Bag.Add(Item.Wood, 1);
            // The test takes the time off itself, and does so before the step, so that the signs
            // are laid out with the new value.
            LentPickaxe.AbilityTime -= GameTime.deltaTime;
            stage.Frames();
            var now = Ui.AreaOnScreen(plate).Centre;
            // For the first 60 steps, the reference follows the notice, so its one move aside is
            // free. From step 60 on it stays at the place of step 59, and the largest distance
            // from there is kept. A jump that is undone later still counts.
            if (i < 60)
                place = now;
            farthestPixels = MathF.Max(farthestPixels, Vector2.Distance(place, now));
        }
        Touches.Script.Steer(default);
        Screen.Resize(1280, 720);
        Assert.InRange(farthestPixels, 0, jumpPixels);
    }

    [Fact]
    public void The_last_seconds_of_a_lent_tool_are_not_counted_in_the_middle_of_a_scene()
    {
        Begin("east_sand");
        var sign = SceneManager.Find<LastSeconds>()!.Get<CanvasGroup>()!;
        // The sign has to be fully visible first, so that its vanishing can be put down to the
        // scene that joins next.
        stage.RunUntil(() => sign.alpha == 1);
        // This act does nothing, but its isOn is true at all times, so the scene doesn't end while
        // the sign fades.
        Spotlight.Join(new Act(Rank.Scene) { begin = static () => { }, isOn = static () => true });
        stage.Run(0.5);
        Assert.Equal(0, sign.alpha);
    }

    /// <summary>
    /// Tests write to the data that the service shares, so a change made through one call is there
    /// at the next. The countdown in the notice's test builds on that.
    /// </summary>
    static GameplayRewardsService.GameplayRewardData LentPickaxe =>
        DiNodeExternal.Get<GameplayRewardsService>()!.GetSharedData(GameplayRewardType.SuperPickaxe);

    /// <summary>A notice then tells over the hero's head which vacuum he needs.</summary>
    void WalkWithFullBagAgainstHeavySand(int width, int height)
    {
        // The bag is filled before the walk, and the method returns as soon as the notice is fully
        // opaque. The hero is still being steered then, so the caller has to call Steer(default)
        // when it is done.
        Begin("green_sand");
        Screen.Resize(width, height);
        Bag.Add(Item.Sand, 25);
        Go(new Vector3(5.5f, 0, 3));
        stage.Run(3);
        Touches.Script.Steer(Vector2.UnitX);
        stage.RunUntil(static () => FindSign<TextIconPopup>() is not null, seconds: 5);
    }

    /// <summary>Puts the hero at a place with many counters on the screen, and waits for the camera. The amounts that
    /// he gains, which pass over his head, are hidden.</summary>
    void Prepare(Vector3 place)
    {
        Find("Gains").SetActive(false);
        BeRich();
        Go(place);
        stage.Run(3);
    }

    /// <summary>
    /// Returns a popup of this type that is fully opaque, or null if there is none or it is still
    /// fading. This makes it fit both for waiting and for looking up.
    /// </summary>
    static T? FindSign<T>() where T : Popup =>
        SceneManager.FindAll<T>().Find(static one => one.group.alpha == 1);

    /// <summary>
    /// Finds only objects with an Image, active or not, and throws if none has the name.
    /// </summary>
    static RectTransform FindPart(Component sign, string name) =>
        sign.sceneObject.GetAllInChildren<Image>(includeInactive: true).First(one => one.sceneObject.name == name).Rect;

    /// <summary>
    /// Gives the popup 0.2 seconds first, then looks at regular intervals while the game goes on.
    /// Looks at which no popup is fully opaque are passed over.
    /// </summary>
    void Watch<T>(double seconds) where T : Popup
    {
        stage.Run(0.2);
        for (int i = 0; i < seconds * LooksPerSecond; i++)
        {
            stage.Run(1.0 / LooksPerSecond);
            // Popups that are fading count here, too, so a second one may not appear while the
            // first is leaving.
            Assert.InRange(SceneManager.FindAll<T>().Count, 0, 1);
            if (FindSign<T>() is not { } sign)
                continue;
            AssertIsReadable(Inside(FindPart(sign, "Plate")));
        }
    }

    /// <summary>Returns the part of a sign that must be free even while the sign follows the hero.</summary>
    static Rect Inside(RectTransform sign)
    {
        var (x, y, width, height) = Ui.AreaOnScreen(sign);
        // Each side moves inwards by 8 pixels. A sign of 100 by 40 at (50, 60) becomes 84 by 24 at
        // (58, 68).
        return new Rect(x + LagPixels, y + LagPixels, width - 2 * LagPixels, height - 2 * LagPixels);
    }

    /// <summary>
    /// The area must be wholly free of what FreeScreen regards as covering, and must not touch the
    /// hero's body, taken around a point 1.1 metres above his feet. The hero's position goes into
    /// the message, since the same check runs at many places.
    /// </summary>
    void AssertIsReadable(Rect area)
    {
        var hero = player.Hero.transform.Position;
        Assert.True(FreeScreen.ShowsAll(area), $"{area} is covered while the hero is at {hero}");
        Assert.False(area.Meets(FreeScreen.AreaOf(hero + new Vector3(0, 1.1f, 0), new Vector2(0.4f, 0.8f))),
            $"{area} covers the hero at {hero}");
    }
}
