using Dunefall.Content.Interface.Journeys;
using Dunefall.Content.Mining;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Spare.Player.Mining;

namespace Dunefall.Content.Playground;

/// <summary>Rocks on which the hero can try lent tools. A board shows what they contain, and confetti flies when he has
/// broken them all.</summary>
sealed class Quarry : Component
{
    const float GapPixels = 20;

    readonly ParticleEffect paper =
        new() { kind = ParticleKind.Confetti with { Radius = 2.5f, Upwards = 9 }, playOnEnable = false };
    readonly GridLayout grid = new() { cellSize = new Vector2(TravelCard.Thing), columns = 3 };
    readonly SceneResourceFinder survey = new();
    readonly UIResourceSlots slots;

    Quarry() => slots = new UIResourceSlots { slotTemplate = TravelCard.Slot, gridLayout = grid };

    public static SceneObject Compose(float x, float z)
    {
        var quarry = new Quarry();
        var rocks = new ResourcesGroup();
        rocks.OnGroupCompleted += quarry.paper.Play;
        var board = Ui.InWorld("Board", new Vector3(x + 6.7f, 0.05f, z - 0.5f),
            new Vector2(3 * TravelCard.Thing + 2 * GapPixels, TravelCard.Thing), pitch: 90,
            Ui.Object("Things", Anchor.Fill, default, default, quarry.grid, quarry.slots));
        board.Get<Canvas>()!.isHiddenByThings = true;
        return new SceneObject("Quarry")
        {
            quarry, quarry.survey, rocks,
            Mineable.Basalt.Standing("Test 1", x, z),
            Mineable.IronWreck.Standing("Test 2", x + 3, z - 1.4f),
            Mineable.OldTrunk.Standing("Test 3", x - 0.6f, z - 3),
            Mineable.Boulder.Standing("Test 4", x + 1.8f, z - 3.6f),
            new SceneObject("Paper", at: new Vector3(x + 1, 0.5f, z - 2)) { quarry.paper },
            board,
        };
    }

    protected override void OnStart()
    {
        var things = new List<UIResourceSlot.UIResourceSlotInfo>();
        survey.onlyFindGO = [sceneObject];
        foreach (var found in survey.GetAllResources())
            if (found.item is CommonItem item)
                things.Add(new() { key = item.name, icon = item.icon, count = found.count, item = item });
        slots.UpdateSlots(things, new Vector2(GapPixels), needClear: true);
    }
}
