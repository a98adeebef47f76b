namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>The speed of a character.</summary>
public interface ISpeed
{
    /// <summary>Speed at which the character is asked to move, in metres per second.</summary>
    float CurrentSpeed { get; }
    float MaxSpeed { get; }
    float SpeedFactor { get; }

    void SetSpeed(float speed);

    event Action<float>? onSpeedChanged;
}
