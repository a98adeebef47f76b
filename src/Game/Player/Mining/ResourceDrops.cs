using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using static Dunefall.Game.Player.Mining.ExtractableResource;

namespace Dunefall.Game.Player.Mining;

/// <summary>Throws out what a resource gives whenever one of its pieces breaks. Shares are rounded, halves to the even
/// number.</summary>
public sealed class ResourceDrops : Component
{
    /// <summary>Smallest angle between the way to the striker and the way that a pickup flies, so that no pickup lands
    /// straight between him and the resource.</summary>
    const float SmallestTurnDegrees = 8;

    /// <summary>Largest angle between the way to the striker and the way that a pickup flies, so that pickups land on
    /// his side of the resource.</summary>
    const float LargestTurnDegrees = 70;

    /// <summary>Number of places from which the first one in plain sight is chosen.</summary>
    const int MostTries = 20;

    static readonly Vector3 middle = new(0.5f, 0, 0.5f);

    ExtractableResource Resource => field ??= Get<ExtractableResource>()!;
    float totalMultiplier = 1;

    /// <summary>Throws nothing here, because a <see cref="DropFromConfig"/> on the same object throws other
    /// items.</summary>
    public bool useResourcesFromConfig;

    /// <summary>Number of pickups that the whole resource throws.</summary>
    public int totalDropCount;

    /// <summary>Pieces of the item in each pickup.</summary>
    public int stackPerDrop = 1;

    /// <summary>Share of the pickups (0 to 1) that the last piece throws.</summary>
    public float lastHitDropPercent;

    /// <summary>Lets only the last piece throw pickups.</summary>
    public bool dropOnlyAtLast;
    public ResourceJumpSettings jumpSettings = new();

    /// <summary>Nothing is thrown while this list has entries.</summary>
    public readonly List<object> LockDrop = [];

    public int TotalDropCount => totalDropCount;

    protected override void OnCreate() => Resource.onBroken += PayOut;

    public void SetDropCount(int perPickup) => stackPerDrop = perPickup;
    public void SetTotalAmount(int pickups) => totalDropCount = pickups;

    /// <summary>Multiplies the pieces in each pickup; 0 undoes the last multiplication.</summary>
    public void SetTotalMultiplier(float multiplier)
    {
        if (multiplier > 0)
            totalMultiplier = multiplier;
        stackPerDrop = Rounded(multiplier > 0 ? stackPerDrop * multiplier : stackPerDrop / totalMultiplier);
    }

    public void Drop(int id, Vector3 worldPosition, int addDropResources, float multiplier)
    {
        if (PaysOut(id))
            DropResources(id, worldPosition, addDropResources, multiplier);
    }

    public void GetDrop(int id, Action<DropData>? onGetDrop, int addDropResources, float multiplier)
    {
        if (PaysOut(id))
            onGetDrop?.Invoke(
                new DropData(InPickup(multiplier) * GetDropsCount(totalDropCount + addDropResources, id), ItemOf(id)));
    }

    public void DropResources(int currentStepId, Vector3 worldPosition, int addDropResources, float multiplier)
    {
        int amount = InPickup(multiplier);
        for (int i = GetDropsCount(totalDropCount + addDropResources, currentStepId); i > 0; i--)
            Throw(ItemOf(currentStepId), amount, Resource.GetStepPosition(currentStepId), worldPosition);
    }

    /// <summary>Returns how many pickups a piece throws. The last piece has its own share, and the others divide the
    /// rest evenly.</summary>
    public int GetDropsCount(int totalCount, int currentID)
    {
        int others = Resource.StepsParentChildsCount - 1;
        if (others < 1)
            return totalCount;
        int last = Rounded(lastHitDropPercent * totalCount);
        if (currentID == others)
            return last;
        int rest = Math.Max(0, totalCount - last);
        return rest / others + (currentID < rest % others ? 1 : 0);
    }

    /// <summary>Returns where a pickup lands: near the striker, and not where a price board, a counter or sand would
    /// hide it. If all of these places are hidden, such as while the camera is elsewhere, it is at least not one under
    /// sand, and at worst the one where the striker stands.</summary>
    public Vector3 GetResourceGroundPosition(Vector3 worldPosition)
    {
        var place = FindPlace(worldPosition);
        for (int i = 1; i < MostTries && (IsBuried(place) || !FreeScreen.ShowsSmallThing(place)); i++)
            if (FindPlace(worldPosition) is var other && (IsBuried(place) || !IsBuried(other)))
                place = other;
        return IsBuried(place) ? worldPosition with { Y = place.Y } : place;
    }

    static bool IsBuried(Vector3 place) => SandPlaneGameplay.Over(place) is not null;

    Vector3 FindPlace(Vector3 worldPosition)
    {
        var centre = transform.Position + middle;
        float turn = GameRandom.Range(SmallestTurnDegrees, LargestTurnDegrees) * (GameRandom.Value < 0.5f ? 1 : -1);
        var direction = Vector3.Transform((worldPosition - centre) with { Y = 0 }, Angles.FromEuler(0, turn, 0));
        float length = direction.Length();
        direction = length < 0.00001f ? Vector3.Zero : direction / length;
        return centre + direction * GameRandom.Range(jumpSettings.DropRadiusRange.X, jumpSettings.DropRadiusRange.Y);
    }

    /// <summary>Throws a pickup of an item. Returns null if the item can't lie on the ground.</summary>
    internal PickUpResource? Throw(CommonItem? item, int amount, Vector3 from, Vector3 towards)
    {
        if (item?.CreatePickUpObject(amount) is not { } pickUp)
            return null;
        pickUp.transform.Position = from;
        pickUp.transform.Rotation =
            Angles.FromEuler(0, GameRandom.Range(jumpSettings.StartAngleRange.X, jumpSettings.StartAngleRange.Y), 0);
        pickUp.Get<IPickUpResourceJumpTween>()?.JumpTweenToGround(GetResourceGroundPosition(towards), jumpSettings);
        return pickUp.Get<PickUpResource>();
    }

    void PayOut(int id, Strike strike)
    {
        if (strike.Taker is { } taker)
            GetDrop(id, taker, strike.AddDropResources, strike.Multiplier);
        else
            Drop(id, strike.From, strike.AddDropResources, strike.Multiplier);
    }

    bool PaysOut(int id) =>
        Resource.GetStep(id).IsDestructed() && !useResourcesFromConfig && LockDrop.Count == 0
            && !(dropOnlyAtLast && Resource.GetFirstAliveStep() is not null);

    CommonItem? ItemOf(int id) => Resource.GetStep(id).OverridenDrop ?? Resource.element;

    int InPickup(float multiplier) => Rounded(stackPerDrop * multiplier);

    static int Rounded(float value) => (int)MathF.Round(value);
}
