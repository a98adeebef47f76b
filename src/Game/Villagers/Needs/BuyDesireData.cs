using System.Text.Json.Serialization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Villagers.Needs;

/// <summary>A villager's wish to buy something in the shop.</summary>
public sealed class BuyDesireData : Need
{
    [JsonIgnore] public CommonItem? DesireableItem;

    /// <summary>Number of pieces for one purchase: at least <c>from</c>, and less than <c>to</c>.</summary>
    public (int from, int to) NeedCountRange;
    public int NeedCount;

    public bool IsNeedBuy() => IsDue;
    public void SetCount() => NeedCount = GameRandom.Range(NeedCountRange.from, NeedCountRange.to);

    public override void Drain()
    {
        if (!Enabled || Value < 0)
            return;
        Value -= SubstractPerSecond * GameTime.deltaTime;
        if (Value < 0)
            SetCount();
    }

    public override void OnLoad(IData? configured)
    {
        base.OnLoad(configured);
        if (configured is not BuyDesireData wish)
            return;
        DesireableItem = wish.DesireableItem;
        // Version 1.1.0 stored the wishes of many villagers as switched off, and nothing would switch them on again.
        Enabled = wish.Enabled;
    }
}
