using Dunefall.Engine.Drawing;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>The marked ground of a future building: levelled sand between pegs and ropes, with tools beside
/// it.</summary>
static class Plot
{
    /// <summary>Metres between the building and the ropes.</summary>
    const float Margin = 0.45f;
    const float RopeHeightMetres = 0.5f;

    public static SceneObject For(Vector2 building)
    {
        var around = building / 2 + new Vector2(Margin);
        SceneObject a = Thing("site_peg");
        SceneObject b = Thing("site_peg");
        SceneObject c = Thing("site_peg");
        SceneObject d = Thing("site_peg");
        SceneObject left = Rope(yaw: 0);
        SceneObject right = Rope(yaw: 0);
        SceneObject up = Rope(yaw: 90);
        SceneObject down = Rope(yaw: 90);
        var hammer = Tool("hammer", -0.35f, 0.25f, 1.5f);
        var planks = Tool("i_plank", 0.4f, 0.2f, 1.3f);
        var floor = Thing("site_floor");
        floor.transform.LocalScale = new Vector3(2 * around.X - 0.2f, 1, 2 * around.Y - 0.2f);
        return new SceneObject("Plot")
        {
            new ConstructionSite
            {
                size = around + Vector2.One, ropeScale = 1,
                pegRightUp = a.transform, pegRightDown = b.transform,
                pegLeftUp = c.transform, pegLeftDown = d.transform,
                ropeLeft = left.transform, ropeRight = right.transform,
                ropeUp = up.transform, ropeDown = down.transform,
                upLeftTool = hammer.transform, upRightTool = planks.transform,
            },
            a, b, c, d, left, right, up, down, hammer, planks, floor,
        };
    }

    /// <summary>Composes a rope between two pegs, <paramref name="length"/> metres long from south to north.</summary>
    public static SceneObject Line(float length)
    {
        SceneObject south = Thing("site_peg");
        SceneObject north = Thing("site_peg");
        SceneObject rope = Rope(yaw: 0);
        south.transform.LocalPosition = new Vector3(0, 0, -length / 2);
        north.transform.LocalPosition = new Vector3(0, 0, length / 2);
        rope.transform.LocalScale = new Vector3(1, length / 2, 1);
        return new SceneObject("Line") { south, north, rope };
    }

    static SceneObject Rope(float yaw)
    {
        var rope = Thing("site_rope");
        rope.transform.LocalPosition = new Vector3(0, RopeHeightMetres, 0);
        rope.transform.LocalEulerAngles = new Vector3(90, yaw, 0);
        return rope;
    }

    static SceneObject Tool(string model, float x, float z, float size) =>
        new(model, at: new Vector3(x, 0, z))
        {
            new SceneObject("View", at: new Vector3(0, 0.16f, 0), yaw: 30,
                scale: size) { new MeshView { model = model } }
        };

    static SceneObject Thing(string model) => new(model) { new MeshView { model = model } };
}
