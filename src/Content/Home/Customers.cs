using Dunefall.Content.People;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Production.Trade;

namespace Dunefall.Content.Home;

/// <summary>Travellers who come through the gate, buy something at the market stall and leave again.</summary>
static class Customers
{
    const float SecondsBetweenCustomers = 30;

    /// <summary>Metres from the hero within which no customer appears.</summary>
    const float ReachMetres = 2;

    static readonly Vector3 overHead = new(0, 2.7f, 0);

    /// <summary>Offset from the gate to where customers appear while the hero stands in the gate.</summary>
    static readonly Vector3 downTheRoad = new(0, 0, -5);

    public static SceneObject Of(ShopBase shop)
    {
        SceneObject[] waypoints =
        [
            new("Gate", at: new Vector3(0, 0, -28)),
            new("Yard", at: new Vector3(0, 0, -13.4f)),
            new("Green", at: new Vector3(-3, 0, -9.4f)),
        ];
        var points = Array.ConvertAll(waypoints, static point => point.transform);
        var customers = new SceneObject("Customers") { waypoints[0], waypoints[1], waypoints[2] };
        customers.Add(new Repeating(SecondsBetweenCustomers, () =>
        {
            if (shop.IsOpened && Village.Gathering is null && Elsewhere() is { Count: > 0 } travellers)
                customers.Add(Create(travellers[GameRandom.Range(0, travellers.Count)], shop, points));
        }));
        return customers;
    }

    /// <summary>Removes all customers at once, because they have no part in a scene where the whole village comes
    /// together. The camera must be elsewhere. New ones come only when the gathering is over.</summary>
    public static void SendAway()
    {
        foreach (var one in SceneManager.FindAll<BuyerAI>())
            one.sceneObject.Destroy();
    }

    /// <summary>Returns the travellers who aren't in the village at the moment.</summary>
    static List<Manner> Elsewhere()
    {
        var travellers = new List<Manner>();
        foreach (var one in Manner.Travellers)
            if (SceneManager.Active.FindObject(NameOf(one)) is null)
                travellers.Add(one);
        return travellers;
    }

    static string NameOf(Manner manner) => "Traveller " + manner.Name;

    static SceneObject Create(Manner manner, ShopBase shop, Transform[] waypoints)
    {
        var bar = new Image();
        var coin = new Image { keepsAspect = true };
        var buys = Ui.InWorld("Buying", overHead, new Vector2(130, ProgressBar.Height), 0,
            new LookAtCameraAnimation(),
            new UIFillProcess { fillImage = bar, icon = coin },
            StaysInSight.Told(
                ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Gold, Palette.GoldLip),
                Ui.Object("Coin", Anchor.Left.By(0.5f, 0.5f), new Vector2(60), default, coin)));
        var goods = Armful(shop.Goods);
        var gate = waypoints[0].Position;
        var start = RoomToAppear.At(gate, ReachMetres) ? gate : gate + downTheRoad;
        var buyer = Walker.Create(NameOf(manner), manner, start, speed: 2, goods);
        buyer.Add(
            Bubble.Over(out var emotion), buys,
            new Buyer
            {
                items = goods, uiEmotions = emotion, uiBuyProcess = buys.Get<UIFillProcess>()!,
            },
            new BuyerAI { shop = shop, waypointsToShop = waypoints });
        return buyer;
    }

    /// <summary>Composes goods that lie on a customer's arms.</summary>
    static SceneObject Armful(CommonItem goods)
    {
        var place = new SceneObject("Armful", at: new Vector3(0, 0.1f, 0.45f), scale: 0.75f);
        goods.GetTemplate("view")!.Spawn(place.transform);
        return new SceneObject("Goods") { new BoneFollower { bone = "spine" }, place };
    }
}
