using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// The first quarter behind the gate: sieve, tool bench and plenty of rubbish worth having.
public static class Yard
{
    public static SceneObject Compose() => new("Yard")
    {
        RuinedWall.Between(-16, -30, -2.9f, -30),
        RuinedWall.Between(2.9f, -30, 16, -30),
        RuinedWall.Between(-16, -30, -16, -11.5f),
        RuinedWall.Between(16, -11.5f, 16, -30),
        RuinedWall.Between(-17.5f, -11.5f, -4, -11.5f),
        RuinedWall.Between(4, -11.5f, 17.5f, -11.5f),

        Prop.Round("gate_post", -2.4f, -30, 0.5f),
        Prop.Round("gate_post", 2.4f, -30, 0.5f),
        Prop.Block("gate_leaf", -2, -30, new Vector3(0.3f, 3, 0.3f), yaw: 105),
        Prop.Block("gate_leaf", 2, -30, new Vector3(0.3f, 3, 0.3f), yaw: 75),

        Chest("chest_wood", 0, -21),
        Prop.Block("sieve", -12, -18, new Vector3(2.4f, 2, 2.6f)),
        Prop.Plain("sieve_tray", -12, -18),
        Prop.Block("tool_bench", 12, -19, new Vector3(3, 1.5f, 1.4f)),

        Prop.Round("broken_cart_1", 10, -27, 0.9f, yaw: 20),
        Prop.Round("broken_cart_1", 14, -25, 0.9f, yaw: 130),
        Prop.Round("broken_cart_1", 14, -14, 0.9f, yaw: 250),
        Prop.Round("broken_cart_1", 11, -13.5f, 0.9f, yaw: 70),
        Prop.Round("broken_cart_1", -11, -27.5f, 0.9f, yaw: 190),
        Prop.Round("rubble_1", -14, -25, 0.8f, yaw: 30),
        Prop.Round("rubble_1", -11, -13.5f, 0.8f, yaw: 110),
        Prop.Round("rubble_1", -15, -14, 0.8f, yaw: 200),
        Prop.Round("rubble_1", 7, -27, 0.8f, yaw: 290),
        Prop.Round("rubble_1", 15, -21.5f, 0.8f, yaw: 60),
        Prop.Round("dune_heap_1", -6, -27, 0.8f),
        Prop.Round("dune_heap_1", -8.5f, -25.5f, 0.8f, yaw: 90),
        Prop.Round("dune_heap_1", 4.5f, -26.5f, 0.8f, yaw: 180),
        Prop.Round("dune_heap_1", 13, -28.5f, 0.8f, yaw: 270),

        Prop.Round("palm_1", -14.3f, -28.3f, 0.4f, yaw: 40),
        Prop.Round("palm_2", 14.2f, -17.3f, 0.4f, yaw: 200),
        Prop.Plain("pots", -9.3f, -16.2f, yaw: 30),
        Prop.Plain("crates", 8.8f, -16.6f, yaw: 15),
        Prop.Plain("agave", -4.2f, -28.6f),
        Prop.Plain("agave", 5.4f, -13.1f, yaw: 80),
        Prop.Plain("dry_bush", -13.8f, -21.5f, yaw: 50),
    };

    public static SceneObject Chest(string model, float x, float z)
    {
        var chest = Prop.Block(model + "_body", x, z, new Vector3(1.1f, 0.8f, 0.8f));
        chest.Add(Prop.Plain(model + "_lid", 0, 0.36f, y: 0.49f));
        return chest;
    }
}
