namespace Dunefall.Game.Core.Search;

/// <summary>Chooses an object as a target and remembers it.</summary>
public interface ISelectTargetGo
{
    void Select();
    bool HasAvailableTarget();

    /// <summary>The chosen object, or null once it has been destroyed or has returned to its pool.</summary>
    SceneObject? TargetGO { get; }

    /// <summary>Returns null if the target belongs to another class.</summary>
    T? GetTarget<T>() where T : class;
}
