using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// What a quest step does, apart from waiting: it shows a text, turns the camera, opens a gate. A holder says when.
public abstract class GameAction
{
    /// Through which it finds the services of the scene.
    public DiContainer Node { get; } = new();

    /// The step; none in a <see cref="GameActionOnStart"/>.
    public ConditionValidator? conditionValidator;

    /// The step hasn't begun in an earlier game. Only with a step.
    protected bool isFirstRun => conditionValidator!.isFirstRun;

    /// The player still has to do something for it. Whoever was early isn't led there, shown or taught any more.
    protected bool isOpen => conditionValidator?.conditionArray.IsReached != true;

    /// Before the first frame of the step.
    public virtual void OnAwakeAction(SceneObject owner) { }

    public abstract void OnStartAction(SceneObject owner);

    /// Mostly when the step is done.
    public abstract void FireAction();

    /// In real seconds, unless the owner is gone by then.
    protected static void After(float delay, SceneObject owner, Action call) =>
        Tweening.CallAnyway(delay, call, target: owner);
}
