using Dunefall.Content.Interface.CraftTable;
using Dunefall.Content.Interface.Debug;
using Dunefall.Content.Interface.Help;
using Dunefall.Content.Interface.Journeys;
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Interface.Shop;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Content.Interface;

/// <summary>Composes everything that lies over the game while it is played. Later parts cover earlier ones, but a
/// window that opens goes on top, wherever it stands here.</summary>
public static class GameInterface
{
    public static SceneObject Compose()
    {
        var journeys = JourneyScreens.Compose(out var mapButton);
        var noAdsButton = new CanvasGroup();
        var belongings = new CanvasGroup();
        var lists = new CanvasGroup();
        var travel = journeys.Get<UIExpedition>()!;
        bool IsMapFirst() => travel.tutorial.IsActive;
        var quests = QuestPanel.Compose(isFirst: () => !IsMapFirst());
        mapButton.Add(KeyCap.Compose("E", new Vector2(8, -4), IsMapFirst));
        var buttons = new KeyFocus { waitsForCall = true, coversScreen = true, frame = KeyFrame.Template };
        buttons.first = () =>
        {
            if (IsMapFirst())
                return travel.buttonExpedition;
            var card = quests.GetInChildren<UIQuestInfo>(includeInactive: true)!;
            bool isUsed = card.IsThere || card.IsMakingRoom;
            return isUsed && card.smhButton.interactable ? card.smhButton : null;
        };
        var all = Ui.OnScreen("Interface",
            Joystick(),
            Screen("Game", new UIGame(),
                MoneyCounters.Compose(),
                Screen("Belongings", belongings, new ClearView(belongings),
                    Screen("Lists", lists, new ClearView(lists) { isInTheWay = static () => UIRibbon.TakesListsPlace },
                        VillagerCounter.Compose(),
                        WaterCounter.Compose(),
                        ResourceList.Compose(),
                        ToolTiles.Compose()),
                    mapButton),
                quests,
                ScreenButtons.Compose(),
                Lessons.Compose()),
            Popups.Compose(),
            GoodNews.Compose(),
            journeys,
            CraftTableScreen.Compose(),
            MissingWindow.Compose(), MissingWindow.OfOneThing(),
            SkipWindow.Compose(),
            ShopScreen.Compose(noAdsButton), OfferWindow.OfVip(), OfferWindow.OfFreeVip(), OfferWindow.OfNoAds(),
            Screen("Flying Things", new UIEffects()),
            Letterbox.Compose(),
            RateScreen.Compose(),
            PauseScreen.Compose(),
            ResultScreens.Finish(),
            ResultScreens.Failed());
        return Complete(all, noAdsButton, new ScreenKeys { buttons = buttons }, buttons, new EnterKey());
    }

    /// <summary>Composes the interface of the map. It has a shop, so that a player who lacks the gems for more energy
    /// can buy some.</summary>
    public static SceneObject OfMap(SceneObject signs)
    {
        var noAdsButton = new CanvasGroup();
        var all = Ui.OnScreen("Interface",
            signs,
            MoneyCounters.Compose(leadsToShop: false),
            JourneyScreens.Compose(out _, isMap: true),
            ShopScreen.Compose(noAdsButton),
            Screen("Flying Things", new UIEffects()),
            Popups.Compose());
        return Complete(all, noAdsButton);
    }

    /// <summary>Composes the parent of popups that appear in the world.</summary>
    public static SceneObject InWorld() => new("World Interface") { new RuntimeUI() };

    /// <summary>Composes an object as large as the screen.</summary>
    internal static SceneObject Screen(string name, params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object(name, Anchor.Fill, Vector2.Zero, default, parts);

    /// <summary>Draws the interface above the cards that single places show, and adds what every scene needs: the start
    /// of the game, the settings, which apply even where no button leads to them, notices, the curtain, and the
    /// developers' panel in debug mode.</summary>
    /// <param name="keys">Components that react to keys while no window is open.</param>
    static SceneObject Complete(SceneObject all, CanvasGroup noAdsButton, params ReadOnlySpan<EngineObject> keys)
    {
        all.Get<Canvas>()!.order = 1;
        all.Add(
            new UIManager(),
            new IAPHandler { noAdsButtonCanvas = noAdsButton },
            Screen("Start", [new UIStart { beginsAtOnce = true }, .. keys]),
            SettingsScreen.Compose());
        var notices = Screen("Notices", new Canvas { staysOverWindows = true },
            NoFilm.Compose(),
            UnsavedNotice.Compose());
        if (Settings.GetSettings().isDebug)
            notices.Add(DebugPanel.Compose());
        all.Add(notices, Curtain.Compose());
        return all;
    }

    static SceneObject Joystick()
    {
        var group = new CanvasGroup();
        var stick = JoystickView.Compose("Stick", Anchor.Centre, default, group, out var knob);
        return Screen("Joystick", new UIInput { joystick = knob, joystickCanvas = group }, stick);
    }
}
