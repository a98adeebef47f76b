using System;
using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production.Trade;

/// Who waits before a stall, front first.
public sealed class CustomersShopQueue
{
    readonly List<Buyer> queue = [];

    /// The first is where one buys.
    public required Transform[] shopQueuePoints;

    public void EnterQueue(Buyer npc) => queue.Add(npc);
    public void ExitQueue(Buyer npc) => queue.Remove(npc);
    public bool IsNpcFirstInQueue(Buyer npc) => queue.Count > 0 && queue[0] == npc;
    public Transform GetPointInArray(int index) => shopQueuePoints[index];
    public Transform GetPointInQueue(Buyer npc) => shopQueuePoints[Math.Clamp(queue.IndexOf(npc), 0, shopQueuePoints.Length - 1)];
}
