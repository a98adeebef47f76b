using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Mining;

/// <summary>Everything that the hero can mine or break for the items inside. A new resource needs only one line here.
/// Its name and its models must never change. See docs/add-a-resource.md.</summary>
public static class Mineable
{
    static readonly List<ResourcesToolsRequirements.Requirement> tools = [];

    public static readonly Template
        BrokenCart = New("Broken Cart", "broken_cart", Material.Wood, Item.Wood, pickups: 4, health: 4, pieces: 2,
            radius: 0.9f, back: 45),
        Rubble = New("Rubble", "rubble", Material.Stone, Item.Stone, pickups: 4, health: 4, pieces: 2, radius: 0.8f, back: 45),
        DuneHeap = New("Dune Heap", "dune_heap", Material.Sand, Item.Sand, pickups: 8, health: 3, pieces: 3, radius: 0.8f, back: 30, isHeap: true),
        Beams = New("Beams", "beams", Material.Wood with { Break = "beams_fall" }, Item.Wood, pickups: 4, health: 4, pieces: 2, radius: 1.1f, back: 0),
        FallenWall = New("Fallen Wall", "rubble", Material.Stone, Item.Stone, pickups: 4, health: 4, pieces: 2, radius: 0.9f, back: 0),
        DryTree = New("Dry Tree", "dry_tree", Material.Wood, Item.Wood, pickups: 6, health: 10, pieces: 3, radius: 0.5f, back: 60, pickaxe: 1),
        Boulder = New("Boulder", "boulder", Material.Stone, Item.Stone, pickups: 6, health: 10, pieces: 3, radius: 0.8f, back: 60, pickaxe: 1),
        PathBoulder = New("Path Boulder", "path_boulder", Material.Stone, Item.Stone, pickups: 6, health: 10, pieces: 3, radius: 1.1f, back: 0, pickaxe: 1),
        OldTrunk = New("Old Trunk", "old_trunk", Material.Wood, Item.Wood, pickups: 14, health: 24, pieces: 4, radius: 0.7f, back: 75, pickaxe: 2),
        GateTrunk = New("Gate Trunk", "old_trunk", Material.Wood, Item.Wood, pickups: 8, health: 24, pieces: 4, radius: 0.85f, back: 0, pickaxe: 2),
        IronVein = New("Iron Vein", "iron_vein", Material.Iron, Item.Iron, pickups: 5, health: 20, pieces: 4, radius: 0.9f, back: 75, pickaxe: 2),
        Basalt = New("Basalt", "basalt", Material.Stone, Item.Stone, pickups: 18, health: 36, pieces: 4, radius: 1, back: 90, pickaxe: 3),
        GlitteringRock = New("Glittering Rock", "basalt", Material.Stone, Item.Stone, pickups: 18, health: 36, pieces: 4, radius: 1, back: 0, pickaxe: 3),
        IronWreck = New("Iron Wreck", "iron_wreck", Material.Iron, Item.Iron, pickups: 12, health: 36, pieces: 4,
            radius: 1.2f, back: 90, pickaxe: 3),

        // A resource on journeys that falls as a whole and never comes back.
        Silo = New("Silo", "silo", Material.Wood, Item.Corn, pickups: 30, health: 105, pieces: 0, radius: 1.5f,
            back: 0, pickaxe: 1),

        // Boards on journeys that are nailed across a gap between two posts.
        Barricade = New("Barricade", Resource.Boards, Material.Wood, Item.Wood, pickups: 6, health: 60, pieces: 0,
            radius: 1.5f, back: 0, pickaxe: 1),
        PenBoards = New("Pen Boards", Resource.Boards, Material.Wood, Item.Wood, pickups: 2, health: 4, pieces: 0,
            radius: 1.25f, back: 0),
        WagonBoards = New("Wagon Boards", Resource.Boards, Material.Wood, Item.Wood, pickups: 4, health: 40, pieces: 0,
            radius: 2.3f, back: 0, pickaxe: 1),

        // Small things beside the way that break at a single blow.
        Jug = New("Jug", "pots", Material.Stone, Item.Sand, pickups: 4, health: 1, pieces: 0, radius: 0.5f, back: 0),
        CaughtWeed = New("Caught Weed", "tumbleweed", Material.Wood, Item.Coin, pickups: 5, health: 1, pieces: 0,
            radius: 0.5f, back: 0),
        Suitcase = New("Suitcase", "suitcase", Material.Wood, Item.Coin, pickups: 5, health: 1, pieces: 0,
            radius: 0.5f, back: 0),
        TicketMachine = New("Ticket Machine", "ticket_machine", Material.Iron, Item.Coin, pickups: 5, health: 1,
            pieces: 0, radius: 0.5f, back: 0),

        // The glass in front of an extinguisher.
        FireBox = New("Fire Box", "fire_box", Material.Iron, Item.Glass, pickups: 2, health: 8, pieces: 0,
            radius: 0.55f, back: 0);

    /// <summary>The pickaxe level that each resource needs.</summary>
    public static readonly ResourcesToolsRequirements Tools = new()
    {
        name = "Resources Tools Requirements", requirements = [.. tools], strongest = Lent.SuperPickaxe,
    };

    /// <summary>Creates a resource. <paramref name="back"/> is the number of seconds until it returns (0 for never),
    /// and <paramref name="pickaxe"/> is the level of the pickaxe that it needs (0 for bare hands).</summary>
    static Template New(
        string name, string model, Material material, CommonItem gives, int pickups, float health,
        int pieces, float radius, float back, int pickaxe = 0, bool isHeap = false)
    {
        var template = new Template(name,
            () => Resource.Compose(model, material, gives, pickups, health, pieces, radius, back, isHeap));
        if (pickaxe > 0)
            tools.Add(new(Tool.Pickaxe, pickaxe, template));
        return template;
    }
}
