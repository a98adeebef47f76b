using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Purchases;

/// Brings back what the player has bought for ever, and tells in the place of the button what came of it. Sits on the
/// screen that holds the button.
public sealed class RestoreButton : Component
{
    public required SceneObject button, answer;
    public required Label answerText;

    public void Restore()
    {
        IAPHandler.RestoreProducts();
        answerText.text = !User.GetSession().InternetConnection() ? LocalizationConfig.GetLocalizationFromKey("shop_offline", "No connection. Try again later.")
            : IAPManager.StoreController!.HasLastingPurchases ? LocalizationConfig.GetLocalizationFromKey("settings_restore_done", "Your purchases are back")
            : LocalizationConfig.GetLocalizationFromKey("settings_restore_none", "Nothing to restore");
        Show(isAnswered: true);
    }

    protected override void OnEnable() => Show(isAnswered: false);

    /// Neither without a store.
    void Show(bool isAnswered)
    {
        answer.SetActive(isAnswered);
        button.SetActive(!isAnswered && IAPManager.IsInitialized());
    }
}
