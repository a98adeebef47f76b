using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;

namespace Dunefall.Content.Home;

/// <summary>The ground of the village, its paved paths and the desert around it.</summary>
public static class HomeGround
{
    public static SceneObject Compose() => new("Ground", layer: Layers.Floor)
    {
        new Ground { paths = Paths, dunes = Dunes },
        // The floor ends at the south wall, except for the path outside the gate, so that nobody gets lost in the
        // desert.
        new BoxCollider { size = new Vector3(120, 2, 91), center = new Vector3(0, -1, 15.5f) },
        new BoxCollider { size = new Vector3(5, 2, 14), center = new Vector3(0, -1, -37) },
        // Paths can be found in all quarters, including those still closed, outside the gate and on the road north.
        new NavigationSurface { size = new Vector3(80, 4, 96), center = new Vector3(0, 1, 3) },
    };

    /// <summary>Paved paths from the gate to every place worth a visit. Most of them lie under sand at first.</summary>
    static List<Strip> Paths =>
    [
        new(0, -46, 0, -4, 1.33f), new(0, -19, 0, -19, 2.6f),
        new(-11, -20.5f, 0, -19, 1.13f), new(0, -19, 11, -21, 1.1f),
        // Paths from the works to the fields.
        new(-18, -7, -8, -5.2f, 1), new(-8, -5.2f, 8, -5.2f, 1), new(8, -5.2f, 18, -7, 1),
        // Paths to the houses, the kitchen with its square, and the water.
        new(-4.4f, -0.4f, -14.6f, -1.6f, 0.9f),
        new(-3, 6.5f, -14.6f, 7.6f, 0.85f),
        new(-7.4f, 6.7f, -4.4f, 6.7f, 1.7f),
        new(4.6f, 1.2f, 11, 1, 1.1f),
        new(14, 1, 14, 1, 3.1f),
        new(13.4f, 3, 13.4f, 7.4f, 0.8f),
        new(18, -7, 20.4f, -5, 0.9f), new(20.4f, -5, 20.4f, -1.4f, 0.9f),
        new(20.4f, -1.4f, 37.6f, -1.4f, 0.9f), new(21.5f, -1.4f, 21.5f, 3.6f, 0.9f),
        new(-18, -7, -20.8f, -5.6f, 1), new(-20.8f, -5.6f, -20.8f, 1.2f, 1),
        new(-20.8f, 1.2f, -34, 1.8f, 1), new(-20.8f, -7, -26, -7.2f, 0.9f),
        new(0, 6, 0, 25.5f, 1.16f),
        new(-9.6f, 20.5f, 9.6f, 20.5f, 1),
        new(5.2f, 20.5f, 5.2f, 26.5f, 0.9f),
        new(5.2f, 26.5f, 12, 33, 0.95f),
        new(12, 33, 12, 52, 1),
    ];

    /// <summary>Sand that nobody can dig: outside the walls and in their corners. All other sand within the walls is a
    /// <see cref="Scenery.SandField"/>.</summary>
    static Dunes Dunes => new()
    {
        clearings =
        [
            .. Field(-16, -30, 16, -11.5f),
            .. Field(-17.5f, -11.5f, 17.5f, 15),
            .. Field(17.5f, -12, 39, 13),
            .. Field(-39, -12, -17.5f, 13),
            .. Field(-15, 13, 15, 36),
            new(0, -11.5f, 0, -11.5f, 4),
            // The desert has buried the road where the hero's floor ends.
            new(0, -42, 0, -29, 2.4f), new(-1, -42.8f, 1, -42.8f, 1.6f),
            new(12, 33, 12, 54, 2.4f),
        ],
        mounds =
        [
            (new(-18, -29, -18, -13, 2.5f), 0.5f), (new(18, -29, 18, -13, 2.5f), 0.5f),
            (new(-41, -10, -41, 12, 2.5f), 0.5f), (new(41, -10, 41, 12, 2.5f), 0.5f),
            (new(-17, 18, -17, 34, 2.5f), 0.5f), (new(17, 18, 17, 34, 2.5f), 0.5f),
            (new(-13, 38, 13, 38, 2.5f), 0.5f),
            (new(20, 15, 38, 15, 2.5f), 0.5f),
            (new(-38, 15, -20, 15, 2.5f), 0.5f),
            (new(-14, -33, -5, -32.5f, 2), 0.5f),
            (new(5, -32.5f, 14, -33, 2), 0.5f),
        ],
    };

    /// <summary>Returns the strips that keep the ground between four walls free of dunes. They reach a little beyond
    /// the middle of the walls: further, and bare ground would show outside. Narrow strips along the walls also clear the
    /// corners, and wide ones the rest.</summary>
    static IEnumerable<Strip> Field(float fromX, float fromZ, float toX, float toZ)
    {
        const float beyondWalls = 0.2f, narrow = 0.7f, wide = 3, apart = 4.5f;
        const float near = narrow - beyondWalls, far = wide - beyondWalls;
        yield return new Strip(fromX + near, fromZ + near, fromX + near, toZ - near, narrow);
        yield return new Strip(toX - near, fromZ + near, toX - near, toZ - near, narrow);
        yield return new Strip(fromX + near, fromZ + near, toX - near, fromZ + near, narrow);
        yield return new Strip(fromX + near, toZ - near, toX - near, toZ - near, narrow);
        for (float z = fromZ + far; z < toZ - far; z += apart)
            yield return new Strip(fromX + far, z, toX - far, z, wide);
        yield return new Strip(fromX + far, toZ - far, toX - far, toZ - far, wide);
    }
}
