using Dunefall.Content.Buildings;
using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Sound;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Home;

/// <summary>The heart of the village, around the dead tree.</summary>
public static class Green
{
    public static SceneObject Compose() => new("Green")
    {
        // The walls have gaps for the ways to the works, the fields and the heights.
        RuinedWall.Between(-17.5f, -11.5f, -17.5f, -10.2f), RuinedWall.Between(-17.5f, -3.8f, -17.5f, 15),
        RuinedWall.Between(17.5f, 15, 17.5f, -4.8f), RuinedWall.Between(17.5f, -9.2f, 17.5f, -11.5f),
        RuinedWall.Between(-17.5f, 15, -2, 15), RuinedWall.Between(2, 15, 17.5f, 15),

        PathBoulders(),

        OldTree.Standing(0, 1),
        Site.VacuumBench.Standing(-5, -7, yaw: 270),
        CraftTableSite.Standing("Craft Table", 5, -7, yaw: 90),
        Chest.White.Standing("Green", 2.6f, -9),

        DryTree(1, -8.5f, -10), DryTree(2, -16.6f, -10.4f), DryTree(3, -9.6f, 13.9f), DryTree(4, -6.6f, 1.8f),
        DryTree(5, -6, 13.5f), DryTree(6, 5.5f, 13.5f), DryTree(7, 6.8f, -0.8f),
        Boulder(1, 7.4f, -10.1f), Boulder(2, 9.7f, -8.9f), Boulder(3, 11.6f, -10.2f),
        Boulder(4, 15.7f, -10.1f), Boulder(5, 13.7f, -10.4f), Boulder(6, 4.8f, 12), Boulder(7, -2.2f, 12.1f),

        // Traces of the people who loved the tree, and the first sprouts around it.
        Prop.Plain("mosaic", 0, 1),
        Prop.Plain("sprouts", 1.7f, 0.2f), Prop.Plain("sprouts", -1.6f, 1.3f, yaw: 130),
        Prop.Plain("sprouts", 1.1f, 2.6f, yaw: 250),
        Prop.Round("wish_ribbons", -3.4f, -2.2f, 0.15f, yaw: 20), Prop.Round("wish_ribbons", 4.2f, -2, 0.15f, yaw: 170),
        Prop.Round("wish_ribbons", -3.7f, 3.6f, 0.15f, yaw: 250),
        Prop.Round("wish_ribbons", 3.7f, 3.6f, 0.15f, yaw: 80),
        Prop.Round("lamp_post", -7.4f, -6.7f, 0.2f, yaw: 10), Prop.Round("lamp_post", 7.4f, -6.7f, 0.2f, yaw: 190),

        Prop.Round("lamp_post", -8.4f, 2.4f, 0.2f, yaw: 60), Prop.Round("palm_1", -8.6f, 14.3f, 0.4f, yaw: 200),

        Strewn.Over(-17, -10.5f, 17, 14.5f, 90, "tuft_1", "shards_2", "tuft_1", "tuft_1", "shards_1"),

        // Towers and plants along the walls.
        Prop.Round("wall_tower_2", -17.5f, 15, 1), Prop.Round("wall_tower_2", 17.5f, 15, 1),
        Prop.Round("wall_tower", -4.2f, 15.4f, 1), Prop.Round("wall_tower", 4.2f, 15.4f, 1),
        Prop.Round("palm_2", 15.6f, 12.9f, 0.4f, yaw: 120), Prop.Round("palm_1", -16.4f, 13.4f, 0.4f, yaw: 300),
        Prop.Round("palm_1", 16.4f, 10.2f, 0.4f, yaw: 170), Prop.Round("palm_2", 16.8f, -2.4f, 0.4f, yaw: 60),
        Prop.Plain("bougainvillea", 17.4f, 9.5f, yaw: 90), Prop.Plain("bougainvillea", 17.4f, 0.5f, yaw: 90),
        Prop.Plain("bougainvillea", -17.4f, -2.2f, yaw: 270),
        Prop.Plain("bougainvillea", -8, 14.9f), Prop.Plain("bougainvillea", 9.5f, 14.9f),

        // Birds that fly from one end of the village to the other.
        Animal.Flock(new Vector3(-56, 6.8f, -31), new Vector3(112, 0, 56), pause: 11),
        Animal.Flock(new Vector3(56, 7.4f, -16), new Vector3(-112, 0, 42), pause: 25, delay: 21),

        // The remains of an old garden in the east.
        Prop.Arch(11.4f, 12.9f, yaw: 4),
        Prop.Solid("pots", 7.1f, 14, yaw: 140), Prop.Solid("crates", 13.6f, 11.4f, yaw: 40),
        Prop.Line("laundry", 12.5f, 10.2f, yaw: -8),
        Prop.Plain("agave", 15.4f, 6.8f, yaw: 70), Prop.Plain("agave", 5.6f, 4.3f, yaw: 150),
        Prop.Plain("dry_bush", 15.9f, -4, yaw: 120), Prop.Plain("dry_bush", 7.1f, 11, yaw: 30),
        Prop.Plain("agave", -8.6f, -7.6f, yaw: 20), Prop.Solid("pots", -14.4f, -10.6f, yaw: 60),

        // Dead plants. The people who planted them are long gone.
        Prop.Plain("flower_bed_dry", 16.7f, 5.3f, yaw: 90),
        Prop.Plain("dry_bush", -13.2f, 13.9f, yaw: 80), Prop.Plain("dry_bush", 16.5f, 8.7f, yaw: 160, scale: 0.7f),
        Prop.Round("young_tree_dry", 8, 13, 0.4f, yaw: 30),
    };

    static SceneObject PathBoulders()
    {
        var boulders = new SceneObject("Path Boulders", at: new Vector3(0, 0, -11.4f))
        {
            Mineable.PathBoulder.Standing("1", -2.6f, 0, yaw: 10),
            Mineable.PathBoulder.Standing("2", 0, 0, yaw: 130),
            Mineable.PathBoulder.Standing("3", 2.6f, 0, yaw: 250),
        };
        PlayNotes(boulders);
        return boulders;
    }

    /// <summary>Plays a note for each boulder that the hero breaks, each higher than the last.</summary>
    static void PlayNotes(SceneObject boulders)
    {
        var source = new AudioSource();
        var notes = AudioClips.FindAll("ui_step");
        int fallen = 0;
        foreach (var boulder in boulders.GetAllInChildren<ExtractableResource>(includeInactive: true))
            boulder.onFelledNotLoaded += _ => source.PlayOneShot(notes[fallen++ % notes.Length]);
        boulders.Add(source);
    }

    static SceneObject DryTree(int number, float x, float z) =>
        Mineable.DryTree.Standing($"Green {number}", x, z, yaw: x * 37 + z * 53);

    static SceneObject Boulder(int number, float x, float z) =>
        Mineable.Boulder.Standing($"Green {number}", x, z, yaw: x * 41 + z * 29);
}
