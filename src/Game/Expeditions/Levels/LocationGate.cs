using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>Places one of several objects by chance, with a choice for each level.</summary>
public sealed class LocationGate : Component
{
    /// <summary>The objects to choose from on each level.</summary>
    public required Template[][] levelGates;

    public void Generate(int level)
    {
        if (level < levelGates.Length)
            levelGates[level].PickRandom()?.Spawn(transform);
    }
}
