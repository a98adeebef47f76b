using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Search;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Production.Trade;

/// <summary>A seller who runs a market stall. When one kind of goods is sold out, he goes to gather more, and the
/// buyers have to wait.</summary>
public sealed class Seller : Component, IResourceRecipient
{
    public enum State { Idle, SelectTarget, GoToTarget, PickUpItem, MineResource, GoToCargo, GoToSellPoint }
    public enum FarmType { PickUp, Mine }

    /// <summary>A pile of the stall, and how the seller gets more goods for it.</summary>
    sealed class SellCargo
    {
        public required ResourcesCargo cargo;
        public required FarmType farmType;
        public required ISelectTargetGo selectTarget;
    }

    const float SecondsBetweenPieces = 0.25f;
    const float SecondsBetweenLooks = 1;
    const float TurnSeconds = 0.25f;
    const float AtSellPointMetres = 0.25f;
    const float AtCargoMetres = 1.1f;
    const float SecondsToRest = 0.35f;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    NavigationAgent Agent => field ??= Node.Get<NavigationAgent>()!;
    Animator Animator => field ??= Node.Get<Animator>()!;
    SellerView View => field ??= Node.Get<SellerView>()!;

    readonly List<SellCargo> availableCargos = [];
    ShopBase shop = null!;
    Fsm<State> fsm = null!;
    SellCargo? target;
    Pace pieces;
    float lookTimeout;

    /// <summary>Place at which the seller stands while he sells.</summary>
    public required Transform sellPoint;

    /// <summary>Point at which the seller looks while he sells.</summary>
    public required Transform lookPoint;

    /// <summary>Place where the seller walks around before the stall is built. If it is set, he only picks up goods
    /// that belong to this place.</summary>
    public WalkPoint? ground;

    /// <summary>Goods that the seller can pick up from the ground. To get any others, he has to strike a
    /// resource.</summary>
    public List<CommonItem> pickableObjects = [];

    /// <summary>Goods on the seller's back.</summary>
    public required ResourcesCargo backpackCargo;

    /// <summary>Animation that is played while the seller picks up goods.</summary>
    public string gatherKey = "Harvest";

    /// <summary>Whether the seller stands at his counter. He sells nowhere else.</summary>
    public bool ReadyToSell => !Agent.HasPath && Vector3.Distance(
        transform.Position with { Y = sellPoint.Position.Y }, sellPoint.Position) < AtSellPointMetres;

    public void ConnectToShop(ShopBase shop, IEnumerable<ResourcesCargo> cargos, int capacity)
    {
        this.shop = shop;
        backpackCargo.SetCapacity(new Cell(1, capacity, 1), newArray: true, capacity);
        foreach (var cargo in cargos)
        {
            var item = cargo.cargoResourceType!;
            bool lies = pickableObjects.Contains(item);
            availableCargos.Add(new SellCargo
            {
                cargo = cargo, farmType = lies ? FarmType.PickUp : FarmType.Mine,
                selectTarget = lies ? SearchGround(item) : SearchResources(item),
            });
        }
    }

    public void AddResource(CommonItem element, int count, string source) => backpackCargo.AddResource(element);

    protected override void OnStart()
    {
        var mining = new BuyerMineResourceAction(() => target!.selectTarget.GetTarget<ExtractableResource>(), GetDrop);
        fsm = new Fsm<State>(Node);
        fsm.AddState(State.Idle).Action(new WalkAroundAction(() => shop.IsOpened ? null : ground))
            .Transition(State.SelectTarget,
                () => IsReadyToWork && IsAnyCargoEmpty && CountDown() && HasAnyAvailableTarget)
            .Transition(State.GoToSellPoint, () => shop.IsOpened && Carried == 0 && !ReadyToSell);
        fsm.AddState(State.SelectTarget).Action(onEnter: SelectAtOnce, onUpdate: Select)
            .Transition(State.GoToCargo,
                () => Carried > 0 && (!HasSpace || target?.selectTarget.HasAvailableTarget() != true))
            .Transition(State.Idle, () => Carried == 0 && !(IsAnyCargoEmpty && HasAnyAvailableTarget))
            .Transition(State.GoToTarget, () => HasSpace && (Carried > 0 || IsAnyCargoEmpty)
                && target?.selectTarget.TargetGO is not null);
        fsm.AddState(State.GoToTarget).Action(onEnter: () => Go(target!.selectTarget.TargetGO!.transform.Position))
            .Transition(State.SelectTarget, () => IsTargetGone)
            .Transition(State.PickUpItem, () => target!.farmType == FarmType.PickUp && Agent.IsReached(0.6f))
            .Transition(State.MineResource, () => target!.farmType == FarmType.Mine && Agent.IsReached(1.2f));
        fsm.AddState(State.PickUpItem).Action(onEnter: Gather, onExit: Stand)
            .Transition(State.SelectTarget, () => IsTargetGone);
        fsm.AddState(State.MineResource).Action(mining)
            .Transition(State.SelectTarget, () => mining.MineEndTime > SecondsToRest || !HasSpace);
        fsm.AddState(State.GoToCargo).Action(onEnter: () => Go(target!.cargo.transform.Position), onUpdate: Unload)
            .Transition(State.SelectTarget, () => Carried == 0);
        fsm.AddState(State.GoToSellPoint)
            .Action(onEnter: () => Go(sellPoint.Position), onExit: FaceBuyers, onUpdate: TryAgain)
            .Transition(State.Idle, () => ReadyToSell)
            .Transition(State.GoToCargo, () => Carried > 0);
        fsm.Entry(State.Idle);
    }

