using System;

namespace Dunefall.Game.Motion.Steering;

public interface ISpeed
{
    /// Metres per second.
    float CurrentSpeed { get; }
    float MaxSpeed { get; }
    float SpeedFactor { get; }

    void SetSpeed(float speed);

    event Action<float>? onSpeedChanged;
}
