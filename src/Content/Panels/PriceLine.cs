using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Panels;

/// "12/20" of one item, green when there is enough.
static class PriceLine
{
    public static readonly Template Template = new("Price Line", () =>
    {
        var (thing, amount) = (new Image(), new Label());
        var line = PriceRow.Compose("", thing, amount);
        line.Add(new UP_ResourceSlot { icon = thing, label = amount, enableColor = Colour.Hex("#C9F7A1"), disableColor = Colour.White });
        return line;
    });
}
