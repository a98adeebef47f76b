using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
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

/// <summary>Lets the simulated player collect, mine and make things, always at the nearest place.</summary>
sealed class Hands
{
    /// <summary>Metres from which the player notices things on the ground.</summary>
    const float SightMetres = 4;

    /// <summary>Metres from which the player strikes things.</summary>
    const float ReachMetres = 1.9f;

    /// <summary>Metres from a machine or a pile at which the player uses it.</summary>
    const float MachineMetres = 1.2f;

    /// <summary>Metres that the player walks at most for something that he doesn't need at the moment.</summary>
    const float DetourMetres = 14;

    /// <summary>Number of pieces on a pile from which the player goes there to collect them.</summary>
    const int LeastPieces = 6;

    const double SecondsToFall = 0.7;

    /// <summary>Frames after which the player notices that the hero doesn't strike.</summary>
    const int FramesToNotice = 30;

    readonly Crafts crafts;
    readonly CharacterInventory bag = DiNodeExternal.Get<CharacterInventory>()!;

    readonly Session session;
    readonly Legs legs;
    readonly Eyes eyes;
    readonly Player_DiggingSand vacuum;
    readonly Player_Cargo_Interact giving;
    readonly Player_ResourceTrigger striking;
    readonly Action depart;
    bool isEmptying;

    /// <summary><paramref name="depart"/> sends the player on a journey, for things that can't be found in the
    /// village.</summary>
    public Hands(Session session, Legs legs, Eyes eyes, Player_DiggingSand vacuum, Action depart)
    {
        this.session = session;
        this.legs = legs;
        this.eyes = eyes;
        this.vacuum = vacuum;
        this.depart = depart;
        giving = bag.GetInChildren<Player_Cargo_Interact>()!;
        striking = bag.GetInChildren<Player_ResourceTrigger>()!;
        crafts = new Crafts(legs, Get);
    }

    static bool IsOnJourney => SceneManager.Active.Name != SceneNames.Home;

    public int Has(CommonItem item) => bag.Collection.GetAmount(item);

