using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Content.Machines;

/// <summary>What turns one thing into another by itself, fed by the hero. A few lines are all that a new one needs;
/// places are seen from the machine, whose front is −z. See docs/add-a-machine.md.</summary>
public sealed partial record Machine
{
    public static readonly Machine Sieve = new()
    {
        model = "sieve", tray = "sieve_tray", sound = "sieve_loop",
        takes = Item.Sand, gives = Item.Coin, perSecond = 3, roomFor = 60,
        mouth = new(0, 2.1f, 0), chuteTop = new(0.5f, 0.95f, -0.45f), chuteEnd = new(0.5f, 0.4f, -1.5f),
        body = new(2.4f, 2, 1.5f), pile = new(1.15f, 0, -2.4f), pileSize = new(4, 5, 3),
    };

    public required string model { get; init; }

    /// <summary>The part that shakes while it works.</summary>
    public required string tray { get; init; }
    public required string sound { get; init; }

    public required CommonItem takes { get; init; }
    public required CommonItem gives { get; init; }
    public required float perSecond { get; init; }

    /// <summary>How much of what it takes waits in it.</summary>
    public required int roomFor { get; init; }

    /// <summary>What it takes flies into the mouth; what it makes slides down the chute and hops onto the
    /// pile.</summary>
    public required Vector3 mouth { get; init; }
    public required Vector3 chuteTop { get; init; }
    public required Vector3 chuteEnd { get; init; }

    /// <summary>What nobody walks through.</summary>
    public required Vector3 body { get; init; }
    public required Vector3 pile { get; init; }
    public required Cell pileSize { get; init; }
}
