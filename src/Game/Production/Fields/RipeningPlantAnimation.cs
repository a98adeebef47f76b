using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Production.Fields;

/// <summary>Makes the plants of a growth stage bigger until the next stage begins. It sits on the object of the
/// stage.</summary>
public sealed class RipeningPlantAnimation : Component
{
    PlantCell? cell;
    float startScale;

    /// <summary>Size of the plants at the end of the stage.</summary>
    public float scale = 1;
    public required List<Renderer> plants;

    protected override void OnCreate()
    {
        cell = GetInParents<PlantCell>();
        startScale = plants[0].transform.LocalScale.X;
    }

    protected override void Update()
    {
        if (cell is { state: PlantCell.State.Growth })
            Swell(Math.Clamp(cell.RipeProgressNormalized * (cell.plant.LevelCount - 1) - transform.SiblingIndex, 0, 1));
    }

    protected override void OnDisable() => Swell(0);

    void Swell(float share)
    {
        foreach (var plant in plants)
            plant.transform.LocalScale = new Vector3(float.Lerp(startScale, scale, share));
    }
}
