using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Spare.Inventory.Effects;

/// <summary>Changes attributes of a character and nothing else.</summary>
public sealed class StatsEffect : GameplayEffect
{
    public Buff[] buffs = [];

    public override void Activate(GameplayAttributes attributes)
    {
        foreach (var buff in buffs)
            buff.Activate(attributes);
    }

    public override void Deactivate(GameplayAttributes attributes)
    {
        foreach (var buff in buffs)
            buff.Diactivate(attributes);
    }

    public override void FindBuffs(List<Buff> found) => found.AddRange(buffs);
}
