using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Giving;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Production;

/// <summary>Lets what a pile takes fly out of the hero's bag onto it while he stands beside it, faster and faster. What
/// the story asks for stays with him.</summary>
public sealed class Player_Cargo_Interact : Component
{
    const float SecondsToFly = 0.5f;

    static readonly Vector3 bag = new(0, 1, 0);

    readonly Collider[] catched = new Collider[100];
    PulseBehaviour? pulse;
    Player_Halt? halt;
    float acceleration;
    float timer;

    public required CharacterInventory inventory;
    public required LayerMask mask;
    public float radius = 2;

    /// <summary>Seconds from one drop to the next and pieces in each, at first and at full speed.</summary>
    public Vector2 dropSpeedRange = new(0.15f, 0.05f);
    public (int first, int last) dropCountRange = (1, 1);
    public float timeForMaxDropAcceleration = 1.5f;

    /// <summary>He has more of it than he needs himself, or the machine makes of it what he needs as well.</summary>
    public bool CanSpare(CommonItem item, ResourcesCargo cargo)
    {
        var bag = inventory.Collection;
        return !DiNodeExternal.TryGet(out IShoppingList? story) || bag.GetAmount(item) > story.Needs(item)
            || cargo.GetInParents<ResourcesFactory>() is { } machine
                && machine.Promised + bag.GetAmount(machine.output.resource) < story.Needs(machine.output.resource);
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
        if (halt is { HasStopped: false } || FindCargo() is not { } cargo)
        {
            acceleration = 0;
            return;
        }
        acceleration = MathF.Min(1, acceleration + GameTime.deltaTime / timeForMaxDropAcceleration);
        if (timer >= 0)
        {
            timer -= GameTime.deltaTime;
            return;
        }
        Drop(cargo, (int)(dropCountRange.first + (dropCountRange.last - dropCountRange.first) * acceleration));
        timer = dropSpeedRange.X + (dropSpeedRange.Y - dropSpeedRange.X) * acceleration;
    }

    ResourcesCargo? FindCargo()
    {
        ResourcesCargo? nearest = null;
        int count = PhysicsWorld.OverlapSphere(transform.Position, radius, catched, mask);
        foreach (var collider in catched.AsSpan(0, count))
            if (collider.Get<ResourcesCargo>() is { } cargo && (nearest is null || Away(cargo) < Away(nearest)))
                nearest = cargo;
        return nearest;
    }

    /// <summary>A pile that is full refuses, and the bag keeps the piece.</summary>
    void Drop(ResourcesCargo cargo, int count)
    {
        if (!cargo.playerCanAddResources || cargo.cargoResourceType is not { } item)
            return;
        for (int i = 0; i < count && inventory.Collection.Has(item, 1) && CanSpare(item, cargo); i++)
            if (cargo.AddResourceAndTween(item, transform.Position + bag, SecondsToFly))
            {
                inventory.Collection.Remove(item, 1, cargo.source);
                pulse!.RunPulse();
                GetInParents<PlayerRoot>()?.Throw();
            }
    }

    float Away(Component one) => Vector3.DistanceSquared(one.transform.Position, transform.Position);
}
