using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Keeps a window's card off what stays bright above it: the card lies lower, and is smaller where that isn't
/// enough.</summary>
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

    /// <summary>So much of the screen's upper edge is taken.</summary>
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
        // Where it would lie by itself, unless that is too high.
        ((RectTransform)transform).anchoredPosition =
            new Vector2(0, MathF.Max(lowest - scale * bottom, MathF.Min(0, highest - scale * (bottom + height))));
    }
}
