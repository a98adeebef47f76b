using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Needs;
using Dunefall.Game.Villagers.Tasks.Finding;
using Dunefall.Game.Villagers.Tasks.Moving;
using Dunefall.Game.Villagers.Tasks.Needs;
using Dunefall.Game.Villagers.Tasks.Spots;
using Dunefall.Game.Villagers.Tasks.Village;
using Dunefall.Game.Villagers.Tasks.Work;

namespace Dunefall.Content.Villagers;

/// <summary>The things that a villager does in his day, sorted by needs, feelings, work and places.</summary>
sealed partial class WayOfLife
{
    const float FieldSightMetres = 17;
    const float SecondsInside = 9;
    const float SecondsAtTheDoor = 6;
    const float CallMetres = 8;
    const float SecondsToSulk = 6;
    const float SecondsBetweenSulks = 60;
    const float SecondsToSitDown = 0.3f;

    // Needs

    /// <summary>The thought of a villager who can't get what he needs, by the item that is missing. Coins stop a sale
    /// when there is no room for more of them.</summary>
    static readonly Dictionary<CommonItem, EmotionType> worries = new()
    {
        [Item.Coin] = EmotionType.NoRoomForCoins, [Item.Water] = EmotionType.No_Water,
        [Item.Corn] = EmotionType.No_Corn, [Item.Soup] = EmotionType.Starve_Corn,
        [Item.Tomato] = EmotionType.No_Tomato,
    };

    readonly IsNeedWater thirst = new(me);
    readonly IsNeedMeal hunger = new(me);
    readonly IsNeedBuy wish = new(me, Item.Tomato);

    bool LacksWater => thirst.IsTrue() && Village.Basin is { IsEmpty: true };

    OnlyIf Drink() => Served(thirst, static () => Village.Basin?.CanServe(1) == true, static () => Village.Basin?.Queue,
        new FindWater(me, SightMetres, buildings),
        new DrinkWater(me, Held.Bottle) { payment = Pay(() => me.collector!.PriceWater) });

    /// <summary>Lets a hungry villager eat at the kitchen. If a seat at the tables is free, he takes his bowl
    /// there.</summary>
    OnlyIf Eat() =>
        Served(hunger, static () => Village.Kitchen?.CanServe(1) == true, static () => Village.Kitchen?.Queue,
        new FindKitchen(me, SightMetres, buildings),
        new FirstOf(TakeBowl(), new EatMeal(me, Held.Bowl) { payment = Pay(MealPrice) }),
        new FirstOf(new OnlyIf(() => me.Spots.ClaimedObject is not null, EatAtTheTable()), new Pause(0)));

    OnlyIf Buy() =>
        Served(wish, () => Village.Shop?.HasItemsToBuy(wish.NeedCount) == true, static () => Village.Shop?.Queue,
        new FindShop(me, Item.Tomato, SightMetres, buildings), new BuyInShop(me, Item.Tomato));

    /// <summary>Lets the villager wait in line for something that he needs, as long as there is any left.</summary>
    OnlyIf Served(Check need, Func<bool> isServed, Func<AgentsQueue?> line, TreeTask find, TreeTask task,
        TreeTask? then = null)
    {
        bool MayCome() => need.IsTrue() && isServed() && line() is { HasFreePlace: true };
        var wait = new OnlyIf(isServed, new EnterQueue(me)) { isStrict = true };
        // The people behind move up only when the villager has stepped aside.
        var turn = new Finally(new InTurn(wait, task), new ExitQueue(me) { exitDelay = 0.7f });
        return new OnlyIf(MayCome, new InTurn(find, turn, then ?? new Pause(0))) { isPatient = true };
    }

    TreeTask Pay(Func<int> price) => new AddToCargo(me, Item.Coin, price);
    int MealPrice() => me.kitchen!.EatPrice;

    TreeTask TakeBowl() => new InTurn(
        FindSeat(),
        new ClaimSmartObject(me),
        Pay(MealPrice),
        new Do(() => me.kitchen!.RemoveMeal(1)),
        new WearEquipment(me, Held.Bowl));

    TreeTask EatAtTheTable() => new Finally(
        new InTurn(GoThere(), new StartActionSmartObject(me) { waitToEndAction = true },
            new Do(() => me.Data.Ensure<StarveData>().Replenish(1))),
        () =>
        {
            me.Spots.UnclaimCurrentObject();
            me.Equipment.RemoveEquipment(Held.Bowl);
        });

    TreeTask FindSeat() => SceneManager.Active.FindObject(Square.Tables) is { } tables
        ? new FindChildrenFreeSmartObject(me, tables.transform, places) { shuffleResults = true }
        : new OnlyIf(static () => false, new Pause(0));

