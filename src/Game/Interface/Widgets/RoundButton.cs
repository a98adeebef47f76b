using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Pulses;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a thick button that goes down when it is pressed.</summary>
public static class RoundButton
{
    public const float Size = 128;
    public const float Lip = 10;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, ButtonKind kind, Button button,
        Sprite picture, float size = Size) =>
        Compose(name, anchor, at, new Vector2(size), kind, button,
            Shapes.Picture("Picture", picture, Anchor.Centre, MathF.Min(80, size * 0.8f), new Vector2(0, 2)));

    /// <summary>Composes a wide button with texts and pictures in a row. If its anchors stretch the button, the width
    /// is added to their distance.</summary>
    public static SceneObject Compose(
        string name,
        Anchor anchor,
        Vector2 at,
        Vector2 size,
        ButtonKind kind,
        Button button,
        float textSize,
        params ReadOnlySpan<Graphic> signs) =>
        Compose(name, anchor, at, size, kind, button, CentredRow.Compose(textSize, signs));

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, ButtonKind kind,
        Button button, SceneObject content)
    {
        float radius = (size.X > 0 ? MathF.Min(size.X, size.Y) : size.Y) * 0.31f;
        Image colour = new() { sprite = Sprite.Rounded(radius) };
        Image lip = new() { sprite = colour.sprite };
        var paint = new ButtonPaint
        {
            button = button, face = colour, lip = lip,
            signs = content.GetAllInChildren<Graphic>(includeInactive: true), Kind = kind,
        };
        var face = Ui.Object("Face", Anchor.Fill, default, default,
            Ui.Object("Colour", Anchor.Fill, default, default, colour),
            Ui.Object("Shine", new Anchor(new Vector2(0, 0.58f), Vector2.One, new Vector2(0.5f, 1)), new Vector2(-14, -6), new Vector2(0, -6),
                new Image { sprite = Sprite.Rounded(radius - 6), colour = Palette.White(0.22f) }),
            content);
        button.face = (RectTransform)face.transform;
        button.rim = Lip;
        return Ui.Object(name, anchor, size, at, button, paint, new ClickSound(), new PulseOnButtonClick(),
            new Refusal(),
            Shapes.Shadow(radius, 0.30f, 16),
            Ui.Object("Lip", Anchor.Fill, default, new Vector2(0, -Lip), lip),
            face);
    }

    /// <summary>Adds an animation that draws attention to a composed button. It rests until something plays
    /// it.</summary>
    public static PerfectButtonAnimation AddAttention(SceneObject composed)
    {
        const int overShine = 2;
        var button = composed.Get<Button>()!;
        var flash = new Image { sprite = composed.Get<ButtonPaint>()!.face.sprite, colour = Palette.White(0) };
        var light = Ui.Object("Flash", Anchor.Fill, default, default, flash);
        button.face!.sceneObject.Add(light);
        light.transform.SiblingIndex = overShine;
        var attention = new PerfectButtonAnimation
        {
            button = button, flash = flash, flashFade = 0.4f, scale = 0.08f, playOnAwake = false
        };
        composed.Add(attention);
        return attention;
    }

    /// <summary>Composes the number of things that wait behind a button, for its upper right corner.</summary>
    public static SceneObject Notice(Label count)
    {
        count.size = 30;
        return Ui.Object("Notice", Anchor.TopRight.By(0.5f, 0.5f), new Vector2(48), new Vector2(-8, -10),
            Shapes.Disc("Rim", Anchor.Centre, default, 24, Colour.White),
            Shapes.Disc("Field", Anchor.Centre, default, 19, Palette.Coral),
            Ui.Object("Count", Anchor.Fill, default, new Vector2(0, -1), count));
    }
}