    /// <summary>Collects or makes an item until the player has this many, or until his bag is full of sand.</summary>
    public void Get(CommonItem item, int amount)
    {
        // Things from which the item is made belong to the same errand. Planks count as wood, because the player fells
        // trees for them.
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
                Dig(sand, () => sand == null || Has(item) >= amount || !HasRoomFor(item));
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

    /// <summary>Lets the player do something useful until the condition is true: collect coins or strike things
    /// nearby.</summary>
    public void PassTime(string waitingFor, Func<bool> isOver)
    {
        while (!isOver())
            if (FindPile(Item.Coin) is { } pile)
                Collect(pile, isOver);
            else if (legs.Nearest(World.actualWorld!.extractableResources.Where(one => one != null && CanBreak(one)
                && legs.Away(one.transform.Position) < DetourMetres)) is { } source
                    && legs.CanReach(source.transform.Position, ReachMetres))
                Break(source);
            else
                legs.Stand(waitingFor, SecondsToFall);
    }

    /// <summary>Returns the nearest chest that is worth opening. On a journey the player looks for chests everywhere,
    /// even under the sand. In the village he opens only those near his way.</summary>
    public ExtractableResource? FindChest() => World.actualWorld!.extractableResources
        .Where(one => one is { resourceType: ResourceType.Chest, IsDestructed: false, sceneObject.IsActive: true }
            && (IsOnJourney
                ? CanBreak(one) || SandOver(one) is not null
                : CanBreak(one) && legs.Away(one.transform.Position) < DetourMetres))
        .OrderBy(one => legs.Away(one.transform.Position))
        .FirstOrDefault(one => legs.CanReach(one.transform.Position, ReachMetres));

    public void Open(ExtractableResource chest)
    {
        if (chest.IsLockExtracion)
        {
            legs.Walk(chest.transform.Position, "digging for a chest");
            Dig(SandOver(chest)!, () => !chest.IsLockExtracion);
        }
        Break(chest);
    }

    /// <summary>Strikes a thing until it breaks, and picks up what falls out. If the hero doesn't strike, such as
    /// behind a fence, the player goes closer.</summary>
    public void Break(ExtractableResource thing)
    {
        string doing = "breaking the " + thing.uniqueKey;
        var place = thing.transform.Position;
        while (!IsBroken())
        {
            int idleFrames = 0;
            legs.Stay(place, ReachMetres, doing, () => IsBroken()
                || legs.Away(place) <= ReachMetres && CannotStrike() && ++idleFrames > FramesToNotice);
            if (!IsBroken())
                legs.Walk(place, doing, () => !CannotStrike());
        }
        legs.Stand("looking at what falls out", SecondsToFall);
        while (legs.Nearest(SceneManager.FindAll<PickUpResource>().Where(IsSeen)) is { } piece)
            legs.Walk(piece.transform.Position, "picking up " + piece.resourceType.name, () => !IsSeen(piece));

        bool IsBroken() => thing is { IsDestroyed: true } or { IsDestructed: true };
        bool CannotStrike() => striking.FindMelee() is null;
    }

    /// <summary>Fetches a thing that lies somewhere on the ground, through sand and through whatever is in the
    /// way.</summary>
    void Fetch(PickUpResource lost)
    {
        string doing = "fetching the " + lost.resourceType.name;
        legs.Walk(lost.transform.Position, doing, () => lost.IsDestroyed || !vacuum.HasFreeSpace());
        legs.Stand(doing, SecondsToFall);
        if (!vacuum.HasFreeSpace())
            Empty();
        else if (lost.IsDestroyed || legs.Away(lost.transform.Position) <= MachineMetres)
            return;
        else if (legs.Nearest(World.actualWorld!.extractableResources.Where(
            one => one != null && CanBreak(one) && legs.Away(one.transform.Position) < SightMetres
                && legs.CanReach(one.transform.Position, ReachMetres))) is { } hindrance)
            Break(hindrance);
        else
            legs.Climb(lost.transform.Position, doing, () => lost.IsDestroyed);
    }

    /// <summary>Digs until the condition is true, always where the sand is nearest to the vacuum's nozzle.</summary>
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

    /// <summary>Brings a machine what it needs, and waits for what it makes.</summary>
    void Make(ResourcesFactory machine, int amount)
    {
        var takes = machine.input;
        var makes = machine.output;
        int missing = amount - Has(makes.resource) - makes.cargo.count - takes.cargo.count;
        if (missing > 0)
            Get(takes.resource, missing + DiNodeExternal.Get<IShoppingList>()!.Needs(takes.resource));
        StayAt(machine, () => Has(makes.resource) >= amount
            || makes.cargo.count + takes.cargo.count == 0 && !giving.CanSpare(takes.resource, takes.cargo));
    }

    /// <summary>Gives away all the sand that the hero can spare.</summary>
    void Empty()
    {
        isEmptying = true;
        var machine = Machine(one => one.input.resource == vacuum.collectedResource)!;
        StayAt(machine, () => Has(vacuum.collectedResource) == 0
            || !giving.CanSpare(vacuum.collectedResource, machine.input.cargo));
        isEmptying = false;
    }

    /// <summary>Helps a player who can't get any nearer to a place. If his bag is full, he can't dig through the sand
    /// that may close the way, so he empties it. Otherwise he waits until somebody steps aside or something is
    /// built.</summary>
    public void FindWayOut()
    {
        if (vacuum.HasFreeSpace() || isEmptying || !SandPlaneGameplay.IsLeftAround(legs.Here, DetourMetres))
            legs.Stand("waiting for a way", SecondsToFall);
        else
            Empty();
    }

    /// <summary>Lets the player stand between a machine's intake and its pile.</summary>
    void StayAt(ResourcesFactory machine, Func<bool> isEnough) =>
        legs.Stay(
            (machine.transform.Position + machine.output.cargo.transform.Position) / 2,
            MachineMetres,
            "working at the " + machine.sceneObject.name,
            isEnough);

    ResourcesCargo? FindPile(CommonItem item) =>
        legs.Nearest(SceneManager.FindAll<ResourcesCargo>()
            .Where(one => one is { collectableResources: true, count: >= LeastPieces }
            && one.cargoResourceType == item));

    void Collect(ResourcesCargo pile, Func<bool> isEnough) =>
        legs.Stay(pile.transform.Position, MachineMetres, "collecting at " + pile.sceneObject.name,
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

    /// <summary>Returns the sand that has to be dug away before this thing can be struck. Returns null if something
    /// other than sand holds the thing back.</summary>
    static SandPlaneGameplay? SandOver(ExtractableResource thing) =>
        thing.LockExtraction.Exists(static hold => hold is not BuriedResources) ? null
            : SceneManager.FindAll<SandPlaneGameplay>().Find(sand => !sand.IsCleaned && Lies(thing, sand));

    internal static bool Lies(ExtractableResource thing, SandPlaneGameplay sand)
    {
        var place = sand.transform.InversePoint(thing.transform.Position);
        var plane = sand.Get<SandPlane>()!;
        return place is { X: > 0, Z: > 0 } && place.X < plane.sizeX && place.Z < plane.sizeZ;
    }

    /// <summary>Returns true for a thing near the player that lies in the open and not behind a wall, isn't part of a
    /// pile, belongs to nobody and fits into his bag.</summary>
    bool IsSeen(PickUpResource piece) =>
        piece is { IsDestroyed: false, sceneObject.IsActive: true } && legs.Away(piece.transform.Position) < SightMetres
            && !eyes.IsBuried(piece.transform.Position)
        && piece.Get<Collider>() is { Enabled: true } && piece.GetInParents<ResourcesCargo>() is null
        && HasRoomFor(piece.resourceType) && piece.IsOpenTo(legs.Here);
}
