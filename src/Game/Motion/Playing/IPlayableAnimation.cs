using System;
using Dunefall.Engine.Animation;

namespace Dunefall.Game.Motion.Playing;

/// <summary>An animation that code plays without knowing how its figure's controller works.</summary>
public interface IPlayableAnimation
{
    void Play(Animator animator);
    void Stop();

    /// <summary>At the end of each cycle.</summary>
    event Action? OnEndLoop;
}
