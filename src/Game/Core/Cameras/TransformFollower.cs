using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Follows another object smoothly at the end of each frame. It moves the game's camera, which follows the
/// hero, flies to a point and back, and shakes.</summary>
public sealed class TransformFollower : Component
{
    public enum PositionMode { worldMode, localMode, manualMode, None }
    public enum RotationMode { worldMode, localMode, manualMode, lookAtMode, None }
    [Flags] public enum AxisLock { None = 0, X = 1, Y = 2, Z = 4 }
    public enum AnimateType { PositionAndRotation, Position, Rotation }
    public enum InitialUpdateType { UpdateInstantly, UpdateSmoothly }

    const float SecondsToBlendPreset = 0.3f;
    const float CloseUpSeconds = 1.3f;

    public PositionMode positionMode;
    public RotationMode rotationMode;
    public AxisLock positionLock;
    public AxisLock rotationLock;
    public Vector3 positionOffset;
    public Vector3 eulerOffset;

    /// <summary>Position to follow in <see cref="PositionMode.manualMode"/>.</summary>
    public Vector3 targetPosition;

    /// <summary>Angles in degrees to follow in <see cref="RotationMode.manualMode"/>.</summary>
    public Vector3 targetEulerRotation;
    public float positionSmoothDamp = 0.1f;

    /// <summary>Added to <see cref="positionSmoothDamp"/>, whichever preset is in use.</summary>
    public float extraSmoothDamp;
    public float rotationSmoothDamp = 0.1f;
    public Transform? target;
    public TransformFollowerPresetData[] presets = [];

    Vector3 vel;
    Vector3 refEuler;
    Vector3 shakeVector;
    Tween? continuousAnimate;
    Tween? shakeTween;
    Sequence? lookAtAdditionalSequence;
    TransformFollowerPresetData? presetAfterFlight;
    Action? endFlight;

    /// <summary>True while a flight to a point is under way.</summary>
    public bool isTweened { get; private set; }

    /// <summary>The position beside the target at which this object comes to rest, and to which it returns after a
    /// flight.</summary>
    public Vector3 Home => (target == null ? transform.Position : target!.Position) + positionOffset;

    protected override void OnCreate()
    {
        if (target != null)
            ForceUpdate(target, positionOffset);
    }

    protected override void LateUpdate()
    {
        FollowPosition();
        FollowRotation();
    }

    public void SetTarget(Transform? target) => this.target = target;

    public void SetTarget(Transform? target, InitialUpdateType updateType)
    {
        this.target = target;
        if (target == null)
            return;
        if (updateType == InitialUpdateType.UpdateInstantly)
            ForceUpdate(target, positionOffset);
        else
            ContiniousAnimate(0.3f, Ease.Linear, AnimateType.PositionAndRotation);
    }

    public void ForceUpdate() => ForceUpdate(target, positionOffset);

    public void ForceUpdate(Transform? target, Vector3 positionOffset)
    {
        if (target == null)
            return;
        transform.Position = GetCalculatedPosition(positionMode, target, positionOffset);
        transform.EulerAngles = GetCalculatedEuler(rotationMode);
    }

    public void ForceUpdate(AnimateType animateType)
    {
        if (animateType != AnimateType.Rotation)
            transform.Position = GetCalculatedPosition(positionMode, target, positionOffset);
        if (animateType != AnimateType.Position)
            transform.EulerAngles = GetCalculatedEuler(rotationMode);
        ResetValues();
    }

    /// <summary>Flies to the place to which following the target would lead now. Ignored while another flight is under
    /// way. The caller has to disable this component during the flight, because following would work against
    /// it.</summary>
    public void ForceUpdateAnimated(float time, Ease ease, AnimateType animateType, Action? onComplete = null,
        bool ignoreTimeScale = false)
    {
        if (isTweened)
            return;
        isTweened = true;
        var position = GetCalculatedPosition(positionMode, target, positionOffset);
        var euler = GetCalculatedEuler(rotationMode);
        Tween? last = null;
        if (animateType != AnimateType.Rotation)
            last = transform.TweenMove(position, time).SetEase(ease).SetUnscaled(ignoreTimeScale);
        if (animateType != AnimateType.Position)
            last = transform.TweenRotate(euler, time).SetEase(ease).SetUnscaled(ignoreTimeScale);
        last!.OnComplete(() =>
        {
            isTweened = false;
            ResetValues();
            onComplete?.Invoke();
        });
    }