    /// <summary>Lets the villager pump water, if nobody else does.</summary>
    TreeTask FetchWater() => As(SmartObjectTag.WaterPump, new Finally(
        new InTurn(
            new FindPumpWater(me, SightMetres, buildings),
            new ClaimSmartObject(me),
            new WalkTo(me, () => me.enter?.Position, HurrySpeed),
            new StartActionSmartObject(me) { waitToEndAction = true }),
        () => me.Spots.UnclaimCurrentObject()));

    /// <summary>Lets the villager sulk about a need that can't be met, with a picture of what stops the sale, until
    /// nothing stops it any more. Villagers with the same worry take turns.</summary>
    OnlyIf Sulk(Check need, Func<ResourcesCargo?> obstacle)
    {
        EmotionType Worry() => need.IsTrue() && obstacle()?.cargoResourceType is { } item
            ? worries.GetValueOrDefault(item)
            : EmotionType.None;
        var shown = EmotionType.None;
        var sulk = new InTurn(
            new Do(() => me.Emotions.SetEmotion(shown = Worry(), reset: SecondsToSulk)),
            new Do(() => me.Animator.CrossFade("Sulk", 0.2f)),
            new Until(() => me.Emotions.Emotion != shown || Worry() != shown));
        return new OnlyIf(
            () => Worry() is not EmotionType.None and var worry && Village.IsNewThought(worry),
            new Finally(sulk, () =>
            {
                me.Emotions.SetEmotion(EmotionType.None);
                me.Animator.CrossFade("Movement", 0.3f);
            }))
        { pause = SecondsBetweenSulks };
    }

    // Feelings

    readonly IsPlayerInRange hero = new(me, 6);
    readonly IsPlayerInRange guest = new(me, 1.8f);
    readonly OverlapSphere find = new(me, 3.5f, LayerMask.Of(Layers.Pickup), findClosest: true);

    /// <summary>Lets the villager follow a habit. If he meets the hero on the way, he tells him about it.</summary>
    OnlyIf Indulge(Habit habit)
    {
        var need = me.Data.Find<Need>(one => one.name == habit.Name)!;
        var talk = me.Get<SmallTalk>()!;
        return new OnlyIf(() => need.IsDue && Village.HasRoom(habit.Where, me.Spots.ActorTag), new Finally(
            new InTurn(new Do(() => talk.mood = habit.Text), At(habit.Where), new Do(() => need.Replenish(1))),
            () => talk.mood = null));
    }

    /// <summary>Lets the villager turn to something that lies on the ground and cheer, to show it to the
    /// hero.</summary>
    OnlyIf Point() => new(
        () => hero.IsTrue() && find.IsTrue() && Village.IsNewThought(EmotionType.Happy),
        new InTurn(
            new Do(() => me.transform.TweenLookAt(find.FirstResult!.transform.Position, 0.3f)),
            new PlayEmotion(me, EmotionType.Happy, resetDelay: 3),
            new Do(() => me.Animator.CrossFade("Cheer", 0.2f)),
            new Pause(2)))
    { pause = 90 };

    /// <summary>Lets the villager come to a gathering and celebrate there in his own manner. He gives up a seat that he
    /// was about to take. This may be the first thing he does after a start of the game, so he also becomes a member of
    /// the village.</summary>
    TreeTask Celebrate() => new InTurn(
        new Do(() => me.Spots.UnclaimCurrentObject()),
        new ArriveToVillage(me, sendEvents: false),
        TakePlace(),
        EatTogether(),
        new Finally(
            new FirstOf(
                new OnlyIf(static () => Village.Gathering is { isForMeal: false }, Party("Cheer", 1.6f)),
                new InTurn(Party(who.Party, 6.4f), Party("Cheer", 1.6f), Party(who.Party, 6.4f), Party("Dance", 4.8f))),
            () => me.Animator.CrossFade("Movement", 0.3f)));

    TreeTask TakePlace() => new InTurn(
        new WalkTo(me, () => Village.Gathering?.PlaceOf(me)?.Position, HurrySpeed),
        new Do(() => me.transform.TweenRotate(Village.Gathering!.PlaceOf(me)!.EulerAngles, 0.3f)));

