using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Journeys;

/// <summary>The view from the lookout tower in the evening: the road north, and at its end a station where somebody
/// answers the hero's light. This view has its own ground and its own light, so it is switched on and off behind a
/// curtain.</summary>
public static class LookoutTowerView
{
    /// <summary>Where the camera stands: behind the backs of the two people on the tower.</summary>
    public static readonly Vector3 Eye = new(0.7f, 10.3f, 19.8f);

    /// <summary>Degrees by which the camera looks down.</summary>
    public const float Tilt = 9.5f;

    /// <summary>Degrees by which the camera turns aside on an upright screen.</summary>
    public const float UprightYaw = -7;

    /// <summary>Angle that the camera sees, in degrees.</summary>
    public const float FieldOfView = 36;

    /// <summary>Metres up to which the camera sees things.</summary>
    public const float Far = 200;

    /// <summary>Name of the light that answers the hero. It flashes three times whenever it is switched on.</summary>
    public const string Answer = "Answer";

    public static SceneObject Compose(bool isOn = false) => new("Tower View", active: isOn)
    {
        Lights.Tower,
        new SceneObject("Ground", at: new Vector3(0, 0, 84))
        {
            new Ground
            {
                dunes = new Dunes
                {
                    clearings =
                    [
                        new(-15, 26, 15, 26, 9),
                        new(10, 34, 13, 46, 1.6f),
                        new(13, 46, 2, 62, 1.5f),
                        new(2, 62, -10, 80, 1.5f),
                        new(-10, 80, -18, 86, 1.6f),
                        new(-24, 87, -18, 87, 5),
                    ],
                    mounds = [(new(16, 70, 30, 74, 8), 0.6f), (new(-30, 60, -16, 62, 7), 0.6f)],
                },
            },
        },
        Horizon(), Station(), Desert(),
        Animal.Flock(new Vector3(-14, 10, 44), new Vector3(40, 2, 16), pause: 3, delay: 0),
        new SceneObject(Answer, new Vector3(-12.6f, 12.8f, 86), active: isOn)
        {
            Flash(SoftShape.Star, 5, "#FFFBEF"), Flash(SoftShape.Shadow, 7, "#FFE08A")
        },
    };

    static SceneObject Horizon() => new("Horizon")
    {
        Prop.Plain("sky", 0, 178, y: -14),
        Prop.Plain("ridge_1", -38, 140, 4, 1.5f, -4),
        Prop.Plain("ridge_2", 24, 143, -6, 1.6f, -4),
        Prop.Plain("ridge_1", 62, 138, 10, 1.3f, -4),
        Prop.Plain("ridge_2", -76, 138, 10, 1.4f, -4),
        Prop.Plain("map_cloud_1", -46, 128, 10, 2.2f, 21),
        Prop.Plain("map_cloud_2", 40, 134, -8, 2.6f, 19),
        Prop.Plain("map_cloud_1", 8, 150, 0, 2, 22),
        Prop.Plain("map_cloud_2", 58, 132, 0, 1.7f, 23),
    };

    /// <summary>The station at the end of the road. It is larger than life, or it would look like a dot.</summary>
    static SceneObject Station() => new("Far Station")
    {
        Prop.Plain("station_hall", -21, 90, 14, 1.7f, -0.6f),
        Prop.Plain("water_tower", -35, 88, 0, 1.7f, -0.6f),
        Prop.Plain("signal", -9, 84, 0, 1.6f),
        Prop.Plain("signal_arm", -9, 83.8f, 0, 1.6f, 5.8f),
    };

    static SceneObject Desert() => new("Desert")
    {
        Prop.Plain("map_mesa_1", 27, 94, 20, 3),
        Prop.Plain("map_mesa_2", 11, 118, 60, 3),
        Prop.Plain("map_mesa_1", -44, 84, 60, 2.4f, 0.2f),
        Prop.Plain("map_mesa_2", 40, 70, 0, 2, 0.2f),
        Prop.Plain("agave", -8, 44, 0, 1.4f, 1),
        Prop.Plain("ruin_pillar", 8, 56, 30, 1.1f, -0.6f),
        Prop.Plain("ruin_pillar", 5.8f, 57, 60, 1.1f, -1.3f),
        Prop.Plain("ruin_arch", 5, 64.5f, 20, 1.2f),
        Prop.Plain("house_ruin", 22, 58, -20, y: -0.3f),
        Prop.Plain("palm_1", 15, 47, 40, y: 0.3f),
        Prop.Plain("palm_2", 9, 50, 140, y: 0.6f),
        Prop.Plain("palm_2", -13, 66, 90, y: 0.6f),
        Prop.Plain("palm_1", -17, 82, 10, 1.2f, 0.6f),
        Prop.Plain("cactus", -6, 52, 0, 1.2f, 0.9f),
        Prop.Plain("cactus", 6, 75, 0, 1.4f, 0.9f),
        Prop.Plain("dome_tower", -20, 57, 20, y: -1.2f),
        Prop.Plain("signpost", 10.6f, 40),
    };

    /// <summary>Makes a light that flashes three times in a row.</summary>
    static SceneObject Flash(SoftShape shape, float size, string colour) => new("Flash")
    {
        new ParticleEffect
        {
            kind = new()
            {
                Shape = shape, PerSecond = 0.75f, Length = 4.1f, Life = 1.5f, Size = size, Growth = 3,
                Radius = 0.01f, Outwards = 0, Upwards = 0, Colours = [Colour.Hex(colour)],
            },
        },
    };
}
