using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>That for which the hero has come, when it says itself that it is reached.</summary>
public sealed class MainGoalEntity : Component
{
    public event Action? OnComplete;

    public void Complete() => OnComplete?.Invoke();
}
