using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Opens the window that explains journeys.</summary>
public sealed class ShowExpeditionInfo : GameAction
{
    SceneObject owner = null!;

    /// <summary>Real seconds between the end of the step and the window.</summary>
    public float delay;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;

    public override void FireAction()
    {
        if (delay == 0)
            Show();
        else
            After(delay, owner, Show);
    }

    static void Show() => UIManager.GetModule<UIExpedition>()?.ShowExpeditionInfo(true);
}
