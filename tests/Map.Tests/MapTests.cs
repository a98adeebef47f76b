using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Xunit;

namespace Dunefall.Map.Tests;

/// <summary>Tests the map at several steps of the story.</summary>
public sealed class MapTests : InStory
{
    static UIExpeditionPopup Card => UIManager.GetModule<UIExpeditionPopup>()!;
    static ExpeditionMap3d Map => SceneManager.Find<ExpeditionMap3d>()!;

    /// <summary>The rule holds at any frame rate, also if the finger starts on a button or the camera is
    /// flying.</summary>
    [Theory]
    [InlineData(8, 900, 300), InlineData(60, 900, 300), InlineData(144, 900, 300), InlineData(60, 640, 140),
        InlineData(60, 900, 300, true)]
    public void The_map_follows_the_finger_and_glides_on_after_its_release(int framesPerSecond, int x, int y,
        bool isFlying = false)
    {
        Open("free");
        stage.Clock.framesPerSecond = framesPerSecond;
        if (isFlying)
            Map.DragTransform.MoveTo(Place(LocationType.Station).CameraPoint);
        stage.Run(0.25);
        Vector2 from = new(x, y);
        Vector2 drag = new(-80, -60);
        Touches.Script.Press(from);
        stage.Frames(2);
        var held = GroundUnder(from);
        for (int i = 1; i <= framesPerSecond / 4; i++)
        {
            Touches.Script.Move(from + drag * i / (framesPerSecond / 4));
            stage.Frames();
        }
        Assert.InRange(Vector3.Distance(held, GroundUnder(from + drag)), 0, 0.05f);
        Touches.Script.Release();
        stage.Run(3);
        var further = held - GroundUnder(from + drag);
        Assert.InRange(further.Length(), 8, 14);
        Assert.True(Vector3.Dot(Vector3.Normalize(further), Vector3.Normalize(new Vector3(drag.X, 0, drag.Y))) > 0.9f);
    }

    [Fact]
    public void The_map_does_not_jump_when_the_window_changes_while_a_finger_holds_it()
    {
        Open("free");
        stage.Run(0.25);
        Vector2 from = new(900, 300);
        Touches.Script.Press(from);
        stage.Frames(3);
        var place = Map.DragTransform.transform.Position;
        Screen.Resize(1920, 1060);
        stage.Frames(2);
        Touches.Script.Move(from + new Vector2(161, 111));
        stage.Frames(2);
        Assert.InRange(Vector3.Distance(place, Map.DragTransform.transform.Position), 0, 0.1f);
    }

    /// <summary>The wheel acts as two fingers, which are still down when the mouse is pressed.</summary>
    [Fact]
    public void The_map_follows_a_mouse_that_is_pressed_right_after_its_wheel_was_turned()
    {
        Open("free");
        Vector2 from = new(900, 300);
        Touches.Script.Move(from);
        Touches.Script.TurnWheel(-1);
        stage.Run(0.05);
        var place = Map.DragTransform.transform.Position;
        Touches.Script.Press(from);
        stage.Frames(2);
        Touches.Script.Move(from - new Vector2(80, 60));
        stage.Frames(2);
        Assert.InRange(Vector3.Distance(place, Map.DragTransform.transform.Position), 1, 20);
    }

    /// <summary>The wheel acts as two fingers, one of which comes down on the button.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_wheel_zooms_the_map_beside_a_button_but_not_behind_a_window(bool isWindowOpen)
    {
        Open("free");
        if (isWindowOpen)
            Card.Show(SceneNames.Farm, TypeScreen.Enter, Place(LocationType.Loneranch).Data!);
        stage.Run(1);
        float angle = Camera.Main!.fieldOfView;
        var button = Ui.PixelOf((RectTransform)Find("Home").transform);
        Touches.Script.Move(button + new Vector2(200 * Canvas.PixelsPerUnit, 0));
        Touches.Script.TurnWheel(-1);
        stage.Run(1);
        Assert.Equal(!isWindowOpen, Camera.Main.fieldOfView > angle + 1);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(960, 720), InlineData(540, 960)]
    public void After_the_feast_the_map_opens_on_the_village_and_the_hero(int width, int height)
    {
        Open("free", width, height);
        Assert.True(Place(LocationType.Home).InCamera());
        var hero = Camera.Main!.WorldToViewport(Find("Traveller").transform.Position);
        Assert.InRange(hero.X, 0.05f, 0.95f);
        Assert.InRange(hero.Y, 0.05f, 0.85f);
    }

    [Theory]
    [InlineData("wren", LocationType.Loneranch), InlineData("hugo", LocationType.Station),
        InlineData("free", LocationType.Home)]
    public void No_button_covers_the_name_or_the_travel_button_of_a_place_on_the_map(string step, LocationType first)
    {
        foreach (var (width, height) in new[]
        {
            (1280, 720), (960, 720), (1000, 1000), (960, 1010), (540, 960), (720, 960)
        })
        {
            Open(step, width, height);
            Check(first);
            foreach (var place in Map.locations.Where(static one => one.IsUnlock))
            {
                Map.DragTransform.MoveTo(place.CameraPoint);
                stage.Run(4);
                Check(place.GetLocationType);
            }

            void Check(LocationType wanted)
            {
                Assert.True(Place(wanted).InCamera(), $"{wanted} is out of view at {width}x{height}");
                foreach (var place in Map.locations)
                    foreach (var part in new[] { place.labelObj, place.buttonTravel })
                        if (part.IsActive && part.transform.Scale.X > 0)
                            Assert.True(IsClear((RectTransform)part.transform),
                                $"{place.GetLocationType}, {part.name} at {width}x{height}");
            }
        }
    }

