using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Steps;

/// Waits for conditions and is told how they get on.
public interface IValidator
{
    /// What the conditions are given as their owner.
    SceneObject validatorObject { get; }

    void OnValidationProgressChanged(float progress);

    void PassValidation();
}
