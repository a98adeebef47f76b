using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using static Dunefall.Game.Player.Mining.ExtractableResource;

namespace Dunefall.Game.Player.Mining;

/// <summary>What each broken piece of the resource beside it gives. Rounding is half to even.</summary>
public sealed class ResourceDrops : Component
{
    /// <summary>Pickups fall on the striker's side, but never straight between him and the resource.</summary>
    const float SmallestTurn = 8;
    const float LargestTurn = 70;

    static readonly Vector3 middle = new(0.5f, 0, 0.5f);

    ExtractableResource resource = null!;
    float totalMultiplier = 1;

    /// <summary>A <see cref="DropFromConfig"/> beside it gives something instead.</summary>
    public bool useResourcesFromConfig;

    /// <summary>The pickups of the whole resource, and how many pieces of the item are in each.</summary>
    public int totalDropCount;
    public int stackPerDrop = 1;

    /// <summary>The share of the pickups that the last piece throws.</summary>
    public float lastHitDropPercent;

    /// <summary>Only the last piece throws any.</summary>
    public bool dropOnlyAtLast;
    public ResourceJumpSettings jumpSettings = new();

    /// <summary>While anybody is in it, nothing is thrown.</summary>
    public readonly List<object> LockDrop = [];

    public int TotalDropCount => totalDropCount;

    protected override void OnCreate()
    {
        resource = Get<ExtractableResource>()!;
        resource.onBroken += PayOut;
    }

    public void SetDropCount(int perPickup) => stackPerDrop = perPickup;
    public void SetTotalAmount(int pickups) => totalDropCount = pickups;

    /// <summary>Fills the pickups that much fuller; 0 takes that back.</summary>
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
            Throw(ItemOf(currentStepId), amount, resource.GetStepPosition(currentStepId), worldPosition);
    }

    /// <summary>The last piece has its own share; the others take turns in dealing out the rest.</summary>
    public int GetDropsCount(int totalCount, int currentID)
    {
        int others = resource.StepsParentChildsCount - 1;
        if (others < 1)
            return totalCount;
        int last = Rounded(lastHitDropPercent * totalCount);
        if (currentID == others)
            return last;
        int rest = Math.Max(0, totalCount - last);
        return rest / others + (currentID < rest % others ? 1 : 0);
    }

    public Vector3 GetResourceGroundPosition(Vector3 worldPosition)
    {
        var centre = transform.Position + middle;
        float turn = GameRandom.Range(SmallestTurn, LargestTurn) * (GameRandom.Value < 0.5f ? 1 : -1);
        var way = Vector3.Transform((worldPosition - centre) with { Y = 0 }, Angles.FromEuler(0, turn, 0));
        float length = way.Length();
        way = length < 0.00001f ? Vector3.Zero : way / length;
        return centre + way * GameRandom.Range(jumpSettings.DropRadiusRange.X, jumpSettings.DropRadiusRange.Y);
    }

    /// <summary>Null for an item that can't lie about.</summary>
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
        resource.GetStep(id).IsDestructed() && !useResourcesFromConfig && LockDrop.Count == 0
            && !(dropOnlyAtLast && resource.GetFirstAliveStep() is not null);

    CommonItem? ItemOf(int id) => resource.GetStep(id).OverridenDrop ?? resource.element;

    int InPickup(float multiplier) => Rounded(stackPerDrop * multiplier);

    static int Rounded(float value) => (int)MathF.Round(value);
}
