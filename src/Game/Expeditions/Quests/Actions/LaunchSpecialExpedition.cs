using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Makes the next journey to a destination one that belongs to the story.</summary>
public sealed class LaunchSpecialExpedition : GameAction
{
    public required ExpeditionData data;
    public required string expeditionName;

    /// <summary>Takes effect at the end of the step instead of at its beginning.</summary>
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
