using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production.Fields;

/// <summary>A sign over a plant that can be watered now.</summary>
public sealed class PlantCell_Thirst : Component
{
    public required PlantCell plant;
    public required Canvas sign;

    protected override void Update() => sign.Enabled = plant.CanWateting();
}
