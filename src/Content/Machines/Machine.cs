using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Content.Machines;

/// <summary>A machine that turns one item into another by itself and is filled by the hero. A new machine needs only a
/// few lines here. All places are in metres from the machine, whose front faces −z. See
/// docs/add-a-machine.md.</summary>
public sealed partial record Machine
{
    public static readonly Machine Sieve = new()
    {
        model = "sieve", belt = "sieve_belt", slat = new(0, -0.052f, -0.245f),
        sounds = ("sieve_start", "sieve_loop", "sieve_stop"),
        grains = (EffectList.FallingSand, new(-0.35f, 0.85f, -1)),
        takes = Item.Sand, gives = Item.Coin, perSecond = 3, roomFor = 60,
        mouth = new(0, 2.1f, 0), chuteTop = new(0.5f, 0.95f, -0.45f), chuteEnd = new(0.5f, 0.4f, -1.5f),
        body = new(2.4f, 2, 1.5f), pile = new(1.15f, 0, -2.4f), pileSize = new(4, 5, 3),
    };

    public required string model { get; init; }

    /// <summary>Model of the belt's slats, which move while the machine works.</summary>
    public required string belt { get; init; }

    /// <summary>Way from one slat to the next, in the direction in which the belt moves.</summary>
    public required Vector3 slat { get; init; }

    /// <summary>Names of the sounds that are heard when the machine starts, while it works and when it
    /// stops.</summary>
    public required (string start, string work, string stop) sounds { get; init; }

    /// <summary>Grains that the machine spills while it works, and the place from which they fall. Null if it spills
    /// nothing.</summary>
    public (ParticleKind kind, Vector3 from)? grains { get; init; }

    public required CommonItem takes { get; init; }
    public required CommonItem gives { get; init; }
    public required float perSecond { get; init; }

    /// <summary>Most items that can wait inside the machine.</summary>
    public required int roomFor { get; init; }

    /// <summary>Opening into which the hero's items fly.</summary>
    public required Vector3 mouth { get; init; }

    /// <summary>Top of the chute, where a finished piece appears.</summary>
    public required Vector3 chuteTop { get; init; }

    /// <summary>Lower end of the chute, from where the piece hops onto the pile.</summary>
    public required Vector3 chuteEnd { get; init; }

    /// <summary>Size of the solid part, which can't be walked through.</summary>
    public required Vector3 body { get; init; }

    /// <summary>Place of the pile with the finished items.</summary>
    public required Vector3 pile { get; init; }
    public required Cell pileSize { get; init; }
}
