namespace Dunefall.Game.Crafting;

/// The tabs over the recipes.
public enum TypeToggle
{
    All = 0,
    Tool = 1,
    Nut = 2,
    Lighting = 3,
    ExclamationPoint = 4,
}
