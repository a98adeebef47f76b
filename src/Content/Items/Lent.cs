using Dunefall.Content.Interface;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Tools;
using static Dunefall.Game.Inventory.Attributes.VariableMagnitude;

namespace Dunefall.Content.Items;

/// <summary>Tools and vehicles that the hero gets for a limited time. They lie in the sand as gifts.</summary>
public static class Lent
{
    const float TwoMinutesInSeconds = 120;
    const float TenMinutesInSeconds = 600;

    /// <summary>Metres from the hero within which the offer opens.</summary>
    const float OfferRadius = 3.2f;

    static readonly Gradient lightning = new(Colour.Hex("#9BF3FF", 0.95f), Colour.Hex("#FFE14A", 0));
    static readonly ParticleKind
        shock = ParticleKind.DustRing with { Burst = 34, Radius = 0.6f, Outwards = 5, Size = 0.7f, Life = 0.5f },
        sparks = ParticleKind.Sparkles with
        {
            PerSecond = 0,
            Burst = 22,
            Radius = 0.5f,
            Outwards = 4,
            Upwards = 3,
            Size = 0.5f,
            Life = 0.5f,
            Colours = [Colour.Hex("#9BF3FF"), Colour.Hex("#FFF3B0"), Colour.White],
        };

    public static readonly EquipmentItem Monowheel = For(GameplayRewardType.Monowheel, new EquipmentItem
    {
        name = "Monowheel", localizationKey = "item_monowheel", type = EquipmentItemType.Monowheel,
        collectEffects =
        [
            new UniversalEffect
            {
                tags = new() { added = [GameplayTag.Monowheel] },
                buffs = [Change(Attribute.MovementSpeed, MovementSpeed), Change(Attribute.RotateSpeed, RotateSpeed)],
            },
        ],
        magnitudeModificators = [new Monowheel_EffectDuration { variableMagnitude = GameplayReward_EffectDuration }],
        tiers =
        [
            Tool.Tier("i_monowheel",
            [
                (MovementSpeed, 0.6f), (RotateSpeed, -0.35f), (Camera_Position_Smooth_Damp, 0.12f),
                (GameplayReward_EffectDurationFirst, TwoMinutesInSeconds),
                .. Offer(order: 30),
            ]),
        ],
    });

    /// <summary>A pickaxe that hits everything around the hero.</summary>
    public static readonly ExtractionTool SuperPickaxe = For(GameplayRewardType.SuperPickaxe, new ExtractionTool
    {
        name = "Super Pickaxe", localizationKey = "item_super_pickaxe", type = EquipmentItemType.Tool, id = 2,
        collectEffects = [new EquipItemFromInventoryOnDisable { item = Tool.Pickaxe },
            new HideEquipItemDisplaySlot { item = Tool.Pickaxe }],
        wearEffects =
        [
            new UniversalEffect
            {
                tags = new() { added = [GameplayTag.CharacterHasSuperPickAxe] },
                buffs =
                [
                    Tool.HitsWith(Damage),
                    Add(Attribute.ExtractionRadius, Extraction_Radius),
                    Add(Attribute.ExtractionHitSplashAngle, Extraction_Hit_Splash_Angle),
                ],
            },
        ],
        tiers = [Tool.Tier("super_pickaxe", Hammer,
            [(Damage, 30), (Extraction_Radius, 1.2f), (Extraction_Hit_Splash_Angle, 260), .. Offer(order: 20)])],
    });

    /// <summary>A vacuum that clears a street at running speed, with a bag that never fills up.</summary>
    public static readonly VacuumCleanerTool SuperHoover = For(GameplayRewardType.SuperHoover, new VacuumCleanerTool
    {
        name = "Super Hoover", localizationKey = "item_super_hoover", type = EquipmentItemType.Tool,
        collectEffects = [new EquipItemFromInventoryOnDisable { item = Tool.Pickaxe },
            new HideEquipItemDisplaySlot { item = Tool.Hoover }],
        magnitudeModificators = [new CopyMagnitudeValueFromEquipmentInInventory
        {
            variableMagnitude = Weapon_VG_RotateSpeed, owned = Tool.Hoover,
        }],
        tiers =
        [
            Tool.Tier("super_hoover", VacuumInHand.View("super_hoover", width: 2.2f),
                [(Weapon_VG_Power, 8), (Weapon_VG_MoveSpeed, 6), .. Offer(order: 10)]),
        ],
    });

    public static EquipmentItem[] All => [Monowheel, SuperPickaxe, SuperHoover];

    static T For<T>(GameplayRewardType type, T item) where T : EquipmentItem
    {
        item.collectEffects =
        [
            .. item.collectEffects,
            new RewardEquipmentItemLifetime
            {
                equipmentItem = item, rewardType = type, timerMagnitude = GameplayReward_EffectDuration
            },
        ];
        item.tiers[0].attachedTemplates.Add("tile", ToolTiles.Lent);
        return item;
    }

    /// <summary>Values for every gift: how long the hero has it after a film, and how long he waits for the next
    /// one.</summary>
    static VariableMagnitudeObject[] Offer(float order) =>
    [
        (GameplayReward_EffectDuration, TwoMinutesInSeconds),
        (GameplayReward_Cooldown, TenMinutesInSeconds),
        (GameplayReward_ShowPopupRadius, OfferRadius),
        (PickUpDiactivate, 0),
        (DisplayEquipSlotOrder, order),
    ];

    static Template Hammer => new("super_pickaxe", () =>
    {
        var ring = new ParticleEffect { kind = shock, playOnEnable = false };
        var light = new ParticleEffect { kind = sparks, playOnEnable = false };
        return new SceneObject
        {
            new EquipView(),
            new MeshView { model = "super_pickaxe", isStatic = false },
            new Thunderclap { effects = [ring, light] },
            new SceneObject("Head", at: new Vector3(0, 0, 0.92f))
            {
                new TrailRenderer { time = 0.24f, width = 0.95f, colours = lightning },
                new SceneObject("Shock") { ring },
                new SceneObject("Sparks") { light },
            },
        };
    });

    static Buff Change(Attribute attribute, VariableMagnitude share) => new()
    {
        attribute = attribute, @operator = Buff.Operator.AddMultiply, magnitude = share,
    };

    static Buff Add(Attribute attribute, VariableMagnitude amount) => new()
    {
        attribute = attribute, @operator = Buff.Operator.AddValue, magnitude = amount,
    };
}
