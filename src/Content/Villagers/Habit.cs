using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Content.Villagers;

/// <summary>Something that every villager wants to do now and then, besides eating and drinking. It takes one line in
/// <see cref="All"/>. The villager goes to a free spot of the right kind and tells people about it, with the text
/// "npc_feels_" and the habit's name. Saves contain the name, so it must never change.</summary>
public sealed record Habit(string Name, float Seconds, SmartObjectTag Where)
{
    public static readonly Habit[] All =
    [
        new("rest", Seconds: 240, SmartObjectTag.Idle),
        new("company", Seconds: 300, SmartObjectTag.StreetIdle),
    ];

    public string Text { get; } = "npc_feels_" + Name;

    public Need Need => new() { name = Name, Value = 1, MaxValue = 1, SubstractPerSecond = 1 / Seconds };
}
