using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades;
using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Content.Interface.Help;

/// <summary>Composes the window "Still missing". It has a tray for each thing, with the thing's source on the left and
/// two faster ways to get it on the right. If too many things are missing, the player chooses one, which has a window
/// of its own.</summary>
static class MissingWindow
{
    const float RowHeight = 264;
    const float Gap = 20;
    const float ChoiceHeight = 290;
    const float CloseButtonWidth = 64;
    const float OfferGap = 16;

    static readonly Vector2 wide = new(1080, 0);
    static readonly Vector2 upright = new(780, 0);

    public static SceneObject Compose()
    {
        var close = new Button();
        var keys = new KeyFocus();
        var choices = Ui.Object("Choices", Anchor.Top, default, default, new GridLayout
        {
            cellSize = new Vector2(0, ChoiceHeight), spacing = new Vector2(Gap), fillsRows = true, fitsHeight = true,
        },
            new GridColumns { portrait = 2, wide = 4 },
            new ScreenPlace
            {
                wide = new(Anchor.Top, 0, 0, new Vector2(1008, 0)),
                portrait = new(Anchor.Top, 0, 0, new Vector2(732, 0)),
            });
        var rows = Ui.Object("Things", Anchor.Top, default, default,
            new VerticalLayout { spacing = Gap, fitsHeight = true, fitsWidth = true }, choices);
        var card = Card(rows, close);
        var popup = new UIGetResourcesSlotsPopup
        {
            panel = (RectTransform)card.transform, slotsParent = (RectTransform)rows.transform,
            choicesParent = (RectTransform)choices.transform,
            GetResourcePanelTemplate = missingThing, choiceTemplate = choice,
        };
        close.onClick += popup.Hide;
        keys.onBack += popup.Hide;
        keys.first = () => FindFree(rows) ?? close;
        return Compose("Still Missing", popup, card, keys);
    }

    public static SceneObject OfOneThing()
    {
        var close = new Button();
        var keys = new KeyFocus();
        var thing = missingThing.Compose();
        var card = Card(thing, close);
        var popup =
            new UIGetResourcePopup { panel = (RectTransform)card.transform, thing = thing.Get<GetResourcePanel>()! };
        thing.GetInChildren<UIResourceSlotSMH>(includeInactive: true)!.onSMH += popup.HideOnSMH;
        close.onClick += popup.GoBack;
        keys.onBack += popup.GoBack;
        keys.first = () => FindFree(thing) ?? close;
        return Compose("One Thing Missing", popup, card, keys);
    }

    /// <summary>Returns the first button that costs neither gems nor time: for what is finished already, for a thing to
    /// choose or for a search.</summary>
    static Button? FindFree(SceneObject things) =>
        things.GetAllInChildren<GetResourcePanel>().Find(static thing => thing.IsReady)?.collectButton
        ?? things.GetAllInChildren<Button>().Find(static one =>
            one.CanBePressed && one.Get<FilmButton>() is null && one.Get<GemsButtonController>() is null);

    /// <summary>Composes one of the windows below the money counters, so that the player sees what he can pay
    /// with.</summary>
    static SceneObject Compose(string name, HelpPopup popup, SceneObject card, KeyFocus keys) =>
        Window.Compose(name, popup,
            RoomAbove.For(card, static () => MoneyCounters.HeightOver(wide.X + CloseButtonWidth)), keys);

    static SceneObject Card(SceneObject things, Button close)
    {
        var card = Window.Column(0, Window.Title("need_title", "STILL MISSING", 560), things,
            Window.CloseButtonOfWideCard(close));
        card.Add(new ScreenPlace
        {
            wide = new(Anchor.Centre, 0, -30, wide), portrait = new(Anchor.Centre, 0, -30, upright)
        });
        return card;
    }

    static readonly Template missingThing = new("Thing", static () =>
    {
        var picture = new Image { keepsAspect = true };
        var amount = new Label { size = 44, minSize = 26, colour = Palette.Plum };
        var search = new Button();
        var find = new Label();
        var findButton = RoundButton.Compose("Find", Anchor.FillBottom, new Vector2(0, 24), new Vector2(-8, 56),
            ButtonKind.Travel, search, 34,
            new Image { sprite = Sprite.Pictogram("search") }, find);
        var resource = new UIResourceSlot { icon = picture, countText = amount, whenLacking = findButton };
        var finder = new UIResourceSlotSMH { slot = resource };
        search.onClick += finder.Find;
        var collect = new Button();
        SceneObject film = ForFilm();
        SceneObject gems = ForGems();
        SceneObject ready = Ready(collect);
        var source = Ui.Object("Source", Anchor.FillLeft, default, default, resource, finder,
            new ScreenPlace
            {
                wide = new(Anchor.FillLeft, 6, 0, new Vector2(270, 0)),
                portrait = new(Anchor.FillLeft, 4, 0, new Vector2(208, 0))
            },
            Ui.Object("Picture", Anchor.Top, new Vector2(116), new Vector2(0, -10), picture),
            Ui.Object("Amount", Anchor.Top, new Vector2(180, 50), new Vector2(0, -124), amount),
            findButton);
        Window.Translate(find, "need_find", "FIND");
        var tick =
            Ui.Object("Enough", Anchor.Centre, default, new Vector2(110, 0), Marks.Check(Anchor.Centre, default));
        tick.transform.LocalScale = new Vector3(1.8f);
        return Tray.Compose("", Anchor.Top, default, default,
            new GetResourcePanel
            {
                resource = resource, videoSlot = film.Get<GetResourceSlot>()!, gemsSlot = gems.Get<GetResourceSlot>()!,
                readySlot = ready.Get<GetResourceSlot>()!, collectButton = collect, tick = tick,
            },
            new ScreenPlace
            {
                wide = new(Anchor.Top, 0, 0, new Vector2(1008, RowHeight)),
                portrait = new(Anchor.Top, 0, 0, new Vector2(732, RowHeight))
            },
            source, film, gems, ready, tick);
    });

