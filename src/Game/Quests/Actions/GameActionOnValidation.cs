using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Starts its actions when the step on its object or above it begins. Fires them when the step is done, or
/// when a goal asks for it earlier.</summary>
public sealed class GameActionOnValidation : Component
{
    ConditionValidator? validator;

    public List<GameAction> events = [];

    /// <summary>Fires the actions whenever the step makes progress, instead of at its end.</summary>
    public bool runOnValidationProgressChanged;

    /// <summary>Fires the actions as soon as the step begins, instead of at its end. If the player has already reached
    /// its goals, there is nothing to begin, and they are left out.</summary>
    public bool runOnStart;

    /// <summary>Runs the actions of a finished step again at later starts of the game, if the step allows it.</summary>
    public bool runOnLoadedValidation = true;

    bool IsWanted =>
        validator is not null && (!validator.IsDone || validator.validateOnLoadIfDone && runOnLoadedValidation);

    protected override void OnCreate()
    {
        validator = ConditionValidator.For(this);
        if (!IsWanted)
            return;
        foreach (var action in events)
        {
            action.conditionValidator = validator;
            action.OnAwakeAction(sceneObject);
        }
    }

    protected override void OnStart()
    {
        if (!IsWanted)
            return;
        bool isDone = validator!.IsDone;
        StartActions();
        if (runOnStart)
        {
            if (!validator.conditionArray.IsReachedEarly)
                FireActions();
            return;
        }
        if (runOnValidationProgressChanged)
            validator.onValidationProgressChanged += _ => FireActions();
        else
            validator.onValidated += FireActions;
        if (isDone)
            FireActions();
        validator.onTrigger += FireActionsOnTrigger;
    }

    public List<T> GetActions<T>() where T : class
    {
        var found = new List<T>();
        foreach (var action in events)
            if (action is T one)
                found.Add(one);
        return found;
    }

    /// <summary>Runs the actions of a step that has begun, for developers.</summary>
    public void DebugRun()
    {
        StartActions();
        FireActions();
    }

    public void FireActions()
    {
        foreach (var action in events)
            action.FireAction();
    }

    public void FireActionsOnTrigger()
    {
        if (sceneObject.IsActive)
            FireActions();
    }

    void StartActions()
    {
        foreach (var action in events)
            action.OnStartAction(sceneObject);
    }
}
