using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Tells how journeys work.</summary>
public sealed class ShowExpeditionInfo : GameAction
{
    SceneObject owner = null!;

    /// <summary>In real seconds.</summary>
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
