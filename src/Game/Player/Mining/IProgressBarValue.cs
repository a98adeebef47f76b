using System;

namespace Dunefall.Game.Player.Mining;

/// <summary>Something whose progress, from 0 to 1, a bar can show.</summary>
public interface IProgressBarValue
{
    float Value { get; }
    event Action<float>? onValueChanged;
}
