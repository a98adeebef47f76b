using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes one thing of a price: its picture and how much of it is paid, such as "12/20".</summary>
public static class PriceRow
{
    /// <summary>Height of the row in canvas units.</summary>
    public const float Height = 46;

    /// <summary>Composes the row and leaves <paramref name="room"/> canvas units free at its right end.</summary>
    public static SceneObject Compose(string name, Image thing, Label amount, float room = 0)
    {
        amount.size = 36;
        amount.minSize = 20;
        amount.alignment = Alignment.Left;
        amount.outline = Palette.Shadow;
        return Ui.Object(name, Anchor.FillTop, new Vector2(0, Height), default,
            Ui.Object("Thing", Anchor.Left.By(0.5f, 0.5f), new Vector2(54), new Vector2(42, 0), thing),
            Ui.Object("Amount", Anchor.Fill, new Vector2(-84 - room, 0), new Vector2(30 - room / 2, 0), amount));
    }
}
