using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using static Dunefall.Game.Inventory.Attributes.VariableMagnitude;

namespace Dunefall.Content.Items;

/// What the hero only has for a while: the gifts that lie in the sand.
public static class Lent
{
    public static readonly EquipmentItem Monowheel = new()
    {
        name = "Monowheel", localizationKey = "item_monowheel",
        type = EquipmentItemType.Monowheel,
        collectEffects =
        [
            new UniversalEffect { tags = new() { added = [GameplayTag.Monowheel] }, buffs = [Faster(Attribute.MovementSpeed, MovementSpeed), Faster(Attribute.RotateSpeed, RotateSpeed)] },
        ],
        tiers = [Tool.Tier("monowheel", (MovementSpeed, 0.6f), (RotateSpeed, -0.35f), (Camera_Position_Smooth_Damp, 0.12f))],
    };

    public static EquipmentItem[] All => [Monowheel];

    static Buff Faster(Attribute attribute, VariableMagnitude share) => new() { attribute = attribute, @operator = Buff.Operator.AddMultiply, magnitude = share };
}
