using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// Calls the whole village together.
public sealed class Gathering : Component
{
    /// Everybody's own, by his name.
    public required Dictionary<string, Transform> places;

    /// From the call until they go back to their day.
    public bool IsOn { get; private set; }

    public void Call() => IsOn = true;
    public void End() => IsOn = false;

    public Transform? PlaceOf(VillagerMind guest) => places.GetValueOrDefault(guest.sceneObject.name);
}
