using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Search;

/// Picks something to go to and holds on to it, whatever its class.
public interface ISelectTargetGo
{
    void Select();
    bool HasAvailableTarget();

    /// None any more once it is destroyed.
    SceneObject? TargetGO { get; }

    /// Null when it is something else.
    T? GetTarget<T>() where T : class;
}
