using System.Collections.Generic;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// How a cloud of particles behaves; the usual ones are named here.
public sealed record ParticleKind(ParticleShape Shape)
{
    public int Burst { get; init; }
    public float PerSecond { get; init; }
    /// Seconds during which new ones appear.
    public float Length { get; init; } = 0.2f;
    public float Life { get; init; } = 0.6f;
    public float Size { get; init; } = 0.2f;
    /// At the end of its life, as a share of its size.
    public float Growth { get; init; } = 1;
    /// Metres a second away from the middle, and upwards.
    public float Outwards { get; init; } = 1;
    public float Upwards { get; init; } = 1;
    public float Gravity { get; init; }
    /// Where they begin: radius round the object.
    public float Radius { get; init; } = 0.1f;
    public IReadOnlyList<Colour> Colours { get; init; } = [Colour.White];

    static IReadOnlyList<Colour> Dust { get; } = [Colour.Hex("#FFF0CC"), Colour.Hex("#FFE6B4"), Colour.Hex("#FFDC9E")];

    public static readonly ParticleKind DustPuffs = new(ParticleShape.Puff) { Burst = 8, Life = 0.6f, Size = 0.4f, Growth = 1.6f, Outwards = 1.1f, Upwards = 0.5f, Colours = Dust };
    public static readonly ParticleKind DustRing = new(ParticleShape.Puff) { Burst = 26, Life = 0.8f, Size = 0.55f, Growth = 1.5f, Outwards = 1.4f, Upwards = 0.25f, Radius = 1.3f, Colours = Dust };
    public static readonly ParticleKind Chips = new(ParticleShape.Chip) { Burst = 5, Life = 0.5f, Size = 0.12f, Growth = 0.5f, Outwards = 2.2f, Upwards = 3.2f, Gravity = 12, Colours = [Colour.Hex("#EAD3C2"), Colour.Hex("#C9AFA8")] };
    public static readonly ParticleKind WoodChips = Chips with { Colours = [Colour.Hex("#D9985A"), Colour.Hex("#B5733F")] };
    public static readonly ParticleKind SandClods = Chips with { Colours = [Colour.Hex("#FBC67D"), Colour.Hex("#ED9E59")] };
    public static readonly ParticleKind Leaves = Chips with { Life = 0.9f, Gravity = 4, Upwards = 2, Colours = [Colour.Hex("#5DB554"), Colour.Hex("#93D45C")] };
    public static readonly ParticleKind Confetti = new(ParticleShape.Confetti)
    {
        Burst = 95, Life = 1.6f, Size = 0.14f, Outwards = 2.4f, Upwards = 6, Gravity = 6, Radius = 0.5f,
        Colours = [Colour.Hex("#FF5B45"), Colour.Hex("#FFC21F"), Colour.Hex("#17C3B2"), Colour.Hex("#FF7FB0"), Colour.White, Colour.Hex("#6C8DFF")],
    };
    public static readonly ParticleKind Sparkles = new(ParticleShape.Sparkle) { PerSecond = 14, Length = 1, Life = 0.7f, Size = 0.22f, Growth = 0.2f, Outwards = 0.3f, Upwards = 0.7f, Radius = 0.6f, Colours = [Colour.Hex("#FFFBEF"), Colour.Hex("#FFE9A8")] };
}
