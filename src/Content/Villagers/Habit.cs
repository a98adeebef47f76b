using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Content.Villagers;

/// <summary>What everybody feels like now and then, beside food and drink: a line each. He does it at a free spot of
/// that kind, and says so, with the text "npc_feels_" and the name, which stands in saves and never changes.</summary>
public sealed record Habit(string name, float seconds, SmartObjectTag where)
{
    public static readonly Habit[] All =
    [
        new("rest", seconds: 240, SmartObjectTag.Idle),
        new("company", seconds: 300, SmartObjectTag.StreetIdle),
    ];

    public string Text { get; } = "npc_feels_" + name;

    public Need Need => new() { name = name, Value = 1, MaxValue = 1, SubstractPerSecond = 1 / seconds };
}
