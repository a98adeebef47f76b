using Dunefall.Content.Scenery;

namespace Dunefall.Content.Home;

/// <summary>Scenery beyond the walls, which the player sees but never reaches: half-buried houses, towers and
/// palms.</summary>
public static class Outskirts
{
    public static SceneObject Compose() => new("Outskirts")
    {
        // Houses and towers on both sides of the yard.
        Prop.Plain("wall_tower_2", -16, -30), Prop.Plain("wall_tower_2", 16, -30),
        Prop.Plain("house_2", -19, -27, yaw: 285, y: 0.2f),
        Prop.Plain("dome_tower", -18.6f, -22.4f, yaw: 300, y: -1.7f),
        Prop.Plain("house_3", -19.3f, -16.8f, yaw: 262, y: -0.3f),
        Prop.Plain("house_3", 19.2f, -26.4f, yaw: 78, y: -0.3f),
        Prop.Plain("market_house", 19.4f, -20.6f, yaw: 98, y: 0.75f),
        Prop.Plain("dome_tower", 18.7f, -15.4f, yaw: 60, y: -1.9f),

        // Beyond the fields, the works and the heights: roofs and palms, spread so that they never form a row.
        Prop.Plain("house_3", 42.6f, -7.4f, yaw: 85, y: -2),
        Prop.Plain("palm_2", 41.4f, -1.6f, yaw: 70, y: 0.5f),
        Prop.Plain("dome_tower", 43.4f, 5, yaw: 100, y: -2.2f),
        Prop.Plain("cactus", 41.2f, 9.6f, y: 0.8f),
        Prop.Plain("house_2", -42.8f, -5.4f, yaw: 280, y: -1),
        Prop.Plain("dome_tower", -42, 2.6f, yaw: 290, y: -2.4f),
        Prop.Plain("palm_1", -41.4f, 8, yaw: 200, y: 0.5f),
        Prop.Plain("dome_tower", 24, -15.4f, yaw: 200, y: -2),
        Prop.Plain("palm_1", 29.4f, -14.6f, yaw: 60, y: 0.5f),
        Prop.Plain("house_2", 35, -16, yaw: 165, y: -0.9f),
        Prop.Plain("house_ruin", -25, -15.6f, yaw: 190, y: -0.5f),
        Prop.Plain("cactus", -30.4f, -14.6f, yaw: 40, y: 0.8f),
        Prop.Plain("dome_tower", -35, -15.4f, y: -1.9f),
        Prop.Plain("palm_2", 21.6f, 17, yaw: 10, y: 0.5f),
        Prop.Plain("dome_tower", 28.4f, 18.4f, yaw: 70, y: -2.2f),
        Prop.Plain("ruin_arch", 34.6f, 16.6f, yaw: 24, y: -0.8f),
        Prop.Plain("house_3", 38.6f, 21, yaw: 20, y: -2.2f),
        Prop.Plain("house_2", -23.6f, 17, yaw: 12, y: -1),
        Prop.Plain("palm_1", -28.6f, 16, yaw: 70, y: 0.5f),
        Prop.Plain("dome_tower", -33.6f, 18, y: -2),
        Prop.Plain("cactus", -38, 15.4f, yaw: 100, y: 0.8f),
        Prop.Plain("ruin_arch", -18.6f, 22.4f, yaw: 80, y: -0.7f),
        Prop.Plain("house_3", -19.6f, 29, yaw: 265, y: -2),
        Prop.Plain("palm_2", -18, 34.4f, yaw: 20, y: 0.5f),
        Prop.Plain("dome_tower", 18.6f, 21.6f, yaw: 95, y: -2),
        Prop.Plain("house_ruin", 19.2f, 28.6f, yaw: 80, y: 0.1f),
        Prop.Plain("palm_1", 18, 34, yaw: 120, y: 0.5f),
        Prop.Plain("dome_tower", -10, 39.6f, y: -2),
        Prop.Plain("cactus", -4.4f, 38.6f, y: 0.9f),
        Prop.Plain("house_2", 1, 41, yaw: 8, y: -1.1f),
        Prop.Plain("palm_2", 6.4f, 39, yaw: 80, y: 0.5f),
        Prop.Plain("palm_1", 41, -12.4f, yaw: 330, y: 0.5f),
        Prop.Plain("palm_2", 41, 14, yaw: 90, y: 0.5f),
        Prop.Plain("palm_2", -41, -12, yaw: 80, y: 0.5f),
        Prop.Plain("palm_1", -17.8f, 17.8f, yaw: 20, y: 0.5f),

        // Far out, for the moments in which the camera shows the whole village from above.
        Prop.Plain("map_mesa_1", -17, 51, yaw: 20, scale: 1.6f),
        Prop.Plain("map_mesa_2", 30, 47, yaw: 50, scale: 1.7f),
        Prop.Plain("map_mesa_2", -42, 44, yaw: 110, scale: 1.5f),
        Prop.Plain("map_mesa_1", 50, 30, yaw: 80, scale: 1.5f),
        Prop.Plain("map_mesa_1", -52, 24, yaw: 300, scale: 1.4f),
        Prop.Plain("palm_1", -27, 27, yaw: 70, y: 0.6f),
        Prop.Plain("dome_tower", -31, 34, yaw: 30, y: -2.3f),
        Prop.Plain("cactus", -22, 41, y: 0.9f, scale: 1.2f),
        Prop.Plain("palm_2", 28, 31, yaw: 70, y: 0.6f),
        Prop.Plain("cactus", 24, 38, y: 0.9f, scale: 1.2f),
        Prop.Plain("ruin_pillar", 33, 26, yaw: 20, y: -1.2f),

        // Ruins, palms and cacti outside the gate.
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
        Prop.Plain("palm_2", 21.4f, -14, yaw: 250, y: 0.5f),
        Prop.Plain("palm_2", -18.6f, -31.8f, yaw: 140, y: 0.6f),
        Prop.Plain("palm_1", -18, -12.6f, yaw: 20, y: 0.5f),
        Prop.Plain("cactus", -3.6f, -36, yaw: 30, y: 0.8f),
        Prop.Plain("cactus", 9.8f, -32.4f, yaw: 160, y: 0.8f),
        Prop.Plain("cactus", -17.6f, -19.6f, yaw: 90, y: 0.8f),
        Prop.Plain("cactus", 17.7f, -18, yaw: 200, y: 0.8f),
    };
}
