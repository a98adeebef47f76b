using Dunefall.Content.Buildings;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Sound;
using Dunefall.Game.Crafting;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Home;

/// <summary>The quarter west of the green, behind fallen trunks: furnaces, iron, and two villagers who are trapped
/// under a roof.</summary>
public static class WorksQuarter
{
    public static SceneObject Compose() => new("Works")
    {
        RuinedWall.Between(-39, -12, -17.5f, -12),
        RuinedWall.Between(-39, 13, -39, -12), RuinedWall.Between(-17.5f, 13, -39, 13),
        new SceneObject("Gate Trunks", at: new Vector3(-17.5f, 0, -7))
        {
            Mineable.GateTrunk.Standing("1", 0, -1.8f, yaw: 15),
            Mineable.GateTrunk.Standing("2", 0, 0, yaw: 130),
            Mineable.GateTrunk.Standing("3", 0, 1.8f, yaw: 260),
        },
        Site.Glassworks.Standing(-22, 5),
        Site.HouseC.Standing(-34, 5),
        Site.BikeWorkshop.Standing(-25, -4),
        Villager.Joss.Trapped(-36, -7, yaw: 180, Mineable.Beams.Standing("Joss", -36, -7.4f, yaw: 70)),
        Villager.Tilda.Trapped(-27, 0.8f, yaw: 180, Mineable.Beams.Standing("Tilda", -27, 0.4f, yaw: -30)),

        BurnerPlan(-29, 3.5f),

        Trunk(1, -33.2f, -9), Trunk(2, -29.4f, -8.4f), Trunk(3, -33, -5.4f),
        Trunk(4, -36.6f, -1.8f), Trunk(5, -30.2f, -2.2f), Trunk(6, -28, 9),
        Vein(1, -20, 11.7f), Vein(2, -24, 11.7f), Vein(3, -28, 11.7f), Vein(4, -32, 11.7f),
        Vein(5, -36, 11.7f), Vein(6, -36, -10.9f), Vein(7, -31, -10.9f), Vein(8, -26, -10.9f),
        // Heaps of sand beside the oven, which needs it to make glass.
        Mineable.DuneHeap.Standing("Works 1", -18.8f, 0.6f, yaw: 70),
        Mineable.DuneHeap.Standing("Works 2", -18.8f, -1.6f, yaw: 200),
        Chest.Blue.Standing("Works", -37, 9),

        Prop.Round("lamp_post", -19.3f, -3.6f, 0.2f, yaw: 40),
        Prop.Solid("pots", -25.9f, 5.9f, yaw: 80), Prop.Solid("crates", -27.6f, 5.8f, yaw: 15),
        Prop.Plain("dry_bush", -38, 3, yaw: 50), Prop.Round("palm_2", -38, -10.4f, 0.4f, yaw: 20),
        Prop.Plain("flower_bed_dry", -30.7f, 3.6f, yaw: 8), Prop.Plain("flower_bed_dry", -27.3f, 3.6f, yaw: 90),
        Prop.Plain("dry_bush", -24.2f, 9.6f, yaw: 120), Prop.Plain("dry_bush", -37.6f, -5.2f, yaw: 90),
        Prop.Round("young_tree_dry", -19.2f, -10.6f, 0.4f, yaw: 80),
        Prop.Round("young_tree_dry", -37, 1.2f, 0.4f, yaw: 140),
        Strewn.Over(-38, -11, -18.5f, 12, 60, "tuft_1", "shards_2", "shards_1", "shards_1", "tuft_2"),
    };

    /// <summary>Returns the plan of the burner. Once the hero has picked it up, he can make one.</summary>
    static SceneObject BurnerPlan(float x, float z)
    {
        var place = Find.Lying(Item.Plan, 1, new Vector3(x, 0, z), "Burner Plan");
        place.name = "Burner Plan";
        var plan = place.GetInChildren<PickUpResource>(includeInactive: true)!;
        plan.sceneObject.Add(new PickUpTarget(), new Blueprint { recipe = Craft.Burner.recipe, pickUpResource = plan });
        plan.onTake += () =>
            PassingSound.Play(AudioClips.Find("jingle_plan"), place.transform.Position, spatialBlend: 0);
        return place;
    }

    static SceneObject Trunk(int number, float x, float z) =>
        Mineable.OldTrunk.Standing($"Works {number}", x, z, yaw: x * 31 + z * 17);
    static SceneObject Vein(int number, float x, float z) =>
        Mineable.IronVein.Standing($"Works {number}", x, z, yaw: z > 0 ? 0 : 180);
}