    /// <summary>Moves gradually to the target, and follows if that moves in the meantime.</summary>
    public void ContiniousAnimate(float time, Ease ease, AnimateType animateType, Action? onComplete = null,
        bool ignoreTimeScale = false)
    {
        var position = transform.Position;
        var rotation = transform.Rotation;
        continuousAnimate?.Kill();
        continuousAnimate = Tweening.Virtual(0, 1, time, share =>
        {
            float t = Math.Clamp(share, 0, 1);
            if (animateType != AnimateType.Rotation)
            {
                var goal = GetCalculatedPosition(positionMode, target, positionOffset);
                transform.Position = Vector3.Lerp(position, goal, t);
            }
            if (animateType != AnimateType.Position)
            {
                var goal = Angles.FromEuler(GetCalculatedEuler(rotationMode));
                transform.Rotation = Quaternion.Lerp(rotation, goal, t);
            }
            transform.Position += shakeVector;
        }, transform).SetEase(ease).SetUnscaled(ignoreTimeScale).OnComplete(() =>
        {
            ResetValues();
            onComplete?.Invoke();
        });
    }

    /// <summary>Flies to a point, looks at it for <paramref name="lookDelay"/> seconds and returns. The two speeds are
    /// durations in seconds. With <paramref name="closeUp"/>, the camera stops once more before it returns, at the
    /// place that this function finds for it on the way. Returns false while another flight is under way, and never
    /// calls back then. <paramref name="isForced"/> ends such a flight, unless it looks at a point, too.</summary>
    public bool LookAtTween(Vector3 targetPoint, Vector3? targetEuler, float distance, float lookDelay,
        Action? onComplete = null, float speedToTarget = 1, float speedFromTarget = 1, Action? onHalfComplete = null,
        bool isForced = false, Func<Vector3>? closeUp = null)
    {
        var place = SeenFrom(targetPoint, distance);
        return LookFrom(() => place, targetEuler, lookDelay, onComplete, speedToTarget, speedFromTarget, onHalfComplete,
            isForced, closeUp);
    }

    /// <summary>Returns the place from which a point is seen at this distance, in the direction in which the target is
    /// seen.</summary>
    public Vector3 SeenFrom(Vector3 point, float distance)
    {
        float length = positionOffset.Length();
        return length > 0.00001f ? point + positionOffset / length * distance : point;
    }

    /// <summary>Does the same as <see cref="LookAtTween"/>, from a place that depends on the window or on the camera's
    /// field of view. It is found anew in each frame, because both can change during the flight.</summary>
    public bool LookFrom(Func<Vector3> place, Vector3? targetEuler, float lookDelay, Action? onComplete = null,
        float speedToTarget = 1, float speedFromTarget = 1, Action? onHalfComplete = null, bool isForced = false,
        Func<Vector3>? closeUp = null)
    {
        if (lookAtAdditionalSequence is not null || (isTweened && !isForced))
            return false;
        if (isTweened)
            Tweening.KillOf(transform);
        isTweened = true;
        var start = transform.Position;
        var home = Home;
        var oldPositionMode = positionMode;
        var oldRotationMode = rotationMode;
        ChangePositionMode(PositionMode.None);
        if (targetEuler is { } euler)
        {
            ChangeRotationMode(RotationMode.None);
            transform.TweenRotate(euler, 1).SetEase(Ease.InOutSine);
        }
        lookAtAdditionalSequence = new Sequence(transform)
            .Append(Glide(() => start, place, speedToTarget))
            .AppendCallback(() => onHalfComplete?.Invoke())
            .Append(Glide(place, place, lookDelay));
        if (closeUp is not null)
            lookAtAdditionalSequence
                .Append(Glide(place, closeUp, speedFromTarget))
                .Append(Glide(closeUp, closeUp, CloseUpSeconds));
        lookAtAdditionalSequence.Append(transform.TweenMove(home, speedFromTarget).SetEase(Ease.InOutSine));
        endFlight = () =>
        {
            isTweened = false;
            lookAtAdditionalSequence = null;
            endFlight = null;
            ChangePositionMode(oldPositionMode);
            if (targetEuler is not null)
                ChangeRotationMode(oldRotationMode);
            if (presetAfterFlight is { } preset)
                SetPreset(preset);
            onComplete?.Invoke();
        };
        lookAtAdditionalSequence.OnComplete(endFlight);
        return true;

        Tween Glide(Func<Vector3> from, Func<Vector3> to, float seconds) =>
            Tweening.Virtual(0, 1, seconds, share => transform.Position = Vector3.Lerp(from(), to(), share), transform)
                .SetEase(Ease.InOutSine);
    }

    /// <summary>Ends any flight at the current position, from where this object follows its target again. A flight that
    /// looked at a point counts as complete.</summary>
    public void StopFlight()
    {
        if (!isTweened)
            return;
        Tweening.KillOf(transform);
        isTweened = false;
        ResetValues();
        endFlight?.Invoke();
    }

