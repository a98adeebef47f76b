namespace Dunefall.Game.Production.Trade;

/// <summary>The buyers who wait in line at a market stall. The first of them is served next.</summary>
public sealed class CustomersShopQueue
{
    readonly List<Buyer> queue = [];

    /// <summary>Places of the line. Buyers are served at the first one.</summary>
    public required Transform[] shopQueuePoints;

    public void EnterQueue(Buyer npc) => queue.Add(npc);
    public void ExitQueue(Buyer npc) => queue.Remove(npc);
    public bool IsNpcFirstInQueue(Buyer npc) => queue.Count > 0 && queue[0] == npc;
    public Transform GetPointInArray(int index) => shopQueuePoints[index];
    public Transform GetPointInQueue(Buyer npc) =>
        shopQueuePoints[Math.Clamp(queue.IndexOf(npc), 0, shopQueuePoints.Length - 1)];
}
