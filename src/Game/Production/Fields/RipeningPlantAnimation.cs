using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Production.Fields;

/// <summary>Makes the plants of a growth stage bigger until the next stage begins. Young plants are pale and get their
/// full colour as they ripen. This component sits on the object of the stage.</summary>
public sealed class RipeningPlantAnimation : Component
{
    /// <summary>Share of the pale colour in a plant that has just been planted.</summary>
    const float Paleness = 0.8f;

    static readonly Colour pale = Colour.Hex("#F2F08A");

    PlantCell? cell;
    float startScale;

    /// <summary>Size of the plants at the end of the stage.</summary>
    public float scale = 1;
    public required List<Renderer> plants;

    protected override void OnCreate()
    {
        cell = GetInParents<PlantCell>();
        startScale = plants[0].transform.LocalScale.X;
        Ripen(0);
    }

    protected override void Update()
    {
        if (cell is { state: PlantCell.State.Growth })
            Ripen(Math.Clamp(cell.RipeProgressNormalized * StagesToRipe - transform.SiblingIndex, 0, 1));
    }

    protected override void OnDisable() => Ripen(0);

    int StagesToRipe => cell!.plant.LevelCount - 1;

    /// <summary>Shows the plants as they look after a share of this stage, from 0 to 1.</summary>
    void Ripen(float share)
    {
        float ripe = (transform.SiblingIndex + share) / StagesToRipe;
        foreach (var plant in plants)
        {
            plant.transform.LocalScale = new Vector3(float.Lerp(startScale, scale, share));
            plant.SetColour(Renderer.LerpColour, pale);
            plant.SetFloat(Renderer.Lerp, Paleness * (1 - ripe));
        }
    }
}
