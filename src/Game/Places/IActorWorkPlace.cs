using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// A building at which somebody works for as long as it is busy.
public interface IActorWorkPlace
{
    /// Who works there from now on; null when he leaves.
    void SetActive(SceneObject? actor);

    /// It is working now.
    bool InProgress { get; }

    /// There is nothing more to do.
    bool IsComplete { get; }
}
