using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Keeps the vacuum out of the hero's hands while he digs, for scenes of the story.</summary>
public sealed class Player_LockSandToolWear : GameAction
{
    public required bool state;

    /// <summary>Keeps the hero's arms still, too, while he digs.</summary>
    public bool lockAnimation;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (Node.GetExternal<PlayerRoot>()?.GetInChildren<Player_DiggingSand>() is not { } digging)
            return;
        digging.LockWear = state;
        if (lockAnimation)
            digging.LockAnimation = state;
    }
}
