using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Expeditions.Levels;

/// Something that each level puts there, one of several by chance.
public sealed class LocationGate : Component
{
    /// For each level.
    public required Template[][] levelGates;

    public void Generate(int level)
    {
        if (level < levelGates.Length)
            levelGates[level].PickRandom()?.Spawn(transform);
    }
}
