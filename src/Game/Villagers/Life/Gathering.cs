using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// Calls the whole village together. Everybody has a place of his own there, which bears his name.
public sealed class Gathering : Component
{
    public required Transform[] places;

    /// From the call until they go back to their day.
    public bool IsOn { get; private set; }

    public void Call() => IsOn = true;
    public void End() => IsOn = false;

    public Transform? PlaceOf(VillagerMind guest) => Array.Find(places, place => place.sceneObject.name == guest.sceneObject.name);
}
