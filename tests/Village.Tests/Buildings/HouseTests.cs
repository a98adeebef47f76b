/*
 * Checks beds from three sides: what the houses offer, what the counter and the price boards tell
 * the player, and where the villagers really settle. Numbers come from the village manager and
 * from the Dorm of each house, and the tests wait until the villagers have arrived or settled
 * before comparing them. The last test rewrites a save by hand between Save and Start, so that one
 * house holds more people than its level provides for.
 */
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

/// <summary>Tests how many beds the houses have and who gets them.</summary>
public sealed class HouseTests : InStory
{
    /// <summary>
    /// This and the counter are fetched at each use, so they belong to the current village even
    /// after a new start.
    /// </summary>
    static VillageManager People => DiNodeExternal.Get<VillageManager>()!;
    static string Counter => UIManager.instance!.GetInChildren<UIVillagersCountInfo>()!.countText.text;

    [Fact]
    public void A_finished_village_has_exactly_one_bed_for_each_villager()
    {
        Begin("free");
        // Levels are raised one by one until the panel reports its last, so the test needn't know
        // how many a house has.
        foreach (var house in SceneManager.FindAll<Dorm>())
            while (!house.upgradePanel.IsMaxLevel)
                house.upgradePanel.SetLevel(house.Level + 1, isUpgrade: true);
        // Inactive villagers are included, because those who haven't appeared yet need a bed as
        // well.
        int all = SceneManager.FindAll<VillagerRoot>(includeInactive: true).Count;
        stage.RunUntil(() => People.ArrivedVillagersCount == all, seconds: 20);
        Assert.Equal($"{all}/{all}", Counter);
        stage.RunUntil(() => People.SettledVillagersCount == all, seconds: 120);
        // Everyone settled means that no bed is missing, and no free slot means that none is left
        // over. Together they give exactly one each.
        Assert.False(People.HasAnyFreeSlot());
    }

    [Fact]
    public void The_counter_includes_new_beds_as_soon_as_their_house_is_finished()
    {
        Begin("house_b");
        BeRich();
        Go(Panel("House B").transform.Position);
        Panel("House B").Buy();
        stage.Run(5);
        // Makes sure that the house is still being built, so that "2/2" really shows the beds
        // aren't counted too early.
        Assert.True(Panel("House B").IsProcessUpdate);
        Assert.Equal("2/2", Counter);
        stage.RunUntil(() => Find("House B").Get<Dorm>()!.building.CountBuild > 0, seconds: 60);
        // The counter gets one frame to take over the two new beds.
        stage.Frames();
        Assert.Equal("2/4", Counter);
    }

    [Fact]
    public void The_price_board_of_a_house_opens_only_after_a_newcomer_has_moved_in()
    {
        Begin("free_joss");
        stage.RunUntil(static () => People.SettledVillagersCount == 2, seconds: 60);
        VillagerState[] newcomers = [Free("Joss"), Free("Tilda")];
        // The hero waits at the door from the start, so the board stays closed because of the
        // newcomers and not because he is too far away.
        Go(Find("House B").Get<Dorm>()!.EnterPoint.Position);
        var board = Panel("House B Rooms").Get<PanelLook>()!;
        // The board must stay closed in every step of 0.1 s until both newcomers have reached
        // their routine. Only then may it open.
        for (; Array.Exists(newcomers, static one => one.Action != ActionType.Routine); stage.Run(0.1))
            Assert.False(board.IsNear);
        stage.RunUntil(() => board.IsNear, seconds: 10);
    }

    [Theory]
    [InlineData("House A", true)]
    [InlineData("House B", false)]
    public void The_price_of_a_house_promises_new_beds_only_if_the_next_level_has_them(string name, bool givesBeds)
    {
        Begin("house_a2");
        var house = Find(name).Get<Dorm>()!;
        Go(house.upgradePanel.transform.Position);
        stage.Run(1.5);
        int[] beds = [.. house.dormConfig.levels.Select(static level => level.VillagersSlotsCount)];
        // Checks the row against the configuration first, so changed bed numbers are reported here
        // and not as a wrong text on the board.
        Assert.Equal(givesBeds, beds[1] > beds[0]);
        Assert.Equal([givesBeds ? $"{beds[0]} → {beds[1]}" : $"{beds[0]}", "30 → 60"],
            house.upgradePanel.GetAllInChildren<UP_UIAdditionalInfo>().Select(Seen));

        // Only parts that are switched on are joined, as a player would see them: "1 → 2" with all
        // three, or just "2" when old value and arrow are hidden.
        static string Seen(UP_UIAdditionalInfo row)
        {
            string before = row.currentValue.sceneObject.IsActive ? row.currentValue.text + " " : "";
            string arrow = row.arrow.sceneObject.IsActive ? "→ " : "";
            return before + arrow + row.nextValue.text;
        }
    }

    /// <summary>In earlier versions every house had up to five beds.</summary>
    [Fact]
    public void Villagers_keep_the_beds_that_an_earlier_version_gave_them()
    {
        Begin("house_a2");
        stage.RunUntil(() => People.SettledVillagersCount == 10, seconds: 120);
        Save();
        ByHand.Edit(Path.Combine(folder, "persistent", "Saves", "save_default.json"), static text =>
        {
            var save = JsonNode.Parse(text)!;
            var records = save["ScenesSaves"]!["World_2"]!["saveDatas"]!;
            JsonNode full = Record("House B Rooms");
            JsonNode empty = Record("House C Rooms");
            full["level"] = 1;
            // A JSON node can have only one parent, so each key is copied. Adding the original
            // would throw.
            foreach (var person in empty["SettledVillagersSaveKeys"]!.AsArray())
                full["SettledVillagersSaveKeys"]!.AsArray().Add(person!.DeepClone());
            empty["SettledVillagersSaveKeys"] = new JsonArray();
            (records["House B Rooms"], records["House C Rooms"]) = (full.ToJsonString(), empty.ToJsonString());
            return save.ToJsonString();

            // Each record is itself JSON stored as a string, so it has to be parsed a second time
            // here and turned back into a string above.
            JsonNode Record(string name) => JsonNode.Parse((string)records[name]!)!;
        });

        Start();
        // House B holds its own two villagers and the two moved over from House C.
        Assert.Equal((4, 0),
            (Find("House B").Get<Dorm>()!.VillagersCount, Find("House C").Get<Dorm>()!.VillagersCount));
        // There is a free slot although 10 people face a capacity of 10: House B holds more than
        // it has beds for, which leaves those of House C empty.
        Assert.Equal((10, 10, true), (People.SettledVillagersCount, People.Capacity, People.HasAnyFreeSlot()));
    }
}
