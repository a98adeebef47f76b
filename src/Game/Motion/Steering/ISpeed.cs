using System;

namespace Dunefall.Game.Motion.Steering;

public interface ISpeed
{
    /// <summary>Metres per second.</summary>
    float CurrentSpeed { get; }
    float MaxSpeed { get; }
    float SpeedFactor { get; }

    void SetSpeed(float speed);

    event Action<float>? onSpeedChanged;
}
