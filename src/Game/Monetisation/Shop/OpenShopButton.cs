using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Offers;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Opens the shop. The button is hidden until the player knows the game.</summary>
public sealed class OpenShopButton : UIElement
{
    /// <summary>Raised when the player knows the game well enough to use the button.</summary>
    public event Action? onAllowed;

    protected override void OnCreate()
    {
        var popups = DiNodeExternal.Get<IAPPopupsShowService>()!;
        popups.OnShopButtonsShowed += Allow;
        if (popups.ShopButtonsEnabled)
            Allow();
        else
            sceneObject.SetActive(false);
    }

    void Allow()
    {
        sceneObject.SetActive(true);
        onAllowed?.Invoke();
    }

    public void OpenShopGems() => Open();
    public void OpenShopCoins() => Open();

    /// <summary>Opens the shop at the gems, because coins are bought with gems, too.</summary>
    static void Open() => UIManager.GetModule<UI_IAP_Shop>()!.ShowGems("currency_button");
}
