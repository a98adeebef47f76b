using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// What the player sees beyond the walls and never reaches: drowned houses, towers and palms.
public static class Outskirts
{
    public static SceneObject Compose() => new("Outskirts")
    {
        // West of the yard, and east of it.
        Prop.Plain("wall_tower_2", -16, -30), Prop.Plain("wall_tower_2", 16, -30),
        Prop.Plain("house_2", -19, -27, yaw: 285, y: 0.2f),
        Prop.Plain("dome_tower", -18.6f, -22.4f, yaw: 300, y: -1.7f),
        Prop.Plain("house_3", -19.3f, -16.8f, yaw: 262, y: -0.3f),
        Prop.Plain("house_3", 19.2f, -26.4f, yaw: 78, y: -0.3f),
        Prop.Plain("market_house", 19.4f, -20.6f, yaw: 98, y: 0.2f),
        Prop.Plain("dome_tower", 18.7f, -15.4f, yaw: 60, y: -1.9f),

        // Beyond the fields, the works and the heights.
        Prop.Plain("house_3", 42.3f, -8, yaw: 85, y: -0.3f), Prop.Plain("dome_tower", 41.6f, -1, yaw: 70, y: -1.6f), Prop.Plain("house_2", 42.4f, 7, yaw: 100, y: 0.2f),
        Prop.Plain("house_2", -42.4f, -6, yaw: 280, y: 0.2f), Prop.Plain("dome_tower", -41.8f, 1.4f, yaw: 290, y: -2.2f), Prop.Plain("house_3", -42.3f, 8.6f, yaw: 265, y: -0.3f),
        Prop.Plain("dome_tower", 24, -15.4f, yaw: 200, y: -2), Prop.Plain("house_2", 32, -15.6f, yaw: 170, y: 0.2f), Prop.Plain("house_ruin", -26, -15.4f, yaw: 190, y: -0.4f), Prop.Plain("dome_tower", -34, -15.2f, y: -1.7f),
        Prop.Plain("house_3", 23, 16.6f, yaw: 350, y: -0.3f), Prop.Plain("market_house", 32, 16.4f, yaw: 8, y: 0), Prop.Plain("house_2", -24, 16.4f, yaw: 12, y: 0.2f), Prop.Plain("dome_tower", -32, 16.2f, y: -1.8f),
        Prop.Plain("house_3", -18.4f, 24, yaw: 265, y: -0.3f), Prop.Plain("dome_tower", -18, 31, yaw: 290, y: -1.6f), Prop.Plain("house_2", 18.4f, 22, yaw: 95, y: 0.2f), Prop.Plain("house_ruin", 18.2f, 29.5f, yaw: 80, y: -0.4f),
        Prop.Plain("dome_tower", -9, 39.4f, y: -2), Prop.Plain("house_3", -2, 39.8f, yaw: 5, y: -0.3f), Prop.Plain("palm_2", 4, 39, yaw: 80, y: 0.5f),
        Prop.Plain("palm_1", 41, -11.4f, yaw: 330, y: 0.5f), Prop.Plain("palm_2", 41, 12.4f, yaw: 90, y: 0.5f), Prop.Plain("palm_2", -41, -11, yaw: 80, y: 0.5f), Prop.Plain("palm_1", -41, 12, yaw: 200, y: 0.5f),
        Prop.Plain("palm_1", 17.8f, 17.6f, yaw: 120, y: 0.5f), Prop.Plain("palm_2", -17.8f, 17.8f, yaw: 20, y: 0.5f),

        // Before the gate.
        Prop.Plain("palm_2", -4.6f, -40.6f, yaw: 30, y: 0.5f),
        Prop.Plain("ruin_pillar", 3.6f, -38.4f, yaw: 20, y: -1.2f),
        Prop.Plain("ruin_pillar", -3.5f, -43.6f, yaw: 65, y: -1.6f),
        Prop.Plain("house_ruin", 8.6f, -42, yaw: 160, y: -0.2f),
        Prop.Plain("dome_tower", -10.4f, -41.6f, y: -2.2f),
        Prop.Plain("palm_1", 5.2f, -44.4f, yaw: 190, y: 0.5f),
        Prop.Plain("cactus", 4.6f, -36.4f, yaw: 70, y: 0.8f),
        Prop.Plain("well", -7.5f, -34.6f, y: -0.3f),
        Prop.Plain("ruin_arch", 7.4f, -34.4f, yaw: 12, y: -0.7f),
        Prop.Plain("house_1", -12.4f, -34.2f, yaw: 200, y: -0.9f),
        Prop.Plain("dome_tower", 12.6f, -34.4f, y: -2.4f),

        Prop.Plain("palm_1", -5.2f, -32.9f, yaw: 60, y: 0.3f),
        Prop.Plain("palm_2", 4.9f, -32.6f, yaw: 10, y: 0.4f),
        Prop.Plain("palm_1", 18.4f, -31.4f, yaw: 210, y: 0.5f),
        Prop.Plain("palm_2", 18.2f, -14.4f, yaw: 250, y: 0.5f),
        Prop.Plain("palm_2", -18.6f, -31.8f, yaw: 140, y: 0.6f),
        Prop.Plain("palm_1", -18, -12.6f, yaw: 20, y: 0.5f),
        Prop.Plain("cactus", -3.6f, -36, yaw: 30, y: 0.8f),
        Prop.Plain("cactus", 9.8f, -32.4f, yaw: 160, y: 0.8f),
        Prop.Plain("cactus", -17.6f, -19.6f, yaw: 90, y: 0.8f),
        Prop.Plain("cactus", 17.7f, -18, yaw: 200, y: 0.8f),
    };
}
