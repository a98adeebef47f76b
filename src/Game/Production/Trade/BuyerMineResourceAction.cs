using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Production.Trade;

/// <summary>Strikes a resource with each swing until it breaks, and takes what falls out of it.</summary>
public sealed class BuyerMineResourceAction(Func<ExtractableResource?> find, Action<ExtractableResource.DropData> take)
    : Motion.StateMachines.Action
{
    const float TurnSeconds = 0.25f;

    NavigationAgent agent = null!;
    Animator animator = null!;
    SellerView view = null!;
    ExtractableResource? resource;

    public float damage = 1;
    public string mineAnimationKey = "Mine";
    public string movementAnimationKey = "Movement";

    /// <summary>Seconds that have passed since there was nothing left to strike.</summary>
    public float MineEndTime { get; private set; }

    protected override void Awake(IDiNode node)
    {
        agent = node.Get<NavigationAgent>()!;
        animator = node.Get<Animator>()!;
        view = node.Get<SellerView>()!;
    }

    protected override void Enter()
    {
        resource = find();
        MineEndTime = 0;
        agent.updatePosition = agent.updateRotation = false;
        if (resource is not null)
            agent.transform.TweenLookAt(resource.transform.Position, TurnSeconds);
        view.onVoxelExtraction += Strike;
        view.defaultTool?.SetActive(true);
        animator.CrossFade(mineAnimationKey, TurnSeconds);
    }

    protected override void Update()
    {
        if (resource is null or { IsDestroyed: true } or { IsDestructed: true })
            MineEndTime += GameTime.deltaTime;
    }

    protected override void Exit()
    {
        Tweening.KillOf(agent.transform);
        agent.updatePosition = agent.updateRotation = true;
        view.onVoxelExtraction -= Strike;
        view.defaultTool?.SetActive(false);
        animator.CrossFade(movementAnimationKey, TurnSeconds);
    }

    void Strike()
    {
        if (resource is { IsDestroyed: false, IsDestructed: false })
            resource.Extract(damage, take, addDropResources: 0, multiplier: 1);
    }
}
