using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>An animal that runs after somebody or to a place, round all that stands in its way, once it is told to. Until then it
/// strolls.</summary>
public sealed class Following : Component
{
    const string Walks = "Walk";
    const double SecondsToThink = 0.4;

    /// <summary>How much further its leader gets away before it sets out again, in metres.</summary>
    const float Patience = 1.2f;

    Animator animator = null!;
    Transform? leader;
    Vector3 place;
    string waiting = "";
    double next;

    public required NavigationAgent agent;

    /// <summary>Where it waits others walk round it.</summary>
    public bool keepsPlace;

    protected override void OnCreate()
    {
        animator = Get<Animator>()!;
        (agent.Enabled, agent.updatePosition) = (keepsPlace, !keepsPlace);
    }

    /// <summary>As near as that, or to a place beside the leader. While it waits there it does what the animator calls so.</summary>
    public void Follow(Transform leader, float near, string waiting = "", Vector3 place = default)
    {
        if (this.waiting != "")
            animator.SetBool(this.waiting, false);
        (this.leader, this.waiting, this.place, agent.stoppingDistance, agent.Enabled) = (leader, waiting, place, near, true);
        agent.areas = GroundKinds.BehindTheHero;
        Get<Strolling>()?.Enabled = false;
    }

    protected override void Update()
    {
        if (leader == null)
            return;
        if (GameTime.time >= next)
        {
            next = GameTime.time + SecondsToThink;
            var goal = leader!.Position + place;
            if (agent.HasPath || Vector3.Distance(goal, transform.Position) > agent.stoppingDistance + Patience)
                agent.SetDestination(goal);
        }
        if (keepsPlace)
            agent.updatePosition = agent.HasPath;
        animator.SetBool(Walks, agent.HasPath);
        if (waiting != "")
            animator.SetBool(waiting, !agent.HasPath);
    }
}
