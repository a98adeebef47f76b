using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Craftables;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Something that the hero had to carry things to stands.</summary>
public sealed class OnItemPlaced : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
{
    public required PlaceableItem item;

    public override void InitCondition(SceneObject owner)
    {
        if (item.IsPlaced || item.IsPlacedWithSaves)
            CompleteCondition();
        else
            item.onItemPlaced += CompleteCondition;
    }

    public override void ForceCompleteCondition()
    {
        item.PlaceItem();
        CompleteCondition();
    }

    public Vector3? FindPlace(Vector3 hero) => item.transform.Position;
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(item.transform);
}
