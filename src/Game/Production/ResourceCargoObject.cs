using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Pools;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Production;

/// <summary>An object on a pile. This component sits on a pickup while it belongs to a pile, and tells the pile when
/// the pickup disappears.</summary>
public sealed class ResourceCargoObject : Component, IPiled
{
    const float HeightMetres = 0.25f;
    const float ArcMetres = 3;
    const float SecondsToScale = 0.25f;

    Tween? moveTween;
    Tween? scaleTween;
    Collider? trigger;

    public CommonItem Data { get; private set; } = null!;

    /// <summary>The pile to which the object belongs, or to which it belonged last.</summary>
    public ResourcesCargo? cargo { get; internal set; }

    /// <summary>The layer of the pile in which the object lies. The lowest one is 0.</summary>
    public int HeightYNormalize { get; internal set; }

    public bool IsCollectable => trigger is { Enabled: true };

    public void Init(CommonItem element, ResourcesCargo cargo)
    {
        Data = element;
        this.cargo = cargo;
        trigger = sceneObject.GetInChildren<Collider>(includeInactive: true);
        Get<PoolObject>()!.OnRecycle += ReleaseFromCargo;
    }

    protected override void OnDestroy() => Leave();

    public static float GetResourceHeight() => HeightMetres;

    public void SetPosition(Vector3 pos) => transform.Position = pos;

    /// <summary>Sets whether the hero can pick up the object.</summary>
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

    /// <summary>Moves the object in a straight line. It arrives after <paramref name="time"/> seconds.</summary>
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

    /// <summary>Throws the object in an arc. It always faces the direction in which it flies. If
    /// <paramref name="hide"/> is true, it disappears on arrival.</summary>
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

    /// <summary>Throws the object in an arc. On the way, it gradually turns to the direction in which it flies, or to
    /// the given rotation.</summary>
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

    /// <summary>Lets the object wait for some seconds before it grows and flies to the pile. The hero can't pick it up
    /// before that.</summary>
    public void HoldBack(float seconds, Action begin)
    {
        bool isCollectable = IsCollectable;
        SetActive(false);
        scaleTween?.SetDelay(seconds);
        moveTween?.SetDelay(seconds).OnStart(() =>
        {
            SetActive(isCollectable);
            begin();
        });
    }

    /// <summary>Lets the object grow from nothing to its size.</summary>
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

    /// <summary>Removes the object from its pile and returns it to its pool.</summary>
    public void Destroy() => PoolService.Destroy(sceneObject);

    /// <summary>Called when the object returns to its pool. Removes this component, because the pickup may be used
    /// elsewhere the next time.</summary>
    public void ReleaseFromCargo()
    {
        Leave();
        Destroy(delay: 0);
    }

    static Vector3 Top(Vector3 start, Vector3 end) => (start + end) / 2 + new Vector3(0, ArcMetres, 0);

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