    /// <summary>Lets the villager eat until the others have finished, if the gathering begins with a meal. He goes back
    /// to his place if somebody who came later has pushed him aside.</summary>
    TreeTask EatTogether()
    {
        static bool IsMeal() => Village.Gathering is { IsMeal: true };
        var eat = new InTurn(
            new WearEquipment(me, Held.Bowl),
            new Until(static () => !IsMeal(), new InTurn(TakePlace(), Party("Eat", 3.2f))));
        return new FirstOf(
            new OnlyIf(IsMeal, new Finally(eat, () => me.Equipment.RemoveEquipment(Held.Bowl))), new Pause(0));
    }

    TreeTask Party(string movement, float seconds) =>
        Stay(new Do(() => me.Animator.CrossFade(movement, 0.25f)), new Pause(seconds));

    /// <summary>Lets the villager do something at his place. He keeps it meanwhile, so that others walk round
    /// him.</summary>
    TreeTask Stay(params TreeTask[] deeds) => new Finally(
        new InTurn([new Do(() => me.Agent.holdsPlace = true), .. deeds]), () => me.Agent.holdsPlace = false);

    // Work

    readonly HasResource hasCorn = new(me, Item.Corn);
    readonly IsExtractResourceAvailable isRipe = new(me);

    bool IsInvited => Village.Gathering?.PlaceOf(me) is not null;
    bool IsSiteWaiting => Village.FindSite(who.Trade) is not null;

    /// <summary>True for a villager with a trade while something near him is celebrated, such as what he has just helped
    /// to build. He stays for that.</summary>
    bool IsWorkCelebrated =>
        who.Trade != default && Celebration.IsOnAt(me.transform.Position, orComing: true);

    bool IsPotWaiting => MayWorkAs(SmartObjectTag.Kitchen) && IsSoupWanted;

    bool IsToolWaiting(BenchType kind) => MayWorkAs(WorkAt(kind)) && Village.IsMaking(kind);

    static SmartObjectTag WorkAt(BenchType kind) =>
        kind == BenchType.Pickaxe ? SmartObjectTag.WorkbenchPickaxe : SmartObjectTag.WorkbenchVaccumTool;

    /// <summary>Returns true if this is the villager's own work and the story already lets him do it.</summary>
    bool MayWorkAs(SmartObjectTag work) =>
        who.Work == work && (me.workPlaceTag == work || me.State.availableWork.Contains(work));

    /// <summary>Gives the villager a job for as long as he does this task.</summary>
    TreeTask As(SmartObjectTag work, TreeTask task) =>
        new Finally(new InTurn(new Do(() => me.State.BeginWork(work)), task), me.State.EndWork);

    /// <summary>Returns true while the kitchen needs a cook: until every bowl is full or everybody is called to a
    /// gathering.</summary>
    bool IsSoupWanted => Village.Gathering is null && Village.Kitchen is { IsProcess: true } kitchen
        && (kitchen.cookSO.Actor == me.sceneObject || kitchen.cookSO.IsAvailableAndFiltersPassed(me.Spots.ActorTag));

    /// <summary>Lets the villager do his work. The farmer picks corn for her cabin. A villager who isn't needed at his
    /// place does small jobs or takes a walk.</summary>
    TreeTask Work() => new FirstOf(
        new OnlyIf(
            () => who.Trade == SMHType.Farmer && Village.Cabin is not null
                && (Village.HasRipeCorn || hasCorn.IsTrue()),
            PickCorn()),
        new OnlyIf(() => MayWorkAs(who.Work) && (who.Work != SmartObjectTag.Kitchen || IsSoupWanted),
            As(who.Work, At(who.Work))),
        new OnlyIf(() => Village.HasRoom(SmartObjectTag.FarmIdle, me.Spots.ActorTag), At(SmartObjectTag.FarmIdle)),
        WalkAbout(),
        new Pause(1));

    TreeTask Cook() => As(SmartObjectTag.Kitchen, At(SmartObjectTag.Kitchen));

    /// <summary>Lets the villager hammer at a workbench until the hero's tool is finished.</summary>
    TreeTask Forge(BenchType kind) =>
        As(WorkAt(kind),
            new InTurn(
                new FindWorkbench(me, kind, SightMetres, places),
                Hammer(() => me.enter?.Position, () => me.enter!.EulerAngles, isDone: () => !Village.IsMaking(kind))));

    /// <summary>Lets the villager help to build something that needs his trade.</summary>
    TreeTask LendAHand()
    {
        Footprint? Site() => Village.FindSite(who.Trade);
        return Hammer(() => Site()?.HelpersPlace, () => Site()!.transform.EulerAngles, isDone: () => Site() is null);
    }

