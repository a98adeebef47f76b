namespace Dunefall.Engine.Drawing;

/// <summary>How the particles of an effect look and move. The most common kinds are defined here.</summary>
public sealed record ParticleKind
{
    static readonly Colour[] dust = [Colour.Hex("#FFF0CC"), Colour.Hex("#FFE6B4"), Colour.Hex("#FFDC9E")];

    /// <summary>Model of a solid, tumbling particle. Without one, particles are drawn as <see cref="Shape"/>.</summary>
    public string? Model { get; init; }
    public SoftShape Shape { get; init; }
    public IReadOnlyList<Colour> Colours { get; init; } = [Colour.White];

    /// <summary>Number of particles that appear together at the start.</summary>
    public int Burst { get; init; }
    /// <summary>Number of particles that appear each second after the start.</summary>
    public float PerSecond { get; init; }
    /// <summary>Seconds for which new particles appear.</summary>
    public float Length { get; init; } = 0.2f;

    /// <summary>Seconds that a particle lives.</summary>
    public float Life { get; init; } = 0.6f;

    /// <summary>Size of a particle: metres for a shape, scale for a model.</summary>
    public float Size { get; init; } = 1;
    /// <summary>Factor by which a particle has grown at the end of its life.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>Metres around the object within which particles appear.</summary>
    public float Radius { get; init; } = 0.1f;
    /// <summary>Metres a second at which particles fly away from the object.</summary>
    public float Outwards { get; init; } = 1;
    /// <summary>Metres a second at which particles fly up.</summary>
    public float Upwards { get; init; } = 1;
    /// <summary>Metres a second at which particles fly where the object points.</summary>
    public float Forwards { get; init; }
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
