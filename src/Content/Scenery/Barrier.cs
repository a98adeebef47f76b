using Dunefall.Engine.Physics;

namespace Dunefall.Content.Scenery;

/// <summary>Invisible walls along the edge of sand that can't be dug, so that nobody walks into it.</summary>
public static class Barrier
{
    public static SceneObject Along(params ReadOnlySpan<Vector2> corners)
    {
        var barrier = new SceneObject("Barrier");
        for (int i = 1; i < corners.Length; i++)
        {
            Vector3 from = new(corners[i - 1].X, 0, corners[i - 1].Y);
            Vector3 offset = new Vector3(corners[i].X, 0, corners[i].Y) - from;
            var wall = new SceneObject("Edge", from + offset / 2, layer: Layers.Wall)
            {
                new BoxCollider
                {
                    size = new Vector3(offset.Length() + 0.2f, 3, 0.2f), center = new Vector3(0, 1.5f, 0)
                },
            };
            wall.transform.LocalRotation = Angles.FromTo(Vector3.UnitX, offset);
            barrier.Add(wall);
        }
        return barrier;
    }
}
