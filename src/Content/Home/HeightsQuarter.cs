using Dunefall.Content.Buildings;
using Dunefall.Content.Journeys;
using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Home;

/// <summary>The quarter north of the green, behind an iron grille. The road out of the village begins here.</summary>
public static class HeightsQuarter
{
    public static SceneObject Compose() => new("Heights")
    {
        RuinedWall.Between(-15, 15, -15, 36), RuinedWall.Between(15, 36, 15, 15),
        RuinedWall.Between(-15, 36, 10, 36), RuinedWall.Between(14, 36, 15, 36),
        Lattice.Standing("North Lattice", 0, 15), NorthRoad.Compose(),
        Villager.Ada.Trapped(3.5f, 30.3f, yaw: 180, Mineable.FallenWall.Standing("Ada", 3.5f, 29.7f, yaw: 30)),
        Travellers.Compose(),
        Site.HouseD.Standing(-9, 24), Site.HouseE.Standing(9, 24),
        Site.LookoutTower.Standing(0, 28),

        Basalt(1, -13), Basalt(2, -10), Basalt(3, -7), Basalt(4, -4), Basalt(5, -1),
        Wreck(1, -13.5f, 21.8f), Wreck(2, 1.9f, 34), Wreck(3, -13.5f, 26),
        Wreck(4, 7.5f, 34), Wreck(5, -13.5f, 30), Wreck(6, 4.7f, 34),
        Chest.Green.Standing("Heights", -4.4f, 31.2f), Treasure(12.5f, 21.3f),

        Prop.Round("palm_1", -13.8f, 23.9f, 0.4f, yaw: 40), Prop.Round("palm_2", 13.8f, 27.4f, 0.4f, yaw: 140),
        Prop.Plain("bougainvillea", -14.9f, 21, yaw: 270),
        Prop.Plain("flower_bed_dry", -4.5f, 22.3f), Prop.Plain("flower_bed_dry", 3.2f, 22.3f),
        Prop.Plain("dry_bush", -3, 17.2f, yaw: 70),
        Prop.Plain("dry_bush", 9.8f, 16.8f),
        Prop.Plain("dry_bush", -5.2f, 25.6f, yaw: 200),
        Prop.Plain("dry_bush", 13.2f, 29.6f, yaw: 40),
        Prop.Round("young_tree_dry", -13.2f, 18.2f, 0.4f),
        Prop.Round("young_tree_dry", 13.2f, 17.2f, 0.4f, yaw: 120),
        Prop.Round("young_tree_dry", -6.4f, 30, 0.4f, yaw: 60),
        Prop.Round("young_tree_dry", 10.8f, 28.6f, 0.4f, yaw: 250),
        Strewn.Over(-14, 16, 14, 35, 50, "tuft_1", "shards_2", "shards_1", "tuft_2", "shards_1"),
    };

    /// <summary>A glittering rock that only a steel pickaxe breaks, with a chest inside.</summary>
    static SceneObject Treasure(float x, float z)
    {
        var rock = Mineable.GlitteringRock.Standing("Heights", 0, 0, yaw: 40);
        var sparkles =
            ParticleKind.Sparkles with { PerSecond = 9, Size = 1.4f, Life = 0.9f, Radius = 1.2f, Upwards = 0.5f };
        var glitter = new ParticleEffect { kind = sparkles, loop = true };
        var chest = new SceneObject("Chest in the Rock", new Vector3(-0.2f, 0, -1.9f), active: false)
        {
            Chest.Green.Standing("Rock", 0, 0)
        };
        var resource = rock.GetInChildren<ExtractableResource>(includeInactive: true)!;
        resource.onFelled += _ =>
        {
            glitter.Enabled = false;
            MakeWay.Show(chest);
        };
        resource.onFelledNotLoaded += _ => chest.transform.TweenJump(chest.transform.Position, 1.6f, 1, 0.6f);
        return new SceneObject("Treasure Place", new Vector3(x, 0, z))
        {
            new SceneObject("Glittering Rock") { rock },
            new SceneObject("Glitter", at: new Vector3(0, 1.1f, 0)) { glitter }, chest,
        };
    }

    static SceneObject Basalt(int number, float x) => Mineable.Basalt.Standing($"Heights {number}", x, 34, yaw: x * 43);
    static SceneObject Wreck(int number, float x, float z) =>
        Mineable.IronWreck.Standing($"Heights {number}", x, z, yaw: 90 + x * 19 % 14);
}
