using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Loading;

/// <summary>The game's name, its letters standing a little askew as things do in sand.</summary>
static class Logo
{
    const string Name = "DUNEFALL";

    /// <summary>Between their sides the outline would leave a slit.</summary>
    const string Narrow = "DU";

    const float Size = 160;
    const float Step = 92;
    const float LargerOnWideScreens = 1.5f;

    /// <summary>Degrees, and how deep each one has sunk.</summary>
    static readonly (float tilt, float sunk)[] stand =
        [(5, 4), (-3, 14), (2, 0), (-4, 10), (6, 20), (-2, 4), (3, 12), (-8, 26)];

    /// <summary>All outlines lie behind all faces.</summary>
    public static SceneObject Compose()
    {
        var logo = Ui.Object("Logo", new Anchor(new(0.5f, 0.74f), new(0.5f, 0.74f), new(0.5f)),
            new Vector2(Step * Name.Length, Size));
        for (int i = 0; i < Name.Length; i++)
            logo.Add(Letter(i, Palette.Plum, Palette.Plum));
        for (int i = 0; i < Name.Length; i++)
            logo.Add(Letter(i, i % 2 == 0 ? Colour.White : Palette.PaleGold, null));
        logo.transform.LocalScale = new Vector3(Canvas.IsPortrait ? 1 : LargerOnWideScreens);
        return logo;
    }

    static SceneObject Letter(int place, Colour face, Colour? outline)
    {
        var (tilt, sunk) = stand[place];
        var letter = Ui.Object("Letter", Anchor.Centre, new Vector2(Size),
            new Vector2(Step * (place - (Name.Length - 1) / 2f), -sunk),
            new Label { text = Name[place..(place + 1)], size = Size, colour = face, outline = outline });
        if (outline is { } behind && Narrow.Contains(Name[place]))
            letter.Add(Ui.Object("Core", Anchor.Centre, new Vector2(0.16f, 0.5f) * Size, default,
                new Image { colour = behind }));
        letter.transform.LocalEulerAngles = new Vector3(0, 0, tilt);
        return letter;
    }
}
