using Dunefall.Content.Items;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;

namespace Dunefall.Content.Interface;

/// <summary>Composes the list of what the hero carries, in a column on the left. Coins have their own
/// counter.</summary>
public static class ResourceList
{
    const float Width = 206;
    const float Overhang = 50;
    const float FadingEdge = 50;
    const int MostSlots = 5;

    /// <summary>Distance from the upper edge of an upright screen.</summary>
    const float Top = 366;

    public static SceneObject Compose()
    {
        var content = Ui.Object("Content", Anchor.TopLeft, new Vector2(Width, 0), default,
            new VerticalLayout { spacing = CounterPill.Step - CounterPill.Height, fitsHeight = true });
        var scroll = new ScrollView { content = (RectTransform)content.transform };
        var list = new UIResourceList
        {
            scrollRect = scroll, panelTemplate = panel, slotSize = CounterPill.Step, blackList = [Item.Coin]
        };
        var margin = new Vector2(2 * Overhang, 2 * FadingEdge);
        return GameInterface.Screen("Resources",
            Ui.Object("List", Anchor.TopLeft, new Vector2(Width, 0), default,
                scroll, list,
                new UIResourceListSorting { uiResourceList = list },
                new ScreenPlace { portrait = new(Anchor.TopLeft, 44, -Top), wide = new(Anchor.TopLeft, 44, -214) },
                new EndsAbovePrices(list),
                Ui.Object("Mask", Anchor.Fill, margin, default, new Mask { softness = FadingEdge },
                    Ui.Object("Window", Anchor.Fill, -margin, default, content))));
    }

    static readonly Template panel = new("Resource", () =>
    {
        var icon = new Image();
        var count = new Label();
        var select = Shapes.Fill("Select", Palette.Gold.WithAlpha(0.9f), CounterPill.Height, edge: -3);
        var pill = CounterPill.Compose("", Anchor.TopLeft, default, Width, icon, count);
        select.Add(new LayoutElement { ignoreLayout = true });
        pill.Add(select);
        select.transform.SiblingIndex = 0;
        pill.Add(new SlidesToPlace());
        pill.Add(new UIResourceSlotPanel { resourceIcon = icon, resourceCount = count, backSelect = select });
        return pill;
    });

    /// <summary>Shortens the list on an upright screen that isn't very high. Two price boards may hang side by side
    /// below the hero's feet, and one of them would otherwise lie under the list.</summary>
    sealed class EndsAbovePrices(UIResourceList list) : Component
    {
        const int FewestSlots = 3;

        /// <summary>Canvas units between the hero's feet and the middle of the screen.</summary>
        const float Feet = 50;

        protected override void Update()
        {
            float room = Canvas.ScreenSize.Y / 2 + Feet - Top - FadingEdge - UIResourceList.Margin;
            int slots = Math.Clamp((int)(room / CounterPill.Step), FewestSlots, MostSlots);
            list.countShowSlots = Canvas.IsPortrait ? slots : MostSlots;
        }
    }
}