    protected override void Update() => fsm.Update();

    int Carried => backpackCargo.count;
    bool HasSpace => backpackCargo.HasEmptySlot();
    bool IsReadyToWork => !shop.IsSelling && shop.IsOpened && Agent.IsOnMesh;
    bool IsAnyCargoEmpty => availableCargos.Exists(static one => one.cargo.count == 0);
    bool HasAnyAvailableTarget => availableCargos.Exists(one => Carried + 1 < one.cargo.GetFreeSlotsCount()
        && one.selectTarget.HasAvailableTarget());

    bool IsTargetGone => target?.selectTarget.TargetGO is not { IsActive: true }
        || target.selectTarget.GetTarget<ExtractableResource>() is { IsDestructed: true };

    /// <summary>Lets the seller go to a place where he works. Once he is there, others walk round him.</summary>
    void Go(Vector3 place)
    {
        Agent.holdsPlace = true;
        Agent.SetDestination(place);
    }

    ISelectTargetGo SearchGround(CommonItem item) => new SearchAndSelectTarget<PickUpResource>(
        () => sceneObject.SearchAllClosestPickableItems(item).Where(IsHis), useSharedTargets: false);

    ISelectTargetGo SearchResources(CommonItem item) => new SearchAndSelectTarget<ExtractableResource>(
        () => sceneObject.SearchAllClosestMineResource(item), useSharedTargets: false);

    bool IsHis(PickUpResource piece) => ground is null || piece.transform.IsBelow(ground.transform);

    /// <summary>Counts down to the next look for goods. Returns true when it is due, and begins anew.</summary>
    bool CountDown()
    {
        if ((lookTimeout -= GameTime.deltaTime) > 0)
            return false;
        lookTimeout = SecondsBetweenLooks;
        return true;
    }

    /// <summary>Chooses new goods without a wait, because those that the seller chose on his last trip may be far
    /// away.</summary>
    void SelectAtOnce()
    {
        lookTimeout = 0;
        Select();
    }

    void Select()
    {
        if (!CountDown())
            return;
        if (Carried == 0)
            target = availableCargos.Find(static one => one.cargo.count == 0 && one.selectTarget.HasAvailableTarget())
                ?? target;
        target?.selectTarget.Select();
    }

    /// <summary>Starts to pick up goods. Other characters can't push the seller aside, because that would interrupt his
    /// work.</summary>
    void Gather()
    {
        Agent.updatePosition = false;
        View.onResourceTake += PickUp;
        Animator.CrossFade(gatherKey, TurnSeconds);
    }

    void Stand()
    {
        Agent.updatePosition = true;
        View.onResourceTake -= PickUp;
        Animator.CrossFade("Movement", TurnSeconds);
    }

    void PickUp()
    {
        if (target!.selectTarget.GetTarget<PickUpResource>() is { IsActiveAndEnabled: true } piece
            && piece.Get<Collider>() is { Enabled: true })
            piece.TweenTo(this, transform);
    }

    void GetDrop(ExtractableResource.DropData drop) =>
        backpackCargo.GenerateResources(target!.cargo.cargoResourceType!, drop.Count);

    void Unload()
    {
        if (!Agent.IsReached(AtCargoMetres))
            return;
        for (; pieces.IsDue; pieces.Pause(SecondsBetweenPieces))
            if (!target!.cargo.HasEmptySlot())
                backpackCargo.RemoveAllResources();
            else if (backpackCargo.TakeAnyResource(out var piece) && target.cargo.AddResourceAndTween(piece))
                target.cargo.sound.Play(piece.Data);
    }

    /// <summary>Sets out again if somebody has kept the seller from his counter.</summary>
    void TryAgain()
    {
        if (!Agent.HasPath && CountDown())
            Go(sellPoint.Position);
    }

    void FaceBuyers() => transform.TweenLookAt(lookPoint.Position, TurnSeconds);
}
