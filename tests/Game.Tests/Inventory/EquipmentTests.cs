using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.Wearing;
using Dunefall.Game.Player.View;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Inventory;

public sealed class EquipmentTests : OnStage
{
    readonly ExtractionTool pickaxe = new()
    {
        name = "Pickaxe",
        type = EquipmentItemType.Tool,
        id = 1,
        wearEffects = [Stronger(VariableMagnitude.Damage)],
        collectEffects = [Stronger(VariableMagnitude.Size)],
        tiers =
        [
            Tier("first", (VariableMagnitude.Damage, 2), (VariableMagnitude.Size, 100), (VariableMagnitude.Speed, 7)),
            Tier("second", (VariableMagnitude.Damage, 3), (VariableMagnitude.Size, 10)),
            Tier(null, (VariableMagnitude.Damage, 5), (VariableMagnitude.Size, 20)),
        ],
    };
    readonly VacuumCleanerTool hoover = new()
    {
        name = "Hoover", type = EquipmentItemType.Tool,
        tiers = [Tier("gun", (VariableMagnitude.Weapon_VG_Power, 1)), Tier(null)],
    };
    readonly GameplayAttributes attributes = new();
    readonly BuffVariable damage = new(1);
    readonly CharacterEquipment equipment = new();
    readonly CharacterInventory inventory;
    readonly Animator animator = new()
    {
        controller = new AnimatorController
        {
            parameters = [AnimatorParameter.Int("tool_id"), AnimatorParameter.Bool("vacuum")]
        },
    };
    readonly SceneObject hand = new("Hand");
    readonly List<string> told = [];
    readonly DiNode node;

    public EquipmentTests()
    {
        attributes.Registrate(Attribute.ExtractionDamage, damage);
        inventory = new CharacterInventory
        {
            root = new InventoryRoot { elements = [pickaxe, hoover, new CommonItem { name = "Wood" }] },
            externalSave = true, externalKey = "bag",
        };
        node = new DiNode { references = [equipment, attributes, animator] };
        equipment.OnEquipmentAdded += (slot, replaced) => told.Add($"+{slot.Data.name}{(replaced ? "!" : "")}");
        equipment.OnEquipmentRemoved += slot => told.Add("-" + slot.Data.name);
    }

    void Begin(params Component[] others)
    {
        var hero = new SceneObject("Hero")
        {
            node, attributes, inventory, equipment, animator, hand,
            new CharacterEquipmentView
            {
                equipment = equipment,
                viewSlots = [new() { slotType = EquipmentItemType.Tool, holder = hand.transform }]
            },
        };
        foreach (var other in others)
            hero.Add(other);
        stage.Add(hero);
        stage.Frames();
    }

    [Fact]
    public void A_garment_follows_the_body_of_its_wearer()
    {
        var body = new PeopleView();
        var view = new Template("Robe", static () => new SceneObject
        {
            new EquipView(), new PeopleView { model = "villager_mira" }, new Equipmentizer()
        });
        var robe =
            new EquipmentItem { name = "Robe", tiers = [new() { attachedTemplates = new() { { "view", view } } }] };
        var figure = stage.Add(new SceneObject("Figure") { new Animator { controller = new("people_clips") }, body });
        var socket = new EquipmentViewSlot { slotType = EquipmentItemType.Body, holder = figure.transform };
        socket.SetView(new(robe));
        var worn = socket.Instance!.View!;
        worn.transform.LocalPosition = new Vector3(5, 0, 0);
        Assert.Equal(body.Bounds, worn.Get<PeopleView>()!.Bounds);
    }

    EquipmentItemSlot Own(EquipmentItem item, int level = 0) =>
        new EquipmentItemSerialized(item, level).AddSlot(inventory.Collection, node);

    [Theory]
    [InlineData(2, VariableMagnitude.Speed, 7)]
    [InlineData(7, VariableMagnitude.Damage, 5)]
    [InlineData(-1, VariableMagnitude.Damage, 0)]
    [InlineData(0, VariableMagnitude.Radius, 0)]
    [InlineData(0, VariableMagnitude.Cooldown, 42)]
    public void A_tier_takes_values_that_it_does_not_define_from_lower_tiers(int level,
        VariableMagnitude magnitude, float value)
    {
        pickaxe.magnitudeModificators = [new Always { variableMagnitude = VariableMagnitude.Cooldown }];
        Assert.Equal(value, pickaxe.GetMagnitude(level, magnitude));
        Assert.Equal(value == 0 ? 1 : 0, stage.Problems.Count);
        Assert.Equal("second", pickaxe.FindTemplate<EquipView>(2, out var template) ? template.Name : "");
    }

