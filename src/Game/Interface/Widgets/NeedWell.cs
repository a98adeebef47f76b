using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>"24/10" beside a thing's picture: how much of it there is and how much is needed.</summary>
public static class NeedWell
{
    public const float Height = 68;

    const float Radius = 24;
    const float Picture = 36;
    const float Text = 74;

    public static readonly Colour Enough = Colour.Hex("#3B8528");
    public static readonly Colour TooLittle = Palette.CoralLip;

    /// <summary>What is lacking can be searched for with the button, which covers the plain field with a coral
    /// one.</summary>
    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at, Image thing, Label amount,
        Button? search = null)
    {
        (amount.size, amount.minSize, amount.alignment, amount.colour) = (38, 24, Alignment.Left, Enough);
        var well = Ui.Object(name, anchor, size, at, Shapes.Fill("Field", Colour.Hex("#F6EAD2"), Radius));
        if (search is not null)
            well.Add(Ui.Object(
                "Lacking",
                Anchor.Fill,
                default,
                default,
                search,
                new ClickSound { isQuestion = true },
                Shapes.Fill("Field", Colour.Hex("#FBDCD2"), Radius),
                Glass()));
        well.Add(Ui.Object("Thing", Anchor.Left.By(0.5f, 0.5f), new Vector2(70), new Vector2(Picture, 2), thing));
        well.Add(Ui.Object("Amount", Anchor.Fill, new Vector2(-Text - 8, 0), new Vector2((Text - 8) / 2, -1), amount));
        return well;
    }

    /// <summary>Upright screens have no room for it.</summary>
    static SceneObject Glass()
    {
        var place = new ScreenPlace.Corner(Anchor.Right.By(0.5f, 0.5f), -24, 0, new Vector2(34));
        return Ui.Object("Glass", place.Anchor, default, default,
            new Image { sprite = Sprite.Pictogram("search"), colour = TooLittle },
            new ScreenPlace { wide = place, portrait = place with { Size = Vector2.Zero } });
    }
}
