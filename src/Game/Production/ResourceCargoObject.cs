using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Pools;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>One thing on a pile. It sits on a pickup for as long as that belongs to a pile, and tells the pile when it
/// goes.</summary>
public sealed class ResourceCargoObject : Component
{
    const float Height = 0.25f;
    const float Arc = 3;
    const float SecondsToScale = 0.25f;

    Tween? moveTween;
    Tween? scaleTween;
    Collider? trigger;

    public CommonItem Data { get; private set; } = null!;

    /// <summary>The pile that holds it now, or held it last.</summary>
    public ResourcesCargo? cargo { get; internal set; }

    /// <summary>Its layer in the pile, from the ground up.</summary>
    public int HeightYNormalize { get; internal set; }

    /// <summary>It can be picked up, and nobody has begun to.</summary>
    internal bool IsCollectable => trigger is { Enabled: true };

    public void Init(CommonItem element, ResourcesCargo cargo)
    {
        Data = element;
        this.cargo = cargo;
        trigger = sceneObject.GetInChildren<Collider>(includeInactive: true);
        Get<PoolObject>()!.OnRecycle += ReleaseFromCargo;
    }

    protected override void OnDestroy() => Leave();

    public static float GetResourceHeight() => Height;

    public void SetPosition(Vector3 pos) => transform.Position = pos;

    /// <summary>Whether it can be picked up.</summary>
    public void SetActive(bool state)
    {
        if (trigger is not null)
            trigger.Enabled = state;
    }

    public void ModifyRadius(float radius)
    {
        if (sceneObject.GetInChildren<SphereCollider>(includeInactive: true) is { } sphere)
            sphere.radius = radius;
    }

    public void ModifyScale(float scale) => transform.LocalScale = new Vector3(scale);

    public void ModifyRotation(Quaternion rotation) => transform.Rotation = rotation;

    /// <summary>Straight there.</summary>
    public void MoveTo(Vector3 position, Quaternion rotation, float time, Action? onComplete = null)
    {
        var start = transform.Position;
        var turn = transform.Rotation;
        Move(time, onComplete, t =>
        {
            transform.Position = Vector3.Lerp(start, position, Math.Clamp(t, 0, 1));
            transform.Rotation = Quaternion.Slerp(turn, rotation, t);
        });
    }

    /// <summary>In an arc, looking where it flies; it can vanish on arrival.</summary>
    public void MoveToCurved(Vector3 position, Quaternion rotation, float time, bool hide, Action? onComplete = null)
    {
        sceneObject.SetActive(true);
        var start = transform.Position;
        var top = Top(start, position);
        var middle = MathFunctions.GetQuadraticCoordinates(start, top, position, 0.5f);
        Quaternion up = Angles.Look(middle - start);
        Quaternion down = Angles.Look(position - middle);
        Move(time, Arrive, t =>
        {
            transform.Position = MathFunctions.GetQuadraticCoordinates(start, top, position, t);
            transform.Rotation = t < 0.5f
                ? Quaternion.Slerp(up, down, Math.Clamp(2 * t, 0, 1))
                : Quaternion.Slerp(down, rotation, Math.Clamp(2 * t - 1, 0, 1));
        });

        void Arrive()
        {
            if (hide)
                sceneObject.SetActive(false);
            onComplete?.Invoke();
        }
    }

    /// <summary>In an arc, turning by and by into its direction of travel or else into the given rotation.</summary>
    public void MoveToCurved(Vector3 position, Quaternion rotation, bool lookAtRotation, float time,
        Action? onComplete = null)
    {
        sceneObject.SetActive(true);
        var start = transform.Position;
        var turn = transform.Rotation;
        var top = Top(start, position);
        Move(time, onComplete, t =>
        {
            var before = transform.Position;
            transform.Position = MathFunctions.GetQuadraticCoordinates(start, top, position, t);
            transform.Rotation =
                Quaternion.Slerp(turn, lookAtRotation ? Angles.Look(transform.Position - before) : rotation, t);
        });
    }

    /// <summary>Grows from nothing.</summary>
    public void ShowScale(float scale)
    {
        transform.LocalScale = Vector3.Zero;
        Scale(Tweening.Virtual(0, scale, SecondsToScale, v => transform.LocalScale = new Vector3(v), transform));
    }

    public void HideScale(float delay, Action? onComplete = null) =>
        Scale(transform.TweenScale(0, SecondsToScale).SetDelay(delay).OnComplete(() => onComplete?.Invoke()));

    public void KillAllTweens()
    {
        moveTween?.Kill();
        scaleTween?.Kill();
    }

    /// <summary>Back to its pool, and out of its pile.</summary>
    public void Destroy() => PoolService.Destroy(sceneObject);

    /// <summary>It goes back to its pool, from where the pickup comes again without this.</summary>
    public void ReleaseFromCargo()
    {
        Leave();
        Destroy(delay: 0);
    }

    static Vector3 Top(Vector3 start, Vector3 end) => (start + end) / 2 + new Vector3(0, Arc, 0);

    void Leave()
    {
        KillAllTweens();
        HeightYNormalize = 0;
        if (cargo != null)
            cargo!.RemoveResourceFromArray(this);
    }

    void Move(float time, Action? onComplete, Action<float> step)
    {
        moveTween?.Kill();
        moveTween = Tweening.Virtual(0, 1, time, step, transform).OnComplete(() => onComplete?.Invoke());
    }

    void Scale(Tween tween)
    {
        scaleTween?.Kill();
        scaleTween = tween.SetEase(Ease.InOutSine);
    }
}