    sealed class Always : MagnitudeModificator
    {
        public override float Calculate(int level, object owner) => 42;
    }

    [Fact]
    public void A_tool_leaves_a_trail_only_while_its_owner_works_with_it()
    {
        pickaxe.tiers[0].attachedTemplates = new()
        {
            { "view", new Template("long", static () => new SceneObject { new EquipView(), new TrailRenderer() }) }
        };
        Begin(new ActivateToolTrail());
        equipment.WearEquipment(Own(pickaxe));
        var trail = hand.GetInChildren<TrailRenderer>(includeInactive: true)!;
        Assert.False(trail.Enabled);

        attributes.AddTag(GameplayTag.CharacterInAction);
        Assert.True(trail.Enabled);
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        Assert.False(trail.Enabled);
    }

    [Fact]
    public void A_tool_strengthens_its_owner_according_to_its_tier()
    {
        Begin();
        var slot = Own(pickaxe);
        Assert.Equal(101, damage.value);
        slot.UpTierLevel();
        Assert.Equal(11, damage.value);
        equipment.WearEquipment(slot);
        Assert.Equal((14, 1), (damage.value, animator.GetInt("tool_id")));
        int changes = 0;
        damage.onChanged += _ => changes++;
        slot.SetLevel(9);
        Assert.Equal((26, 2), (damage.value, slot.TierLevel));
        Assert.Equal(2, changes);
        Assert.Contains("its highest level", stage.Problems.Single());
        equipment.RemoveEquipment(slot);
        Assert.Equal((21, 0), (damage.value, animator.GetInt("tool_id")));
    }

