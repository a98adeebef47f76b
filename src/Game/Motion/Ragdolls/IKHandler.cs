using Dunefall.Engine.Animation;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Ragdolls;

/// <summary>Lets a figure point its right hand at a target, and turn its head and body towards it.</summary>
public sealed class IKHandler : Component
{
    public enum TargetType
    {
        transform = 0,
        vector = 1,
    }

    public TargetType targetType;
    public Vector3 ikTargetPosition;
    public Transform? ikTarget;

    /// <summary>Additional rotation of the hand, in degrees.</summary>
    public Vector3 rightHandEulerOffset;

    Animator Anim => field ??= Get<Animator>()!;
    Tween? handTween;
    Tween? headTween;
    Tween? bodyTween;

    public float rightHandWeight { get; private set; }
    public float headWeight { get; private set; }
    public float bodyWeight { get; private set; }

    protected override void OnEnable() => Anim.Aiming += Aim;
    protected override void OnDisable() => Anim.Aiming -= Aim;

    public void SetHandWeight(float weight, float time) =>
        Change(ref handTween, () => rightHandWeight, v => rightHandWeight = v, weight, time);
    public void SetHeadWeight(float weight, float time) =>
        Change(ref headTween, () => headWeight, v => headWeight = v, weight, time);
    public void SetBodyWeight(float weight, float time) =>
        Change(ref bodyTween, () => bodyWeight, v => bodyWeight = v, weight, time);

    public void ResetAllWeight(float time)
    {
        SetBodyWeight(0, time);
        SetHandWeight(0, time);
        SetHeadWeight(0, time);
    }

    Vector3 Target => targetType == TargetType.vector ? ikTargetPosition : ikTarget!.Position;

    void Aim(FigureGoals goals)
    {
        goals.handRotationWeight = rightHandWeight;
        goals.lookWeight = MathF.Max(headWeight, bodyWeight);
        goals.bodyWeight = bodyWeight;
        goals.headWeight = headWeight;
        if (ikTarget is not null)
            Anim.SetLayerWeight(0, rightHandWeight);
        if (headWeight > 0 || bodyWeight > 0)
            goals.lookAt = Target;
        if (rightHandWeight > 0)
            LookHandToPlayer(goals);
    }

    void LookHandToPlayer(FigureGoals goals)
    {
        goals.handRotation = Angles.Look(Target - goals.handPosition) * Angles.FromEuler(rightHandEulerOffset);
        goals.handPositionWeight = rightHandWeight;
        goals.handPosition = Target;
    }

    void Change(ref Tween? running, Func<float> get, Action<float> set, float weight, float time)
    {
        running?.Kill();
        running = Tweening.To(this, get, set, weight, time).SetEase(Ease.InOutSine).SetUnscaled();
    }
}
