using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a white bubble over a villager's head with a picture of what he needs. The tail of the bubble ends
/// at the anchor.</summary>
public static class NeedBubble
{
    const float Radius = 56;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Image wanted)
    {
        var bubble = Ui.Object(name, anchor.By(0.5f, 0), new Vector2(2 * Radius, 2 * Radius + 20), at);
        for (int i = 4; i >= 0; i--)
            bubble.Add(
                Shapes.Disc("Tail", Anchor.Bottom, new Vector2(-1.2f * i, 36 - 7 * i), 20 - 3.6f * i, Colour.White));
        bubble.Add(Ui.Object("Bubble", Anchor.Top, new Vector2(2 * Radius), default,
            Shapes.Shadow(Radius, 0.30f, 14, 8),
            Shapes.Fill("Rim", Colour.White, Radius),
            Shapes.Fill("Field", Colour.Hex("#E4F7FF"), Radius, edge: 7),
            Ui.Object("Wanted", Anchor.Centre, new Vector2(92), default, wanted)));
        return bubble;
    }
}
