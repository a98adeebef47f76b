using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Shows the player a destination on the map.</summary>
public sealed class SetExpeditionTutorial : GameAction
{
    public required UIExpedition.TutorialPreset preset;

    /// <summary>Takes effect at the end of the step instead of at its beginning.</summary>
    public bool onFire;

    public override void OnStartAction(SceneObject owner)
    {
        if (!onFire && isOpen)
            UIManager.GetModule<UIExpedition>()?.SetTutorial(preset);
    }

    public override void FireAction()
    {
        if (onFire)
            UIManager.GetModule<UIExpedition>()?.SetTutorial(preset);
    }
}
