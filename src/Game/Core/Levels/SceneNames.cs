namespace Dunefall.Game.Core.Levels;

/// <summary>The scenes that rules know by name.</summary>
public static class SceneNames
{
    public const string Home = "World_2";
    public const string Map = "3D Expedition World Map";
    public const string Farm = "Expedition Farm";
    public const string Station = "Expedition Station";

    /// <summary>Where the player walks about; the map isn't one.</summary>
    public static bool IsLocation(string name) => name is Home or Farm or Station;
}
