using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Ragdolls;

/// <summary>Lets a figure fall over when it is pushed, and get up again after it has been lying on the floor for a
/// while. The physics moves the figure's own bones.</summary>
public sealed class AnimatedRagdoll : Component
{
    const float FloorReachMetres = 1;
    const float BlendsPerSecond = 2;

    /// <summary>Seconds on the floor before the figure gets up.</summary>
    public float autoEnableDelay = 1;

    /// <summary>Blends from the pose in which the figure lies, at 0, to the one in which it stands, at 1.</summary>
    public Curve blendCurve = Curve.Linear(0, 0, 1, 1);
    public required Animator animator;
    public required Rigidbody ragdollHips;
    public required Rigidbody[] ragdollBones;

    readonly Dictionary<string, Quaternion> startRotation = [];
    readonly Dictionary<string, Quaternion> targetRotation = [];
    readonly Dictionary<string, Vector3> startPosition = [];
    readonly Dictionary<string, Vector3> targetPosition = [];
    float blendValue;
    float standTime;
    bool isAnimationBlending;

    public event Action? onRagdollEnabled;
    public event Action? onRagdollDisabled;

    public bool ragdollEnabled { get; private set; }

    protected override void OnStart() => SetLimp(false);

    protected override void Update() => TryToStand();

    protected override void LateUpdate() => AnimationSync();

    public void EnableRagdoll()
    {
        if (!ragdollEnabled)
        {
            ragdollEnabled = true;
            animator.Enabled = false;
            SetLimp(true);
            onRagdollEnabled?.Invoke();
        }
        isAnimationBlending = false;
        standTime = autoEnableDelay;
    }

    /// <summary>Makes the figure get up at once.</summary>
    public void DisableRagdollAndSync()
    {
        PrepareRagdollToAnimationSync();
        blendValue = 0;
        isAnimationBlending = true;
        standTime = 0;
    }

    /// <summary>Stores the pose in which the figure lies and the one in which it is going to stand.</summary>
    public void PrepareRagdollToAnimationSync()
    {
        Remember(startRotation, startPosition);
        foreach (var clip in Get<Animator>()!.Clips)
            if (clip.Name.Contains("idle", StringComparison.Ordinal))
                Get<FigureBones>()!.Sample(clip);
        Remember(targetRotation, targetPosition);
    }

    public bool isGrounded() =>
        PhysicsWorld.IsAnyInSphere(ragdollHips.Position, FloorReachMetres, LayerMask.Of(Layers.Floor));

    public void TryToStand()
    {
        if (standTime <= 0 || !isGrounded())
            return;
        standTime -= GameTime.deltaTime;
        if (standTime > 0)
            return;
        Log.Message("The limp body has come to rest and gets up");
        DisableRagdollAndSync();
    }

    public void AnimationSync()
    {
        if (!isAnimationBlending)
            return;
        if (blendValue >= 1)
            FinishBlendingAndDisable();
        foreach (var bone in ragdollBones)
            SmoothBoneRotations(bone);
        blendValue += BlendsPerSecond * GameTime.deltaTime;
    }

    public void FinishBlendingAndDisable()
    {
        SetLimp(false);
        isAnimationBlending = false;
        animator.Enabled = true;
        ragdollEnabled = false;
        onRagdollDisabled?.Invoke();
    }

    public void SmoothBoneRotations(Rigidbody bone)
    {
        string name = bone.sceneObject.name;
        float share = Math.Clamp(blendCurve.Evaluate(blendValue), 0, 1);
        bone.transform.Rotation = Quaternion.Slerp(startRotation[name], targetRotation[name], share);
        bone.transform.Position = Vector3.Lerp(startPosition[name], targetPosition[name], share);
    }

    void Remember(Dictionary<string, Quaternion> rotations, Dictionary<string, Vector3> positions)
    {
        foreach (var bone in ragdollBones)
        {
            rotations[bone.sceneObject.name] = bone.transform.Rotation;
            positions[bone.sceneObject.name] = bone.transform.Position;
        }
    }

    /// <summary>Switches the physics of the bones on or off. It is off while they only follow the animation, because it
    /// takes time.</summary>
    void SetLimp(bool value)
    {
        foreach (var bone in ragdollBones)
        {
            bone.isKinematic = !value;
            RagdollWizardStatic.Enable(bone, value);
        }
    }
}
