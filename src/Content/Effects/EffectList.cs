using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Effects;

namespace Dunefall.Content.Effects;

/// <summary>All particle effects. The rules play some of them by name.</summary>
public static class EffectList
{
    static readonly ParticleKind
        stoneChips = ParticleKind.StoneChips with { Size = 1.6f },
        woodChips = ParticleKind.WoodChips with { Size = 1.6f },
        sandClods = ParticleKind.SandClods with { Size = 0.3f };

    /// <summary>Effects above a building site while something is being built.</summary>
    public static readonly ParticleKind
        Sawdust = ParticleKind.DustPuffs
            with
        { Burst = 0, PerSecond = 9, Life = 0.9f, Size = 0.7f, Radius = 1.3f, Upwards = 2.6f },
        FlyingChips = ParticleKind.WoodChips
            with
        { Burst = 0, PerSecond = 9, Life = 0.7f, Size = 1.7f, Radius = 0.9f, Upwards = 4.5f };

    public static readonly ParticleKind Water = new()
    {
        Shape = SoftShape.Disc, PerSecond = 70, Length = 1.8f, Life = 0.7f, Size = 0.14f,
        Growth = 0.6f, Radius = 0.25f, Outwards = 1.6f, Upwards = 2.2f, Gravity = 9,
        Colours = [Colour.Hex("#1F9BEA"), Colour.Hex("#8BEBFF"), Colour.Hex("#C9FBFF")],
    };

    /// <summary>Sand that falls from a machine.</summary>
    public static readonly ParticleKind FallingSand = ParticleKind.SandClods with
    {
        Burst = 0,
        PerSecond = 60,
        Size = 0.15f,
        Life = 0.4f,
        Radius = 0.35f,
        Outwards = 0.1f,
        Upwards = -0.6f,
        Gravity = 9,
    };

    /// <summary>Water from a watering can.</summary>
    public static readonly ParticleKind Spray =
        Water with { PerSecond = 110, Size = 0.17f, Life = 0.45f, Radius = 0.1f, Outwards = 0.9f, Upwards = 0.6f };

    /// <summary>Sparks from melting iron.</summary>
    public static readonly ParticleKind WeldingSparks = new()
    {
        Shape = SoftShape.Disc, PerSecond = 140, Life = 0.9f, Size = 0.3f,
        Growth = 0.25f, Radius = 0.1f, Outwards = 4.6f, Upwards = 10, Gravity = 17,
        Colours = [Colour.Hex("#FFFBEF"), Colour.Hex("#FFD23A"), Colour.Hex("#FF7A22")],
    };

    /// <summary>Foam from a fire extinguisher.</summary>
    public static readonly ParticleKind Foam = new()
    {
        Shape = SoftShape.Disc, PerSecond = 110, Life = 0.7f, Size = 0.16f, Growth = 5,
        Radius = 0.03f, Outwards = 0.9f, Upwards = 0.5f, Forwards = 8,
        Colours = [Colour.Hex("#FFFBEF", 0.8f), Colour.Hex("#E8F4FF", 0.8f)],
    };

    /// <summary>White smoke rises from a fire while it is fought, and a grey cloud when it is out.</summary>
    public static readonly ParticleKind
        Smothering = new()
        {
            Shape = SoftShape.Shadow, PerSecond = 18, Life = 1.6f, Size = 1, Growth = 2.4f, Radius = 0.8f,
            Outwards = 0.4f, Upwards = 4, Colours = [Colour.Hex("#F6EDF2", 0.6f), Colour.Hex("#E2D4E0", 0.6f)],
        },
        Smothered = Smothering with
        {
            Burst = 14,
            PerSecond = 0,
            Life = 2.4f,
            Size = 1.3f,
            Upwards = 3,
            Colours = [Colour.Hex("#CDBECB", 0.7f), Colour.Hex("#B2A0B4", 0.7f)],
        };

    /// <summary>Steam rises from a pot, smoke from a chimney.</summary>
    public static readonly ParticleKind
        Steam = new()
        {
            Shape = SoftShape.Puff, Colours = [Colour.Hex("#FFFFFF", 0.4f)], Size = 0.45f,
            Growth = 2, PerSecond = 5, Life = 1.6f, Radius = 0.25f, Outwards = 0.1f, Upwards = 0.9f,
        },
        Smoke = new()
        {
            Shape = SoftShape.Puff, Colours = [Colour.Hex("#E9D6CC", 0.5f)], Size = 0.55f, Growth = 2.8f,
            PerSecond = 4, Life = 3, Radius = 0.12f, Outwards = 0.15f, Upwards = 1.1f,
        };

