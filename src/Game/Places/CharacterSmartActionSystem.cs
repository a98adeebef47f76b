using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Places;

/// <summary>Finds spots for this character to use, claims one at a time, and starts the action there.</summary>
public sealed class CharacterSmartActionSystem : Component
{
    readonly Collider[] found = new Collider[100];
    IDiNode Node => field ??= GetInParents<IDiNode>()!;

    public required SceneObject actorRoot;
    public SmartActionActorTag actorTag;

    public SmartActionActorTag ActorTag => actorTag;
    public SceneObject ActorRoot => actorRoot;
    public SmartActionObject? ClaimedObject { get; private set; }

    /// <summary>Finds the first spot within the radius that passes all filters. It isn't always the nearest. Spots that
    /// somebody has claimed are only found if <paramref name="findClaimed"/> is true.</summary>
    public bool FindSmartActionObject(float radius, string filterGoTag, LayerMask filterMask,
        IReadOnlyList<SmartObjectTag>? filterObjectTags,
        [NotNullWhen(true)] out SmartActionObject? targetObj, out SmartObjectTag targetObjTag, bool findClaimed = false)
    {
        int count = PhysicsWorld.OverlapSphere(transform.Position, radius, found, filterMask);
        foreach (var collider in found.AsSpan(0, count))
        {
            if (filterGoTag != "" && collider.sceneObject.tag != filterGoTag
                || collider.GetInParents<SmartActionObject>() is not { } spot)
                continue;
            if (findClaimed
                ? spot.IsFiltersPassed(actorTag, filterObjectTags)
                : spot.IsAvailableAndFiltersPassed(actorTag, filterObjectTags))
            {
                targetObj = spot;
                targetObjTag = spot.SmartObjectTag;
                return true;
            }
        }
        targetObj = null;
        targetObjTag = SmartObjectTag.Default;
        return false;
    }

    public bool ClaimSmartObject(SmartActionObject spot)
    {
        if (ClaimedObject is not null || !spot.ClaimObject(actorRoot, actorTag))
            return false;
        ClaimedObject = spot;
        return true;
    }

    public bool StartAction(SmartActionObject spot, SmartActionObjectBehaviour? customBehaviour = null)
    {
        if (spot != ClaimedObject)
            return false;
        if (!spot.StartAction(actorRoot, actorTag, Node, customBehaviour))
        {
            UnclaimCurrentObject();
            return false;
        }
        spot.OnComplete += ClearActiveObject;
        spot.OnInterupt += ClearActiveObject;
        return true;
    }

    public void InteruptCurrentAction()
    {
        if (ClaimedObject is { } spot && spot.Actor == actorRoot && spot.InteruptAction(force: false))
            ClearActiveObject();
    }

    /// <summary>Ends the action at the claimed spot, even if it shouldn't be interrupted, and lets others use the
    /// spot.</summary>
    public bool UnclaimCurrentObject()
    {
        if (ClaimedObject is not { } spot)
            return false;
        if (spot.Actor == actorRoot && spot.IsRunning)
            spot.InteruptAction(force: true);
        spot.UnclaimObject(actorRoot);
        ClearActiveObject();
        return true;
    }

    protected override void OnDisable() => UnclaimCurrentObject();

    void ClearActiveObject()
    {
        if (ClaimedObject is not { } spot)
            return;
        spot.OnComplete -= ClearActiveObject;
        spot.OnInterupt -= ClearActiveObject;
        ClaimedObject = null;
    }
}
