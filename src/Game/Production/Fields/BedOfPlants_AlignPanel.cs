using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Fields;

/// <summary>Keeps its object, such as a scarecrow, beside the last plant when the bed gets longer.</summary>
public sealed class BedOfPlants_AlignPanel : Component
{
    const float SlideSeconds = 0.25f;

    PlantCellsController? bedOfPlants;

    protected override void OnCreate() => bedOfPlants = GetInParents<PlantCellsController>();
    protected override void OnEnable() => bedOfPlants?.onUpgrade += Align;
    protected override void OnDisable() => bedOfPlants?.onUpgrade -= Align;
    protected override void OnStart() => Align();

    void Align()
    {
        if (bedOfPlants?.sceneObject.GetAllInChildren<PlantCell>() is [.., var last])
            transform.TweenMove(last.transform.Position, SlideSeconds).SetEase(Ease.OutSine);
    }
}
