using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// <summary>Composes the button to the map and the screens of journeys. They are the same in every scene, and show what
/// fits the place where the player is.</summary>
static class JourneyScreens
{
    /// <summary>Name of the object that holds the button to the map. The story shows it once the road is
    /// open.</summary>
    public const string MapButton = "Way to the Map";

    public static SceneObject Compose(out SceneObject mapButton, bool isMap = false)
    {
        var toMap = new Button();
        var finger = Hand("Finger", new Vector2(30, -8));
        // The finger points from the right, because the screen ends below the button.
        finger.transform.LocalEulerAngles = new Vector3(0, 0, 90);
        var pointing = new CanvasGroup();
        finger.Add(pointing, ClearView.BehindWindows(pointing));
        var face =
            RoundButton.Compose("Map", Anchor.Centre, default, ButtonKind.Travel, toMap, Sprite.Pictogram("map"), 112);
        face.Add(finger);
        mapButton = Ui.Object(MapButton, Anchor.TopRight, new Vector2(112), default,
            new ScreenPlace { portrait = new(Anchor.BottomLeft, 32, 96), wide = new(Anchor.BottomLeft, 32, 48) },
            face);
        mapButton.SetActive(false);

        var hint = Hint();
        var fade = new UIExpeditionFade();
        var travel = TravelCurtain.Compose();
        var energy = JourneyEnergyBar.Compose();
        var help = JourneyHelp.Compose();
        var loading = travel.Get<LoadingScreenToScene>()!;
        // The player sees the whole map at once, so that whatever is missing would catch his eye.
        if (isMap)
            loading.maxSeconds = 3;
        var card = TravelCard.Compose(loading);
        var screen = new UIExpedition
        {
            homeScene = new(SceneNames.Home), mapScene = new(SceneNames.Map),
            sceneNameInclude = [new(SceneNames.Map), new("Feature Test")], showOnStart = isMap,
            buttonExpedition = toMap, tutorial = finger, tutorialPanel = hint.Get<CanvasGroup>()!,
            energyBar = energy.Get<ExpeditionEnergyBar>()!, map = fade,
            popup = card.Get<UIExpeditionPopup>()!,
            uIExpeditionInfo = help.Get<UIExpeditionInfo>()!, loadingScreenToScene = loading,
        };
        toMap.onClick += screen.OnShowClick;
        var all = GameInterface.Screen("Journeys", screen, fade, hint);
        if (isMap)
            all.Add(HomeButton(screen), Keys(screen));
        // The energy is drawn above the card and its dark veil, because the player needs to see it there.
        card.Add(energy);
        all.Add(card, help, travel);
        return all;
    }

    internal static SceneObject Hand(string name, Vector2 at)
    {
        var hand = Ui.Object(name, Anchor.Centre.By(0.38f, 0.95f), new Vector2(120), at, new Breathing(),
            new Image { sprite = Sprite.Pictogram("hand") });
        hand.SetActive(false);
        return hand;
    }

    /// <summary>Lets the arrow keys lead through the signs and buttons of the map at any time, because nobody walks
    /// there.</summary>
    static KeyFocus Keys(UIExpedition screen)
    {
        var keys = new KeyFocus
        {
            coversScreen = true, frame = KeyFrame.Template,
            first = static () => DiNodeExternal.Get<ExpeditionMap3d>()?.NextButton,
        };
        keys.onBack += screen.OnHomeClick;
        return keys;
    }

    static SceneObject HomeButton(UIExpedition screen)
    {
        var button = new Button();
        button.onClick += screen.OnHomeClick;
        var face = RoundButton.Compose("Home", Anchor.TopLeft, default, ButtonKind.Travel, button,
            Sprite.Pictogram("home"), 112);
        face.Add(new ScreenPlace { portrait = new(Anchor.BottomLeft, 32, 44), wide = new(Anchor.TopLeft, 42, -36) });
        return face;
    }

    /// <summary>Composes the hint in the village that the road is open and the map leads on.</summary>
    static SceneObject Hint()
    {
        var text = new Label { size = 46, minSize = 30, colour = Palette.Plum };
        var seen = new CanvasGroup();
        var panel = Ui.Object("Map Hint", Anchor.Bottom, new Vector2(620, 112), default,
            new CanvasGroup { blocksTouches = false },
            // The hint about the buttons lies below.
            new ScreenPlace { wide = new(Anchor.Bottom, 0, 210), portrait = new(Anchor.Bottom, 0, 360) },
            Ui.Object("Hint", Anchor.Fill, default, default, seen, new GivesWayToAll(seen),
                QuestCard.Card(),
                Ui.Object("Text", Anchor.Fill, new Vector2(-60, -20), default, text)));
        Window.Translate(text, "journey_map", "Open the map to travel");
        panel.SetActive(false);
        return panel;
    }
}
