#pragma warning disable CS0067 // its rules follow
using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Panels;

/// Counts down while something is being made, also while the game is closed.
public sealed class ProcessTimer : Component
{
    /// At every end of the countdown.
    public event Action? onCompleteEvent;
    public event Action? onEndTimer, onComplete, onSkipTimer;

    /// In whole seconds.
    public int RemainingTime { get; private set; }
    public int AllTime { get; private set; }
    public bool IsProcess { get; private set; }

    public void StartTimer(float remainingTime, float allTime, bool isLoad, bool isReplay) { }

    /// The end was noticed: the timer is free for the next one.
    public void SetDone() { }
}