    [Fact]
    public void Only_one_tool_at_a_time_is_worn_and_shown_in_the_hand()
    {
        Begin();
        var axe = Own(pickaxe, level: 2);
        equipment.WearEquipment(axe);
        equipment.WearEquipment(axe);
        Assert.Equal("second(Clone)", Shown());
        equipment.WearEquipment(Own(hoover));
        Assert.Equal(["+Pickaxe", "-Pickaxe", "+Pickaxe!", "-Pickaxe", "+Hoover!"], told);
        stage.Run(0.3);
        Assert.Equal("gun(Clone)", Shown());
        Assert.True(animator.GetBool("vacuum"));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_type_of_equipment_stays_locked_until_its_last_lock_is_removed()
    {
        Begin();
        var axe = Own(pickaxe);
        equipment.SetSlotLock(EquipmentItemType.Tool, true, "hoover");
        equipment.SetSlotLock(EquipmentItemType.Tool, true, "quest");
        equipment.SetSlotLock(EquipmentItemType.Tool, false, "hoover");
        equipment.WearEquipment(axe);
        Assert.Empty(equipment.AllSlots);
        equipment.WearEquipment(axe, forceWear: true);
        Assert.Same(axe, equipment.GetSlot(EquipmentItemType.Tool));
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void A_tool_that_is_held_only_for_a_while_is_replaced_by_the_former_one()
    {
        Begin();
        equipment.WearEquipment(Own(pickaxe));
        var gun = Own(hoover);
        var swap = new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment, executeDelay = 0.5f };
        swap.Activate(gun);
        swap.Deactivate();
        stage.Run(0.3);
        swap.Activate(gun);
        stage.Run(1);
        Assert.Equal(hoover, equipment.GetSlot(EquipmentItemType.Tool)!.Data);
        swap.Deactivate();
        stage.Run(0.6);
        Assert.Equal(["+Pickaxe", "-Pickaxe", "+Hoover", "-Hoover", "+Pickaxe"], told);
    }

    [Fact]
    public void A_tool_taken_in_hand_right_after_digging_stays_there()
    {
        Begin();
        var swap = new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment, executeDelay = 0.5f };
        swap.Activate(Own(hoover));
        swap.Deactivate();
        stage.Run(0.2);
        equipment.WearEquipment(Own(pickaxe));
        stage.Run(0.5);
        Assert.True(equipment.HasSlot(pickaxe));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void A_hero_who_waters_right_after_digging_gets_his_pickaxe_back_in_the_end(float secondsOfWatering)
    {
        Begin();
        equipment.WearEquipment(Own(pickaxe));
        var can =
            new EquipmentItemSlot(new EquipmentItem { name = "Can", type = EquipmentItemType.Tool, tiers = [new()] });
        var digging =
            new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment, executeDelay = 0.5f };
        var watering = new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment };
        digging.Activate(Own(hoover));
        digging.Deactivate();
        stage.Run(0.2);
        watering.Activate(can, force: true);
        stage.Run(secondsOfWatering);
        Assert.Same(can, equipment.GetSlot(EquipmentItemType.Tool));
        watering.Deactivate();
        stage.Run(1);
        Assert.Equal(pickaxe, equipment.GetSlot(EquipmentItemType.Tool)?.Data);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_refused_swap_of_tools_leaves_the_former_tool_in_hand(bool wasArmed, bool isForced)
    {
        Begin();
        var own = Own(pickaxe);
        if (wasArmed)
            equipment.WearEquipment(own);
        equipment.SetSlotLock(EquipmentItemType.Tool, true, "quest");
        var swap = new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment };
        swap.Activate(Own(hoover), isForced);
        Assert.False(swap.isActive);
        equipment.WearEquipment(own, forceWear: true);
        swap.Deactivate();
        stage.Run(0.2);
        Assert.True(equipment.HasSlot(pickaxe));
    }

    [Fact]
    public void A_tool_that_was_sold_while_another_was_in_hand_does_not_come_back()
    {
        Begin();
        equipment.WearEquipment(Own(pickaxe));
        var swap = new CharacterEquipment.ItemSwapInstruction { characterEquipment = equipment };
        swap.Activate(Own(hoover));
        inventory.Collection.Remove(pickaxe, 1);
        swap.DoInventoryValidation(inventory);
        swap.Deactivate();
        stage.Run(0.2);
        Assert.Empty(equipment.AllSlots);
    }

    [Theory]
    [InlineData(false, false, 0, false)]
    [InlineData(false, true, 0, false)]
    [InlineData(true, true, 2, true)]
    public void Giving_a_tool_to_its_owner_again_can_raise_its_tier(bool levelUp, bool equip, int tier, bool isWorn)
    {
        Begin();
        var slot = Own(pickaxe, level: levelUp ? 1 : 0);
        Assert.Same(slot, new EquipmentItemSerialized(pickaxe, 0, equip, levelUp).AddSlot(inventory.Collection, node));
        Assert.Equal((tier, isWorn, 1), (slot.TierLevel, equipment.HasSlot(pickaxe), slot.amount));
    }

    [Fact]
    public void Saved_tools_are_loaded_with_their_tier_and_put_in_hand()
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        var axe = new EquipmentItemSlot(pickaxe);
        axe.SetLevel(1);
        Assert.Equal("""{"uniqueKey":"Pickaxe","amount":1,"level":1}""", axe.Save());
        var old = new CharacterInventoryCollection(4);
        old.Add(axe);
        var saved = old.GetSaveArray();
        saved.Add(new()
        {
            slotTypeName = saved[0].slotTypeName, slotDataJson = """{"uniqueKey":"Wood","amount":1,"level":0}"""
        });
        SaveService.SetExternalSaveData("bag", new CharacterInventory.SaveStruct { inventoryItems = saved });
        SaveService.SetExternalSaveData("worn",
            new CharacterEquipmentSave.SaveData { EquipedItems = ["Pickaxe", "Hoover"] });

        var save = new CharacterEquipmentSave
        {
            inventory = inventory, equipment = equipment, externalSave = true, externalKey = "worn"
        };
        Begin(save);
        Assert.Equal((14, "second(Clone)"), (damage.value, Shown()));
        Assert.Equal(1, inventory.Collection.GetSlotsCount());
        Assert.Equal(2, stage.Problems.Count);
        equipment.WearEquipment(hoover, 0);
        Assert.Empty(((CharacterEquipmentSave.SaveData)save.Save()).EquipedItems);
    }

    string Shown() => hand.transform.Children[^1].sceneObject.name;

    static EquipmentItem.EquipmentTierData Tier(string? view, params VariableMagnitudeObject[] numbers) => new()
    {
        levelMagntiude = new() { magnitudes = numbers },
        attachedTemplates = view is null
            ? []
            : new() { { "view", new Template(view, () => new SceneObject { new EquipView() }) } },
    };

    static UniversalEffect Stronger(VariableMagnitude by) =>
        new() { buffs = [new() { attribute = Attribute.ExtractionDamage, magnitude = by }] };
}
