using System.Globalization;
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Interface.Journeys;

/// <summary>Composes the card of a journey. On the map it shows what waits at a place and what the way there costs; on
/// the journey, what was found and the way home.</summary>
static class TravelCard
{
    internal const float Thing = 172;
    const float Gap = 24;
    const float LinesWidth = 490;
    static readonly Vector2 size = new(800, 818);
    static readonly Vector2 wide = new(460, 136);
    static readonly Vector2 narrow = new(300, 124);
    static readonly Vector2 middle = new(392, 124);

    public static SceneObject Compose(LoadingScreenToScene loading)
    {
        Label title = new();
        Label level = Caption(34, Alignment.Left);
        Label target = Text(52, Alignment.Left);
        Label count = Text(38, Alignment.Right);
        Label can = Caption(38, Alignment.Centre);
        Label cost = new();
        Image picture = new() { keepsAspect = true };
        Image fill = new();
        SceneObject coral = Window.Band("Title", Palette.Coral, Palette.CoralLip);
        SceneObject green = Window.Band("Done", Palette.Green, Palette.GreenLip);
        SceneObject tick = Marks.Check(Anchor.TopLeft, new Vector2(208, -258));
        SceneObject bar = Ui.Object("Steps", Anchor.TopLeft, new Vector2(LinesWidth, ProgressBar.Height), default,
                ProgressBar.Compose("Bar", Anchor.Left, new Vector2(LinesWidth - 110, ProgressBar.Height), default, fill),
                Shapes.Text(count, Anchor.Right, 100));
        SceneObject pointer = JourneyScreens.Hand("Finger", new Vector2(110, -300));
        var badge = QuestCard.Badge(picture, new Vector2(112, -118));
        badge.transform.LocalScale = new Vector3(1.42f);
        var goal = Tray.Compose("Goal", Anchor.Top, new Vector2(728, 236), new Vector2(0, -84), badge,
            Ui.Object("Lines", Anchor.Right, new Vector2(LinesWidth, 210), new Vector2(-24, 0),
                new VerticalLayout { spacing = 12, gather = new Vector2(0, 0.5f) },
                Ui.Object("Level", Anchor.TopLeft, new Vector2(LinesWidth, 36), default, level),
                Ui.Object("Target", Anchor.TopLeft, new Vector2(LinesWidth, 58), default, target),
                bar));

        Button go = new();
        Button free = new();
        Button more = new();
        Button leave = new();
        Button complete = new();
        Button stay = new();
        Button close = new();
        var focus = new KeyFocus { frame = KeyFrame.Template };
        SceneObject enter = Wide("Go", ButtonKind.Travel, go, Said("journey_go", "GO"),
            new Image { sprite = Sprite.Pictogram("bolt") }, cost);
        SceneObject enterFree = Wide("Go Free", ButtonKind.Travel, free, Said("journey_go", "GO"));
        SceneObject getEnergy = FilmButton.Compose("More Energy", Anchor.Bottom, new Vector2(0, 52), wide, more,
            new Image { sprite = Sprite.Pictogram("bolt") });
        SceneObject toLeave = GoHome("Leave", leave);
        SceneObject toComplete = GoHome("Complete", complete);
        SceneObject toStay = Window.WideButton("Stay", Anchor.BottomLeft, new Vector2(40, 52), narrow,
            ButtonKind.Cancel, stay, "journey_stay", "STAY");
        SceneObject cross = Window.CloseButtonOfWideCard(close);

        var grid = new GridLayout { cellSize = new Vector2(Thing), columns = 4, fitsWidth = true };
        var things = Ui.Object("Things", Anchor.Top, new Vector2(0, Thing), new Vector2(0, -400), grid);
        var slots = new UIResourceSlots { slotTemplate = Slot, gridLayout = grid };
        things.Add(slots);
        var joy = Joy();
        var noFinds = FreePlaces();
        var card = Window.Card(size, Ui.Object("Titles", Anchor.Top.By(0.5f, 0.5f), new Vector2(560, 104),
            new Vector2(0, -4),
            coral,
            green,
            Ui.Object("Text", Anchor.Fill, new Vector2(-50, 0), default, title)),
            goal,
            tick,
            Shapes.Text(can, Anchor.Top, 700, new Vector2(0, -362)),
            noFinds,
            things,
            enter,
            enterFree,
            getEnergy,
            toLeave,
            toComplete,
            toStay,
            cross,
            pointer,
            focus);
        joy.transform.SetParent(card.transform);
        joy.transform.SiblingIndex = 0;
        title.size = 56;
        title.minSize = 30;
        title.outline = Palette.Shadow.WithAlpha(0.5f);
        var veil = GameInterface.Screen("Veil", new CanvasGroup { alpha = 0 },
            new Image { colour = Palette.Shadow.WithAlpha(0.45f), isTouchTarget = true });
        var sound = new AudioSource { clip = AudioClips.Find("ui_popup"), group = AudioGroup.Ui };
        var popup = new UIExpeditionPopup
        {
            energy = Destinations.Energy, loadingScreenToScene = loading,
            mainPanel = (RectTransform)card.transform, fade = veil.Get<CanvasGroup>()!, appearSound = sound,
            label = title, expeditionLevel = level, targetText = target, resourceText = can,
            requiredEnergyText = cost, icon = picture,
            progressBar = bar, slider = fill, questsCompleteText = count,
            resourceSlots = slots, noFinds = noFinds,
            enterGridSettings = new Vector2(Gap), exitGridSettings = new Vector2(13),
            finds = Destinations.Finds, coin = Item.Coin, mostToFind = 3, mostFound = 4,
            enterButton = enter, enterFreeButton = enterFree, getEnergyButton = getEnergy,
            closeButton = cross, leaveButton = toLeave, completeButton = toComplete, stayButton = toStay,
            completeContent = [tick, joy], backComplete = green, backDefault = coral, tutorial = pointer,
        };
        go.onClick += () => popup.Land(spendEnergy: true);
        free.onClick += () => popup.Land(spendEnergy: false);
        SellEnergy(getEnergy, popup);
        leave.onClick += popup.Leave;
        complete.onClick += popup.Leave;
        stay.onClick += popup.Hide;
        close.onClick += popup.Hide;
        focus.onBack += popup.Hide;
        // A key that is pressed once too often must neither end the journey nor spend gems or a film on energy.
        focus.first = () =>
        {
            if (getEnergy.IsActive)
                return close;
            return noFinds.IsActive && !tick.IsActive ? stay : null;
        };
        // The card lies below the energy bar.
        ((RectTransform)card.transform).anchoredPosition = new Vector2(0, -44);
        card.SetActive(false);
        veil.SetActive(false);
        return GameInterface.Screen("Travel Card", new Canvas(), popup, sound, veil,
            RoomAbove.For(card, static () => JourneyEnergyBar.Reach));
    }