    /// <summary>A wide screen shows the whole map at once, an upright one only a part.</summary>
    [Fact]
    public void A_map_that_is_turned_upright_still_shows_its_place_and_its_signs_lead_to_the_others()
    {
        Open("wren");
        Screen.Resize(540, 960);
        stage.Run(1);
        Assert.True(Place(LocationType.Loneranch).InCamera());
        foreach (var type in (LocationType[])[LocationType.Home, LocationType.Loneranch])
        {
            Screen.Resize(1280, 720);
            Map.DragTransform.MoveTo(Place(LocationType.Home).CameraPoint);
            stage.Run(4);
            Screen.Resize(540, 960);
            stage.Run(1);
            if (!Place(type).InCamera())
                Place(type).offscreenIndicatorUnit!.Sign!.Click();
            stage.Run(4);
            Assert.True(Place(type).InCamera(), $"{type} is out of view");
        }
    }

    [Fact]
    public void The_goal_beside_a_place_covers_no_letter_of_its_name_in_any_language()
    {
        Open("wren");
        var place = Place(LocationType.Loneranch);
        var picture = (RectTransform)place.goalFrame!.transform;
        var name = place.labelText;
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            LocalizationConfig.SetLanguage(language);
            name.text = Plovex.texts.Find(place.Data!.expeditionLocalizationKey, language);
            float firstLetter = name.Rect.Point(new Vector3(name.Layout.Letters[0].Pen, 0)).X;
            Assert.True(firstLetter > picture.Point(new Vector3(picture.Rect.Max, 0)).X, $"{language}: {name.text}");
        }
    }

    /// <summary>Memory that is used up in every frame makes the game stutter when it is cleared away.</summary>
    [Theory]
    [InlineData("wren"), InlineData("free")]
    public void A_map_that_nobody_touches_needs_no_new_memory(string step)
    {
        Open(step);
        long before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>The map has no hero with a bag and no goal to guide him to, although the story looks for them at these
    /// steps.</summary>
    [Theory]
    [InlineData("road"), InlineData("ride"), InlineData("house_d")]
    public void The_map_opens_without_a_warning_or_an_error(string step)
    {
        Open(step);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The player can't see yet which button Enter would press, so the first press only shows the
    /// selection.</summary>
    [Theory]
    [InlineData(0.1), InlineData(1), InlineData(3)]
    public void Pressing_Enter_right_after_the_map_opens_does_not_close_the_map(double seconds)
    {
        Begin("wren");
        stage.Run(1);
        Restart();
        SceneManager.Load(SceneNames.Map);
        stage.Run(seconds);
        Press(MenuKey.Confirm);
        Press(MenuKey.Confirm);
        stage.Run(3);
        Assert.Equal(SceneNames.Map, SceneManager.Active.Name);
    }

    /// <summary>Enter leads to the journey that the story waits for. On a narrow screen that place may be out of view,
    /// and a sign at the edge leads there.</summary>
    [Theory]
    [InlineData("donkey", "donkey", LocationType.Loneranch), InlineData("hugo", "villager_hugo", LocationType.Station)]
    [InlineData("hay", "hay", LocationType.Loneranch), InlineData("heart", "i_heart_seed", LocationType.Station),
        InlineData("free", null, null)]
    public void A_player_who_only_presses_Enter_reaches_the_card_of_a_journey(string step, string? goal,
        LocationType? awaited)
    {
        Open(step, width: 540, height: 960);
        Assert.Equal(
            goal is null ? [] : [(awaited!.Value, goal)],
            Map.locations.Where(static one => one.goalFrame!.IsActive)
                .Select(static one => (one.GetLocationType, one.goal!.sprite!.Name)));
        for (int i = 0; i < 3 && !Card.mainPanel.sceneObject.ActiveSelf; i++)
        {
            Press(MenuKey.Confirm);
            stage.Run(3);
        }
        Assert.True(Card.mainPanel.sceneObject.ActiveSelf);
        if (awaited is { } type)
            Assert.Equal(Place(type).Data, Card.Destination);
    }

    /// <summary>The energy bar stays in front while the card darkens the rest of the screen.</summary>
    [Theory]
    [InlineData(960, 720), InlineData(540, 960), InlineData(720, 960)]
    public void The_energy_bar_does_not_cover_the_name_of_the_place(int width, int height)
    {
        Open("hugo", width, height);
        Card.Show(SceneNames.Station, TypeScreen.Enter, Destinations.Station);
        stage.Run(1);
        Rect energy = Ui.AreaOnScreen((RectTransform)SceneManager.Find<ExpeditionEnergyBar>()!.transform);
        Rect name = Ui.AreaOnScreen(Card.label.Rect);
        Assert.True(energy.Height > 0 && !energy.Meets(name), $"{energy} and {name}");
    }

    /// <summary>The explanation appears once, and not again while the hero departs.</summary>
    [Fact]
    public void Choosing_a_first_place_explains_journeys_before_the_player_pays_energy()
    {
        Begin("hay");
        SceneManager.Load(SceneNames.Map);
        stage.Run(2);
        var lesson = UIManager.GetModule<UIExpeditionInfo>()!;
        Assert.False(lesson.IsShowed);
        Place(LocationType.Loneranch).ShowPopup();
        stage.Run(0.2);
        Assert.True(lesson.IsShowed);
        lesson.Hide();
        stage.Run(6);
        Assert.Equal((false, true), (lesson.IsShowed, Card.enterButton.IsActive));
    }

    [Fact]
    public void The_explanation_of_journeys_does_not_cover_the_button_that_the_hand_points_at()
    {
        Begin("wren");
        SceneManager.Load(SceneNames.Map);
        stage.Run(15);
        Assert.Equal((true, false),
            (Place(LocationType.Loneranch).tutorial.IsActive, UIManager.GetModule<UIExpeditionInfo>()!.IsShowed));
    }

    /// <summary>The test touches both the padlock on a place and the sign of a place out of view.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void Touching_a_locked_place_shows_NOT_YET_inside_the_screen(int width, int height)
    {
        Open("wren", width, height);
        Button[] locks =
        [
            .. Map.locations.SelectMany(static place => place.closedButtons)
                .Where(static one => one.IsActiveAndEnabled),
            .. SceneManager.FindAll<UIOffscreenIndicator>().Where(static one => one.graphic.IsActive)
                .Select(static one => one.button),
        ];
        Assert.NotEmpty(locks);
        foreach (var touched in locks.Where(static one => !one.interactable))
        {
            touched.Click();
            stage.Run(0.5);
            var answer = UIManager.GetModule<PopupsController>()!.GetInChildren<TextPopup>()!;
            var area = Ui.AreaOnScreen(answer.rectTransform);
            Assert.Equal("NOT YET", answer.text.text);
            Assert.True(area.Min.X >= 0 && area.Min.Y >= 0 && area.Max.X <= width && area.Max.Y <= height, $"{area}");
            stage.Run(2);
        }
    }

    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void Signs_at_the_edge_of_the_map_are_wholly_on_the_screen(int width, int height)
    {
        Open("wren", width, height);
        var rig = SceneManager.Find<DragTransform>()!.transform;
        int signs = 0;
        foreach (float x in (ReadOnlySpan<float>)[-13, 0, 13])
            foreach (float z in (ReadOnlySpan<float>)[13, 34])
            {
                rig.Position = new Vector3(x, 0, z);
                stage.Run(1);
                foreach (var sign in SceneManager.FindAll<UIOffscreenIndicator>())
                    foreach (var part in sign.graphic.GetAllInChildren<Image>())
                    {
                        signs++;
                        var area = Ui.AreaOnScreen((RectTransform)part.transform);
                        Assert.True(
                            area.Min.X >= 0 && area.Min.Y >= 0 && area.Max.X <= width && area.Max.Y <= height,
                            $"{part.sceneObject.name} is at {area} when the map is at {x}, {z}");
                    }
            }
        Assert.True(signs > 0);
    }

    [Fact]
    public void Signs_of_locked_places_cannot_be_pressed()
    {
        Open("wren");
        var signs = SceneManager.FindAll<UIOffscreenIndicator>();
        Assert.Contains(signs, static one => one.icon.sprite!.Name == "lock");
        Assert.All(signs, static one => Assert.Equal(one.icon.sprite!.Name != "lock", one.button.interactable));
    }

    /// <summary>Opens the map at a step of the story and closes the explanation of journeys.</summary>
    void Open(string step, int width = 1280, int height = 720)
    {
        Begin(step);
        Screen.Resize(width, height);
        stage.Run(1);
        SceneManager.Load(SceneNames.Map);
        stage.Run(8);
        UIManager.GetModule<UIExpeditionInfo>()!.Hide();
        stage.Run(1);
    }

    static UIExpeditionLocation Place(LocationType type) => Map.locations.Find(one => one.GetLocationType == type)!;

    static Vector3 GroundUnder(Vector2 pixel)
    {
        var ray = Camera.Main!.RayThrough(pixel);
        return ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y);
    }

    /// <summary>Returns whether all four corners are on the screen and nothing covers them.</summary>
    static bool IsClear(RectTransform part) =>
        new[] { Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One }.All(corner =>
    {
        var pixel = Camera.Main!.WorldToScreen(part.Point(new Vector3(part.Rect.At(corner), 0)));
        return pixel.X >= 0 && pixel.Y >= 0 && pixel.X <= Screen.Width && pixel.Y <= Screen.Height
            && Ui.Find(new Vector2(pixel.X, pixel.Y))?.GetInParents<Canvas>() is null or { isInWorld: true };
    });
}
