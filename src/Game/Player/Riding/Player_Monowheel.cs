using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Riding;

/// <summary>Lets the hero ride for as long as he has a monowheel. He gets off to cheer and for work that needs his
/// feet, and the wheel waits behind or beside him until he is done.</summary>
public sealed class Player_Monowheel : Component
{
    const float SecondsToAppear = 0.2f;
    const float SecondsToPark = 0.15f;
    const float ParkedMetres = 1.2f;

    /// <summary>Model of the wheel below the hero, hidden until he rides.</summary>
    public required Transform wheelGraphic;

    /// <summary>Point that the camera follows while the hero has a monowheel. It lies ahead of him, but only while he
    /// moves on the wheel, so that he rests in the middle of the picture.</summary>
    public required Transform cameraOffset;
    public required PlayerCameraPoint playerCameraPoint;
    public required EquipmentItem monowheel;

    /// <summary>How far the hero leans for each unit of steering; a full lean is 1.</summary>
    public float slantScale = 0.3f;

    /// <summary>Degrees by which the hero and the wheel tilt at a full lean.</summary>
    public float slantRotationScale = 1;

    /// <summary>Seconds in which the lean follows the steering.</summary>
    public float slantSmoothTime = 0.1f;

    /// <summary>Wheel that waits while the hero is on foot.</summary>
    public required Template idleWheel;

    /// <summary>Animation state in which the hero cheers on his feet.</summary>
    public required string cheer;

    public event Action? onStarted;
    public event Action? onFinished;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    GameplayAttributes Attrs => field ??= GetInParents<GameplayAttributes>()!;
    Animator Animator => field ??= Node.Get<Animator>()!;
    MovementEngine MovementEngine => field ??= Node.Get<MovementEngine>()!;
    CharacterEquipment Equipment => field ??= Node.Get<CharacterEquipment>()!;
    CharacterInventory CharacterInventory => field ??= Node.Get<CharacterInventory>()!;
    TransformFollower TransformFollower => field ??= DiNodeExternal.Get<TransformFollower>()!;
    bool cameraUpdated;
    float cameraSmoothDamp;
    Vector3 ahead;
    SceneObject? parkedWheel;

    public bool IsRiding { get; private set; }
    public bool IsParked => parkedWheel is not null;

    bool HasWheel => Attrs.HasTag(GameplayTag.Monowheel);

    protected override void OnCreate()
    {
        wheelGraphic.sceneObject.SetActive(false);
        ahead = cameraOffset.LocalPosition;
        cameraSmoothDamp = monowheel.GetMagnitude(0, VariableMagnitude.Camera_Position_Smooth_Damp);
    }

    protected override void Update()
    {
        bool canRide = SuititableAction() && !Animator.IsAnimationPlaying(cheer);
        if (IsRiding != (HasWheel && canRide))
            Ride(!IsRiding);
        if (IsParked != (HasWheel && !canRide))
            Park(!IsParked);
    }

    protected override void LateUpdate()
    {
        bool isOnHisWay = IsRiding && MovementEngine.MoveDirection != default;
        cameraOffset.LocalPosition = isOnHisWay ? ahead : playerCameraPoint.transform.LocalPosition;
        float lean = IsRiding ? Math.Clamp(MovementEngine.GetSlant() * slantScale, -1, 1) : 0;
        Animator.SetFloat("monowheel slant", lean, slantSmoothTime, GameTime.deltaTime);
        wheelGraphic.LocalRotation = Animator.transform.LocalRotation =
            Angles.FromEuler(0, 0, Animator.GetFloat("monowheel slant") * slantRotationScale);
    }

    /// <summary>Takes the monowheel out of the hero's bag.</summary>
    public void remove() => CharacterInventory.Collection.Remove(monowheel, 1, "");

    /// <summary>Returns whether the hero can stay on the wheel during his current action. From the saddle he can pick
    /// things up and use a vacuum.</summary>
    public bool SuititableAction() =>
        !Attrs.HasTag(GameplayTag.CharacterInAction) || Attrs.HasTag(GameplayTag.Character_PickUpAction)
        || Equipment.HasSlot(static item => item is VacuumCleanerTool);

    void Ride(bool isOn)
    {
        IsRiding = isOn;
        Tweening.KillOf(wheelGraphic);
        Animator.SetInt("movement type", isOn ? 1 : 0);
        if (!isOn)
        {
            wheelGraphic.TweenScale(0, SecondsToAppear).SetEase(Ease.InSine);
            GiveCameraBack();
            onFinished?.Invoke();
            return;
        }
        wheelGraphic.sceneObject.SetActive(true);
        wheelGraphic.TweenScale(1, SecondsToAppear).SetEase(Ease.OutSine);
        Animator.SetInt("action_id", 0);
        if (!cameraUpdated)
        {
            TransformFollower.extraSmoothDamp = cameraSmoothDamp;
            TransformFollower.SetTarget(cameraOffset);
            cameraUpdated = true;
        }
        onStarted?.Invoke();
    }

    void Park(bool isOn)
    {
        if (isOn)
        {
            parkedWheel = SceneManager.Active.Add(idleWheel.Compose());
            parkedWheel.transform.Position = SwimmingPool.Ashore(transform.Position + FindOffsetToPark());
            parkedWheel.transform.LocalScale = default;
            parkedWheel.transform.TweenScale(1, SecondsToPark).SetEase(Ease.OutSine);
            return;
        }
        var leaving = parkedWheel!;
        parkedWheel = null;
        Tweening.KillOf(leaving.transform);
        leaving.transform.TweenScale(0, SecondsToPark).SetEase(Ease.InSine).OnComplete(() => leaving.Destroy());
        GiveCameraBack();
    }

    /// <summary>Returns where the wheel waits, seen from the hero: behind him once he has turned to what he looks at,
    /// or beside him if something stands there.</summary>
    Vector3 FindOffsetToPark()
    {
        var ahead = transform.Forward;
        if (MovementEngine.lookAtTarget is { } target
            && (target.Position - transform.Position) with { Y = 0 } is var toTarget && toTarget != default)
            ahead = Vector3.Normalize(toTarget);
        var behind = -ParkedMetres * ahead;
        var aside = new Vector3(behind.Z, 0, -behind.X);
        foreach (var offset in (ReadOnlySpan<Vector3>)[behind, aside, -aside])
            if (NavigationWorld.IsClear(transform.Position, transform.Position + offset, out _,
                GroundKinds.BehindTheHero))
                return offset;
        return behind;
    }

    /// <summary>Lets the camera follow the hero again after a ride, but not while the wheel is only parked. The camera
    /// glides back, because the ride may end at full speed.</summary>
    void GiveCameraBack()
    {
        if (!cameraUpdated || HasWheel)
            return;
        TransformFollower.extraSmoothDamp = 0;
        cameraUpdated = false;
        playerCameraPoint.SetTarget();
    }
}
