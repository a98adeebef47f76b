using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets an animal follow a leader, or run to a place beside it, around obstacles. Where it waits, it looks at
/// its goal. Until it is told to follow, it strolls.</summary>
public sealed class Following : Component
{
    const string Walks = "Walk";
    const double SecondsToThink = 0.4;

    /// <summary>Metres that the leader can move away from a waiting animal before it follows again.</summary>
    const float PatienceMetres = 1.2f;

    /// <summary>Metres around a place within which the hero has it to himself: an animal that already waits nearby
    /// comes no closer, so that it doesn't walk into him.</summary>
    const float HeroRoomMetres = 5;

    /// <summary>Metres from its place beside the hero at which a small animal stops.</summary>
    const float BesideHeroMetres = 0.3f;

    /// <summary>Distance in metres below which the goal lies at the animal's feet, so that it looks straight
    /// ahead.</summary>
    const float Beneath = 0.5f;

    Animator animator = null!;
    Transform? leader;
    Vector3 place;
    bool hasArrived;
    string waiting = "";
    double next;

    public required NavigationAgent agent;

    /// <summary>Metres between the middle of the animal and that of a hero whom it follows, when both stand.</summary>
    public float room;

    /// <summary>True if other characters have to walk around the animal while it waits.</summary>
    public bool keepsPlace;

    protected override void OnCreate()
    {
        animator = Get<Animator>()!;
        agent.Enabled = keepsPlace;
        agent.updatePosition = !keepsPlace;
    }

    /// <summary>Lets the animal follow the hero, to a place beside him if its head leaves him enough room
    /// there.</summary>
    public void Accompany(Transform hero, Vector3 place = default)
    {
        if (place.Length() < room)
            Follow(hero, room);
        else
            Follow(hero, BesideHeroMetres, place: place);
    }

    /// <summary>Sends the animal after a leader, or to a place beside it. The animal stops when it is
    /// <paramref name="near"/> metres away. The animator's state <paramref name="waiting"/> is on while the animal
    /// waits there.</summary>
    public void Follow(Transform leader, float near, string waiting = "", Vector3 place = default)
    {
        if (this.waiting != "")
            animator.SetBool(this.waiting, false);
        this.leader = leader;
        this.waiting = waiting;
        this.place = place;
        hasArrived = false;
        agent.stoppingDistance = near;
        agent.Enabled = true;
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
            if (agent.HasPath || IsTooFarFrom(goal) && !(hasArrived && IsLeftToHero(goal)))
                agent.SetDestination(goal);
        }
        hasArrived |= !agent.HasPath;
        if (keepsPlace)
            agent.updatePosition = agent.HasPath;
        bool walks = agent.Velocity != Vector3.Zero;
        animator.SetBool(Walks, walks);
        if (waiting != "")
            animator.SetBool(waiting, !agent.HasPath && !walks);
        if (!agent.HasPath)
            LookAt(leader!.Position);
    }

    bool IsTooFarFrom(Vector3 goal) =>
        Vector3.Distance(goal, transform.Position) > agent.stoppingDistance + PatienceMetres;

    /// <summary>An animal without anything to do at its goal follows the hero himself and always comes
    /// closer.</summary>
    bool IsLeftToHero(Vector3 goal) =>
        waiting != "" && AudioListener.Position is { } hero && Vector3.Distance(hero, goal) < HeroRoomMetres;

    /// <summary>Turns the animal towards its goal, unless its head would hit the hero there.</summary>
    void LookAt(Vector3 goal)
    {
        var sight = (goal - transform.Position) with { Y = 0 };
        float headRoom = waiting == "" ? 2 * agent.headMetres : 0;
        if (sight.Length() > Beneath + headRoom)
            transform.Rotation = Angles.RotateTowards(transform.Rotation, Angles.Look(sight),
                agent.angularSpeed / 2 * GameTime.deltaTime);
    }
}
