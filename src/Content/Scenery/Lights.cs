using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Scenery;

/// <summary>Daylight of the places that don't have the bright, clear day of the village.</summary>
public static class Lights
{
    /// <summary>The hot and dusty light of the ranch.</summary>
    public static Daylight Ranch =>
        new()
        {
            sun = new Vector3(1.42f, 1.03f, 0.62f),
            sky = new Vector3(0.37f, 0.33f, 0.46f), haze = new Colour(1, 0.85f, 0.64f),
            dust = new Colour(1, 0.99f, 0.93f)
        };

    /// <summary>The violet dusk of the station, in which lamps burn.</summary>
    public static Daylight Station =>
        new()
        {
            sun = new Vector3(0.36f, 0.27f, 0.46f),
            sky = new Vector3(0.20f, 0.28f, 0.86f), haze = new Colour(0.56f, 0.44f, 0.70f),
            dust = new Colour(0.82f, 0.76f, 0.92f)
        };

    /// <summary>The evening light over the view from the lookout tower.</summary>
    public static Daylight Tower =>
        new()
        {
            sun = new Vector3(1.36f, 0.94f, 0.64f),
            sky = new Vector3(0.38f, 0.34f, 0.58f), haze = new Colour(1, 0.80f, 0.68f),
            dust = new Colour(1, 0.96f, 0.98f)
        };
}
