using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Playground;

/// <summary>An oval track for races.</summary>
static class RaceTrack
{
    const float LaneRadiusMetres = 1.3f;
    const int Corners = 14;

    /// <summary>Metres from the middle of the oval to the middle of its lane, along x and z.</summary>
    public static readonly Vector2 Size = new(9.5f, 4.6f);

    public static SceneObject Compose(float x, float z)
    {
        var track = new SceneObject("Race Track", at: new Vector3(x, 0, z))
        {
            Prop.Line("bunting", 0, Size.Y + 1.6f), Prop.Round("palm_1", -4, 0.3f, 0.4f, yaw: 20),
            Prop.Round("palm_2", 4.2f, -0.2f, 0.4f, yaw: 140),
            Prop.Round("crates", 0, 0, 0.9f, yaw: 30),
            Prop.Plain("bush_pink", -2.4f, -0.9f),
            Prop.Plain("bush_white", 2.2f, 0.8f),
            Prop.Plain("agave", -6, -0.6f),
        };
        for (int i = 0; i < 4; i++)
            track.Add(
                Prop.Round("lamp_post", (i % 2 == 0 ? -1 : 1) * 6.2f, (i < 2 ? -1 : 1) * 1.8f, 0.2f, yaw: 90 * i));
        return track;
    }

    public static IEnumerable<Strip> Paving(float x, float z)
    {
        for (int i = 0; i < Corners; i++)
        {
            var from = Corner(i);
            var to = Corner(i + 1);
            yield return new Strip(x + from.X, z + from.Y, x + to.X, z + to.Y, LaneRadiusMetres);
        }
    }

    static Vector2 Corner(int i) =>
        Size * new Vector2(MathF.Cos(MathF.Tau * i / Corners), MathF.Sin(MathF.Tau * i / Corners));
}
