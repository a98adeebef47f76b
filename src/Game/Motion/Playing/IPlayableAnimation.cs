using System;
using Dunefall.Engine.Animation;

namespace Dunefall.Game.Motion.Playing;

/// An animation that code plays without knowing how its figure's controller works.
public interface IPlayableAnimation
{
    void Play(Animator animator);
    void Stop();

    /// At the end of each cycle.
    event Action? OnEndLoop;
}
