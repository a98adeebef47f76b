using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes the cream card of a goal: its picture in a gold badge, its text, a progress bar and a
/// count.</summary>
public static class QuestCard
{
    public const float Height = 148;
    public const float Lip = 9;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, Image goal, Label title,
        Image progress, Label count)
    {
        title.size = 41;
        title.minSize = 30;
        title.alignment = Alignment.Left;
        title.colour = Palette.Plum;
        count.size = 38;
        count.minSize = 30;
        count.alignment = Alignment.Right;
        count.colour = Palette.Plum;
        return Ui.Object(name, anchor, size, at,
            Shapes.Shadow(40),
            Card(),
            Badge(goal, new Vector2(80, -72)),
            TextAt(title, Anchor.FillTop, left: 162, right: 34, down: 47),
            ProgressBar.Compose("Progress", Anchor.FillTop, new Vector2(-290, ProgressBar.Height), new Vector2(15, -80), progress),
            Shapes.Text(count, Anchor.TopRight, 90, new Vector2(-34, -100)));
    }

    /// <summary>Composes the card's cream face with its lip. Windows use it, too.</summary>
    public static SceneObject Card() => Ui.Object("Card", Anchor.Fill, default, default,
        Shapes.Fill("Lip", Palette.CreamLip, 42, down: Lip),
        Shapes.Fill("Face", Palette.Cream, 42),
        Ui.Object("Shine", Anchor.Fill, new Vector2(-16, -18), new Vector2(0, 1), new Image { sprite = Sprite.Rounded(35), colour = Colour.Hex("#FFFDF6") }));

    /// <summary>Composes a gold coin that frames a picture.</summary>
    public static SceneObject Badge(Image picture, Vector2 at) =>
        Ui.Object("Badge", Anchor.TopLeft.By(0.5f, 0.5f), new Vector2(124), at,
        Shapes.Disc("Lip", Anchor.Centre, new Vector2(0, -6), 62, Palette.GoldLip),
        Shapes.Disc("Rim", Anchor.Centre, default, 62, Palette.Gold),
        Shapes.Disc("Field", Anchor.Centre, default, 51, Palette.PaleGold),
        Ui.Object("Goal", Anchor.Centre, new Vector2(100), new Vector2(0, 2), picture));

    static SceneObject TextAt(Label label, Anchor anchor, float left, float right, float down) =>
        Ui.Object("Title", anchor.By(0.5f, 0.5f), new Vector2(-left - right, label.size),
            new Vector2((left - right) / 2, -down), label);
}
