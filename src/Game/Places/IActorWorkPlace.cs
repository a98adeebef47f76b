using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// A building where somebody works.
public interface IActorWorkPlace
{
    /// Who works there now, or nobody.
    void SetActive(SceneObject? actor);

    /// It is at work right now.
    bool InProgress { get; }

    /// There is nothing more to do.
    bool IsComplete { get; }
}
