using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>The next visit to a place is one of the story's own.</summary>
public sealed class LaunchSpecialExpedition : GameAction
{
    public required ExpeditionData data;
    public required string expeditionName;

    /// <summary>At the end of the step.</summary>
    public bool setOnFire;

    public override void OnStartAction(SceneObject owner)
    {
        if (!setOnFire && isOpen)
            data.EnableEvent(expeditionName);
    }

    public override void FireAction()
    {
        if (setOnFire)
            data.EnableEvent(expeditionName);
    }
}
