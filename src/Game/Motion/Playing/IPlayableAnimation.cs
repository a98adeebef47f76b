using Dunefall.Engine.Animation;

namespace Dunefall.Game.Motion.Playing;

/// <summary>An animation that can be played without knowing how the figure's animator works.</summary>
public interface IPlayableAnimation
{
    void Play(Animator animator);
    void Stop();

    /// <summary>Raised at the end of each cycle.</summary>
    event Action? OnEndLoop;
}
