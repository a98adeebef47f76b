using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Ragdolls;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Motion.Steering;
using Dunefall.Game.Player;

namespace Dunefall.Content.Playground;

/// <summary>What goes on in the heads of the people here: states as objects, each active while it lasts.</summary>
static class NpcMonoStates
{
    const float SecondsToRest = 1.5f;
    const float Near = 4;
    const float InSight = 8;
    const float SecondsToTurn = 0.5f;

    /// <summary>The speed that is a full one for the animator.</summary>
    const float FullSpeed = 4;

    /// <summary>From one place to the next, with a rest at each.</summary>
    public static SceneObject Wandering(NavmeshNavigator navigator, MovementModule mover, Animator animator,
        Vector3[] places, int first)
    {
        int next = first;
        var rest = new MonoState();
        var walk = new MonoState
        {
            actions =
                [new ActionFunc(onEnter: () => navigator.SetDestination(places[next = (next + 1) % places.Length], 1))]
        };
        rest.AddTransition(new(walk, new ConditionFunc(() => rest.Time > SecondsToRest)));
        walk.AddTransition(new(rest, new ConditionFunc(() => !navigator.pathIsRunning)));
        var gait = new ActionFunc(onUpdate: () =>
            animator.SetFloat("move_z", (mover.this_rigidbody.velocity with { Y = 0 }).Length() / FullSpeed, 0.1f,
                GameTime.deltaTime));
        return new SceneObject("States")
        {
            new MonoState { actions = [gait], entryTransitions = [new(rest)] },
            new SceneObject("Rest") { rest },
            new SceneObject("Walk") { walk },
        };
    }

    /// <summary>Dozes until the hero comes near, then turns to him and points him out.</summary>
    public static SceneObject Watching(IKHandler body, TransformLookAt turning)
    {
        MonoState calm = new();
        MonoState attentive = new()
        {
            actions = [new ActionFunc(
                onEnter: () =>
                {
                    body.SetHeadWeight(1, SecondsToTurn);
                    body.SetBodyWeight(0.4f, SecondsToTurn);
                    body.SetHandWeight(0.9f, SecondsToTurn);
                    turning.SetPoint(DiNodeExternal.Get<PlayerRoot>()!.transform);
                    turning.enabled = true;
                },
                onExit: () =>
                {
                    body.ResetAllWeight(SecondsToTurn);
                    turning.enabled = false;
                })],
        };
        calm.AddTransition(new(attentive, new ConditionFunc(IsNear)));
        attentive.AddTransition(new(calm, Not(new ConditionFunc(IsNear))));
        var watch = new ActionFunc(onUpdate: () => body.ikTargetPosition = HeroPlace + new Vector3(0, 1.3f, 0));
        return new SceneObject("States")
        {
            new MonoState { actions = [watch], entryTransitions = [new(calm)] },
            new SceneObject("Calm") { calm },
            new SceneObject("Attentive") { attentive },
        };

        bool IsNear() => Vector3.Distance(HeroPlace, body.transform.Position) < Near;
    }

    /// <summary>Pecks until the hero is about and a way leads to him, then runs after him.</summary>
    public static SceneObject Chasing(GraphNavigation way, Animator animator)
    {
        MonoState calm = new();
        MonoState eager = new()
        {
            actions =
            [
                new ActionFunc(onUpdate: () => animator.SetBool("Walk", !way.SetDestinationUpdate(HeroPlace)),
                    onExit: () => animator.SetBool("Walk", false)),
            ],
        };
        calm.AddTransition(new(eager, new ConditionFunc(CanCome)));
        eager.AddTransition(new(calm, Not(new ConditionFunc(CanCome))));
        return new SceneObject("States")
        {
            new MonoState { entryTransitions = [new(calm)] },
            new SceneObject("Calm") { calm },
            new SceneObject("Eager") { eager },
        };

        bool CanCome() =>
            Vector3.Distance(HeroPlace, animator.transform.Position) < InSight && way.IsDestinationReachable(HeroPlace);
    }

    static Vector3 HeroPlace => DiNodeExternal.Get<PlayerRoot>()!.transform.Position;

    static Condition Not(Condition condition)
    {
        condition.SetEquals(false);
        return condition;
    }
}
