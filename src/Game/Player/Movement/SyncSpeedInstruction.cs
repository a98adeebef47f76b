namespace Dunefall.Game.Player.Movement;

/// <summary>Makes the hero walk as fast as the attribute says, in metres per second.</summary>
public sealed class SyncSpeedInstruction : SyncInstruction
{
    protected override void UpdateValue(float value) => engine.CurrentSpeed = value;
}
