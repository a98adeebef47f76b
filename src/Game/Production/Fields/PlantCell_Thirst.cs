using Dunefall.Engine.Interface;

namespace Dunefall.Game.Production.Fields;

/// <summary>Shows a sign above a plant while the player can water it.</summary>
public sealed class PlantCell_Thirst : Component
{
    public required PlantCell plant;
    public required Canvas sign;

    protected override void Update() => sign.Enabled = plant.CanWateting();
}
