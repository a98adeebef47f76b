using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Steps;

/// <summary>Waits for conditions and is told how they get on.</summary>
public interface IValidator
{
    /// <summary>What the conditions are given as their owner.</summary>
    SceneObject validatorObject { get; }

    void OnValidationProgressChanged(float progress);

    void PassValidation();
}
