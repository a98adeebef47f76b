using System;

namespace Dunefall.Game.Player.Mining;

/// Something whose progress, from 0 to 1, a bar can show.
public interface IProgressBarValue
{
    float Value { get; }
    event Action<float>? onValueChanged;
}
