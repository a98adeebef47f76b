namespace Dunefall.Game.Player.Movement;

/// <summary>The hero turns as fast as the attribute says, in degrees per second.</summary>
public sealed class SyncRotateInstruction : SyncInstruction
{
    protected override void UpdateValue(float value) => engine.RotateSpeed = value;
}
