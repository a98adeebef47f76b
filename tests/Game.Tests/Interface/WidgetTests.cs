using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class WidgetTests : OnStage
{
    /// <summary>A prize that reports when it is highlighted.</summary>
    sealed class Prize : UISelectableItem
    {
        public required Action onHighlight;

        public override void HighlightSlot() => onHighlight();
    }

    static readonly Vector2 middle = new(640, 360);

    /// <summary>Otherwise, the frame of a row in a list would strike through the row below.</summary>
    [Theory]
    [InlineData(0), InlineData(10)]
    public void The_frame_of_a_chosen_button_has_the_same_distance_from_its_upper_edge_and_its_lower_one(float rim)
    {
        stage.Add(Ui.OnScreen("Screen", new KeyFocus { frame = KeyFrame.Template },
            Ui.Object("Button", Anchor.Centre, new Vector2(200, 100), default, new Button { rim = rim }, new Image())));
        stage.Frames(2);
        var light = (RectTransform)SceneManager.Active.FindObject("Light")!.transform;
        var button = light.Parent!.Parent!;
        float above = button.InversePoint(light.Point(new Vector3(light.Rect.Max, 0))).Y - 50;
        float below = -50 - rim - button.InversePoint(light.Point(new Vector3(light.Rect.Min, 0))).Y;
        Assert.InRange(above, 1, 20);
        Assert.Equal(above, below, 0.01f);
    }

    /// <summary>Positions are in metres from the middle of the screen, which ends after 6.6 metres to the side and 3.7
    /// metres up and down. Counters cover 200 pixels on the left, and a card 100 pixels at the top.</summary>
    [Theory]
    [InlineData(0, 0), InlineData(-4, 0), InlineData(-6.5f, 0), InlineData(6, 0), InlineData(0, 3.5f),
        InlineData(-6, 3.5f), InlineData(6, -3.5f)]
    public void Speech_at_the_edge_of_the_screen_stays_readable(float x, float y)
    {
        stage.Add(Ui.OnScreen("Screen",
            Ui.Object("Counters", Anchor.Left, new Vector2(200, 600) / Canvas.PixelsPerUnit, default, new Image()),
            Ui.Object("Card", Anchor.Top, new Vector2(1000, 100) / Canvas.PixelsPerUnit, default, new Image())));
        var camera = new Camera();
        var words = Ui.Object("Words", Anchor.Centre, new Vector2(400, 80), default,
            new StaysInSight { farthest = float.PositiveInfinity });
        stage.Add(new SceneObject("Camera", at: new(0, 0, -13)) { camera });
        stage.Add(Ui.InWorld("Bubble", new Vector3(x, y, 0), new Vector2(0, 80), 0, words));
        stage.Frames(5);
        Vector3 from = camera.WorldToScreen(words.transform.Point(new Vector3(-200, -40, 0)));
        Vector3 to = camera.WorldToScreen(words.transform.Point(new Vector3(200, 40, 0)));
        Assert.InRange(from.X, 200, to.X);
        Assert.InRange(to.X, from.X, Screen.Width);
        Assert.InRange(from.Y, 0, to.Y);
        Assert.InRange(to.Y, from.Y, Screen.Height - 100);
        if (x == 0 && y == 0)
            Assert.Equal(default, words.transform.LocalPosition);
    }

    /// <summary>A card covers this many pixels at the top of the screen. The thing that the sign belongs to is 70
    /// pixels below the top.</summary>
    [Theory]
    [InlineData(0, 1), InlineData(100, 1), InlineData(300, 0)]
    public void A_sign_is_hidden_when_there_is_no_room_near_its_thing(float taken, float shown)
    {
        var size = new Vector2(1280, taken) / Canvas.PixelsPerUnit;
        stage.Add(Ui.OnScreen("Screen", Ui.Object("Card", Anchor.Top, size, default, new Image())));
        stage.Add(new SceneObject("Camera", at: new(0, 0, -13)) { new Camera() });
        stage.Add(new SceneObject("Hero", at: new(0, -2, 0)) { new AlwaysSeen() });
        var told = StaysInSight.Told(new Image());
        stage.Add(Ui.InWorld("Sign", new Vector3(0, 3, 0), new Vector2(100, 40), 0, told));
        stage.Run(1);
        Assert.Equal(shown, told.Get<CanvasGroup>()!.alpha);
    }

    /// <summary>Speech of villagers always moves aside. Signs of things only do so while the hero is near.</summary>
    [Theory]
    [InlineData(false, true, true), InlineData(true, true, true), InlineData(true, false, false)]
    public void Speech_and_signs_near_the_hero_move_out_from_under_a_price(bool isOfThing, bool isHeroNear, bool goesAside)
    {
        var price = Ui.InWorld("Price", default, new Vector2(230, 260), 0,
            Ui.Object("Plate", Anchor.Fill, default, default, new Image()));
        price.Get<Canvas>()!.order = SignOrder.Price;
        var told = Ui.Object("Told", Anchor.Centre, new Vector2(300, 60), default,
            new StaysInSight { movesOnlyNearHero = isOfThing });
        stage.Add(new SceneObject("Camera", at: new(0, 0, -13)) { new Camera() });
        stage.Add(new SceneObject("Hero", at: new(isHeroNear ? 3 : 30, 0, 0)) { new AlwaysSeen() });
        stage.Add(price);
        stage.Add(Ui.InWorld("Sign", new Vector3(0, 0.5f, 0), new Vector2(300, 60), 0, told));
        stage.Frames(5);
        Assert.Equal((goesAside, 1),
            (!Ui.AreaOnScreen((RectTransform)told.transform).Meets(Ui.AreaOnScreen((RectTransform)price.transform)),
            told.Get<CanvasGroup>()!.alpha));
    }

    /// <summary>The player walks on, and the speaker leaves the screen on the left.</summary>
    [Fact]
    public void Speech_stays_whole_until_it_fades_away()
    {
        var words = Ui.Object("Words", Anchor.Centre, new Vector2(400, 80), default,
            new StaysInSight { farthest = float.PositiveInfinity });
        stage.Add(new SceneObject("Camera", at: new(0, 0, -13)) { new Camera() });
        var bubble = stage.Add(Ui.InWorld("Bubble", default, new Vector2(0, 80), 0, words));
        stage.Frames(5);
        for (int i = 0; i < 120; i++)
        {
            bubble.transform.Position -= new Vector3(0.1f, 0, 0);
            stage.Frames();
            if (words.Get<CanvasGroup>()!.alpha > 0)
                Assert.InRange(Ui.AreaOnScreen((RectTransform)words.transform).X, -1, Screen.Width);
        }
        Assert.Equal(0, words.Get<CanvasGroup>()!.alpha);
    }

    /// <summary>The bar is filled from the left by this share of its width.</summary>
    [Theory]
    [InlineData(0), InlineData(0.1f), InlineData(0.5f), InlineData(1)]
    public void The_gloss_of_a_bar_stays_on_its_filled_part(float filled)
    {
        var fill = new Image { fillAmount = filled };
        var bar = ProgressBar.Compose("Bar", Anchor.Centre, new Vector2(300, 38), default, fill);
        stage.Add(Ui.OnScreen("Screen", bar));
        stage.Frames();
        Assert.InRange(End("Streak"), 0, Math.Max(End("Face"), 12));
        Assert.Equal(End("Lip"), End("Face"), 0.01f);

        float End(string layer)
        {
            var image = SceneManager.Active.FindObject(layer)!.Get<Image>()!;
            return image.Rect.LocalPosition.X + image.Rect.Rect.Min.X + image.Rect.Size.X * image.fillAmount + 150;
        }
    }

    [Theory]
    [InlineData(0, 0, 0, 1, "1 2 3")]
    [InlineData(4, 0, 1, 2, "4 5 6 7 8")]
    [InlineData(8, 1, 0, 1, "9 10 11 12 13")]
    [InlineData(17, 1, 1, 5, "14 15 16 17 18")]
    public void Each_level_has_its_place_as_a_stage_of_a_league(int level, int loops, int league, int place, string numbers)
    {
        var bar = League([3, 5]);
        for (int i = 0; i < 2; i++)
        {
            bar.InitializeUI(level, "LEVEL");
            Assert.Equal((loops, league, place, numbers),
                (bar.loops, bar.league, bar.level, string.Join(' ', bar.LevelNumbersInCurrentLeague)));
        }
        Assert.Equal(place, bar.GetLevelInLeague(level + 1));
        Assert.Equal(bar.stageSkins[1 - league], bar.nextSkin.sprite);
        Assert.Equal(place, bar.levelsPointsFill.Count(static point => point.colour.A > 0));
    }

    [Fact]
    public void The_next_stage_begins_to_pulse_when_the_current_one_is_done()
    {
        var bar = League([3]);
        bar.InitializeUI(1, "LEVEL 2");
        bar.ProgressTo();
        stage.Run(0.9);
        Assert.Equal((bar.completeSprite, 1), (bar.levelsPointsFill[1].sprite, bar.levelsPointsFill[1].colour.A));
        Assert.Equal(0, bar.levelsPointsFill[2].colour.A);
        stage.Run(0.7);
        Assert.Equal(bar.currentSprite, bar.levelsPointsFill[2].sprite);
        Assert.InRange(bar.levelsPointsFill[2].colour.A, 0.5f, 1);
    }

    StagesProgressBar League(int[] stages)
    {
        var layout = new HorizontalLayout();
        var row = Ui.Object("Row", Anchor.Centre, default, default, layout);
        var points = Enumerable.Range(0, 5).Select(static _ => new Image()).ToList();
        foreach (var point in points)
            row.Add(Ui.Object("Holder", Anchor.Centre, default, default,
                Ui.Object("Point", Anchor.Fill, default, default, point)));
        var text = new Label();
        var now = new Image();
        var next = new Image();
        var bar = new StagesProgressBar
        {
            levelsPointsFill = points, layout = layout, levelText = text,
            currentSkin = now, nextSkin = next, stagesInLeague = stages,
            currentSprite = Sprite.Disc, completeSprite = Sprite.Square,
            stageSkins = [Sprite.Icon("i_cap"), Sprite.Icon("i_gem")],
        };
        stage.Add(Ui.OnScreen(
            "Screen",
            bar,
            row,
            text,
            Ui.Object("Now", Anchor.Centre, default, default, now),
            Ui.Object("Next", Anchor.Centre, default, default, next)));
        return bar;
    }

    [Fact]
    public void The_highlight_moves_slower_and_slower_and_stops_on_the_last_prize()
    {
        var effects = new UIEffects();
        stage.Add(Ui.OnScreen("Screen", effects));
        var highlighted = new List<int>();
        var prizes = Enumerable.Range(0, 4).Select(i => (UISelectableItem)new Prize
        {
            icon = new(), background = new(), highlight = new(), selectedBack = new(), onHighlight = () => highlighted.Add(i),
        }).ToList();
        int done = 0;
        effects.PlayRandomItemsPickAnimation(prizes, () => done++);
        stage.Run(1);
        int early = highlighted.Count;
        Assert.Equal(0, done);
        stage.RunUntil(() => done == 1);
        Assert.Equal(3, highlighted[^1]);
        Assert.Equal(0, highlighted.Count % 4);
        Assert.InRange(early, highlighted.Count / 2, highlighted.Count - 2);
    }
}