    public void Shake(float strength, float time, int vibrato)
    {
        shakeTween?.Kill();
        // Stopping a flight kills the shake, too. Half a shake would then be added to the position in every frame.
        var size = new Vector3(strength, strength, 0);
        shakeTween = Tweening.Shake(transform, () => shakeVector, v => shakeVector = v, size, time, vibrato)
            .OnKill(() => shakeVector = Vector3.Zero);
    }

    public void SetPreset(string name)
    {
        int place = Array.FindIndex(presets, p => p.name == name);
        if (place < 0)
            Log.Error($"Not Found Preset {name}. The camera keeps the preset that it has.", this);
        else
            SetPreset(presets[place]);
    }

    /// <summary>Applies a preset. While this object flies to a point to look at it, the preset waits for the end of the
    /// flight, because it would turn the object back half way.</summary>
    public void SetPreset(TransformFollowerPresetData preset)
    {
        if (lookAtAdditionalSequence is not null)
        {
            presetAfterFlight = preset;
            return;
        }
        presetAfterFlight = null;
        positionOffset = preset.positionOffset;
        eulerOffset = preset.eulerOffset;
        positionSmoothDamp = preset.positionDamping;
        rotationSmoothDamp = preset.rotationDamping;
        if (preset.positionMode != positionMode)
            ChangePositionMode(preset.positionMode);
        if (preset.rotationMode != rotationMode)
            ChangeRotationMode(preset.rotationMode);
        StopAllRoutines();
        if (sceneObject.IsActive)
            StartRoutine(HoldOffset(preset.positionOffset));
    }

    /// <summary>Returns the current settings, so that <see cref="SetPreset(TransformFollowerPresetData)"/> can restore
    /// them.</summary>
    public TransformFollowerPresetData GetPreset() =>
        new("", positionOffset, eulerOffset, positionSmoothDamp, rotationSmoothDamp, positionMode, rotationMode);

    public void ChangePositionMode(PositionMode mode)
    {
        positionMode = mode;
        vel = shakeVector = Vector3.Zero;
    }

    public void ChangeRotationMode(RotationMode mode)
    {
        rotationMode = mode;
        refEuler = Vector3.Zero;
    }

    public void ResetValues() => vel = refEuler = Vector3.Zero;

    public Vector3 GetCalculatedPosition(PositionMode mode, Transform? target, Vector3 offset)
    {
        var position = mode switch
        {
            PositionMode.worldMode when target != null => target!.Position + offset,
            PositionMode.localMode when target != null => target!.Point(offset),
            PositionMode.manualMode => targetPosition,
            _ => Vector3.Zero,
        };
        return Keep(positionLock, position, transform.Position);
    }

    public Vector3 GetCalculatedEuler(RotationMode mode)
    {
        var euler = mode switch
        {
            RotationMode.worldMode when target != null => target!.EulerAngles + eulerOffset,
            RotationMode.localMode when target != null =>
                Angles.ToEuler(target!.Rotation * Angles.FromEuler(eulerOffset)),
            RotationMode.manualMode => targetEulerRotation + eulerOffset,
            RotationMode.lookAtMode when target != null =>
                Angles.ToEuler(Angles.Look(target!.Position - transform.Position)) + eulerOffset,
            _ => Vector3.Zero,
        };
        return Keep(rotationLock, euler, transform.EulerAngles);
    }

    void FollowPosition()
    {
        if (positionMode == PositionMode.None || (target == null && positionMode != PositionMode.manualMode))
            return;
        var from = transform.Position;
        var goal = GetCalculatedPosition(positionMode, target, positionOffset);
        var to = shakeVector
            + Smooth.Damp(from, goal, ref vel, positionSmoothDamp + extraSmoothDamp, GameTime.deltaTime);
        if ((to - from).LengthSquared() >= 1e-10f)
            transform.Position = to;
    }

    void FollowRotation()
    {
        if (rotationMode == RotationMode.None)
            return;
        var goal = GetCalculatedEuler(rotationMode);
        var euler = VectorUtilities.SmoothDampEulerAngle(transform.EulerAngles, goal, ref refEuler, rotationSmoothDamp);
        if (!float.IsNaN(euler.X + euler.Y + euler.Z))
            transform.EulerAngles = euler;
    }

    IEnumerator<Wait> HoldOffset(Vector3 offset)
    {
        var from = positionOffset;
        for (float t = 0; t <= 1;)
        {
            t += GameTime.deltaTime / SecondsToBlendPreset;
            positionOffset = Vector3.Lerp(from, offset, Math.Clamp(t, 0, 1));
            yield return Wait.Frame;
        }
    }

    static Vector3 Keep(AxisLock axes, Vector3 wanted, Vector3 own) => new(
        (axes & AxisLock.X) != 0 ? own.X : wanted.X,
        (axes & AxisLock.Y) != 0 ? own.Y : wanted.Y,
        (axes & AxisLock.Z) != 0 ? own.Z : wanted.Z);
}
