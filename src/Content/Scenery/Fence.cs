using Dunefall.Engine.Physics;

namespace Dunefall.Content.Scenery;

/// <summary>A straight fence. It stops people but doesn't block the view.</summary>
public static class Fence
{
    const float PieceMetres = 2.5f;

    public static SceneObject Between(float fromX, float fromZ, float toX, float toZ, string model, string last)
    {
        var from = new Vector3(fromX, 0, fromZ);
        var offset = new Vector3(toX, 0, toZ) - from;
        float length = offset.Length();
        int count = Math.Max(1, (int)MathF.Round(length / PieceMetres));
        var fence = new SceneObject("Fence", from + offset / 2, layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(length, 2, 0.3f), center = Vector3.UnitY },
        };
        fence.transform.LocalRotation = Angles.FromTo(Vector3.UnitX, offset);
        for (int i = 0; i < count; i++)
        {
            var piece = Prop.Plain(i < count - 1 ? model : last, ((i + 0.5f) / count - 0.5f) * length, 0,
                yaw: i % 2 * 3 - 1.5f);
            piece.transform.LocalScale = new Vector3(length / count / PieceMetres, 1, 1);
            fence.Add(piece);
        }
        return fence;
    }
}
