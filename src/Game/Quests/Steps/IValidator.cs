namespace Dunefall.Game.Quests.Steps;

/// <summary>Owns a set of conditions and is told about their progress.</summary>
public interface IValidator
{
    /// <summary>The scene object that the conditions receive as their owner.</summary>
    SceneObject validatorObject { get; }

    void OnValidationProgressChanged(float progress);

    void PassValidation();
}
