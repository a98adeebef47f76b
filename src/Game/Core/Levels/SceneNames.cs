namespace Dunefall.Game.Core.Levels;

/// <summary>Names of the scenes that the rules refer to.</summary>
public static class SceneNames
{
    public const string Home = "World_2";
    public const string Map = "3D Expedition World Map";
    public const string Farm = "Expedition Farm";
    public const string Station = "Expedition Station";

    /// <summary>Returns true for scenes in which the hero walks about, so not for the map.</summary>
    public static bool IsLocation(string name) => name is Home or Farm or Station;
}
