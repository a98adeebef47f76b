using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Expeditions.Quests.Actions;

/// <summary>Closes a destination on the map, or opens it. This isn't saved, so the step must run again at every start
/// of the game.</summary>
public sealed class SetExpeditionDisableEnter : GameAction
{
    public required ExpeditionData data;
    public bool isDisable = true;
    public string text = "COMING SOON";
    public string localizationKey = "";

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (data.EventOfLevel is { } visit)
        {
            visit.IsDisableEnter = isDisable;
            visit.DisableEnterText = text;
            visit.EnterLocalizationKey = localizationKey;
        }
    }
}
