using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Search;

/// <summary>Picks something to go to and holds on to it, whatever its class.</summary>
public interface ISelectTargetGo
{
    void Select();
    bool HasAvailableTarget();

    /// <summary>None any more once it is destroyed.</summary>
    SceneObject? TargetGO { get; }

    /// <summary>Null when it is something else.</summary>
    T? GetTarget<T>() where T : class;
}
