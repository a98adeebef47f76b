using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Starts its actions when the step on its object or above it begins, and fires them when the step is done or
/// signals something on its way.</summary>
public sealed class GameActionOnValidation : Component
{
    ConditionValidator? validator;

    public List<GameAction> events = [];

    /// <summary>Fires whenever the step gets on, not at its end.</summary>
    public bool runOnValidationProgressChanged;

    /// <summary>Off: silent at later starts of the game, even when its step acts then.</summary>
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
        foreach (var action in events)
            action.OnStartAction(sceneObject);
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
}
