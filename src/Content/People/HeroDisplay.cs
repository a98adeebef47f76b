using Dunefall.Content.Interface;
using Dunefall.Content.Items;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.People;

/// <summary>The bar over the hero's head that shows how much sand is in his bag. What he gets is written above
/// it.</summary>
static class HeroDisplay
{
    /// <summary>Metres from the hero's feet to the bar.</summary>
    public static readonly Vector3 OverHead = new(0, 2.5f, 0);

    static readonly Vector2 size = new(140, 40);

    public static SceneObject Compose(SandPlaneClosestTrigger nearSand)
    {
        var panel = new UIPanel();
        var seen = new CanvasGroup();
        var fill = new Image();
        Label counter = Text();
        Label full = Text();
        full.text = "MAX";
        var pill = ProgressBar.Compose("Bag", Anchor.Fill, default, default, fill, Palette.Gold, Palette.GoldLip);
        pill.Add(Ui.Object("Counter", Anchor.Fill, default, default, counter));
        pill.Add(Ui.Object("Full", Anchor.Fill, default, default, full, new LocalizationComponent { key = "max" }));
        var display = Ui.InWorld("Display", OverHead, size, 0,
            seen, new ClearView(seen), new LookAtCameraAnimation(),
            new CapacityBar
            {
                fillAmountImage = fill, counterLabel = counter, counterMaxLabel = full, uiElement = panel,
                activateTrigger = nearSand, needShowIfMaxCapacity = true, superHooverItem = Lent.SuperHoover,
            },
            Ui.Object("Panel", Anchor.Fill, default, default, panel, new OverHero(), pill));
        display.Get<Canvas>()!.order = SignOrder.Hero;
        display.Add(new InventoryAddAnimation { display = (RectTransform)display.transform });
        return display;
    }

    static Label Text() => new() { size = 32, outline = Palette.Shadow };
}
