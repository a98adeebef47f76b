using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Offers;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Leads into the shop. It isn't there before the player has found his way into the game.</summary>
public sealed class OpenShopButton : UIElement
{
    protected override void OnStart()
    {
        var popups = DiNodeExternal.Get<IAPPopupsShowService>()!;
        if (popups.ShopButtonsEnabled)
            return;
        sceneObject.SetActive(false);
        popups.OnShopButtonsShowed += () => sceneObject.SetActive(true);
    }

    public void OpenShopGems() => Open();
    public void OpenShopCoins() => Open();

    /// <summary>Coins are paid with gems, so both begin there.</summary>
    static void Open() => UIManager.GetModule<UI_IAP_Shop>()!.ShowGems("currency_button");
}
