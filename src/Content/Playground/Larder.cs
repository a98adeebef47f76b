using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Spare.Inventory.Bag;
using Dunefall.Game.Spare.Production;

namespace Dunefall.Content.Playground;

/// <summary>A pile of building materials that the hero can take for free. When it is empty, it is filled again from a
/// cellar until that is empty, too.</summary>
static class Larder
{
    const int Pieces = 4;
    const int PiecesPerSlot = 5;
    const int PiecesInCellar = 100;
    const float SecondsToRefill = 15;

    static readonly CommonItem[] goods = [Item.Wood, Item.Stone, Item.Plank, Item.Glass, Item.Iron];

    public static SceneObject Compose(float x, float z)
    {
        var pile = Pile.Out("Larder", new Vector3(x, 0, z), new Cell(goods.Length, Pieces, 1));
        var cellar = new InventoryCollectionSerialized(goods.Length);
        foreach (var one in goods)
            cellar.Add(one, PiecesInCellar);
        pile.resourceAmount = PiecesPerSlot;
        pile.OnLoad += Fill;
        pile.onSlotsChanges += () =>
        {
            if (pile.count == 0)
                pile.DelayCall(SecondsToRefill, Fill);
        };
        pile.sceneObject.Add(List(pile));
        return new SceneObject("Larder Place") { pile.sceneObject };

        void Fill()
        {
            if (pile.count == 0)
                foreach (var one in goods)
                    if (cellar.Remove(one, Pieces))
                        pile.GenerateResources(one, Pieces);
        }
    }

    /// <summary>Makes a list above the pile that shows how much of each item it holds.</summary>
    static SceneObject List(ResourcesCargo pile)
    {
        var slots = Ui.Object("Slots", Anchor.Fill, default, default,
            new HorizontalLayout { spacing = 10, gather = new Vector2(0.5f) });
        var card = Ui.Object("Card", Anchor.Fill, default, default,
            Shapes.Fill("Back", Palette.Plum.WithAlpha(0.86f), 30), slots);
        return Ui.InWorld("List", new Vector3(0, 2.2f, 0), new Vector2(90 * goods.Length, 92), 0,
            new LookAtCameraAnimation(),
            new UIResourcesCargo { resourcesCargo = pile, canvas = card, parentSlots = slots, slotTemplate = slot },
            card);
    }

    static readonly Template slot = new("Slot", static () =>
    {
        var icon = new Image { keepsAspect = true };
        var fill = new Image { colour = Palette.White(0.2f) };
        var count = new Label { size = 30, outline = Palette.Shadow };
        return Ui.Object("", Anchor.Centre, new Vector2(74, 80), default,
            new UIResourcesCargoSlot { fillProgress = fill, icon = icon, countText = count },
            Ui.Object("Progress", Anchor.Fill, default, default, fill),
            Ui.Object("Icon", Anchor.Top, new Vector2(54), default, icon),
            Ui.Object("Count", Anchor.Bottom, new Vector2(74, 32), default, count));
    });
}
