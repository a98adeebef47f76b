using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Purpose of a button, which decides its colour.</summary>
public enum ButtonKind
{
    /// <summary>Opens a screen or plays a film.</summary>
    System,
    /// <summary>Hands out something that the player already owns.</summary>
    OwnThings,
    /// <summary>Leads to another place.</summary>
    Travel,
    /// <summary>Makes something or pays for it.</summary>
    Confirm,
    /// <summary>Leaves things as they are.</summary>
    Cancel,
    /// <summary>Closes a window. Stands on the window's corner.</summary>
    Close,
    /// <summary>Can't be pressed now.</summary>
    Locked,
}

/// <summary>Gives a button the colours of its kind, which may change while the button is shown.</summary>
public sealed class ButtonPaint : Component
{
    static readonly Colour grey = Colour.Hex("#BDB0B8");
    static readonly Colour greyLip = Colour.Hex("#94858F");
    static readonly Colour onGrey = Colour.Hex("#F4EDF2");
    static readonly Colour sand = Colour.Hex("#F2DDB6");
    static readonly Colour sandLip = Colour.Hex("#CDAA79");
    static readonly Colour underGold = Colour.Hex("#B26A10");

    public required Button button;
    public required Image face;
    public required Image lip;

    /// <summary>Texts and pictograms on the button, which take its colour. Pictures of things keep their own.</summary>
    public required IReadOnlyList<Graphic> signs;

    public ButtonKind Kind
    {
        get;
        set
        {
            field = value;
            button.interactable = value != ButtonKind.Locked;
            (face.colour, lip.colour, var sign, var edge) = Colours(value);
            foreach (var one in signs)
                if (one is Label text)
                {
                    text.colour = sign;
                    text.outline = edge;
                }
                else if (one is Image picture)
                    picture.colour = picture.sprite!.Kind == SpriteKind.Icon ? Colour.White : sign;
        }
    }

    static (Colour face, Colour lip, Colour sign, Colour? edge) Colours(ButtonKind kind) => kind switch
    {
        ButtonKind.System => (Palette.Teal, Palette.TealLip, Colour.White, Palette.TealLip),
        ButtonKind.OwnThings => (Palette.Gold, Palette.GoldLip, Colour.White, underGold),
        ButtonKind.Travel => (Palette.Coral, Palette.CoralLip, Colour.White, Palette.CoralLip),
        ButtonKind.Confirm => (Palette.Green, Palette.GreenLip, Colour.White, Palette.GreenLip),
        ButtonKind.Cancel => (sand, sandLip, Palette.Plum, null),
        ButtonKind.Close => (Palette.Cream, Palette.CreamLip, Palette.Plum, null),
        _ => (grey, greyLip, onGrey, null),
    };
}
