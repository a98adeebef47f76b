using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Scenery;

/// <summary>Creates particles in the air of a place, such as smoke and drops. They keep coming as long as their object
/// is switched on.</summary>
public static class Air
{
    /// <summary>Returns a column of soft smoke that leans with the wind.</summary>
    public static SceneObject Smoke(
        float x, float y, float z, float size = 1, string light = "#FFF7EA",
        string dark = "#F3DCC8") => Endless("Smoke", x, y, z, size, new()
        {
            PerSecond = 5, Life = 2.6f, Size = 0.55f, Growth = 2.6f, Outwards = 0.25f,
            Upwards = 4.2f, Gravity = -0.5f, Colours = [Colour.Hex(light), Colour.Hex(dark)],
        });

    /// <summary>Returns drops of water that fall from a spout.</summary>
    public static SceneObject Drops(float x, float y, float z, float perSecond = 5) =>
        Endless("Drops", x, y, z, 1, new()
        {
            Shape = SoftShape.Disc, PerSecond = perSecond, Life = 0.7f, Size = 0.16f, Radius = 0.03f,
            Outwards = 0, Upwards = 0, Gravity = 8, Colours = [Colour.Hex("#8BEBFF")],
        });

    /// <summary>Returns straw, petals or leaves that float down. The point should be so high that they fall through the
    /// whole picture.</summary>
    public static SceneObject Flakes(float x, float y, float z, float around, params string[] colours) =>
        Endless("Flakes", x, y, z, 1, new()
        {
            Model = "confetti", PerSecond = 7, Life = 2.6f, Size = 0.9f, Radius = around, Outwards = 0.8f,
            Upwards = 0.4f, Gravity = 0.8f, Colours = Array.ConvertAll(colours, static one => Colour.Hex(one)),
        });

    static SceneObject Endless(string name, float x, float y, float z, float scale, ParticleKind kind) =>
        new(name, new Vector3(x, y, z), scale: scale) { new ParticleEffect { loop = true, kind = kind } };
}
