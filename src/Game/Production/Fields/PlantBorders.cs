using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production.Fields;

/// <summary>Marks the border of a row, which is its first child.</summary>
public sealed class PlantBorders : Component;
