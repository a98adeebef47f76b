namespace Dunefall.Game.Expeditions.Goals;

/// <summary>A main goal that announces itself when it is reached. Not used by the village yet.</summary>
public sealed class MainGoalEntity : Component
{
    public event Action? OnComplete;

    public void Complete() => OnComplete?.Invoke();
}