    /// <summary>Sells energy: some of it for a film or with VIP, and a full refill for gems when no film is
    /// left.</summary>
    static void SellEnergy(SceneObject button, UIExpeditionPopup popup)
    {
        var gems = new GemsButtonController
        {
            type = GemsButtonController.Type.Energy, gemsCount = button.Get<FilmButton>()!.text,
            additionalText = "FILL UP", localizationKey = "journey_full",
            animation = RoundButton.AddAttention(button),
        };
        var film = new RewardVipButtonStateController
        {
            group = VideoCountGroupService.GroupType.GetEnergy, adPlacement = "ad_rewarded_restore_energy",
            gems = gems,
            amount = static () => "+" + Destinations.Energy.RestoreEnergyRV.ToString(CultureInfo.InvariantCulture),
        };
        film.OnGet += popup.RestoreEnergy_Click;
        gems.OnConsume += _ => popup.RestoreEnergyForGems_Click();
        popup.offer = () => film.GetState switch
        {
            FilmButton.Counter_State.Video => UIExpeditionPopup.State.GetReward,
            FilmButton.Counter_State.VIP => UIExpeditionPopup.State.GetVip,
            FilmButton.Counter_State.Gems => UIExpeditionPopup.State.GetGems,
            _ => UIExpeditionPopup.State.HasEnergy,
        };
        popup.filmsLeft = () => film.HowManyLeft;
        button.Add(gems);
        button.Add(film);
    }

    internal static readonly Template Slot = new("Thing", static () =>
    {
        var icon = new Image { keepsAspect = true };
        var count = new Label();
        var number = Marks.Count(count, Anchor.BottomRight, new Vector2(-34, 18));
        return Tray.Compose("", Anchor.TopLeft, new Vector2(Thing), default,
            new UIResourceSlot { icon = icon, countText = count, countLabel = number },
            Ui.Object("Picture", Anchor.Centre, new Vector2(120), default, icon),
            number);
    });

    static Label Caption(float size, Alignment alignment) =>
        new() { size = size, minSize = 0.6f * size, colour = Palette.Plum.WithAlpha(0.66f), alignment = alignment };
    static Label Text(float size, Alignment alignment) =>
        new() { size = size, minSize = 0.6f * size, colour = Palette.Plum, alignment = alignment };

    static SceneObject Wide(string name, ButtonKind kind, Button button, params ReadOnlySpan<Graphic> signs) =>
        RoundButton.Compose(name, Anchor.Bottom, new Vector2(0, 52), wide, kind, button, 64, signs);

    static SceneObject GoHome(string name, Button button) => RoundButton.Compose(name, Anchor.BottomRight,
        new Vector2(-40, 52),
        middle,
        ButtonKind.Travel,
        button,
        46,
        new Image { sprite = Sprite.Pictogram("home") },
        Said("journey_leave", "GO HOME"));

    static Label Said(string key, string english) =>
        new() { text = LocalizationConfig.GetLocalizationFromKey(key, english) };

    static SceneObject FreePlaces()
    {
        const int count = 3;
        var places =
            Ui.Object("Free Places", Anchor.Top, new Vector2(count * (Thing + Gap) - Gap, Thing), new Vector2(0, -400));
        for (int i = 0; i < count; i++)
            places.Add(Ui.Object("Place", Anchor.TopLeft, new Vector2(Thing), new Vector2(i * (Thing + Gap), 0),
                Tray.FreePlace("Floor")));
        return places;
    }

    /// <summary>Composes a pale glow behind the card and confetti around it, for a journey whose goal is
    /// reached.</summary>
    static SceneObject Joy()
    {
        const float glow = 90;
        return Ui.Object("Joy", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
            Ui.Object("Glow", Anchor.Fill, new Vector2(2 * glow), default,
                new Image { sprite = Sprite.Soft(42 + glow), colour = Palette.PaleGold.WithAlpha(0.7f) }),
            Confetti.Behind(size));
    }
}
