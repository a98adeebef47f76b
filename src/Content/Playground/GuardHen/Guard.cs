using Dunefall.Content.Scenery;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Player;

namespace Dunefall.Content.Playground.GuardHen;

/// <summary>A hen on guard, as an example of a state machine. She walks up and down, turns red when the hero comes
/// near, and plays dead when he comes too near.</summary>
sealed class Guard : Component
{
    const string Movement = "Movement";
    const string Attack = "Attack";
    const string Dead = "Dead";
    const float AttackMetres = 3.4f;
    const float PlayDeadMetres = 1.3f;
    const float SecondsToFall = 0.35f;

    readonly AttackDetectorDummy detector = new();
    readonly NavigationAgent agent = new() { speed = 1.6f, radius = 0.3f };
    readonly AudioSource voice = new() { spatialBlend = 1, variations = AudioClips.FindAll("hen") };
    readonly SceneObject hen = Animal.Hen(0, 0);
    Fsm<string> machine = null!;

    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;

    public static SceneObject Compose(float x, float z, float yaw)
    {
        var guard = new Guard();
        guard.hen.Get<Strolling>()!.Enabled = false;
        return new SceneObject("Guard Hen", new Vector3(x, 0, z), yaw)
        {
            new DiNode { references = [guard.detector, guard.agent, guard.hen.Get<PeopleView>()!] },
            guard, guard.detector, guard.agent, guard.voice, guard.hen,
        };
    }

    protected override void OnStart()
    {
        machine = new Fsm<string>(Get<DiNode>()!);
        machine.AddState(Movement)
            .Action(new PartrolAction())
            .Transition(Attack, () => detector.Attack);
        machine.AddState(Attack)
            .Action(new AttackAction())
            .Action(onEnter: Scold)
            .Transition(Movement, (new IsReadyToAttackCondition(), false));
        machine.AddState(Dead)
            .Action(onEnter: () => Roll(175), onExit: () => Roll(0))
            .Transition(Movement, (new IsDeadExample(), false));
        machine.AnyState.Transition(Dead, new IsDeadExample());
        machine.Entry(Movement);
    }

    protected override void Update()
    {
        float heroMetres = Vector3.Distance(Hero.Position, transform.Position);
        detector.Attack = heroMetres < AttackMetres;
        detector.isDead = heroMetres < PlayDeadMetres;
        machine.Update();
        hen.Get<Animator>()!.SetBool("Walk", agent.HasPath);
    }

    protected override void OnDestroy() => machine?.Exit();

    void Scold()
    {
        voice.Play();
        transform.LookAt(Hero.Position with { Y = transform.Position.Y });
        hen.transform.TweenJump(hen.transform.Position, 0.4f, hops: 2, duration: 0.5f);
    }

    void Roll(float degrees)
    {
        Tweening.KillOf(hen.transform);
        hen.transform.LocalPosition = new Vector3(0, degrees > 0 ? 0.45f : 0, 0);
        hen.transform.TweenLocalRotate(new Vector3(0, 0, degrees), SecondsToFall).SetEase(Ease.OutBounce);
    }
}
