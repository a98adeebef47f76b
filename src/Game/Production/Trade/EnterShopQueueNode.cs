using Dunefall.Engine.Navigation;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>Lets a buyer wait in line at a market stall, buy when it is his turn, and leave after he has paid. While
/// the stall can't sell, the first in line shows again and again what stops it. A buyer who has to wait too long leaves
/// without buying.</summary>
public sealed class EnterShopQueueNode(ShopBase shop) : AiNode
{
    const float AtPlaceMetres = 0.25f;
    const float SecondsToTurn = 0.25f;
    const float SecondsToChoose = 1;
    const float SecondsOfJoy = 1;
    const float SecondsOfPatience = 75;
    const float SecondsToComplain = 3;
    const float SecondsBetweenComplaints = 4;

    Buyer buyer = null!;
    NavigationAgent agent = null!;
    bool stays;
    bool buys;
    float nextComplaint;

    protected override void Init()
    {
        buyer = aiData.Get<Buyer>();
        agent = buyer.agent;
    }

    protected override void OnEnable()
    {
        stays = false;
        buys = false;
        nextComplaint = 0;
        agent.Enabled = agent.holdsPlace = true;
        shop.ShopQueue.EnterQueue(buyer);
    }

    protected override void OnDisable()
    {
        shop.onTradeIsFinished -= Finish;
        shop.ShopQueue.ExitQueue(buyer);
        Tweening.KillOf(buyer.transform);
        agent.holdsPlace = false;
        agent.updateRotation = true;
        if (buys && shop.UseBuyAnimation)
            buyer.EnableBuyAnimation(true);
    }

    protected override void Update(float deltaTime)
    {
        if (!buys && runTime > SecondsOfPatience)
        {
            Complain(shop.FindObstacle());
            Complete();
            return;
        }
        var place = shop.ShopQueue.GetPointInQueue(buyer).Position;
        if (Vector3.Distance(buyer.transform.Position, place) > AtPlaceMetres)
        {
            agent.updateRotation = true;
            agent.SetDestination(place);
            stays = false;
            return;
        }
        if (!stays)
            Face(shop.SellerPosition);
        if (buys || runTime < SecondsToChoose || !shop.ShopQueue.IsNpcFirstInQueue(buyer))
            return;
        if (shop.FindObstacle() is { } obstacle)
        {
            if (runTime >= nextComplaint)
                Complain(obstacle);
            return;
        }
        buyer.uiEmotions.Hide();
        if (!shop.IsFree || !shop.IsOpened)
            return;
        buys = true;
        shop.StartTrade();
        buyer.ShowProcessBuy(shop.SpriteBuyResource, 1, shop.SellTime);
        shop.onTradeIsFinished += Finish;
    }

    /// <summary>Lets the buyer show what stops the sale: the goods, or a coin if the coins have no room.</summary>
    void Complain(ResourcesCargo? obstacle)
    {
        buyer.ShowEmotion(SecondsToComplain, (obstacle?.cargoResourceType ?? shop.Goods).icon);
        nextComplaint = runTime + SecondsToComplain + SecondsBetweenComplaints;
    }

    void Finish()
    {
        buyer.ShowEmotion(SecondsOfJoy);
        Complete();
    }

    void Face(Vector3 point)
    {
        stays = true;
        agent.updateRotation = false;
        buyer.transform.TweenLookAt(point, SecondsToTurn);
    }
}
