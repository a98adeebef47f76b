using Dunefall.Engine.Navigation;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>Lets a buyer wait in line at a market stall, buy when it is his turn, and leave after he has paid. If he
/// has to wait too long, he complains and leaves without buying.</summary>
public sealed class EnterShopQueueNode(ShopBase shop) : AiNode
{
    const float AtPlaceMetres = 0.25f;
    const float SecondsToTurn = 0.25f;
    const float SecondsToChoose = 1;
    const float SecondsOfJoy = 1;
    const float SecondsOfPatience = 75;
    const float SecondsToComplain = 3;

    Buyer buyer = null!;
    NavigationAgent agent = null!;
    bool stays;
    bool buys;

    protected override void Init()
    {
        buyer = aiData.Get<Buyer>();
        agent = buyer.agent;
    }

    protected override void OnEnable()
    {
        stays = false;
        buys = false;
        agent.Enabled = true;
        shop.ShopQueue.EnterQueue(buyer);
    }

    protected override void OnDisable()
    {
        shop.onTradeIsFinished -= Finish;
        shop.ShopQueue.ExitQueue(buyer);
        Tweening.KillOf(buyer.transform);
        agent.updateRotation = true;
        if (buys && shop.UseBuyAnimation)
            buyer.EnableBuyAnimation(true);
    }

    protected override void Update(float deltaTime)
    {
        if (!buys && runTime > SecondsOfPatience)
        {
            buyer.ShowEmotion(SecondsToComplain, shop.Goods.icon);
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
        if (!shop.IsFree || !shop.IsOpened || shop.IsEmpty() || shop.IsFullOfCash())
            return;
        buys = true;
        shop.StartTrade();
        buyer.ShowProcessBuy(shop.SpriteBuyResource, 1, shop.SellTime);
        shop.onTradeIsFinished += Finish;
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