    /// <summary>A thing to choose: its picture, how much of it the hero has and needs, and a plus.</summary>
    static readonly Template choice = new("Choice", static () =>
    {
        var picture = new Image { keepsAspect = true };
        var amount = new Label { size = 44, minSize = 26, colour = Palette.Plum };
        var choose = new Button();
        var slot = new GetResourceSlot
        {
            slotState = GetResourceSlot.Slot_State.Select, resIcon = picture, resAmountText = amount
        };
        choose.onClick += slot.SelectResource;
        return Tray.Compose("", Anchor.TopLeft, default, default, slot,
            Ui.Object("Picture", Anchor.Top, new Vector2(120), new Vector2(0, -12), picture),
            Ui.Object("Amount", Anchor.FillTop, new Vector2(-24, 50), new Vector2(0, -134), amount),
            RoundButton.Compose("Choose", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 72),
                ButtonKind.System,
                choose,
                44,
                new Image { sprite = Sprite.Pictogram("plus") }));
    });

    static SceneObject ForFilm()
    {
        var button =
            FilmButton.Compose("Film", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 84), new Button());
        var film = new RewardVipButtonStateController
        {
            group = VideoCountGroupService.GroupType.GiveResources, adPlacement = ""
        };
        button.Add(film);
        return Offer(
            Place(0),
            new GetResourceSlot
            {
                slotState = GetResourceSlot.Slot_State.Reward,
                resIcon = Picture(), resAmountText = Amount(), film = film
            },
            button);
    }

    static SceneObject ForGems()
    {
        var pay = new Button();
        var price = new Label();
        var gems = new GemsButtonController { type = GemsButtonController.Type.Get, gemsCount = price };
        pay.onClick += gems.Consume;
        var button = RoundButton.Compose("Pay", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 84),
            ButtonKind.Confirm,
            pay,
            44,
            new Image { sprite = Sprite.Icon("i_gem") },
            price);
        gems.animation = RoundButton.AddAttention(button);
        button.Add(gems);
        return Offer(
            Place(1),
            new GetResourceSlot
            {
                slotState = GetResourceSlot.Slot_State.Gems, resIcon = Picture(), resAmountText = Amount(), gems = gems
            },
            button);
    }

    /// <summary>Composes a single wide offer for finished pieces, in place of the other two.</summary>
    static SceneObject Ready(Button collect) => Offer(
        new() { wide = Corner(270, 2 * 342 + OfferGap), portrait = Corner(190, 2 * 246 + OfferGap) },
        new GetResourceSlot
        {
            slotState = GetResourceSlot.Slot_State.Reward, resIcon = Picture(), resAmountText = Amount(),
        },
        Window.WideButton("Collect", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 84),
            ButtonKind.OwnThings, collect, "craft_table_collect", "COLLECT", 44));

    static Image Picture() => new() { keepsAspect = true, sprite = Sprite.Icon("i_wood") };
    static Label Amount() => new() { colour = Palette.Plum };

    /// <summary>Composes an offer: an amount such as "+40" and the button to get it.</summary>
    static SceneObject Offer(ScreenPlace place, GetResourceSlot slot, SceneObject button)
    {
        var gain = CentredRow.Compose(46, slot.resAmountText, slot.resIcon);
        return Tile.Compose("Offer", Anchor.Left, default, default, TileKind.Plain, slot, place,
            Ui.Object("Gives", Anchor.FillTop, new Vector2(-30, 60), new Vector2(0, -34), gain), button);
    }

    static ScreenPlace Place(int number) =>
        new() { wide = Corner(270, 342, number), portrait = Corner(190, 246, number) };

    static ScreenPlace.Corner Corner(float left, float width, int number = 0) =>
        new(Anchor.Left, left + 24 + number * (width + OfferGap), 2, new Vector2(width, 222));
}
