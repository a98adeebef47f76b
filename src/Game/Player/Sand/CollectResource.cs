using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Player.Sand;

/// <summary>Gives the hero the sand that he has dug, piece by piece as a sand field gets cleaner.</summary>
public sealed class CollectResource : Component
{
    public enum CollectType
    {
        /// <summary>Places the sand at this object, from where it flies to the hero.</summary>
        PickUpAnimation = 0,
        Instantly = 1,
    }

    /// <summary>Pieces of each sand field that are already paid, or were dug before this component saw the
    /// field.</summary>
    readonly Dictionary<SandPlaneGameplay, int> collectedResources = [];
    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    PlayerRoot PlayerRoot => field ??= Node.Get<PlayerRoot>()!;
    CharacterInventory Inventory => field ??= Node.Get<CharacterInventory>()!;
    Player_DiggingSand Digging => field ??= Node.Get<Player_DiggingSand>()!;

    public CollectType collectType;
    public required CommonItem dropResource;
    public PickUpAnimation pickUpAnimation = new();

    /// <summary>Seconds until the sand flies to the hero.</summary>
    public float pickUpAnimationDelay = 0.4f;
    public required Player_SandBrush brush;

    protected override void OnEnable() => brush.onRecalculateSandPlane += Pay;
    protected override void OnDisable() => brush.onRecalculateSandPlane -= Pay;

    /// <summary>Returns how many pieces are due now, and counts them as paid. Pieces for which the bag has no room stay
    /// due.</summary>
    public int GetDropCount(SandPlaneGameplay sand)
    {
        int count = sand.CalculateCollectedResourceCount(sand.CleaningProgressNormalized);
        if (!collectedResources.TryGetValue(sand, out int recorded))
            collectedResources[sand] = recorded = count;
        if (recorded >= count)
            return 0;
        int due = count - recorded;
        if (Digging.useResourceCapacity)
            due = Math.Min(due, Digging.FreeSpace);
        collectedResources[sand] = recorded + due;
        return due;
    }

    void Pay(SandPlane plane, SandPlane.RecalculateInfo info)
    {
        int amount = GetDropCount(plane.Get<SandPlaneGameplay>()!);
        if (amount <= 0)
            return;
        if (collectType == CollectType.Instantly)
            Inventory.Collection.Add(dropResource, amount);
        else
            Throw(amount);
    }

    void Throw(int amount)
    {
        if (dropResource.CreatePickUpObject(amount) is not { } thrown)
            return;
        Digging.Expect(amount);
        thrown.transform.Position = transform.Position;
        var pickup = thrown.Get<PickUpResource>()!;
        pickup.Win();
        pickup.DelayCall(pickUpAnimationDelay, () =>
        {
            pickup.SetPickUpAnimation(pickUpAnimation);
            pickup.TweenTo(Digging, PlayerRoot.transform);
        });
    }
}
