using Dunefall.Engine.Interface;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Keeps a window's card from covering what stays visible above it. The card moves down, and shrinks if that
/// isn't enough.</summary>
sealed class RoomAbove : Component
{
    const float Gap = 16;

    readonly RectTransform card;
    readonly Func<float> taken;

    RoomAbove(SceneObject card, Func<float> taken)
    {
        this.card = (RectTransform)card.transform;
        this.taken = taken;
    }

    /// <summary>Composes a place for the card. <paramref name="taken"/> returns how many canvas units are taken at the
    /// upper edge of the screen.</summary>
    public static SceneObject For(SceneObject card, Func<float> taken) =>
        Ui.Object("Place", Anchor.Centre, default, default, new RoomAbove(card, taken), card);

    protected override void LateUpdate()
    {
        float half = Canvas.ScreenSize.Y / 2;
        float highest = half - taken() - Gap;
        float lowest = Gap - half;
        float height = card.Size.Y + Window.TitleAbove;
        float bottom = card.anchoredPosition.Y - card.Size.Y / 2;
        float scale = MathF.Min(1, (highest - lowest) / height);
        transform.LocalScale = new Vector3(scale);
        // The card stays in its own place unless that is too high.
        ((RectTransform)transform).anchoredPosition =
            new Vector2(0, MathF.Max(lowest - scale * bottom, MathF.Min(0, highest - scale * (bottom + height))));
    }
}
