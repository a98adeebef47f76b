using Dunefall.Engine.Drawing;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Scenery;

/// <summary>Creates green land with tufts of grass and patches of flowers.</summary>
public static class Meadow
{
    const float GoldenAngleRadians = 137.5f * Angles.ToRadians;

    static readonly string[] plants = ["grass_1", "grass_2", "flower_1", "grass_3", "grass_2", "flower_2", "grass_3"];

    /// <summary>Returns true where grass and flowers grow close together. They form patches, with bare ground in
    /// between.</summary>
    public static bool IsThick(Vector3 place)
    {
        var x = place.X;
        var z = place.Z;
        return MathF.Sin(x * 0.83f + 1.3f) + MathF.Sin(z * 0.97f + 0.4f) + MathF.Sin((x + z) * 0.57f + 2)
            + 0.8f * MathF.Sin((x - z) * 1.7f) > 0.5f;
    }

    /// <summary>Returns a meadow that spreads when it is switched on, from the first radius to the second, both in
    /// metres.</summary>
    public static SceneObject Spreading(float x, float z, float from, float to)
    {
        // Square metres of ground for each plant, divided by π.
        const float groundPerPlant = 0.75f;
        var ring = new GreenRing { innerRadius = from, outerRadius = from + 1 };
        var meadow = new SceneObject("Meadow", new Vector3(x, 0, z)) { ring };
        int count = (int)(to * to / groundPerPlant);
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngleRadians);
            float away = to * MathF.Sqrt((i + 0.5f) / count);
            var at = new Vector2(cos * away, sin * away);
            // Plants grow in tufts, so some places stay empty.
            if (MathF.Sin(at.X * 1.9f + x) + MathF.Sin(at.Y * 2.3f + z) > -0.2f)
                meadow.Add(
                    Prop.Plain(plants[i % plants.Length], at.X, at.Y, yaw: i * 77, scale: 0.85f + i * 0.37f % 0.4f));
        }
        // Greening is added last, because it looks for the plants around it as soon as it is there.
        meadow.Add(new Greening { ring = ring, from = from, to = to });
        return meadow;
    }
}
