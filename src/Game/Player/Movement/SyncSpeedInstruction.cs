namespace Dunefall.Game.Player.Movement;

/// <summary>The hero walks as fast as the attribute says.</summary>
public sealed class SyncSpeedInstruction : SyncInstruction
{
    protected override void UpdateValue(float value) => engine.CurrentSpeed = value;
}