    TreeTask Hammer(Func<Vector3?> place, Func<Vector3> facing, Func<bool> isDone) => new Finally(
        new InTurn(
            new WalkTo(me, place, HurrySpeed),
            Stay(
                new Do(() => me.transform.TweenRotate(facing(), 0.2f)),
                new WearEquipment(me, Held.Hammer),
                new Do(() => me.Animator.CrossFade("Hammer", 0.2f)),
                new Until(isDone))),
        () =>
        {
            me.Equipment.RemoveEquipment(Held.Hammer);
            me.Animator.CrossFade("Movement", 0.3f);
        });

    TreeTask PickCorn() => new FirstOf(
        new OnlyIf(new IsInventoryFull(me).IsTrue, BringCorn()),
        PickOne(),
        new InTurn(new WalkTo(me, () => Village.Cabin?.cargo.transform.Position, StrollSpeed, keepDistance: 1),
            PickOne()),
        // The farmer stores what she still carries, even when nothing more is ripe.
        new OnlyIf(hasCorn.IsTrue, BringCorn()));

    /// <summary>Lets the villager pick a plant. If the hero picks it first, the task is over, and the villager can
    /// choose another plant.</summary>
    TreeTask PickOne() => new InTurn(
        new FindExtractableResource(me, ResourceType.Corn, FieldSightMetres, crops),
        new FirstOf(
            new InTurn(
                new WalkTo(me, () => isRipe.IsTrue() ? me.resource!.transform.Position : null, StrollSpeed,
                    keepDistance: 0.8f),
                new ExtractResource(me)),
            new OnlyIf(() => !isRipe.IsTrue(), new Pause(0))));

    TreeTask BringCorn() => new Finally(
        new InTurn(
            new WearEquipment(me, Held.CornBasket),
            new WalkTo(me, () => Village.Cabin?.cargo.transform.Position, StrollSpeed, keepDistance: 1),
            Stay(new AddToCargoFromInventory(me, () => Village.Cabin?.cargo, Item.Corn))),
        () => me.Equipment.RemoveEquipment(Held.CornBasket));

    // Places

    /// <summary>Lets the villager go to a free spot of this kind and do there what it is for.</summary>
    TreeTask At(SmartObjectTag kind) => new Finally(
        new InTurn(
            new FindClosestFreeSmartObject(me, SightMetres, places, [kind]),
            new ClaimSmartObject(me),
            GoThere(),
            kind == SmartObjectTag.Idle ? Rest() : new StartActionSmartObject(me) { waitToEndAction = true }),
        () => me.Spots.UnclaimCurrentObject());

    /// <summary>Lets the villager walk to the spot that he has claimed, unless the hero takes it first.</summary>
    TreeTask GoThere() =>
        new OnlyIf(new IsClaimedActorValid(me).IsTrue,
        new WalkTo(me, () => me.smartObject?.transform.Position, StrollSpeed))
        { isStrict = true };

    /// <summary>Lets the villager rest. He gets up and waves when the hero comes close to him, but not for one who was
    /// already there.</summary>
    TreeTask Rest() => new InTurn(
        new StartActionSmartObject(me),
        // The seat may be nearer to the hero than the place in front of it.
        new Pause(SecondsToSitDown),
        new Until(() => me.Spots.ClaimedObject is null || !guest.IsTrue()),
        new Until(() => me.Spots.ClaimedObject is null || guest.IsTrue()),
        new FirstOf(
            new OnlyIf(
                guest.IsTrue,
                new InTurn(new InteruptSmartObjectAction(me), new Until(() => !me.Agent.HasPath), Wave())),
            new Pause(0)));

    /// <summary>Lets the villager visit a neighbour whose house has been extended, because the others have no way
    /// in.</summary>
    TreeTask Visit() => new InTurn(new FindDormInsideEnter(me), GoIndoors());

    TreeTask GoHome() => new InTurn(new Do(() => me.path = me.dorm?.InsidePath ?? []), GoIndoors());

    /// <summary>Lets the villager walk into a house. When he has come out again, he waits a moment at the door and
    /// waves if the hero comes by.</summary>
    TreeTask GoIndoors() => new InTurn(
        new MoveToPositions(me, StrollSpeed),
        new StayIndoors(me, SecondsInside),
        new WalkTo(me, () => me.path[0], StrollSpeed),
        new AtMost(SecondsAtTheDoor, new Until(new IsPlayerInRange(me, CallMetres).IsTrue)),
        Wave());

    TreeTask Wave() => new InTurn(new Do(() => me.Animator.CrossFade("Wave", 0.2f)), new Pause(2));

    TreeTask WalkAbout() => new InTurn(new FindClosestWalkPoints(me, SightMetres, Spots.WalkTag, places),
        new PatrolWalkPoints(me, speed: StrollSpeed), new Pause(2));
}
