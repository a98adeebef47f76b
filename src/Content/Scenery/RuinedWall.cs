using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;

namespace Dunefall.Content.Scenery;

/// <summary>A straight part of the old village wall, 3 metres high, with a pillar at each end.</summary>
public static class RuinedWall
{
    const float PieceMetres = 4;
    const float Height = 3;
    const float Thickness = 0.7f;

    /// <summary>Least distance in metres between the middles of two posts that don't stand in each other.</summary>
    const float PostMetres = 1;

    const string PillarModel = "ruin_pillar";

    static readonly string[] models = ["ruin_wall", "ruin_wall_2", "ruin_wall_3"];
    static readonly string[] otherPosts = ["gate_post", "wall_tower", "wall_tower_2"];

    public static SceneObject Between(float fromX, float fromZ, float toX, float toZ)
    {
        var from = new Vector3(fromX, 0, fromZ);
        var offset = new Vector3(toX, 0, toZ) - from;
        float length = offset.Length();
        var wall = new SceneObject("Ruined Wall", at: from + offset / 2, layer: Layers.Wall)
        {
            // The pillars at both ends are as thick as the wall.
            new BoxCollider
            {
                size = new Vector3(length + Thickness, Height, Thickness), center = new Vector3(0, Height / 2, 0)
            },
        };
        wall.transform.LocalRotation = Angles.FromTo(Vector3.UnitX, offset);
        int count = Math.Max(1, (int)MathF.Round(length / PieceMetres));
        for (int i = 0; i < count; i++)
        {
            var piece =
                new SceneObject("Piece", at: new Vector3(((i + 0.5f) / count - 0.5f) * length, 0, 0), yaw: i % 2 * 180)
            {
                new MeshView { model = models[(i + count) % models.Length] },
            };
            piece.transform.LocalScale = new Vector3(length / count / PieceMetres, 1, 1);
            wall.Add(piece);
        }
        wall.Add(Pillar(-length / 2));
        wall.Add(Pillar(length / 2));
        return wall;
    }

    /// <summary>Removes each pillar that would stand in another post: in that of a gate, in a tower, or in the pillar
    /// of the next wall.</summary>
    public static void SharePillars(SceneObject place)
    {
        var views = place.GetAllInChildren<MeshView>(includeInactive: true);
        var posts = views.FindAll(static one => otherPosts.Contains(one.model));
        foreach (var pillar in views.FindAll(static one => one.model == PillarModel))
            if (posts.Exists(post =>
                Vector3.Distance(post.transform.Position, pillar.transform.Position) < PostMetres))
                pillar.sceneObject.Destroy();
            else
                posts.Add(pillar);
    }

    static SceneObject Pillar(float x) =>
        new("Pillar", at: new Vector3(x, 0, 0)) { new MeshView { model = PillarModel } };
}
