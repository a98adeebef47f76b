using Dunefall.Game.Motion.Sequences;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Production.Trade;

/// <summary>Leads a buyer along a way to the stall, lets him greet and buy something, and leads him back the same
/// way.</summary>
public sealed class BuyerAI : Component
{
    public required ShopBase shop;
    public required Transform[] waypointsToShop;

    protected override void OnCreate()
    {
        var visit = new AiSequence();
        foreach (var point in waypointsToShop)
            visit.Add(new MoveToNode(point));
        visit.Add(new Callback(() => Get<Greeting>()?.Say()));
        visit.Add(new EnterShopQueueNode(shop));
        for (int i = waypointsToShop.Length - 1; i >= 0; i--)
            visit.Add(new MoveToNode(waypointsToShop[i]));
        Get<Buyer>()!.SetAI(visit.Add(new DestroyNode(sceneObject)));
    }
}
