using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Places;

/// <summary>Lets the hero use a spot when he stands still beside it, and leave it when he walks on. If there is an
/// obstacle between him and the spot, he first walks around it, once he has nothing more to do where he is.</summary>
public sealed class Player_SmartObject_Interact : Component
{
    /// <summary>Longest way in metres that the hero walks to a spot by himself.</summary>
    const float LongestWayMetres = 5;

    /// <summary>Metres within which a spot that the hero has just left may call him back. Farther away, he first has to
    /// go out of its reach.</summary>
    const float BesideMetres = 1;

    /// <summary>Seconds after the player's last input in which the hero may walk to a spot. If he takes longer, he is
    /// stuck.</summary>
    const float LongestWalkSeconds = 3;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    MovementEngine Engine => field ??= Node.Get<MovementEngine>()!;
    MoveInputController? Legs => field ??= Node.Get<MoveInputController>();
    GameplayAttributes Attributes => field ??= GetInParents<GameplayAttributes>()!;

    readonly NavigationPath path = new();
    SmartActionObject? left;
    SmartActionObject? refused;
    double steeredAt;
    bool inAction;

    /// <summary>Metres within which the hero finds a spot.</summary>
    public float findRadius = 1;
    public string findTagGO = "";
    public required LayerMask layermask;

    /// <summary>Kinds of spots that the hero can use. If this is empty, he can use all.</summary>
    public List<SmartObjectTag> availableTags = [];
    public required CharacterSmartActionSystem smartActionSystem;

    public bool CharacterIsMoving =>
        UserInput.TouchRunning() || UserInput.TouchBegan() || User.GetInput().JoystickDirection != Vector2.Zero;
    public bool CharacterInActionOrMoving => CharacterIsMoving || Attributes.HasTag(GameplayTag.CharacterInAction);

    /// <summary>Whether the hero uses another thing from where he stands, such as a pile to which he brings
    /// corn.</summary>
    bool IsAtWork => World.actualWorld?.All<IUsedByHero>()
        .Any(thing => thing.IsUseful && thing.CanActFrom(Engine.transform.Position)) == true;

    protected override void OnStep()
    {
        if (!User.GetInput().IsPlaceSeen)
            return;
        if (smartActionSystem.ClaimedObject is { } used)
        {
            if (CharacterIsMoving)
                left = used;
            if (CharacterIsMoving || !used.IsActorFilterPassed(smartActionSystem.ActorTag))
                smartActionSystem.InteruptCurrentAction();
            return;
        }
        Release();
        if (CharacterIsMoving)
            steeredAt = GameTime.time;
        if (!smartActionSystem.FindSmartActionObject(
            findRadius,
            findTagGO,
            layermask,
            availableTags.Count > 0 ? availableTags : null,
            out var spot,
            out _,
            findClaimed: true))
        {
            left = refused = null;
            return;
        }
        if (CharacterInActionOrMoving && !spot.CanBeInteractedInActorMovement || spot == refused
            || spot == left && DistanceTo(spot) > BesideMetres)
            return;
        if (spot is { CurrentState: SmartActionObject.State.Claimed, IsRunning: false, Actor: { } owner })
            spot.UnclaimObject(owner);
        if (spot is { alignActor: true, CurrentState: SmartActionObject.State.Free, IsActionAvailable: true }
            && WalkRoundTo(spot.transform.Position))
            return;
        if (!spot.IsActionAvailable || !smartActionSystem.ClaimSmartObject(spot))
            return;
        if (!smartActionSystem.StartAction(spot))
        {
            refused = spot;
            return;
        }
        Attributes.AddTag(GameplayTag.CharacterInAction);
        inAction = true;
        SetMovementState(false);
    }

    /// <summary>Frees the spot and the hero, so that he can still walk after this component is switched off.</summary>
    protected override void OnDisable()
    {
        smartActionSystem.UnclaimCurrentObject();
        Release();
    }

    /// <summary>Lets a spot that has sent the hero away try again while he still stands there. Otherwise he first has
    /// to go out of its reach.</summary>
    public void ForgetRefusal() => refused = null;

    public void SetMovementState(bool canMove)
    {
        if (!canMove)
            Engine.Stop();
        Engine.disable = !canMove;
    }

    float DistanceTo(SmartActionObject spot) => Vector3.Distance(Engine.transform.Position, spot.transform.Position);

    bool WalkRoundTo(Vector3 place)
    {
        var here = Engine.transform.Position;
        if (Legs is null || GameTime.time > steeredAt + LongestWalkSeconds
            || NavigationWorld.IsClear(here, place, out _) || !NavigationWorld.FindPath(here, place, path)
                || !path.IsComplete)
            return false;
        if (path.Corners.Count < 2 || path.Metres > LongestWayMetres)
            return false;
        if (IsAtWork)
            steeredAt = GameTime.time;
        else
            Legs.StepTo(path.Corners[1]);
        return true;
    }

    void Release()
    {
        if (!inAction)
            return;
        inAction = false;
        Attributes.RemoveTag(GameplayTag.CharacterInAction);
        SetMovementState(true);
    }
}
