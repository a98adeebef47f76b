namespace Dunefall.Game.Player.Movement;

/// The hero walks as fast as the attribute says.
public sealed class SyncSpeedInstruction : SyncInstruction
{
    protected override void UpdateValue(float value) => engine.CurrentSpeed = value;
}
