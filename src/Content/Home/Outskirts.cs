using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// What the player sees beyond the walls and never reaches: drowned houses, towers and palms.
public static class Outskirts
{
    public static SceneObject Compose() => new("Outskirts")
    {
        Prop.Plain("house_ruin", -21, -26, yaw: 20, y: -0.6f),
        Prop.Plain("house_1", -20.5f, -17, yaw: -15, y: -0.8f),
        Prop.Plain("dome_tower", -19.5f, -33, scale: 1.1f, y: -2.2f),
        Prop.Plain("house_2", 21, -23, yaw: -25, y: -0.7f),
        Prop.Plain("dome_tower", 20.5f, -15, y: -2.6f),
        Prop.Plain("ruin_arch", 8, -34, yaw: 12, y: -0.7f),
        Prop.Plain("well", -8.5f, -34.5f, y: -0.3f),
        Prop.Plain("house_3", -21.5f, 4, yaw: 15, y: -0.9f),
        Prop.Plain("house_1", 21.5f, 6, yaw: -20, y: -0.7f),
        Prop.Plain("dome_tower", -9, 18.6f, y: -1.8f),
        Prop.Plain("house_ruin", 6, 18.8f, yaw: 10, y: -0.5f),

        Prop.Plain("palm_1", -5.5f, -33.5f, yaw: 60, y: 0.3f),
        Prop.Plain("palm_2", 5.2f, -32.6f, yaw: 10, y: 0.4f),
        Prop.Plain("palm_1", 18.8f, -28, yaw: 210, y: 0.5f),
        Prop.Plain("palm_2", -18.6f, -21, yaw: 140, y: 0.6f),
        Prop.Plain("palm_1", 19.6f, -4, yaw: 330, y: 0.5f),
        Prop.Plain("palm_2", -20, -6, yaw: 80, y: 0.5f),
        Prop.Plain("cactus", -3.6f, -36, yaw: 30, y: 0.8f),
        Prop.Plain("cactus", 12, -33.2f, yaw: 160, y: 0.8f),
        Prop.Plain("cactus", -18.9f, -12.8f, yaw: 90, y: 0.8f),
        Prop.Plain("cactus", 18.8f, -19.5f, yaw: 200, y: 0.8f),
    };
}
