using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Panels;

/// <summary>A line on a price board: an item with its amount, such as "12/20", or a condition, such as "level 3". It
/// turns green when there is enough. Until then, a touch shows where to find more.</summary>
static class PriceLine
{
    const float GlassSize = 30;

    public static readonly Template Template = new("Price Line", () =>
    {
        var thing = new Image();
        var amount = new Label();
        var button = new Button();
        var glass = Ui.Object("Glass", Anchor.Right.By(0.5f, 0.5f), new Vector2(GlassSize), new Vector2(-22, 0),
            new Image { sprite = Sprite.Pictogram("search"), colour = Palette.White(0.75f) });
        var line = PriceRow.Compose("", thing, amount, room: GlassSize - 4);
        var slot = new UP_ResourceSlot
        {
            icon = thing, label = amount, countPanel = amount.sceneObject, searchButton = glass,
            enableColor = Colour.Hex("#C9F7A1"), disableColor = Colour.White,
        };
        button.onClick += () => DiNodeExternal.Get<UP_FindRequired>()?.FindRequiredFromSlot(slot);
        line.Add(slot);
        glass.Add(Ui.Object("Touch", Anchor.Centre, new Vector2(210, 46), new Vector2(-85, 0), button,
            new ClickSound { isQuestion = true },
            new Image { colour = Palette.White(0) }));
        line.Add(glass);
        return line;
    });
}
