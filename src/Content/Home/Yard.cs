using Dunefall.Content.Buildings;
using Dunefall.Content.Machines;
using Dunefall.Content.Mining;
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

        Gate.Standing(0, -30),

        new SceneObject("Yard Chest") { Chest.Wood.Standing(0, -21) },
        Machine.Sieve.Standing("Sieve", -12, -18),
        Site.ToolBench.Standing(12, -19),

        Mineable.BrokenCart.Standing(10, -27, yaw: 20),
        Mineable.BrokenCart.Standing(14, -25, yaw: 130),
        Mineable.BrokenCart.Standing(14, -14, yaw: 250),
        Mineable.BrokenCart.Standing(11, -13.5f, yaw: 70),
        Mineable.BrokenCart.Standing(-11, -27.5f, yaw: 190),
        Mineable.Rubble.Standing(-14, -25, yaw: 30),
        Mineable.Rubble.Standing(-11, -13.5f, yaw: 110),
        Mineable.Rubble.Standing(-15, -14, yaw: 200),
        Mineable.Rubble.Standing(7, -27, yaw: 290),
        Mineable.Rubble.Standing(15, -21.5f, yaw: 60),
        Mineable.DuneHeap.Standing(-6, -27),
        Mineable.DuneHeap.Standing(-8.5f, -25.5f, yaw: 90),
        Mineable.DuneHeap.Standing(4.5f, -26.5f, yaw: 180),
        Mineable.DuneHeap.Standing(13, -28.5f, yaw: 270),

        Prop.Round("palm_1", -14.3f, -28.3f, 0.4f, yaw: 40),
        Prop.Round("palm_2", 14.2f, -17.3f, 0.4f, yaw: 200),
        Prop.Plain("pots", -9.3f, -16.2f, yaw: 30),
        Prop.Plain("crates", 8.8f, -16.6f, yaw: 15),
        Prop.Plain("agave", -4.2f, -28.6f),
        Prop.Plain("agave", 5.4f, -13.1f, yaw: 80),
        Prop.Plain("dry_bush", -13.8f, -21.5f, yaw: 50),
    };
}
