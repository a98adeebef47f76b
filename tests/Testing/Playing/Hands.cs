using System;
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Testing;

/// <summary>Gets what is lacking from wherever it is nearest.</summary>
sealed class Hands
{
    /// <summary>How far he sees what lies on the ground, and how near he goes to what he strikes.</summary>
    const float Sight = 4;
    const float Reach = 1.9f;
    const float AtMachine = 1;

    /// <summary>So far he goes for something he doesn't need just now.</summary>
    const float Stroll = 14;

    /// <summary>Fewer pieces on a pile don't tempt him.</summary>
    const int WorthAWalk = 6;

    const double SecondsToFall = 0.7;

    readonly Crafts crafts;
    readonly CharacterInventory bag = DiNodeExternal.Get<CharacterInventory>()!;

    readonly Session session;
    readonly Legs legs;
    readonly Eyes eyes;
    readonly Player_DiggingSand vacuum;
    readonly Action depart;
    bool isEmptying;

    /// <summary>With what only journeys bring he comes back from one.</summary>
    public Hands(Session session, Legs legs, Eyes eyes, Player_DiggingSand vacuum, Action depart)
    {
        this.session = session;
        this.legs = legs;
        this.eyes = eyes;
        this.vacuum = vacuum;
        this.depart = depart;
        crafts = new Crafts(legs, Get);
    }

    static bool IsOnJourney => SceneManager.Active.Name != SceneNames.Home;

    public int Has(CommonItem item) => bag.Collection.GetAmount(item);

    /// <summary>Until he has so many of them, or a bag full of sand.</summary>
    public void Get(CommonItem item, int amount)
    {
        // What that in turn is made of belongs to the same errand; and whoever needs planks fells trees.
        var errand = session.Errand;
        session.Errand ??= item == Item.Plank ? Item.Wood : item;
        while (Has(item) < amount && HasRoomFor(item))
            if (FindPile(item) is { } pile)
                Collect(pile, () => false);
            else if (Machine(one => one.output.resource == item) is { } machine)
                Make(machine, amount);
            else if (item == Item.Gear)
                depart();
            else if (Crafts.Find(item) is { } recipe)
                crafts.Make(recipe);
            else if (item == vacuum.collectedResource
                && legs.Nearest(SceneManager.FindAll<SandPlaneGameplay>().Where(CanDig)) is { } sand)
                Dig(sand, () => Has(item) >= amount || !HasRoomFor(item));
            else if (
                legs.Nearest(World.actualWorld!.extractableResources.Where(one => one != null && one.element == item
                && CanBreak(one))) is { } source)
                Break(source);
            else if (legs.Nearest(SceneManager.FindAll<PickUpResource>().Where(one => one.resourceType == item
                && one.GetInParents<ResourcesCargo>() is null)) is { } lost)
                Fetch(lost);
            else
                legs.Stand($"waiting for {item.name} to grow back");
        session.Errand = errand;
    }

    public void Make(UpgradeRecipe recipe) => crafts.Make(recipe);

    /// <summary>Whatever he does meanwhile helps with the next step.</summary>
    public void PassTime(string waitingFor, Func<bool> isOver)
    {
        while (!isOver())
            if (FindPile(Item.Coin) is { } pile)
                Collect(pile, isOver);
            else if (legs.Nearest(World.actualWorld!.extractableResources.Where(one => one != null && CanBreak(one)
                && legs.Away(one.transform.Position) < Stroll)) is { } source
                    && legs.CanReach(source.transform.Position, Reach))
                Break(source);
            else
                legs.Stand(waitingFor, SecondsToFall);
    }

    /// <summary>On a journey he looks for them, also under the sand; at home he opens those he passes.</summary>
    public ExtractableResource? FindChest() => World.actualWorld!.extractableResources
        .Where(one => one is { resourceType: ResourceType.Chest, IsDestructed: false, sceneObject.IsActive: true }
            && (IsOnJourney
                ? CanBreak(one) || SandOver(one) is not null
                : CanBreak(one) && legs.Away(one.transform.Position) < Stroll))
        .OrderBy(one => legs.Away(one.transform.Position))
        .FirstOrDefault(one => legs.CanReach(one.transform.Position, Reach));

    public void Open(ExtractableResource chest)
    {
        if (chest.IsLockExtracion)
        {
            legs.Walk(chest.transform.Position, "digging for a chest");
            Dig(SandOver(chest)!, () => !chest.IsLockExtracion);
        }
        Break(chest);
    }

    /// <summary>Until it is broken and what fell out is in the bag.</summary>
    public void Break(ExtractableResource thing)
    {
        string name = thing.uniqueKey;
        legs.Stay(thing.transform.Position, Reach, "breaking the " + name,
            () => thing is { IsDestroyed: true } or { IsDestructed: true });
        legs.Stand("looking at what falls out", SecondsToFall);
        while (legs.Nearest(SceneManager.FindAll<PickUpResource>().Where(IsSeen)) is { } piece)
            legs.Walk(piece.transform.Position, "picking up " + piece.resourceType.name, () => !IsSeen(piece));
    }

