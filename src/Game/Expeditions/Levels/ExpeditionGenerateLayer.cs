using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Levels;

/// <summary>What belongs to a level as a whole and to none of its cells.</summary>
public sealed class ExpeditionGenerateLayer : Component
{
    /// <summary>One for each level, or none.</summary>
    public required Template?[] layersData;

    public void GenerateLayer(int level)
    {
        if (level < layersData.Length && layersData[level] is { } template)
            template.Spawn(transform).name = template.Name;
    }
}
