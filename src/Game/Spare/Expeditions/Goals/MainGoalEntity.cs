namespace Dunefall.Game.Spare.Expeditions.Goals;

/// <summary>A main goal that announces itself when it is reached.</summary>
public sealed class MainGoalEntity : Component
{
    public event Action? OnComplete;

    public void Complete() => OnComplete?.Invoke();
}
