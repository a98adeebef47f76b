using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Riding;

/// <summary>The hero rides for as long as he has the tag of a monowheel. For work that needs his feet he gets off; the
/// wheel waits behind him until he has done.</summary>
public sealed class Player_Monowheel : Component
{
    const float SecondsToAppear = 0.2f;
    const float SecondsToPark = 0.15f;
    const float ParkedBehind = 1.2f;

    /// <summary>Below the hero, out of sight until he rides.</summary>
    public required Transform wheelGraphic;

    /// <summary>What the camera follows on a ride.</summary>
    public required Transform cameraOffset;
    public required PlayerCameraPoint playerCameraPoint;
    public required EquipmentItem monowheel;

    /// <summary>How he leans for each bit that he steers aside, and how many degrees that is.</summary>
    public float slantScale = 0.3f;
    public float slantRotationScale = 1;
    public float slantSmoothTime = 0.1f;

    /// <summary>The wheel that waits for him.</summary>
    public required Template idleWheel;

    public event Action? onStarted;
    public event Action? onFinished;

    GameplayAttributes attrs = null!;
    Animator animator = null!;
    MovementEngine movementEngine = null!;
    CharacterEquipment equipment = null!;
    CharacterInventory characterInventory = null!;
    TransformFollower transformFollower = null!;
    bool cameraUpdated;
    float cameraSmoothDamp;
    SceneObject? parkedWheel;

    public bool IsRiding { get; private set; }
    public bool IsParked => parkedWheel is not null;

    bool HasWheel => attrs.HasTag(GameplayTag.Monowheel);

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        characterInventory = node.Get<CharacterInventory>()!;
        equipment = node.Get<CharacterEquipment>()!;
        animator = node.Get<Animator>()!;
        movementEngine = node.Get<MovementEngine>()!;
        transformFollower = DiNodeExternal.Get<TransformFollower>()!;
        attrs = GetInParents<GameplayAttributes>()!;
        wheelGraphic.sceneObject.SetActive(false);
        cameraSmoothDamp = monowheel.GetMagnitude(0, VariableMagnitude.Camera_Position_Smooth_Damp);
    }

    protected override void Update()
    {
        bool canRide = SuititableAction();
        if (IsRiding != (HasWheel && canRide))
            Ride(!IsRiding);
        if (IsParked != (HasWheel && !canRide))
            Park(!IsParked);
    }

    protected override void LateUpdate()
    {
        float lean = IsRiding ? Math.Clamp(movementEngine.GetSlant() * slantScale, -1, 1) : 0;
        animator.SetFloat("monowheel slant", lean, slantSmoothTime, GameTime.deltaTime);
        wheelGraphic.LocalRotation = animator.transform.LocalRotation =
            Angles.FromEuler(0, 0, animator.GetFloat("monowheel slant") * slantRotationScale);
    }

    /// <summary>Takes the monowheel out of his bag.</summary>
    public void remove() => characterInventory.Collection.Remove(monowheel, 1, "");

    /// <summary>Whether what he does can be done from the saddle: picking things up, and whatever a vacuum is at hand
    /// for.</summary>
    public bool SuititableAction() =>
        !attrs.HasTag(GameplayTag.CharacterInAction) || attrs.HasTag(GameplayTag.Character_PickUpAction)
        || equipment.HasSlot(static item => item is VacuumCleanerTool);

    void Ride(bool isOn)
    {
        IsRiding = isOn;
        Tweening.KillOf(wheelGraphic);
        animator.SetInt("movement type", isOn ? 1 : 0);
        if (!isOn)
        {
            wheelGraphic.TweenScale(0, SecondsToAppear).SetEase(Ease.InSine);
            GiveCameraBack();
            onFinished?.Invoke();
            return;
        }
        wheelGraphic.sceneObject.SetActive(true);
        wheelGraphic.TweenScale(1, SecondsToAppear).SetEase(Ease.OutSine);
        animator.SetInt("action_id", 0);
        if (!cameraUpdated)
        {
            transformFollower.extraSmoothDamp = cameraSmoothDamp;
            transformFollower.SetTarget(cameraOffset);
            cameraUpdated = true;
        }
        onStarted?.Invoke();
    }

    void Park(bool isOn)
    {
        if (isOn)
        {
            parkedWheel = SceneManager.Active.Add(idleWheel.Compose());
            parkedWheel.transform.Position = transform.Position - ParkedBehind * transform.Forward;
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

    /// <summary>It stays with a wheel that only waits, and glides back: the ride may end at full speed.</summary>
    void GiveCameraBack()
    {
        if (!cameraUpdated || HasWheel)
            return;
        transformFollower.extraSmoothDamp = 0;
        cameraUpdated = false;
        playerCameraPoint.SetTarget();
    }
}
