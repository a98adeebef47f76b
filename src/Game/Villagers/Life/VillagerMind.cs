using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Work;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Everything that a villager's tasks work with: the parts of his body, and what he has found or
/// chosen.</summary>
public sealed class VillagerMind : Component
{
    const float RetrySeconds = 0.3f;

    readonly HashSet<string> reported = [];
    Vector3? heading;
    Vector3 refused;
    double nextTry;

    IDiNode Node => field ??= GetInParents<IDiNode>(includeInactive: true)!;

    public VillagerRoot Root => field ??= Get<VillagerRoot>()!;
    public VillagerState State => field ??= Get<VillagerState>()!;
    public NavigationAgent Agent => field ??= Get<NavigationAgent>()!;
    public DataContainer Data => field ??= Get<DataContainer>()!;
    public Animator Animator => field ??= Node.Get<Animator>()!;
    public CharacterInventory Inventory => field ??= Node.Get<CharacterInventory>()!;
    public CharacterEquipment Equipment => field ??= Node.Get<CharacterEquipment>()!;
    public CharacterSmartActionSystem Spots => field ??= Node.Get<CharacterSmartActionSystem>()!;
    public CharacterExtractionSystem Extraction => field ??= Node.Get<CharacterExtractionSystem>()!;
    public Emotions Emotions => field ??= Node.Get<Emotions>()!;
    public Speech? Speech => field ??= Node.Get<Speech>();

    /// <summary>The villager's job at the moment.</summary>
    public SmartObjectTag workPlaceTag;

    /// <summary>The house in which the villager lives, or which he has chosen.</summary>
    public Dorm? dorm;

    /// <summary>The rubble that traps the villager until the hero removes it.</summary>
    public List<ExtractableResource> targetResource = [];

    /// <summary>Whether some of that rubble still lies on the villager.</summary>
    public bool IsUnderRubble => targetResource.Exists(static one => !one.IsDestroyed && !one.IsDestructed);

    /// <summary>The spot that the villager has chosen to use.</summary>
    public SmartActionObject? smartObject;

    /// <summary>The line in which the villager waits, or which he has chosen.</summary>
    public AgentsQueue? queue;

    /// <summary>The point at which the villager enters the place that he has chosen.</summary>
    public Transform? enter;

    /// <summary>Points of the way on which the villager walks into a house.</summary>
    public Vector3[] path = [];

    /// <summary>True while the villager walks into a house or out of it.</summary>
    public bool isInDoorway;
    public PlayerRoot? player;

    /// <summary>The pile on which the villager puts his payment.</summary>
    public ResourcesCargo? payCargo;
    public Kitchen? kitchen;
    public WaterCollector? collector;
    public WaterPump? pump;
    public Shop? shop;
    public UpgradeBenchEquipment? workbench;
    public ExtractableResource? resource;
    public List<WalkPoint> walkPoints = [];

    /// <summary>Finds the hero if the villager doesn't know him yet. Returns false if there is none.</summary>
    public bool FindPlayer()
    {
        if (player is null && !DiNodeExternal.TryGet(out player))
            Report("Player is null. There is no hero in this scene to look for.");
        return player is not null;
    }

    /// <summary>Logs an error for the first time that it occurs, because a task that fails is tried again and
    /// again.</summary>
    public void Report(string error)
    {
        if (reported.Add(error))
            Log.Error(error, this);
    }

    /// <summary>Walks to a point. Returns false if no way leads there. In that case, the villager goes as near as he
    /// can. To save time, a new way is only searched if the point has moved, or some time after the last
    /// failure.</summary>
    public bool GoTo(Vector3 point)
    {
        bool isOnMyWay = Agent.IsActiveAndEnabled && (Agent.HasPath || Agent.IsPathComplete);
        if (isOnMyWay && heading is { } known && Vector3.DistanceSquared(known, point) < 1e-6f)
            return true;
        if (GameTime.time < nextTry && Vector3.DistanceSquared(refused, point) < 1)
            return false;
        heading = Agent.SetDestination(point) && Agent.IsPathComplete ? point : null;
        if (heading is null)
        {
            refused = point;
            nextTry = GameTime.time + RetrySeconds;
        }
        return heading is not null;
    }

    /// <summary>Returns true if the villager is at the end of his way and near the point. Both are needed, because a
    /// closed gate can end the way earlier.</summary>
    public bool HasArrived(Vector3 point, float distance) =>
        Agent.RemainingDistance <= Agent.stoppingDistance + distance
        && Vector3.DistanceSquared(transform.Position with { Y = point.Y }, point) <= (distance + 0.5f)
            * (distance + 0.5f);

    public bool IsWithin(Vector3 point, float distance) =>
        Vector3.DistanceSquared(transform.Position, point) <= distance * distance;

    public void Stay()
    {
        heading = null;
        if (sceneObject.IsActive)
            Agent.ResetPath();
    }
}
