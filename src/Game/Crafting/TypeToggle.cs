namespace Dunefall.Game.Crafting;

/// <summary>Categories of recipes. Each has a tab on the craft table's screen.</summary>
public enum TypeToggle
{
    All = 0,
    Tool = 1,
    Nut = 2,
    Lighting = 3,
    ExclamationPoint = 4,
}
