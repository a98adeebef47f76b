using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>What a quest step does, apart from waiting: it shows a text, turns the camera, opens a gate. A holder says
/// when.</summary>
public abstract class GameAction
{
    /// <summary>Through which it finds the services of the scene.</summary>
    public DiContainer Node { get; } = new();

    /// <summary>The step; none in a <see cref="GameActionOnStart"/>.</summary>
    public ConditionValidator? conditionValidator;

    /// <summary>The step hasn't begun in an earlier game. Only with a step.</summary>
    protected bool isFirstRun => conditionValidator!.isFirstRun;

    /// <summary>The player still has to do something for it. Whoever was early isn't led there, shown or taught any
    /// more.</summary>
    protected bool isOpen => conditionValidator?.conditionArray.IsReached != true;

    /// <summary>Before the first frame of the step.</summary>
    public virtual void OnAwakeAction(SceneObject owner) { }

    public abstract void OnStartAction(SceneObject owner);

    /// <summary>Mostly when the step is done.</summary>
    public abstract void FireAction();

    /// <summary>In real seconds, unless the owner is gone by then.</summary>
    protected static void After(float delay, SceneObject owner, Action call) =>
        Tweening.CallAnyway(delay, call, target: owner);
}
