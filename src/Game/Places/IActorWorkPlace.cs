using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// <summary>A building at which somebody works for as long as it is busy.</summary>
public interface IActorWorkPlace
{
    /// <summary>Who works there from now on; null when he leaves.</summary>
    void SetActive(SceneObject? actor);

    /// <summary>It is working now.</summary>
    bool InProgress { get; }

    /// <summary>There is nothing more to do.</summary>
    bool IsComplete { get; }
}
