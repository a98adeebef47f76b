using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Loading;

/// <summary>The game's name in large letters, which stand a little crooked, as if they had sunk into sand.</summary>
static class Logo
{
    const string Name = "DUNEFALL";

    /// <summary>Letters whose outline would leave a gap in the middle. An extra image fills it.</summary>
    const string LettersWithGap = "DU";

    const float LetterSize = 160;

    /// <summary>Canvas units between the middles of two letters.</summary>
    const float LetterSpacing = 92;

    /// <summary>For each letter: its tilt in degrees, and how deep it has sunk, in canvas units.</summary>
    static readonly (float tilt, float sunk)[] stand =
        [(5, 4), (-3, 14), (2, 0), (-4, 10), (6, 20), (-2, 4), (3, 12), (-8, 26)];

    /// <summary>Composes the name. All outlines are drawn first, so that none covers the face of another
    /// letter.</summary>
    public static SceneObject Compose()
    {
        var logo = Ui.Object("Logo", new Anchor(new(0.5f, 0.74f), new(0.5f, 0.74f), new(0.5f)),
            new Vector2(LetterSpacing * Name.Length, LetterSize), default, new LargerOnWideScreens());
        for (int i = 0; i < Name.Length; i++)
            logo.Add(Letter(i, Palette.Plum, Palette.Plum));
        for (int i = 0; i < Name.Length; i++)
            logo.Add(Letter(i, i % 2 == 0 ? Colour.White : Palette.PaleGold, null));
        return logo;
    }

    static SceneObject Letter(int place, Colour face, Colour? outline)
    {
        var (tilt, sunk) = stand[place];
        var letter = Ui.Object("Letter", Anchor.Centre, new Vector2(LetterSize),
            new Vector2(LetterSpacing * (place - (Name.Length - 1) / 2f), -sunk),
            new Label { text = Name[place..(place + 1)], size = LetterSize, colour = face, outline = outline });
        if (outline is { } behind && LettersWithGap.Contains(Name[place]))
            letter.Add(Ui.Object("Core", Anchor.Centre, new Vector2(0.16f, 0.5f) * LetterSize, default,
                new Image { colour = behind }));
        letter.transform.LocalEulerAngles = new Vector3(0, 0, tilt);
        return letter;
    }

    sealed class LargerOnWideScreens : Component
    {
        const float Scale = 1.5f;

        protected override void LateUpdate() => transform.LocalScale = new Vector3(Canvas.IsPortrait ? 1 : Scale);
    }
}
