using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Production.Fields;

/// <summary>Shows how ripe a growing plant is, in a bar above it. The bar also fills during a pause, because plants go
/// on growing.</summary>
public sealed class CornCell_RipeProgressBar : Component
{
    PlantCell? plantCell;
    UIElement? uiElement;

    public required Image progressBarImage;

    protected override void OnCreate()
    {
        plantCell = GetInParents<PlantCell>();
        uiElement = GetInChildren<UIElement>(includeInactive: true);
        uiElement?.sceneObject.SetActive(false);
    }

    protected override void Update()
    {
        if (plantCell is not { state: PlantCell.State.Growth })
        {
            uiElement?.Hide();
            return;
        }
        progressBarImage.fillAmount = plantCell.RipeProgressNormalized;
        uiElement?.Show();
    }
}
