using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production.Fields;

/// Marks the border of a row, which is its first child.
public sealed class PlantBorders : Component;
