namespace Dunefall.Content.People;

/// <summary>What makes a person recognizable from afar: his figure, how he stands, walks and cheers, and what he holds
/// in his hands.</summary>
public sealed record Manner(string Name)
{
    const float UsualScale = 1.05f;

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
        Edda = new("edda")
        {
            walk = "walk_skip", cheer = "cheer_spin", holds = "drum", holder = "spine", isForJoy = true
        },
        Sol = new("sol") { cheer = "cheer_clap" },
        Pip = new("pip") { walk = "walk_hurry", size = new(0.95f) },
        Gus = new("gus") { walk = "walk_stick", cheer = "cheer_stick", holds = "stick", isForJoy = true },
        Rufus = new("rufus") { walk = "walk_waddle", cheer = "cheer_fist" };

    public static readonly IReadOnlyList<Manner> All =
        [Mira, Bram, Joss, Tilda, Ada, Wren, Hugo, Nils, Edda, Sol, Pip, Gus, Rufus];

    /// <summary>People from elsewhere who come to the village to buy something.</summary>
    public static readonly IReadOnlyList<Manner> Travellers =
    [
        new("noor") { Stand = "idle_villager" },
        new("baz") { Stand = "idle_villager", walk = "walk_march" },
        new("zuli") { Stand = "idle_villager", size = new(1) },
    ];

    /// <summary>Name of the figure's model. Like the animation and the voice below, it can be that of another
    /// person.</summary>
    public string Model { get; init; } = $"villager_{Name}";

    /// <summary>Name of the animation in which the person stands.</summary>
    public string Stand { get; init; } = $"idle_{Name}";

    /// <summary>Name that stands for the person in the names of his sounds.</summary>
    public string Voice { get; init; } = Name;

    public string walk = "walk_villager";
    public string cheer = "cheer";

    /// <summary>Scale of the figure.</summary>
    public Vector3 size = new(UsualScale);

    /// <summary>Name of the model of the thing that the person holds.</summary>
    public string? holds;

    /// <summary>Whether the person also cheers and dances with that thing.</summary>
    public bool isForJoy;

    /// <summary>Name of the bone on which the thing in his hand hangs.</summary>
    public string holder = "tool_r";
}
