using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Panels;

/// <summary>Four white corners on the ground around a place where the hero can do something.</summary>
static class GroundMarker
{
    /// <summary>Metres between the edge of the place and the corners.</summary>
    public const float Margin = 0.85f;

    const float CornerScale = 0.7f;

    /// <summary>Distance from the middle to a corner, as a share of the size given to
    /// <see cref="AnimatedEdges"/>.</summary>
    const float Spread = 0.3f;

    public static SceneObject Round(Vector2 place, Vector3 at, Func<bool>? isUseful = null)
    {
        Decal a = Corner();
        Decal b = Corner();
        Decal c = Corner();
        Decal d = Corner();
        var graphic = new SceneObject("Graphic")
        {
            new SceneObject("Right Up") { a },
            new SceneObject("Right Down") { b },
            new SceneObject("Left Down") { c },
            new SceneObject("Left Up") { d },
        };
        return new SceneObject("Marker", at: at, layer: Layers.ZoneMarker)
        {
            new AnimatedEdges
            {
                size = (place / 2 + new Vector2(Margin)) / Spread, scale = CornerScale,
                bounceScale = 1.06f, colorEnd = Colour.Hex("#FFE9A8"), isUseful = isUseful,
                graphic = graphic.transform, rightUp = a, rightDown = b, leftDown = c, leftUp = d,
            },
            new SphereCollider { radius = 1, isTrigger = true },
            graphic,
        };
    }

    static Decal Corner() => new() { shape = SoftShape.Corner };
}
