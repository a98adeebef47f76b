using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Production.Fields;

/// <summary>Shows the progress of a growing plant in a bar above it.</summary>
public sealed class CornCell_RipeProgressBar : Component
{
    PlantCell? plantCell;
    UIElement? uiElement;
    bool isShowedUI;

    public required Image progressBarImage;

    protected override void OnCreate()
    {
        plantCell = GetInParents<PlantCell>();
        uiElement = GetInChildren<UIElement>(includeInactive: true);
        uiElement?.sceneObject.SetActive(false);
    }

    protected override void OnEnable()
    {
        isShowedUI = false;
        if (plantCell is null)
            return;
        Show(plantCell.state);
        plantCell.onStateChanged += Show;
    }

    protected override void OnDisable() => plantCell?.onStateChanged -= Show;

    void Show(PlantCell.State state)
    {
        bool isGrowing = state == PlantCell.State.Growth;
        if (isGrowing == isShowedUI)
            return;
        isShowedUI = isGrowing;
        Tweening.KillOf(progressBarImage);
        if (!isGrowing)
        {
            uiElement?.Hide();
            return;
        }
        progressBarImage.fillAmount = plantCell!.RipeProgressNormalized;
        uiElement?.Show();
        progressBarImage.TweenFill(1, plantCell.ReminedRipeTime).SetEase(Ease.Linear);
    }
}
