namespace Dunefall.Game.Player.Movement;

/// <summary>Makes the hero turn as fast as the attribute says, in degrees per second.</summary>
public sealed class SyncRotateInstruction : SyncInstruction
{
    protected override void UpdateValue(float value) => engine.RotateSpeed = value;
}