    /// <summary>Through sand, and through whatever stands before it.</summary>
    void Fetch(PickUpResource lost)
    {
        string doing = "fetching the " + lost.resourceType.name;
        legs.Walk(lost.transform.Position, doing, () => lost.IsDestroyed || !vacuum.HasFreeSpace());
        legs.Stand(doing, SecondsToFall);
        if (!vacuum.HasFreeSpace())
            Empty();
        else if (lost.IsDestroyed || legs.Away(lost.transform.Position) <= AtMachine)
            return;
        else if (legs.Nearest(World.actualWorld!.extractableResources.Where(
            one => one != null && CanBreak(one) && legs.Away(one.transform.Position) < Sight
                && legs.CanReach(one.transform.Position, Reach))) is { } hindrance)
            Break(hindrance);
        else
            legs.Climb(lost.transform.Position, doing, () => lost.IsDestroyed);
    }

    /// <summary>Always what lies nearest to the nozzle, until it is enough.</summary>
    public void Dig(SandPlaneGameplay sand, Func<bool> isEnough)
    {
        while (!isEnough())
            if (!vacuum.HasFreeSpace())
                Empty();
            else if (eyes.FindSand(sand.Get<SandSurface>()!, legs.Nozzle) is { } place)
                legs.Walk(place, "clearing " + sand.sceneObject.name,
                    () => isEnough() || !vacuum.HasFreeSpace() || !eyes.IsBuried(place));
            else
                legs.Stand("watching the last sand sink");
    }

    /// <summary>Brings the machine what it takes and waits for what it makes.</summary>
    void Make(ResourcesFactory machine, int amount)
    {
        var takes = machine.input;
        var makes = machine.output;
        int coming = machine.output.cargo.count + machine.input.cargo.count;
        if (Has(makes.resource) + coming < amount)
            Get(takes.resource, amount - Has(makes.resource) - coming);
        StayAt(machine,
            () => Has(makes.resource) >= amount || Has(takes.resource) + makes.cargo.count + takes.cargo.count == 0);
    }

    void Empty()
    {
        isEmptying = true;
        var machine = Machine(one => one.input.resource == vacuum.collectedResource)!;
        StayAt(machine, () => Has(vacuum.collectedResource) == 0);
        isEmptying = false;
    }

    /// <summary>With a full bag sand is a wall. Otherwise there is a way as soon as somebody has gone, or something was
    /// built.</summary>
    public void FindWayOut()
    {
        if (vacuum.HasFreeSpace() || isEmptying)
            legs.Stand("waiting for a way", SecondsToFall);
        else
            Empty();
    }

    /// <summary>Between its mouth and its pile.</summary>
    void StayAt(ResourcesFactory machine, Func<bool> isEnough) =>
        legs.Stay(
            (machine.transform.Position + machine.output.cargo.transform.Position) / 2,
            AtMachine,
            "working at the " + machine.sceneObject.name,
            isEnough);

    ResourcesCargo? FindPile(CommonItem item) =>
        legs.Nearest(SceneManager.FindAll<ResourcesCargo>()
            .Where(one => one is { collectableResources: true, count: >= WorthAWalk }
            && one.cargoResourceType == item));

    void Collect(ResourcesCargo pile, Func<bool> isEnough) =>
        legs.Stay(pile.transform.Position, AtMachine, "collecting at " + pile.sceneObject.name,
            () => pile.count == 0 || isEnough());

    static ResourcesFactory? Machine(Predicate<ResourcesFactory> isWanted) =>
        SceneManager.FindAll<ResourcesFactory>().Find(isWanted);

    bool HasRoomFor(CommonItem item) => item != vacuum.collectedResource || vacuum.HasFreeSpace();

    bool CanDig(SandPlaneGameplay sand) => sand.AttachedZoneGameplay is not { IsOpen: false }
        && vacuum.SandPlaneValidationCallback(sand.Get<SandPlane>()!);

    bool CanBreak(ExtractableResource one) =>
        one is { IsDestructed: false, IsLockExtracion: false, IsCantBreak: false, sceneObject.IsActive: true }
            && Player_FindResources.IsFreeGameplayZone(one.transform.Position)
                && Mineable.Tools.IsResourceRequrimentPassed(bag, one);

    /// <summary>Returns the sand that has to be dug away before this thing can be struck. Null if something else than
    /// sand holds it.</summary>
    static SandPlaneGameplay? SandOver(ExtractableResource thing) =>
        thing.LockExtraction.Exists(static hold => hold is not BuriedResources) ? null
            : SceneManager.FindAll<SandPlaneGameplay>().Find(sand => !sand.IsCleaned && Lies(thing, sand));

    internal static bool Lies(ExtractableResource thing, SandPlaneGameplay sand)
    {
        var place = sand.transform.InversePoint(thing.transform.Position);
        var plane = sand.Get<SandPlane>()!;
        return place is { X: > 0, Z: > 0 } && place.X < plane.sizeX && place.Z < plane.sizeZ;
    }

    /// <summary>It lies in the open, on no pile, nobody has it yet, and he has room for it.</summary>
    bool IsSeen(PickUpResource piece) =>
        piece is { IsDestroyed: false, sceneObject.IsActive: true } && legs.Away(piece.transform.Position) < Sight
            && !eyes.IsBuried(piece.transform.Position)
        && piece.Get<Collider>() is { Enabled: true } && piece.GetInParents<ResourcesCargo>() is null
        && HasRoomFor(piece.resourceType);
}
