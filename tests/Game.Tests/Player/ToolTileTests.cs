using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Tools;
using Xunit;

namespace Dunefall.Game.Tests.Player;

/// <summary>Tests tools that lie in the world, are lent to the hero or have a tile on the screen.</summary>
public sealed class ToolTileTests : OnStage
{
    readonly EquipmentItem pickaxe = Tool("Pickaxe", 5);
    readonly EquipmentItem hammer = Tool("Hammer", 10);
    readonly EquipmentItem can = Tool("Can", 5);
    readonly EquipmentItem boots = Tool("Boots", 1, EquipmentItemType.Boots);
    readonly GameplayAttributes attributes = new();
    readonly CharacterEquipment equipment = new();
    readonly CharacterInventory inventory;
    readonly SceneObject row = Ui.Object("Row", Anchor.Fill, default, default);
    readonly SceneObject hero;
    readonly UIDisplayEquipRoot tiles;

    public ToolTileTests()
    {
        inventory = new CharacterInventory
        {
            root = new InventoryRoot { elements = [pickaxe, hammer, can, boots] },
            externalSave = true, externalKey = "bag"
        };
        hero = new SceneObject("Hero")
        {
            new DiNode { references = [equipment, attributes, inventory] }, attributes, inventory, equipment
        };
        tiles = new UIDisplayEquipRoot
        {
            slotsParent = row.transform, equipSlotTemplate = new("Tile", static () => Tile()),
            typesToDisplay = [EquipmentItemType.Tool],
        };
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [equipment, inventory] } });
        stage.Add(hero);
        stage.Add(Ui.OnScreen("Screen", new UIManager(), tiles, row));
        stage.Frames();
    }

    static EquipmentItem Tool(string name, float order, EquipmentItemType type = EquipmentItemType.Tool) => new()
    {
        name = name, type = type,
        tiers =
        [
            .. Enumerable.Range(0, 5).Select(_ => new EquipmentItem.EquipmentTierData
            {
                icon = Sprite.Disc,
                levelMagntiude = new()
                {
                    magnitudes = [(VariableMagnitude.DisplayEquipSlotOrder, order), (VariableMagnitude.Time, 1)],
                },
            }),
        ],
    };

    static SceneObject Tile()
    {
        var icon = new Image();
        var label = new Label();
        var button = new Button();
        return Ui.Object(
            "",
            Anchor.Centre,
            new(100),
            default,
            new UIDisplayEquipSlot { icon = icon, label = label, button = button },
            button,
            Ui.Object("Icon", Anchor.Fill, default, default, icon),
            Ui.Object("Label", Anchor.Fill, default, default, label));
    }

    EquipmentItemSlot Own(EquipmentItem item, int level = 0) =>
        new EquipmentItemSerialized(item, level).AddSlot(inventory.Collection, null);

    string Shown => string.Join(", ", row.GetAllInChildren<UIDisplayEquipSlot>()
        .Select(static tile => $"{tile.EquipmentItem.name} {tile.label.text}"));

    [Fact]
    public void Tool_tiles_keep_their_order_and_show_the_level_of_the_tool_that_the_hero_has_now()
    {
        var first = Own(pickaxe);
        Own(hammer);
        Own(can);
        Own(boots);
        Assert.Equal("Hammer lvl 1, Pickaxe lvl 1, Can lvl 1", Shown);
        inventory.Collection.Remove(pickaxe, 1);
        stage.Run(0.5);
        Assert.Equal("Hammer lvl 1, Can lvl 1", Shown);
        Own(pickaxe).UpTierLevel();
        first.SetLevel(4);
        stage.Run(0.5);
        Assert.Equal("Hammer lvl 1, Pickaxe lvl 2, Can lvl 1", Shown);

        tiles.SetSlotState(can, state: false, instant: true, lockSlot: true);
        inventory.Collection.Remove(can, 1);
        Own(can);
        stage.Run(0.5);
        Assert.Equal("Hammer lvl 1, Pickaxe lvl 2", Shown);
        tiles.SetSlotState(can, state: true, instant: true, lockSlot: false);
        Assert.Equal("Hammer lvl 1, Pickaxe lvl 2, Can lvl 1", Shown);
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData(2, 1, false, 2)]
    [InlineData(2, 4, false, 4)]
    [InlineData(-1, 3, false, 3)]
    [InlineData(-1, 3, true, -1)]
    public void Picking_up_a_tool_raises_the_heros_own_to_its_level_and_never_lowers_it(int owned, int lying,
        bool isLocked, int level)
    {
        if (owned >= 0)
            Own(pickaxe, owned);
        hero.Add(new SceneObject("Sensor", layer: Layers.Trigger)
        {
            new Rigidbody { isKinematic = true },
            new SphereCollider { radius = 1, isTrigger = true },
            new CharacterEquipPickupInteract
            {
                pickUpTweenTarget = hero.transform, equipment = equipment, inventory = inventory,
            },
        });
        var holder = new SceneObject("Holder");
        var pickup = new EquipPickup
        {
            equipmentItem = pickaxe, Level = lying, holder = holder.transform, wearEquipAtPickup = true
        };
        if (isLocked)
            pickup.PickupConstraints.Add(this);
        var thing = stage.Add(new SceneObject("Pickup", layer: Layers.Pickup)
        {
            new SphereCollider { radius = 0.5f, isTrigger = true }, holder, pickup
        });
        stage.Run(1);
        Assert.Equal(level, inventory.Collection.GetSlot(pickaxe, out EquipmentItemSlot? slot) ? slot.TierLevel : -1);
        Assert.Equal((isLocked, !isLocked), (!thing.IsDestroyed, equipment.HasSlot(pickaxe)));
    }

    [Theory]
    [InlineData(0, 0.05)]
    [InlineData(30, 30)]
    public void When_a_lent_tool_expires_everything_that_it_changed_is_undone(float seconds, double after)
    {
        Own(pickaxe);
        hammer.collectEffects =
        [
            new EquipmentItemLifetime
            {
                timer = seconds, timerMagnitude = VariableMagnitude.Time, equipmentItem = hammer,
            },
            new UniversalEffect { tags = new() { added = [GameplayTag.Monowheel] } },
            new EquipItemFromInventoryOnDisable { item = pickaxe },
        ];
        hammer.wearEffects = [new SetEquipmentSlotLockedToWear(), new UnwearEquipment { item = boots },
            new HideEquipItemDisplaySlot { item = pickaxe }];
        equipment.WearEquipment(Own(boots));
        equipment.WearEquipment(Own(hammer));
        if (seconds > 0)
        {
            stage.Run(after - 0.5);
            Assert.Equal(
                (true, true, false),
                (attributes.HasTag(GameplayTag.Monowheel), equipment.IsSlotLocked(EquipmentItemType.Tool),
                    equipment.HasSlot(boots)));
            Assert.Equal("Hammer lvl 1", Shown);
        }
        stage.Run(1);
        Assert.Equal(
            (false, false, false),
            (attributes.HasTag(GameplayTag.Monowheel), equipment.IsSlotLocked(EquipmentItemType.Tool),
                inventory.Collection.HasSlot(hammer)));
        Assert.True(equipment.HasSlot(pickaxe));
        Assert.Equal("Pickaxe lvl 1", Shown);
    }
}
