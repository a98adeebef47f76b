using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Giving;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Production;

/// <summary>Throws items from the hero's bag onto a pile while he stands beside it, faster and faster. He keeps what
/// the story needs.</summary>
public sealed class Player_Cargo_Interact : Component
{
    const float FlightSeconds = 0.5f;

    /// <summary>Position of the hero's bag, relative to his feet, in metres.</summary>
    static readonly Vector3 bagPosition = new(0, 1, 0);

    readonly Collider[] found = new Collider[100];
    PulseBehaviour? pulse;
    Player_Halt? halt;
    float acceleration;
    Pace throws;

    Provisions Provisions => field ??= new(inventory);

    public required CharacterInventory inventory;
    public required LayerMask mask;

    /// <summary>Metres within which the hero finds a pile.</summary>
    public float radius = 2;

    /// <summary>Seconds between two throws, at first and at full speed.</summary>
    public Vector2 dropSpeedRange = new(0.175f, 0.075f);

    /// <summary>Number of items in each throw, at first and at full speed.</summary>
    public (int first, int last) dropCountRange = (1, 1);

    /// <summary>Seconds until the hero throws at full speed.</summary>
    public float timeForMaxDropAcceleration = 1.5f;

    /// <summary>Returns true if the hero has more of an item than he has to keep for the story. For a machine that the
    /// story needs, he only keeps what the story asks for itself.</summary>
    public bool CanSpare(CommonItem item, ResourcesCargo cargo)
    {
        int has = inventory.Collection.GetAmount(item);
        return has > Provisions.Count(item)
            || has > Provisions.CountAsked(item)
            && cargo.GetInParents<ResourcesFactory>() is { } machine && IsNeeded(machine);
    }

    /// <summary>Returns true if the hero has something that he can bring to the pile.</summary>
    public bool CanGiveTo(ResourcesCargo cargo) =>
        cargo is { playerCanAddResources: true, cargoResourceType: { } item } && inventory.Collection.Has(item, 1)
            && CanSpare(item, cargo);

    /// <summary>Returns true if a machine makes something that the story still lacks, and has to be given more material
    /// for that.</summary>
    public bool IsNeeded(ResourcesFactory machine) =>
        machine.IsBuilt && Provisions.IsMissing(machine.output.resource, machine);

    /// <summary>Returns whether the hero would throw items onto a pile if he stopped at a point.</summary>
    public bool Reaches(ResourcesCargo cargo, Vector3 from) => FindCargo(from, radius) == cargo;

    /// <summary>Returns the first free point on the straight way to a pile from which the hero surely reaches it, or else
    /// the pile's middle.</summary>
    public Vector3 FindSpot(ResourcesCargo cargo)
    {
        const float stepMetres = 0.25f;
        const float mostMetres = 4;
        float ground = cargo.transform.Position.Y;
        var middle = (cargo.Get<Collider>()?.Bounds.Center ?? cargo.transform.Position) with { Y = ground };
        var offset = transform.Position with { Y = ground } - middle;
        for (float away = MathF.Min(offset.Length(), mostMetres); away > 0; away -= stepMetres)
            if (middle + away * Vector3.Normalize(offset) is var spot
                && FindCargo(spot, radius - LineDistances.Exact) == cargo
                && NavigationWorld.FindNearest(spot, out spot, stepMetres, GroundKinds.Through(0)))
                return spot;
        return middle;
    }

    protected override void OnCreate()
    {
        pulse = new PulseBehaviour(PulseType.DropResources, manualTimer: true);
        halt = GetInParents<IDiNode>()?.Get<Player_Halt>();
    }

    protected override void OnDisable() => acceleration = 0;

    protected override void Update()
    {
        pulse!.UpdateTimer();
        if (halt is { HasStopped: false } || FindCargo(transform.Position, radius) is not { } cargo)
        {
            acceleration = 0;
            return;
        }
        acceleration = MathF.Min(1, acceleration + GameTime.deltaTime / timeForMaxDropAcceleration);
        while (throws.IsDue)
        {
            Drop(cargo, (int)(dropCountRange.first + (dropCountRange.last - dropCountRange.first) * acceleration));
            throws.Pause(dropSpeedRange.X + (dropSpeedRange.Y - dropSpeedRange.X) * acceleration);
        }
    }

    ResourcesCargo? FindCargo(Vector3 from, float radius)
    {
        ResourcesCargo? nearest = null;
        int count = PhysicsWorld.OverlapSphere(from, radius, found, mask);
        foreach (var collider in found.AsSpan(0, count))
            if (collider.Get<ResourcesCargo>() is { } cargo && (nearest is null || Away(cargo) < Away(nearest))
                && ShortWay.Leads(from, collider.ClosestPoint(from)))
                nearest = cargo;
        return nearest;

        float Away(Component one) => Vector3.DistanceSquared(one.transform.Position, from);
    }

    /// <summary>Throws items onto the pile. If the pile is full, they stay in the bag.</summary>
    void Drop(ResourcesCargo cargo, int count)
    {
        for (int i = 0; i < count && CanGiveTo(cargo); i++)
            if (cargo.AddResourceAndTween(cargo.cargoResourceType!, transform.Position + bagPosition, FlightSeconds))
            {
                inventory.Collection.Remove(cargo.cargoResourceType!, 1, cargo.source);
                pulse!.RunPulse();
                GetInParents<PlayerRoot>()?.Throw();
            }
    }

}
