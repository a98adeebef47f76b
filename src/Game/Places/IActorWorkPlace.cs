namespace Dunefall.Game.Places;

/// <summary>A building at which one person can work while it is busy.</summary>
public interface IActorWorkPlace
{
    /// <summary>Tells the building who works there from now on, or null if the worker leaves.</summary>
    void SetActive(SceneObject? actor);

    /// <summary>Returns true while the building is busy.</summary>
    bool InProgress { get; }

    /// <summary>Returns true if there is nothing left to do.</summary>
    bool IsComplete { get; }
}
