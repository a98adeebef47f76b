using Dunefall.Content.Interface;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Purchases;
using Loader = Dunefall.Game.Interface.Start.Loading;

namespace Dunefall.Content.Loading;

/// <summary>The first scene: the game's name in the desert, with a dune that grows with the progress bar.</summary>
public static class LoadingScene
{
    public const string Name = "Loading";

    internal static readonly ADSettings Ads = new() { name = "Ads" };

    public static IReadOnlyList<SceneObject> Compose()
    {
        var fill = new Image { fillAmount = 0 };
        var bar = new Slider { fill = fill, interactable = false };
        var all = new CanvasGroup();
        return
        [
            new SceneObject("Advertising")
            {
                new AdvertisingAdapter { settings = Ads }, new PlovexAD { settings = Ads },
            },
            new SceneObject("Store") { new PurchaseService(), new IAPManager() },
            Ui.OnScreen("Interface", all, new StaysUntilWorldIsSeen(all),
                Desert.Compose(bar),
                Logo.Compose(),
                ProgressBar.Compose(
                    "Bar", Anchor.Bottom, new Vector2(620, 46),
                    new Vector2(0, 90), fill, Palette.Gold, Palette.GoldLip),
                GameInterface.Screen("Loading", new Loader { loadingSlider = bar }, bar)),
        ];
    }
}
