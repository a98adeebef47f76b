using System.Numerics;
using Dunefall.Content.Buildings;
using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Content.Home;

/// The heart of the village, round the dead tree.
public static class Green
{
    public static SceneObject Compose(ZoneGameplay zone) => new("Green")
    {
        RuinedWall.Between(-17.5f, -11.5f, -17.5f, 15),
        RuinedWall.Between(17.5f, 15, 17.5f, -11.5f),
        RuinedWall.Between(-17.5f, 15, 17.5f, 15),

        PathBoulders(opens: zone),

        OldTree.Standing(0, 1),
        Site.VacuumBench.Standing(-5, -7, yaw: 270),
        Prop.Block("craft_table", 5, -7, new Vector3(2, 1.5f, 1.2f), yaw: 90),
        Chest.White.Standing(-2, -9),

        DryTree(-8.5f, -10), DryTree(-16, -10), DryTree(-16, -5.5f), DryTree(-6, 3.5f), DryTree(-6, 13.5f), DryTree(5.5f, 13.5f), DryTree(6, 4),
        Boulder(8.5f, -10), Boulder(10.5f, -7), Boulder(13, -10), Boulder(15.5f, -10), Boulder(13.5f, -5.5f), Boulder(9, -5), Boulder(-6, 0.5f),

        Prop.Round("palm_2", 15.8f, 13.2f, 0.4f, yaw: 120),
        Prop.Round("palm_1", -15.9f, 13.1f, 0.4f, yaw: 300),
        Prop.Plain("agave", -3.4f, -2.8f, yaw: 20),
        Prop.Plain("dry_bush", 3.1f, -1.9f, yaw: 120),
    };

    static SceneObject PathBoulders(ZoneGameplay opens)
    {
        var group = new ResourcesGroup();
        group.OnGroupCompleted += opens.Open;
        group.OnGroupInit += isDone =>
        {
            if (isDone)
                opens.Open();
        };
        var boulders = new SceneObject("Path Boulders")
        {
            group,
            Mineable.PathBoulder.Standing(-2.6f, -11.4f, yaw: 10),
            Mineable.PathBoulder.Standing(0, -11.4f, yaw: 130),
            Mineable.PathBoulder.Standing(2.6f, -11.4f, yaw: 250),
        };
        CountAloud(boulders);
        return boulders;
    }

    /// Each one that falls sounds a note higher.
    static void CountAloud(SceneObject boulders)
    {
        var source = new AudioSource();
        var notes = AudioClips.FindAll("ui_step");
        int fallen = 0;
        foreach (var boulder in boulders.GetAllInChildren<ExtractableResource>(includeInactive: true))
            boulder.onFelledNotLoaded += _ => source.PlayOneShot(notes[fallen++ % notes.Length]);
        boulders.Add(source);
    }

    static SceneObject DryTree(float x, float z) => Mineable.DryTree.Standing(x, z, yaw: x * 37 + z * 53);

    static SceneObject Boulder(float x, float z) => Mineable.Boulder.Standing(x, z, yaw: x * 41 + z * 29);
}