    /// <summary>Petals fall from a tree in bloom. Fireworks are seen above the village when everybody dances.</summary>
    public static readonly ParticleKind
        Petals = ParticleKind.Leaves with
        {
            Burst = 0,
            PerSecond = 5,
            Life = 4.5f,
            Radius = 4.6f,
            Outwards = 0.5f,
            Upwards = -0.3f,
            Gravity = 0.25f,
            Size = 1.5f,
            Growth = 1,
            Colours = [Colour.Hex("#FFB2D6"), Colour.Hex("#FF8FB8"), Colour.Hex("#FFE3EF")],
        },
        Fireworks = ParticleKind.Confetti
            with
        { Burst = 70, Life = 3, Radius = 0.2f, Outwards = 4, Upwards = 3.5f, Gravity = 4, Size = 1.7f };

    /// <summary>Dust when the planks around a building site come down.</summary>
    public static readonly ParticleKind PlanksFall = ParticleKind.DustRing with { Burst = 34, Radius = 2 };

    public static readonly Template
        StoneHit = Make("Stone Hit", ParticleKind.DustPuffs with { Burst = 4, Size = 0.3f }, stoneChips),
        WoodHit = Make("Wood Hit", ParticleKind.DustPuffs with { Burst = 3, Size = 0.25f }, woodChips),
        SandHit = Make("Sand Hit", ParticleKind.DustPuffs, sandClods),
        PlantHit = Make("Plant Hit", ParticleKind.Leaves with { Burst = 8, Size = 1.6f }),
        StoneBreak = Make("Stone Break", ParticleKind.DustRing with { Burst = 14, Radius = 0.7f },
            stoneChips with { Burst = 16, Outwards = 3, Upwards = 4 }),
        WoodBreak = Make("Wood Break", ParticleKind.DustRing with { Burst = 12, Radius = 0.6f },
            woodChips with { Burst = 16, Outwards = 3, Upwards = 4 }),
        GateBurst = Make("Gate Burst", ParticleKind.DustRing with { Burst = 30, Radius = 1.8f },
            woodChips with { Burst = 22, Radius = 1.6f, Outwards = 3, Upwards = 5 }),
        Dust = Make("Dust", ParticleKind.DustPuffs),
        DustRing = Make("Dust Ring", ParticleKind.DustRing),
        Sparkles = Make("Sparkles", ParticleKind.Sparkles),
        Confetti = Make("Confetti", ParticleKind.Confetti),
        BuildingDone = Make(
            "Building Done",
            ParticleKind.Confetti
                with
            { Radius = 1.6f, Outwards = 4.2f, Upwards = 9.5f, Gravity = 7.5f, Size = 1.9f, Life = 2.9f },
            PlanksFall,
            ParticleKind.Sparkles with { Radius = 1.8f }),
        TreeWakes = Make("Tree Wakes", ParticleKind.Leaves with
        {
            Burst = 80,
            Radius = 0.8f,
            Outwards = 4.5f,
            Upwards = 9,
            Gravity = 5,
            Size = 2.6f,
            Life = 3.2f,
        },
            ParticleKind.Leaves with
            {
                Burst = 40,
                Radius = 0.8f,
                Outwards = 3.5f,
                Upwards = 10,
                Gravity = 5,
                Size = 2.2f,
                Life = 3.2f,
                Colours = [Colour.Hex("#FF8FB8"), Colour.Hex("#FFE9A8")],
            },
            ParticleKind.Sparkles with { PerSecond = 40, Length = 2, Radius = 2.2f, Size = 0.5f });

    public static FxService Service() => new()
    {
        fxTemplates = [StoneHit, WoodHit, SandHit, PlantHit, StoneBreak, WoodBreak, GateBurst, Dust, DustRing, Sparkles,
            Confetti, BuildingDone, TreeWakes],
    };

    /// <summary>Creates an effect from several kinds of particles. The first kind must be the one that lasts longest,
    /// because the effect ends with it.</summary>
    static Template Make(string name, ParticleKind longest, params ParticleKind[] others) => new(name, () =>
    {
        var effect = new SceneObject { new ParticleEffect { kind = longest, playOnEnable = false } };
        foreach (var kind in others)
            effect.Add(new SceneObject("More") { new ParticleEffect { kind = kind } });
        return effect;
    });
}
