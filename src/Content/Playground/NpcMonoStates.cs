using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Ragdolls;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Player;
using Dunefall.Game.Spare.Core.Cameras;
using Dunefall.Game.Spare.Motion.StateMachines;
using Dunefall.Game.Spare.Motion.Steering;

namespace Dunefall.Content.Playground;

/// <summary>State machines for the people and animals of the playground. Each state is an object that is active while
/// the state lasts.</summary>
static class NpcMonoStates
{
    const float SecondsToRest = 1.5f;
    const float NoticeMetres = 4;
    const float ChaseMetres = 8;
    const float SecondsToTurn = 0.5f;

    /// <summary>Speed in metres per second at which a figure walks with its fastest steps.</summary>
    const float FullMetresPerSecond = 4;

    /// <summary>Walks from one place to the next and rests at each.</summary>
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
            animator.SetFloat("move_z",
                (mover.this_rigidbody.velocity with { Y = 0 }).Length() / FullMetresPerSecond, 0.1f,
                GameTime.deltaTime));
        return new SceneObject("States")
        {
            new MonoState { actions = [gait], entryTransitions = [new(rest)] },
            new SceneObject("Rest") { rest },
            new SceneObject("Walk") { walk },
        };
    }

    /// <summary>Stands still until the hero comes near, then turns to him and points at him.</summary>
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

        bool IsNear() => Vector3.Distance(HeroPlace, body.transform.Position) < NoticeMetres;
    }

    /// <summary>Pecks until the hero is in sight and can be reached, then runs after him.</summary>
    public static SceneObject Chasing(GraphNavigation navigation, Animator animator)
    {
        MonoState calm = new();
        MonoState eager = new()
        {
            actions =
            [
                new ActionFunc(onUpdate: () => animator.SetBool("Walk", !navigation.SetDestinationUpdate(HeroPlace)),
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
            Vector3.Distance(HeroPlace, animator.transform.Position) < ChaseMetres
                && navigation.IsDestinationReachable(HeroPlace);
    }

    static Vector3 HeroPlace => DiNodeExternal.Get<PlayerRoot>()!.transform.Position;

    static Condition Not(Condition condition)
    {
        condition.SetEquals(false);
        return condition;
    }
}
