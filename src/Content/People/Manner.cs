using System.Collections.Generic;
using System.Numerics;

namespace Dunefall.Content.People;

/// <summary>By what somebody is known from afar: his figure, how he stands, walks and is glad, and what he has in his
/// hands.</summary>
public sealed record Manner(string Name)
{
    const float Usual = 1.05f;

    public static readonly Manner
        Mira = new("mira"),
        Bram = new("bram") { walk = "walk_waddle", cheer = "cheer_clap", holds = "ladle" },
        Joss = new("joss")
        {
            walk = "walk_skip", cheer = "cheer_fist", holds = "hammer", size = new(1.03f, 1.15f, 1.03f)
        },
        Tilda = new("tilda") { walk = "walk_march", cheer = "cheer_clap", size = new(1) },
        Ada = new("ada") { walk = "walk_skip", holds = "telescope", size = new(1) },
        Wren = new("wren") { cheer = "cheer_spin", holds = "basket_corn" },
        Hugo = new("hugo") { walk = "walk_waddle", cheer = "cheer_fist", holds = "wrench", size = new(1.1f) },
        Nils = new("nils") { walk = "walk_march", cheer = "cheer_salute", holds = "whistle" },
        Edda = new("edda") { walk = "walk_skip", cheer = "cheer_spin", holds = "drum", holder = "spine" },
        Sol = new("sol") { cheer = "cheer_clap" },
        Pip = new("pip") { walk = "walk_hurry", size = new(0.95f) },
        Gus = new("gus") { walk = "walk_stick", cheer = "cheer_stick", holds = "stick" },
        Rufus = new("rufus") { walk = "walk_waddle", cheer = "cheer_fist" };

    public static readonly IReadOnlyList<Manner> All =
        [Mira, Bram, Joss, Tilda, Ada, Wren, Hugo, Nils, Edda, Sol, Pip, Gus, Rufus];

    /// <summary>Who lives elsewhere, and comes by to buy something.</summary>
    public static readonly IReadOnlyList<Manner> Travellers =
    [
        new("noor") { Stand = "idle_villager" },
        new("baz") { Stand = "idle_villager", walk = "walk_march" },
        new("zuli") { Stand = "idle_villager", size = new(1) },
    ];

    /// <summary>The figure, the clip in which it stands, and the name in its sounds. Each can be borrowed from somebody
    /// else.</summary>
    public string Model { get; init; } = $"villager_{Name}";
    public string Stand { get; init; } = $"idle_{Name}";
    public string Voice { get; init; } = Name;

    public string walk = "walk_villager";
    public string cheer = "cheer";

    /// <summary>Scales the figure.</summary>
    public Vector3 size = new(Usual);

    /// <summary>A model, and the bone on which it hangs.</summary>
    public string? holds;
    public string holder = "tool_r";
}
