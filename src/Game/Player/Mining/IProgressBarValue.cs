namespace Dunefall.Game.Player.Mining;

/// <summary>A value from 0 to 1 that a progress bar can show.</summary>
public interface IProgressBarValue
{
    float Value { get; }
    event Action<float>? onValueChanged;
}
