using System.Numerics;
using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Content.Interface.Help;

/// "Still missing": a tray for each thing, with its source on the left and two shorter ways on the right.
static class MissingWindow
{
    const float Row = 264, Gap = 20, FilmOffer = 0, GemsOffer = 1;

    public static SceneObject Compose()
    {
        var (close, keys) = (new Button(), new KeyFocus());
        var rows = Ui.Object("Things", Anchor.Top, default, default, new VerticalLayout { spacing = Gap, fitsHeight = true, fitsWidth = true });
        var card = Window.Column(0, Window.Title("need_title", "STILL MISSING", 560), rows, Window.CloseButtonOfWideCard(close));
        card.Add(new ScreenPlace { wide = new(Anchor.Centre, 0, -30, new Vector2(1080, 0)), portrait = new(Anchor.Centre, 0, -30, new Vector2(780, 0)) });
        var popup = new UIGetResourcesSlotsPopup { panel = (RectTransform)card.transform, slotsParent = (RectTransform)rows.transform, GetResourcePanelTemplate = Thing };
        close.onClick += popup.Hide;
        keys.onBack += popup.Hide;
        keys.first = () => rows.GetInChildren<FilmButton>()?.Get<Button>();
        return Window.Compose("Still Missing", popup, card, keys);
    }

    static readonly Template Thing = new("Thing", static () =>
    {
        var (picture, amount, search, pay) = (new Image { keepsAspect = true }, new Label { size = 44, minSize = 26, colour = Palette.Plum }, new Button(), new Button());
        Image filmIcon = new() { keepsAspect = true, sprite = Sprite.Icon("i_wood") }, gemsIcon = new() { keepsAspect = true, sprite = Sprite.Icon("i_wood") };
        Label filmText = new(), gemsText = new(), price = new();
        var find = new Label();
        var resource = new UIResourceSlot { icon = picture, countText = amount };
        var finder = new UIResourceSlotSMH { slot = resource };
        search.onClick += finder.Find;
        var film = FilmButton.Compose("Film", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 84), new Button());
        var forFilm = new RewardVipButtonStateController { group = VideoCountGroupService.GroupType.GiveResources, adPlacement = "" };
        film.Add(forFilm);
        var gems = new GemsButtonController { type = GemsButtonController.Type.Get, gemsCount = price };
        pay.onClick += gems.Consume;
        var panel = new GetResourcePanel { resource = resource, filmIcon = filmIcon, gemsIcon = gemsIcon, filmText = filmText, gemsText = gemsText, film = forFilm, gems = gems };
        var source = Ui.Object("Source", Anchor.FillLeft, default, default, resource, finder,
            new ScreenPlace { wide = new(Anchor.FillLeft, 6, 0, new Vector2(270, 0)), portrait = new(Anchor.FillLeft, 6, 0, new Vector2(190, 0)) },
            Ui.Object("Picture", Anchor.Top, new Vector2(130), default, picture),
            Ui.Object("Amount", Anchor.Top, new Vector2(180, 50), new Vector2(0, -124), amount),
            RoundButton.Compose("Find", Anchor.Bottom, new Vector2(0, 24), new Vector2(176, 56), ButtonKind.Travel, search, 34, new Image { sprite = Sprite.Pictogram("search") }, find));
        Window.Translate(find, "need_find", "FIND");
        var row = Tray.Compose("", Anchor.Top, default, default, panel, gems,
            new ScreenPlace { wide = new(Anchor.Top, 0, 0, new Vector2(1008, Row)), portrait = new(Anchor.Top, 0, 0, new Vector2(732, Row)) },
            Offer(FilmOffer, filmText, filmIcon, film),
            Offer(GemsOffer, gemsText, gemsIcon, RoundButton.Compose("Pay", Anchor.FillBottom, new Vector2(0, 30), new Vector2(-36, 84), ButtonKind.Confirm, pay, 44, new Image { sprite = Sprite.Icon("i_gem") }, price)),
            source);
        return row;
    });

    /// "+40", and the button for it.
    static SceneObject Offer(float place, Label amount, Image icon, SceneObject button)
    {
        var tile = Tile.Compose("Offer", Anchor.Left, default, default, TileKind.Plain,
            new ScreenPlace { wide = Place(270, 342, place), portrait = Place(190, 246, place) },
            Ui.Object("Gives", Anchor.FillTop, new Vector2(-30, 60), new Vector2(0, -34), CentredRow.Compose(46, amount, icon)), button);
        amount.colour = Palette.Plum;
        return tile;
    }

    static ScreenPlace.Corner Place(float left, float width, float place) => new(Anchor.Left, left + 24 + place * (width + 16), 2, new Vector2(width, 222));
}
