using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>Something that each level puts there, one of several by chance.</summary>
public sealed class LocationGate : Component
{
    /// <summary>For each level.</summary>
    public required Template[][] levelGates;

    public void Generate(int level)
    {
        if (level < levelGates.Length)
            levelGates[level].PickRandom()?.Spawn(transform);
    }
}
