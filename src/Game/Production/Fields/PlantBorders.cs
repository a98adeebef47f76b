namespace Dunefall.Game.Production.Fields;

/// <summary>Marks an object whose first child is the border of a row of plants.</summary>
public sealed class PlantBorders : Component;
