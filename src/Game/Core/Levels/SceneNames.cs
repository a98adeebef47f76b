namespace Dunefall.Game.Core.Levels;

/// <summary>The scenes that rules know by name.</summary>
public static class SceneNames
{
    public const string Home = "World_2", Map = "3D Expedition World Map", Farm = "Expedition Farm", Station = "Expedition Station";

    /// <summary>Where the player walks about; the map isn't one.</summary>
    public static bool IsLocation(string name) => name is Home or Farm or Station;
}
