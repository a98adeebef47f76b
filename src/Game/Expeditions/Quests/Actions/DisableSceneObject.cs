using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Hides a scene object at the end of the step if a treasure has been found.</summary>
public sealed class DisableSceneObject : GameAction
{
    public ExpeditionTreasureType? threasure;
    public required SceneObject go;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (threasure is { IsComplete: true })
            go.SetActive(false);
    }
}
