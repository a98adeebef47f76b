using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Galleries;

/// <summary>A scene that shows the widgets of the interface at their places around the screen, and in the middle the
/// parts of large screens. Behind them lies the place of the look gallery.</summary>
public static class WidgetGallery
{
    public static IReadOnlyList<SceneObject> Compose() =>
        [.. LookGallery.Compose(), .. InTheWorld(), Canvas.IsPortrait ? Portrait() : Wide(), ScreenParts.Compose()];

    static SceneObject Wide() => Ui.OnScreen("Interface",
        [.. Resources(-214), Quest(Anchor.TopLeft, new(700, QuestCard.Height), new(32, -30)),
            Settings(Anchor.TopRight, new(-42, -32)), Coins(new(-168, -48)), Gems(new(-168, -136)),
            Joystick(Anchor.BottomLeft, new(236, 224)),
            Backpack(Anchor.BottomRight, new(-42, 54)), Map(Anchor.BottomRight, new(-204, 54))]);

    static SceneObject Portrait() => Ui.OnScreen("Interface",
        [.. Resources(-366), Quest(Anchor.FillTop, new(-80, QuestCard.Height), new(0, -176)),
            Settings(Anchor.TopLeft, new(32, -50)), Gems(new(-40, -60)), Coins(new(-322, -60)),
            Joystick(Anchor.Bottom, new(0, 250)), Backpack(Anchor.BottomRight, new(-40, 66)),
            Map(Anchor.BottomLeft, new(40, 66))]);

    static IEnumerable<SceneObject> Resources(float from)
    {
        (string, string)[] things = [("i_wood", "24"), ("i_stone", "18"), ("i_water", "6"), ("i_sand", "36/50")];
        for (int i = 0; i < things.Length; i++)
            yield return CounterPill.Compose(things[i].Item1, Anchor.TopLeft, new(44, from - CounterPill.Step * i), 206,
                new Image { sprite = Sprite.Icon(things[i].Item1) }, new Label { text = things[i].Item2 });
    }

    static SceneObject Quest(Anchor anchor, Vector2 size, Vector2 at) => QuestCard.Compose("Quest", anchor, at, size,
        new Image { sprite = Sprite.Icon("well") },
        new Label { text = "Clear the sand by the well" },
        new Image { fillAmount = 0.62f },
        new Label { text = "62%" });

    static SceneObject Coins(Vector2 at) => Money("i_cap", "1,250", at);
    static SceneObject Gems(Vector2 at) => Money("i_gem", "85", at);

    static SceneObject Money(string picture, string amount, Vector2 at)
    {
        var pill = CounterPill.Compose("Money", Anchor.TopRight, at, 206, new Image { sprite = Sprite.Icon(picture) },
            new Label { text = amount });
        pill.Add(CounterPill.More(new Button()));
        return pill;
    }

    static SceneObject Settings(Anchor anchor, Vector2 at) =>
        RoundButton.Compose("Settings", anchor, at, ButtonKind.System, new Button(),
        Sprite.Pictogram("gear"), 100);
    static SceneObject Backpack(Anchor anchor, Vector2 at) =>
        RoundButton.Compose("Backpack", anchor, at, ButtonKind.OwnThings, new Button(),
        Sprite.Pictogram("bag"));

    static SceneObject Map(Anchor anchor, Vector2 at)
    {
        var map = RoundButton.Compose("Map", anchor, at, ButtonKind.Travel, new Button(), Sprite.Pictogram("map"));
        map.Add(RoundButton.Notice(new Label { text = "1" }));
        return map;
    }

    static SceneObject Joystick(Anchor anchor, Vector2 at)
    {
        var joystick = JoystickView.Compose("Joystick", anchor, at, new CanvasGroup(), out var knob);
        knob.anchoredPosition = new Vector2(0.9f, -0.4f) * JoystickView.Travel;
        return joystick;
    }

    static IEnumerable<SceneObject> InTheWorld()
    {
        yield return Upright("Upgrade", new(4.9f, 1.2f, -1.2f),
            Signboard.Plate("Price", new Image { fillAmount = 0.35f },
            Signboard.Tab(Signboard.TabText(new Label { text = "Level 2" })),
            PriceRow.Compose("Wood", new Image { sprite = Sprite.Icon("i_wood") }, new Label { text = "12/20" }),
            PriceRow.Compose("Stone", new Image { sprite = Sprite.Icon("i_stone") }, new Label { text = "8/15" }),
            PriceRow.Compose("Coins", new Image { sprite = Sprite.Icon("i_cap") }, new Label { text = "50" })));
        yield return Upright("Need", new(-1.9f, 2.3f, -1.6f),
            NeedBubble.Compose("Water", Anchor.Bottom, default, new Image { sprite = Sprite.Icon("i_water") }));
        yield return Upright("Gain", new(0.2f, 1.1f, -3),
            Ui.Object("Text", Anchor.Centre, new(200, 60), default, new Label { text = "+2", outline = Palette.Plum }));
    }

    /// <summary>Makes a sign in the world that faces the village's camera.</summary>
    static SceneObject Upright(string name, Vector3 at, SceneObject content) =>
        Ui.InWorld(name, at, new(112, 132), pitch: 47, content);
}
