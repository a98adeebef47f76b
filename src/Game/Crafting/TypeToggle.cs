namespace Dunefall.Game.Crafting;

/// <summary>The tabs over the recipes.</summary>
public enum TypeToggle
{
    All = 0,
    Tool = 1,
    Nut = 2,
    Lighting = 3,
    ExclamationPoint = 4,
}
