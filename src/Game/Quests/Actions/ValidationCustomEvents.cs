using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Raises events when the step on its object or above it begins, makes progress and ends.</summary>
public sealed class ValidationCustomEvents : Component
{
    ConditionValidator? validator;

    public event Action? onEnter;
    public event Action? onValidated;
    public event Action<float>? onValidationProgressChanged;

    protected override void OnCreate() => validator = ConditionValidator.For(this);

    protected override void OnStart()
    {
        if (validator is not { IsDone: false })
            return;
        onEnter?.Invoke();
        validator.onValidated += () => onValidated?.Invoke();
        validator.onValidationProgressChanged += progress => onValidationProgressChanged?.Invoke(progress);
    }
}
