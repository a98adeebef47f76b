using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Storage;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class SandTests : InGame
{
    const float FieldStartZ = -24;
    const float FieldEndZ = -12;
    const float LaneX = -4;

    static SceneObject Yard => SceneManager.Active.FindObject("Sand Yard")!;
    static SandPlane Plane => Yard.Get<SandPlane>()!;
    Player_DiggingSand Digging => player.Hero.GetInChildren<Player_DiggingSand>()!;
    bool IsBusy => player.Hero.Get<GameplayAttributes>()!.HasTag(GameplayTag.CharacterInAction);

    [Fact]
    public void Walking_into_the_sand_clears_a_lane_and_fills_the_vacuum()
    {
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        float freeSpeed = player.Hero.Get<MovementEngine>()!.CurrentSpeed;
        player.WalkTo(new Vector3(LaneX, 0, -18));
        Assert.True(Digging.IsDigging && IsBusy);
        Assert.InRange(player.Hero.Get<MovementEngine>()!.CurrentSpeed, 2, freeSpeed - 1);
        player.WalkTo(new Vector3(LaneX, 0, FieldEndZ - 2));
        stage.Run(1);
        Assert.False(Digging.IsDigging);
        Assert.Equal(freeSpeed, player.Hero.Get<MovementEngine>()!.CurrentSpeed);

        float cleared = Plane.startArea - Plane.currentArea;
        Assert.InRange(cleared, 15, 30);
        Assert.Equal(Yard.Get<SandPlaneGameplay>()!.CalculateCollectedResourceCount(cleared / Plane.startArea / 0.9f),
            player.Has(Item.Sand));
        player.WalkTo(new Vector3(LaneX, 0, -18), seconds: 1.5);
        stage.Run(1);
        Assert.False(IsBusy);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_hero_swings_his_vacuum_only_where_there_is_sand()
    {
        string Arms() => player.Hero.GetInChildren<Animator>()!.Current(1).Name;
        Assert.Equal("none", Arms());
        player.Hero.Get<CharacterEquipment>()!.WearEquipment(Tool.Hoover, 0);
        stage.Run(1);
        Assert.Equal("hold", Arms());
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        player.WalkTo(new Vector3(LaneX, 0, -18));
        Assert.Equal("vacuum", Arms());
        Digging.LockAnimation = true;
        player.WalkTo(new Vector3(LaneX, 0, -16));
        Assert.Equal((true, "hold"), (Digging.IsDigging, Arms()));
        Digging.LockAnimation = false;
        player.WalkTo(new Vector3(LaneX, 0, -14));
        Assert.Equal("vacuum", Arms());
    }

    [Fact]
    public void Sand_stops_a_hero_with_a_full_vacuum()
    {
        int overheated = 0;
        Digging.onOverheated += isOn => overheated += isOn ? 1 : 100;
        Digging.useEnergy = true;
        Bag.Add(Item.Sand, 25);
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        Touches.Script.Steer(new Vector2(0.2f, 1));
        stage.Run(3);
        Assert.InRange(player.Hero.transform.Position.Z, FieldStartZ - 1, FieldStartZ + 0.5f);
        Assert.Equal(0, Plane.cleaningProgressNormalized);
        Assert.Equal(1, overheated);

        Bag.Remove(Item.Sand, 25);
        stage.Run(2);
        Assert.InRange(player.Hero.transform.Position.Z, FieldStartZ + 2, FieldEndZ);
    }

    [Fact]
    public void The_bag_fills_with_sand_to_its_last_place_and_not_beyond_each_time()
    {
        Yard.Get<SandPlaneGameplay>()!.ResourceCount = 900;
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        Touches.Script.Steer(new Vector2(0.2f, 1));
        for (int bag = 0; bag < 3; bag++)
        {
            stage.Run(4);
            Assert.Equal((25, false), (player.Has(Item.Sand), Digging.HasFreeSpace()));
            Bag.Remove(Item.Sand, 25);
        }
    }

    [Fact]
    public void Dug_sand_that_still_flies_to_the_bag_is_there_after_a_restart()
    {
        Yard.Get<SandPlaneGameplay>()!.ResourceCount = 900;
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        Touches.Script.Steer(new Vector2(0.2f, 1));
        int dug = 0;
        stage.RunUntil(() => (dug = 25 - Digging.FreeSpace) > player.Has(Item.Sand));
        Restart();
        Assert.Equal(dug, player.Has(Item.Sand));
    }

    /// <summary>The sand in front of the chest is dug from one side to the other, as far as these metres from the
    /// chest's middle.</summary>
    [Theory]
    [InlineData(-0.2f, false), InlineData(0.25f, true), InlineData(1.2f, true)]
    public void A_buried_chest_can_be_opened_as_soon_as_its_lock_and_one_corner_are_free(float dugTo, bool opens)
    {
        var chest = SceneManager.FindAll<ExtractableResource>()
            .Single(static one => one.chestType == ExtractableResource.ChestType.White);
        var green = SceneManager.Active.FindObject("Sand Green")!;
        var sand = green.Get<SandSurface>()!;
        Assert.True(chest.IsLockExtracion);
        // Sand is removed only on the side of the player. Behind the chest it still leans on the lid.
        for (int i = 0; i < sand.Heights.Length; i++)
            if (green.transform.Position + new Vector3(i % SandSurface.Cells, 0, i / SandSurface.Cells)
                * SandSurface.CellSize - chest.transform.Position
                is { Z: < 0 } offset && offset.Length() < 1.2f && offset.X < dugTo)
                sand.Heights[i] = 0;
        green.Get<SandPlane>()!.RecalculateCpuInfoOfHeightMap();
        stage.Run(0.5);
        Assert.Equal((!opens, false), (chest.IsLockExtracion, green.Get<SandPlaneGameplay>()!.IsCleaned));

        Restart();
        chest = SceneManager.FindAll<ExtractableResource>()
            .Single(static one => one.chestType == ExtractableResource.ChestType.White);
        Assert.Equal(!opens, chest.IsLockExtracion);
    }

    /// <summary>A freed villager couldn't follow the hero through the remaining sand. The message appears each time
    /// that the hero comes or tries again.</summary>
    [Fact]
    public void A_message_asks_the_hero_to_clear_the_sand_before_he_can_free_a_villager()
    {
        var rubble = Find("Mira").Get<VillagerMind>()!.targetResource[0];
        Stand(1.5f);
        Assert.Equal((true, true), (rubble.IsLockExtracion, IsMessageShown()));
        stage.Run(4);
        Assert.False(IsMessageShown());
        Stand(6);
        Stand(1.5f);
        Assert.True(IsMessageShown());
        stage.Run(4);
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.2);
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(1.2);
        Assert.True(IsMessageShown());

        stage.Run(4);
        Stand(6);
        Find("Sand West").Get<SandPlaneGameplay>()!.ForceClean();
        Stand(1.5f);
        Assert.Equal((false, false), (rubble.IsLockExtracion, IsMessageShown()));

        bool IsMessageShown() =>
            SceneManager.FindAll<TextIconPopup>().Any(static one => one.text.text == "Clear the sand");

        void Stand(float away)
        {
            player.Hero.Get<Rigidbody>()!.Position = rubble.transform.Position - away * Vector3.UnitZ;
            stage.Run(1);
        }
    }

    /// <summary>No corn grows there yet: the field isn't clear and the bed isn't built.</summary>
    [Fact]
    public void Corn_that_does_not_grow_yet_shows_no_message_about_sand()
    {
        var field = Find("Sand Field");
        var sand = field.Get<SandSurface>()!;
        var bed = Find("Corn Bed A").transform.Position;
        for (int i = 0; i < sand.Heights.Length; i++)
        {
            var cell = new Vector3(i % SandSurface.Cells, 0, i / SandSurface.Cells) * SandSurface.CellSize;
            if (Vector3.Distance(field.transform.Position + cell, bed) < 5)
                sand.Heights[i] = 0;
        }
        field.Get<SandPlane>()!.RecalculateCpuInfoOfHeightMap();
        player.Hero.Get<Rigidbody>()!.Position = bed;
        stage.Run(1);
        Assert.DoesNotContain(SceneManager.FindAll<TextIconPopup>(), static one => one.text.text == "Clear the sand");
    }

    [Fact]
    public void The_same_message_is_never_shown_twice_at_once()
    {
        var rubble = Find("Mira").Get<VillagerMind>()!.targetResource[0].transform.Position;
        foreach (float away in (ReadOnlySpan<float>)[1.5f, 6, 1.5f])
        {
            player.Hero.Get<Rigidbody>()!.Position = rubble - away * Vector3.UnitZ;
            stage.Run(1);
            Assert.Single(SceneManager.FindAll<TextIconPopup>(), static one => one.text.text == "Clear the sand");
        }
    }

    /// <summary>The last tenth of the sand disappears by itself, so the player needn't look for the last bit.</summary>
    [Fact]
    public void The_progress_of_a_dune_shows_the_cleared_share_and_jumps_to_the_end_at_nine_tenths()
    {
        var goal = new OnSandCleaned { sandPlane = Yard.Get<SandPlaneGameplay>()! };
        goal.InitCondition(Yard);
        var sand = Yard.Get<SandSurface>()!;
        int[] cells = [.. Enumerable.Range(0, sand.Heights.Length)
            .Where(i => SandPlane.Red(sand.Heights[i]) > SandPlane.thresholdPixel)];
        int cleared = 0;
        foreach (float share in (ReadOnlySpan<float>)[0.3f, 0.6f, 0.89f])
        {
            for (; cleared < share * cells.Length; cleared++)
                sand.Heights[cells[cleared]] = 0;
            Plane.RecalculateCpuInfoOfHeightMap();
            stage.Run(0.2);
            Assert.Equal((share, false), (MathF.Round(goal.Progress, 2), goal.IsDone));
        }
        for (; cleared < 0.91f * cells.Length; cleared++)
            sand.Heights[cells[cleared]] = 0;
        Plane.RecalculateCpuInfoOfHeightMap();
        stage.Run(0.2);
        Assert.Equal((1, true), (goal.Progress, goal.IsDone));
    }

    [Fact]
    public void Sand_that_is_too_heavy_for_the_vacuum_stays_and_shows_the_required_level()
    {
        int refusals = 0;
        var sand = Yard.Get<SandPlaneGameplay>()!;
        sand.ToolRequiredLevel = 1;
        sand.OnFailure += () => refusals++;
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.6);
        var popup = SceneManager.Active.Find<TextIconPopup>()!;
        Assert.Equal(("lvl 2", "VACUUM"), (popup.text.text, popup.text2.text));
        stage.Run(3);
        Assert.Equal((true, 1), (popup.sceneObject.IsActive, popup.group.alpha));
        Assert.Equal((1, 0), (refusals, Plane.cleaningProgressNormalized));
        Assert.InRange(player.Hero.transform.Position.Z, FieldStartZ - 1, FieldStartZ + 0.5f);

        Bag.GetSlot(Tool.Hoover, out EquipmentItemSlot? gun);
        gun!.UpTierLevel();
        stage.Run(1);
        Assert.True(Digging.IsDigging);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Cleared_sand_and_collected_finds_survive_restarts()
    {
        for (int i = 0; i < 2; i++)
        {
            player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
            player.WalkTo(new Vector3(LaneX, 0, -17));
        }
        stage.Run(2);
        float cleared = Plane.cleaningProgressNormalized;
        int sand = player.Has(Item.Sand);
        int finds = Finds();
        SceneManager.Active.FindObject("Sand West")!.Get<SandPlaneGameplay>()!.ForceClean();
        stage.Run(1.5);
        Save();

        Start();
        // The second restart comes before the sand has been measured again.
        Restart();
        Assert.Equal(cleared, Plane.cleaningProgressNormalized);
        Assert.Equal((sand, finds), (player.Has(Item.Sand), Finds()));
        Assert.False(SceneManager.Active.FindObject("Sand West")!.IsActive);
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        player.WalkTo(new Vector3(LaneX, 0, -17), seconds: 2);
        Assert.Equal(sand, player.Has(Item.Sand));
        Assert.Empty(stage.Problems);

        static int Finds() => SceneManager.Active.FindObject("Sand Yard and Finds")!.transform.Children.ToArray()
            .Count(static one => one.sceneObject.IsActive);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_hero_whose_game_was_closed_while_he_dug_holds_his_previous_tool_again(bool hasPickaxe)
    {
        var equipment = player.Hero.Get<CharacterEquipment>()!;
        if (hasPickaxe)
        {
            var pickaxe = new EquipmentItemSlot(Tool.Pickaxe);
            player.Hero.Get<CharacterInventory>()!.AddCustomTypeItem(pickaxe);
            equipment.WearEquipment(pickaxe);
        }
        player.WalkTo(new Vector3(LaneX, 0, -20));
        Assert.True(equipment.HasSlot(Tool.Hoover));
        Restart();
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 2));
        stage.Run(1);
        Assert.Equal(hasPickaxe ? Tool.Pickaxe : null,
            player.Hero.Get<CharacterEquipment>()!.GetSlot(EquipmentItemType.Tool)?.Data);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_damaged_height_map_in_the_save_only_resets_its_own_field()
    {
        player.WalkTo(new Vector3(LaneX, 0, -20));
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 2));
        Save();
        string path = Path.Combine(folder, "persistent", "Saves", "save_default.json");
        ByHand.Edit(path, static text =>
        {
            var save = DocumentJson.Read(text)!;
            save["ScenesSaves"]!["World_2"]!["saveDatas"]!["Sand Yard"] =
                JsonValue.Create("""{"IsCleaned":false,"heighmap":"iVBORw0KGgo="}""");
            return DocumentJson.Write(save);
        });

        Start();
        Assert.Equal(0, Plane.cleaningProgressNormalized);
        Assert.Contains("The texture can't be loaded", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_hero_whose_vacuum_is_switched_off_while_digging_walks_at_full_speed_again()
    {
        player.WalkTo(new Vector3(LaneX, 0, FieldStartZ - 1));
        float speed = player.Hero.Get<MovementEngine>()!.CurrentSpeed;
        Touches.Script.Steer(new Vector2(0, 1));
        stage.RunUntil(() => Digging.IsDigging);
        stage.Frames(5);
        Assert.True(IsBusy);
        Digging.Enabled = false;
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(0.5);
        Assert.False(IsBusy);
        Assert.Equal(speed, player.Hero.Get<MovementEngine>()!.CurrentSpeed);
        Digging.Enabled = true;
        player.WalkTo(new Vector3(LaneX, 0, -18));
        Assert.True(IsBusy);
    }

    [Fact]
    public void A_quarter_of_the_village_is_open_or_closed_as_before_after_a_restart()
    {
        Assert.False(Green.IsOpen);
        Green.Open();
        Restart();
        Assert.True(Green.IsOpen);
        Assert.Same(Green, ZoneGameplay.FindZone(new Vector3(3, 0, 3)));
        Assert.Null(ZoneGameplay.FindZone(new Vector3(3, 0, -20)));
        Green.Close();
        Restart();
        Assert.False(Green.IsOpen);
    }

    [Fact]
    public void A_quarter_announces_its_opening_once_until_it_closes_again()
    {
        int announcements = 0;
        Green.OnOpen += () => announcements++;
        Green.Open();
        Green.Open();
        Assert.Equal(1, announcements);
        Green.Close();
        Green.Open();
        Assert.Equal(2, announcements);
    }

    [Fact]
    public void The_sand_of_a_step_gleams_only_while_the_bag_has_room()
    {
        var sand = Yard.Get<SandSurface>()!;
        var goal = new OnSandCleaned { sandPlane = Yard.Get<SandPlaneGameplay>()! };
        stage.Add(new ConditionValidator { conditionArray = { Conditions = [goal] } });
        Assert.True(Gleams());
        Bag.Add(Item.Sand, 1000);
        // The last gleam fades.
        stage.Run(2);
        Assert.False(Gleams());
        Bag.Remove(Item.Sand, player.Has(Item.Sand));
        Assert.True(Gleams());

        bool Gleams()
        {
            for (int i = 0; i < 300; i++)
            {
                stage.Frames();
                if (sand.GetFloat(Renderer.Lerp) > 0)
                    return true;
            }
            return false;
        }
    }

    static ZoneGameplay Green => SceneManager.Active.Find<ZoneGameplay>()!;
}
