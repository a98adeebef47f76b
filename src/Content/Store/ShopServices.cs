using Dunefall.Content.Interface.Shop;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Vip;

namespace Dunefall.Content.Store;

/// <summary>Services for every scene in which the player can watch a film for a gift or buy something.</summary>
public static class ShopServices
{
    /// <summary>Composes the services. If there are offers among the screens, one of the services opens them at the
    /// right time.</summary>
    public static SceneObject Compose(SceneObject screens)
    {
        var offers = screens.GetAllInChildren<OfferPopup>(includeInactive: true);
        var container = new ServiceContainer
        {
            services =
            [
                new(new VideoCountGroupService { configs = Films.All }, AddToExternal: true),
                new(new VipCustomTimerService(), AddToExternal: true),
            ],
        };
        if (offers.Count > 0)
            container.services.Add(new(Opening(offers), AddToExternal: true));
        return new("Shop Services") { container };
    }

    static IAPPopupsShowService Opening(List<OfferPopup> offers)
    {
        return new()
        {
            config = Prices.Packs, shopButtons = new(), noAdsPopup = new() { UIObjects = [Find(OfferWindow.NoAds)] },
            vipPopup = new() { type = ShowObjectsWithVideo.Type.Reward, UIObjects = [Find(OfferWindow.Vip)] },
            freeVipPopup = new() { UIObjects = [Find(OfferWindow.FreeVip)] },
        };

        UIElement Find(string name) => offers.Find(offer => offer.sceneObject.name == name)!;
    }
}
