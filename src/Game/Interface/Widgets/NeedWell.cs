using Dunefall.Engine.Interface;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a thing's picture and beside it how much there is and how much is needed, such as
/// "24/10".</summary>
public static class NeedWell
{
    public const float Height = 68;

    const float Radius = 24;
    const float PictureMiddle = 36;
    const float TextStart = 74;

    public static readonly Colour Enough = Colour.Hex("#3B8528");
    public static readonly Colour TooLittle = Palette.CoralLip;

    /// <summary>Composes the field. If the thing can be searched for, a coral field that works as the
    /// <paramref name="search"/> button covers the plain one.</summary>
    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at, Image thing, Label amount,
        Button? search = null)
    {
        amount.size = 38;
        amount.minSize = 24;
        amount.alignment = Alignment.Left;
        amount.colour = Enough;
        var well = Ui.Object(name, anchor, size, at, Shapes.Fill("Field", Colour.Hex("#F6EAD2"), Radius));
        if (search is not null)
            well.Add(Ui.Object("Lacking", Anchor.Fill, default, default, search,
                new ClickSound { isQuestion = true },
                Shapes.Fill("Field", Colour.Hex("#FBDCD2"), Radius),
                Glass()));
        well.Add(Ui.Object("Thing", Anchor.Left.By(0.5f, 0.5f), new Vector2(70), new Vector2(PictureMiddle, 2), thing));
        well.Add(Ui.Object("Amount", Anchor.Fill, new Vector2(-TextStart - 8, 0),
            new Vector2((TextStart - 8) / 2, -1), amount));
        return well;
    }

    /// <summary>Composes a magnifying glass. Upright screens have no room for it.</summary>
    static SceneObject Glass()
    {
        var place = new ScreenPlace.Corner(Anchor.Right.By(0.5f, 0.5f), -24, 0, new Vector2(34));
        return Ui.Object("Glass", place.Anchor, default, default,
            new Image { sprite = Sprite.Pictogram("search"), colour = TooLittle },
            new ScreenPlace { wide = place, portrait = place with { Size = Vector2.Zero } });
    }
}
