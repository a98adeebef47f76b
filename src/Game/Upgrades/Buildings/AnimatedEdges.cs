using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Four corner marks on the ground around a place where the hero can do something. They pop up when he comes
/// near and pulse until he leaves.</summary>
public sealed class AnimatedEdges : Component
{
    const float SecondsToShow = 0.25f;
    const float SecondsToHide = 0.15f;
    const float PulseSeconds = 0.8f;

    /// <summary>Smallest width and depth of the marked area, in metres.</summary>
    const float SmallestSize = 2;
    const float SmallestScale = 0.1f;

    /// <summary>Distance of the corners from the middle, as a share of the area's size.</summary>
    const float Spread = 0.3f;
    const float MetresAboveGround = 0.1f;

    Tween? showTween;
    Tween? pulse;

    /// <summary>Keeps the corners visible, whether the hero is near or not.</summary>
    public bool allTimeShow;

    /// <summary>Width and depth of the marked area in metres.</summary>
    public Vector2 size = new(2, 2);

    /// <summary>Scale of each corner mark.</summary>
    public float scale = 0.25f;

    /// <summary>Scale of the whole mark at the widest point of the pulse.</summary>
    public float bounceScale = 1.05f;

    /// <summary>Colour at the narrowest point of the pulse.</summary>
    public Colour colorStart = Colour.White;

    /// <summary>Colour at the widest point of the pulse.</summary>
    public Colour colorEnd = Colour.White;

    /// <summary>Fades the corners out as the pulse widens.</summary>
    public bool isFade;

    /// <summary>Parent of the four corners, which is scaled by the pulse.</summary>
    public required Transform graphic;
    public required Decal rightUp;
    public required Decal rightDown;
    public required Decal leftDown;
    public required Decal leftUp;

    /// <summary>Whether the hero can do anything here now. Null means always.</summary>
    public Func<bool>? isUseful;

    /// <summary>Whether the corners are switched off, so that they no longer appear.</summary>
    public bool IsDisable { get; private set; }

    protected override void OnCreate()
    {
        PlaceCorners();
        if (!allTimeShow)
        {
            Hide(setDisable: false);
            return;
        }
        transform.LocalScale = Vector3.One;
        PlayBounceLoopAnimation();
    }

    public void Show()
    {
        if (IsDisable || IsScaled(1) || showTween is { IsActive: true })
            return;
        transform.LocalScale = Vector3.Zero;
        showTween = transform.TweenScale(1, SecondsToShow).SetEase(Ease.OutBack).OnComplete(PlayBounceLoopAnimation);
    }

    /// <summary>Shrinks the corners away, for good if <paramref name="setDisable"/> is set. If they are just popping
    /// up, they stay until the next call.</summary>
    public void Hide(bool setDisable)
    {
        if (allTimeShow)
            return;
        IsDisable |= setDisable;
        if (IsScaled(0) || showTween is { IsActive: true })
            return;
        transform.LocalScale = Vector3.One;
        showTween = transform.TweenScale(0, SecondsToHide).SetEase(Ease.Linear).OnComplete(StopBounceLoopAnimation);
    }

    public void SetDisable(bool enable) => IsDisable = enable;

    public void SetVisible(bool isVisible)
    {
        rightUp.sceneObject.SetActive(isVisible);
        rightDown.sceneObject.SetActive(isVisible);
        leftDown.sceneObject.SetActive(isVisible);
        leftUp.sceneObject.SetActive(isVisible);
    }

    public void PlayBounceLoopAnimation() =>
        pulse ??= Tweening.Virtual(0, 1, PulseSeconds, Pulse, this).SetEase(Ease.Linear).SetLoops(-1, LoopMode.Yoyo);

    public void StopBounceLoopAnimation()
    {
        pulse?.Kill();
        pulse = null;
    }

    void Pulse(float share)
    {
        float wide = 1 + (bounceScale - 1) * share;
        graphic.LocalScale = new Vector3(wide, 1, wide);
        var colour = Colour.Lerp(colorStart, colorEnd, share);
        rightUp.tint = rightDown.tint = leftDown.tint = leftUp.tint = isFade ? colour.WithAlpha(1 - share) : colour;
    }

    void PlaceCorners()
    {
        var half = Vector2.Max(size, new Vector2(SmallestSize)) * Spread;
        Place(rightUp, half.X, half.Y, yaw: 0);
        Place(rightDown, half.X, -half.Y, yaw: 90);
        Place(leftDown, -half.X, -half.Y, yaw: 180);
        Place(leftUp, -half.X, half.Y, yaw: 270);
    }

    void Place(Decal corner, float x, float z, float yaw)
    {
        corner.transform.LocalPosition = new Vector3(x, MetresAboveGround, z);
        corner.transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        corner.transform.LocalScale = new Vector3(System.MathF.Max(scale, SmallestScale));
    }

    bool IsScaled(float to) => (transform.LocalScale - new Vector3(to)).LengthSquared() < 1e-10f;
}
