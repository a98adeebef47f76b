using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Something that a quest step does, such as showing a text, turning the camera or opening a gate. The
/// component that holds the action decides when it runs.</summary>
public abstract class GameAction
{
    /// <summary>Finds the services of the scene.</summary>
    public DiContainer Node { get; } = new();

    /// <summary>The step to which the action belongs. Null in a <see cref="GameActionOnStart"/>.</summary>
    public ConditionValidator? conditionValidator;

    /// <summary>True if the step begins for the first time, not when a saved game resumes it. Only for actions with a
    /// step.</summary>
    protected bool isFirstRun => conditionValidator!.isFirstRun;

    /// <summary>True while the player still has something to do for the step. If he did it before the step began,
    /// actions needn't lead him there or teach him.</summary>
    protected bool isOpen => conditionValidator?.conditionArray.IsReached != true;

    /// <summary>Called before the first frame of the step.</summary>
    public virtual void OnAwakeAction(SceneObject owner) { }

    /// <summary>Called when the step begins.</summary>
    public abstract void OnStartAction(SceneObject owner);

    /// <summary>Called when the action's holder fires it, usually at the end of the step.</summary>
    public abstract void FireAction();

    /// <summary>Runs a call after a delay in real seconds, unless the owner has been destroyed by then.</summary>
    protected static void After(float delay, SceneObject owner, Action call) =>
        Tweening.CallAfter(delay, call, target: owner);
}
