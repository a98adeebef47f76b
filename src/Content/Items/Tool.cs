using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Production.Water;
using static Dunefall.Game.Inventory.Attributes.VariableMagnitude;

namespace Dunefall.Content.Items;

/// <summary>Tools and clothes of the hero, tier by tier. Effects read their values from the current tier, so every tier
/// must list them all.</summary>
public static class Tool
{
    static readonly Gradient swoosh = new(Colour.Hex("#FFFBEF", 0.75f), Colour.Hex("#FFFBEF", 0));

    public static readonly VacuumCleanerTool Hoover = new()
    {
        name = "Hoover",
        type = EquipmentItemType.Tool,
        tiers = [Vacuum(1, bag: 25, speed: 2.6f), Vacuum(2, bag: 50, speed: 3.2f), Vacuum(3, bag: 90, speed: 3.9f),
            Vacuum(4, bag: 150, speed: 4.6f)],
    };

    public static readonly ExtractionTool Pickaxe = new()
    {
        name = "Pickaxe",
        type = EquipmentItemType.Tool,
        id = 1,
        wearEffects = [new UniversalEffect { buffs = [HitsWith(Damage)] }],
        tiers = [Axe(1, 2), Axe(2, 3), Axe(3, 5), Axe(4, 8), Axe(5, 12)],
    };

    public static readonly EquipmentItem WateringCan = new()
    {
        name = "Watering Can", localizationKey = "item_watering_can",
        type = EquipmentItemType.Tool,
        tiers = [Tier("watering_can", (DisplayEquipSlotOrder, 3)), Tier("watering_can", Pouring)],
    };

    public static readonly EquipmentItem Burner = new()
    {
        name = "Burner", localizationKey = "item_burner",
        type = EquipmentItemType.Tool_Two_Hand, tiers = [Tier("burner", Burning)],
    };

    /// <summary>Boots that make the hero faster. They work as soon as he has them.</summary>
    public static readonly EquipmentItem Boots = new()
    {
        name = "Boots", localizationKey = "item_boots",
        type = EquipmentItemType.Boots,
        collectEffects =
        [
            new UniversalEffect
            {
                buffs = [new()
                {
                    attribute = Attribute.MovementSpeed,
                    @operator = Buff.Operator.AddMultiply, magnitude = MovementSpeed
                }]
            },
        ],
        tiers = [Tier("i_boots", (MovementSpeed, 0.12f))],
    };

    public static readonly EquipmentItem Binoculars = new()
    {
        name = "Binoculars", type = EquipmentItemType.Tool, tiers = [Tier("binoculars", (DisplayEquipSlotOrder, 2))],
    };

    public static EquipmentItem[] All => [Hoover, Pickaxe, WateringCan, Burner, Boots, Binoculars];

    static EquipmentItem.EquipmentTierData Vacuum(int tier, float bag, float speed) =>
        Tier($"hoover_{tier}", VacuumInHand.View($"hoover_{tier}"),
        (Weapon_VG_Power, tier), (Weapon_VG_ResourceCapacity, bag),
        (Weapon_VG_MoveSpeed, speed), (Weapon_VG_RotateSpeed, 300),
        (Weapon_VG_EnergyCapacity, 1), (Weapon_VG_RefillEnergyPerSec, 1), (Weapon_VG_LowEnergyPercent, 0),
        (Weapon_VG_Overheating_AmountOfEnergyToStopPercent, 1),
        (Weapon_VG_Overheating_ForcePlayCoef, 1), (DisplayEquipSlotOrder, 5));

    static EquipmentItem.EquipmentTierData Axe(int tier, float damage) =>
        Tier($"pickaxe_{tier}", Swinging($"pickaxe_{tier}"), (Damage, damage), (DisplayEquipSlotOrder, 4));

    /// <summary>Composes a pickaxe whose head leaves a white arc in the air.</summary>
    static Template Swinging(string model) => new(model, () => new SceneObject
    {
        new EquipView(),
        new MeshView { model = model, isStatic = false },
        new SceneObject("Head", at: new Vector3(0, 0, 0.74f))
        {
            new TrailRenderer { time = 0.16f, width = 0.5f, colours = swoosh }
        },
    });

    /// <summary>Composes the watering can, which pours water while the hero holds it.</summary>
    static Template Pouring => new("watering_can", () => new SceneObject
    {
        new EquipView(),
        new MeshView { model = "watering_can", isStatic = false },
        new SceneObject("Rose", at: new Vector3(0, -0.06f, 0.51f))
        {
            new WaterringCanFx { delayStart = 0.3f },
            new ParticleEffect { kind = EffectList.Spray, loop = true, playOnEnable = false },
        },
    });

    /// <summary>Composes the burner, whose flame throws sparks once it is lit.</summary>
    static Template Burning => new("burner", () => new SceneObject
    {
        new EquipView(),
        new MeshView { model = "burner", isStatic = false },
        new SceneObject("Flame", at: new Vector3(0, 0, 1))
        {
            new ParticleEffect { kind = EffectList.WeldingSparks, loop = true, playOnEnable = false }
        },
    });

    /// <summary>Returns a tier with the same model in the hand and as its picture.</summary>
    internal static EquipmentItem.EquipmentTierData Tier(string model, params VariableMagnitudeObject[] numbers) =>
        Tier(model,
            new Template(model,
            () => new SceneObject { new EquipView(), new MeshView { model = model, isStatic = false } }), numbers);

    internal static EquipmentItem.EquipmentTierData Tier(string model, Template view,
        params VariableMagnitudeObject[] numbers) => new()
        {
            icon = Sprite.Icon(model),
            attachedTemplates = { { "view", view } },
            levelMagntiude = new() { magnitudes = numbers },
        };

    /// <summary>Returns the effect that replaces the strength of the bare hand, which is 1.</summary>
    internal static Buff HitsWith(VariableMagnitude number) =>
        new()
        {
            attribute = Attribute.ExtractionDamage,
            @operator = Buff.Operator.SetBase, magnitude = number, valueOnDisable = 1
        };
}
