using System;
using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Calls the whole village together: first to eat, then to dance; or only to cheer.</summary>
public sealed class Gathering : Component
{
    /// <summary>Everybody's own, by his name.</summary>
    public required Dictionary<string, Transform> places;

    public bool isForMeal = true;

    /// <summary>From the call until they go back to their day.</summary>
    public bool IsOn { get; private set; }

    /// <summary>From the call until they dance, or are sent home.</summary>
    public bool IsMeal { get; private set; }

    public event Action<bool>? onMeal;

    public void Call()
    {
        IsOn = true;
        Serve(isForMeal);
    }

    public void Dance() => Serve(false);

    public void End()
    {
        IsOn = false;
        Serve(false);
    }

    public Transform? PlaceOf(VillagerMind guest) => places.GetValueOrDefault(guest.sceneObject.name);

    void Serve(bool isMeal)
    {
        if (IsMeal != isMeal)
            onMeal?.Invoke(IsMeal = isMeal);
    }
}
