namespace Dunefall.Game.Expeditions.Levels;

/// <summary>Creates the parts of a level that belong to none of its cells.</summary>
public sealed class ExpeditionGenerateLayer : Component
{
    /// <summary>The parts of each level, or null for a level without any.</summary>
    public required Template?[] layersData;

    public void GenerateLayer(int level)
    {
        if (level < layersData.Length && layersData[level] is { } template)
            template.Spawn(transform).name = template.Name;
    }
}
