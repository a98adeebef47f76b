using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Keeps the vacuum out of the hero's hands while he digs, for scenes of the story. Not used by the village
/// yet.</summary>
public sealed class Player_LockSandToolWear : GameAction
{
    public required bool state;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (Node.GetExternal<Player.PlayerRoot>()?.GetInChildren<Player_DiggingSand>() is { } digging)
            digging.LockWear = state;
    }
}
