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
        Model = "sieve", Belt = "sieve_belt", Slat = new(0, -0.052f, -0.245f),
        Sounds = ("sieve_start", "sieve_loop", "sieve_stop"),
        Grains = (EffectList.FallingSand, new(-0.35f, 0.85f, -1)),
        Takes = Item.Sand, Gives = Item.Coin, PerSecond = 3, RoomFor = 60,
        FootMat = new(-0.55f, -1.8f),
        Mouth = new(0, 2.1f, 0), ChuteTop = new(0.5f, 0.95f, -0.45f), ChuteEnd = new(0.5f, 0.4f, -1.5f),
        Body = new(2.4f, 2, 1.5f), Pile = new(1.15f, 0, -2.4f), PileSize = new(4, 5, 3),
    };

    public required string Model { get; init; }

    /// <summary>Model of the belt's slats, which move while the machine works.</summary>
    public required string Belt { get; init; }

    /// <summary>Way from one slat to the next, in the direction in which the belt moves.</summary>
    public required Vector3 Slat { get; init; }

    /// <summary>Names of the sounds that are heard when the machine starts, while it works and when it
    /// stops.</summary>
    public required (string start, string work, string stop) Sounds { get; init; }

    /// <summary>Grains that the machine spills while it works, and the place from which they fall. Null if it spills
    /// nothing.</summary>
    public (ParticleKind kind, Vector3 from)? Grains { get; init; }

    public required CommonItem Takes { get; init; }
    public required CommonItem Gives { get; init; }
    public required float PerSecond { get; init; }

    /// <summary>Most items that can wait inside the machine.</summary>
    public required int RoomFor { get; init; }

    /// <summary>Place (x, z) where the hero stands to fill the machine. A mat marks it.</summary>
    public required Vector2 FootMat { get; init; }

    /// <summary>Opening into which the hero's items fly.</summary>
    public required Vector3 Mouth { get; init; }

    /// <summary>Top of the chute, where a finished piece appears.</summary>
    public required Vector3 ChuteTop { get; init; }

    /// <summary>Lower end of the chute, from where the piece hops onto the pile.</summary>
    public required Vector3 ChuteEnd { get; init; }

    /// <summary>Size of the solid part, which can't be walked through.</summary>
    public required Vector3 Body { get; init; }

    /// <summary>Place of the pile with the finished items.</summary>
    public required Vector3 Pile { get; init; }
    public required Cell PileSize { get; init; }
}
