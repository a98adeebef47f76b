using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Offers;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Opens the shop. The button is hidden until the player knows the game.</summary>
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

    /// <summary>Opens the shop at the gems, because coins are bought with gems, too.</summary>
    static void Open() => UIManager.GetModule<UI_IAP_Shop>()!.ShowGems("currency_button");
}
