using System.Collections.Generic;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>How a cloud of particles looks and behaves; the usual ones are named here.</summary>
public sealed record ParticleKind
{
    static readonly Colour[] dust = [Colour.Hex("#FFF0CC"), Colour.Hex("#FFE6B4"), Colour.Hex("#FFDC9E")];

    /// <summary>A solid, tumbling piece; without a model the soft shape is drawn.</summary>
    public string? Model { get; init; }
    public SoftShape Shape { get; init; }
    public IReadOnlyList<Colour> Colours { get; init; } = [Colour.White];

    /// <summary>All at once at the start, and then so many a second for so many seconds.</summary>
    public int Burst { get; init; }
    public float PerSecond { get; init; }
    public float Length { get; init; } = 0.2f;

    public float Life { get; init; } = 0.6f;

    /// <summary>Metres, for a model its scale; at the end of the life it is multiplied by the growth.</summary>
    public float Size { get; init; } = 1;
    public float Growth { get; init; } = 1;

    /// <summary>Where they begin round the object, and how fast they fly away from it and up.</summary>
    public float Radius { get; init; } = 0.1f;
    public float Outwards { get; init; } = 1;
    public float Upwards { get; init; } = 1;
    public float Gravity { get; init; }

    public static readonly ParticleKind DustPuffs = new()
    {
        Burst = 8, Life = 0.6f, Size = 0.4f, Growth = 1.6f, Outwards = 1.1f, Upwards = 0.5f, Colours = dust,
    };
    public static readonly ParticleKind DustRing = new()
    {
        Burst = 26, Life = 0.8f, Size = 0.55f, Growth = 1.5f,
        Radius = 1.3f, Outwards = 1.4f, Upwards = 0.25f, Colours = dust,
    };
    public static readonly ParticleKind StoneChips = new()
    {
        Model = "chip_stone", Burst = 5, Life = 0.5f, Growth = 0.5f, Outwards = 2.2f, Upwards = 3.2f, Gravity = 12,
    };
    public static readonly ParticleKind WoodChips = StoneChips with { Model = "chip_wood" };
    public static readonly ParticleKind SandClods = StoneChips with { Model = "clod", Size = 0.2f };
    public static readonly ParticleKind Leaves = StoneChips with
    {
        Model = "confetti",
        Life = 0.9f,
        Upwards = 2,
        Gravity = 4,
        Colours = [Colour.Hex("#5DB554"), Colour.Hex("#93D45C")],
    };
    public static readonly ParticleKind Sparkles = new()
    {
        Shape = SoftShape.Star, PerSecond = 14, Length = 1, Life = 0.7f, Size = 0.3f, Growth = 0.2f, Radius = 0.6f,
        Outwards = 0.3f, Upwards = 0.7f, Colours = [Colour.Hex("#FFFBEF"), Colour.Hex("#FFE9A8")],
    };
    public static readonly ParticleKind Confetti = new()
    {
        Model = "confetti", Burst = 95, Life = 1.6f, Size = 1.2f,
        Radius = 0.5f, Outwards = 2.4f, Upwards = 6, Gravity = 6,
        Colours = [Colour.Hex("#FF5B45"), Colour.Hex("#FFC21F"), Colour.Hex("#17C3B2"), Colour.Hex("#FF7FB0"),
            Colour.White, Colour.Hex("#6C8DFF")],
    };
}
