using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Four corners on the ground round a place where something can be done. They pop up when the hero comes near
/// and pulse until he leaves.</summary>
public sealed class AnimatedEdges : Component
{
    const float SecondsToShow = 0.25f;
    const float SecondsToHide = 0.15f;
    const float SecondsOfPulse = 0.8f;
    const float SmallestSize = 2;
    const float SmallestScale = 0.1f;
    const float Spread = 0.3f;
    const float Height = 0.1f;

    Tween? showTween;
    Tween? pulse;

    public bool allTimeShow;

    /// <summary>Metres along x and z, and the size of a corner.</summary>
    public Vector2 size = new(2, 2);
    public float scale = 0.25f;

    /// <summary>How far the pulse widens it, and between which colours it goes.</summary>
    public float bounceScale = 1.05f;
    public Colour colorStart = Colour.White;
    public Colour colorEnd = Colour.White;
    public bool isFade;

    /// <summary>What pulses, with its corners.</summary>
    public required Transform graphic;
    public required Decal rightUp;
    public required Decal rightDown;
    public required Decal leftDown;
    public required Decal leftUp;

    /// <summary>Whether there is anything to do; null is yes.</summary>
    public Func<bool>? isUseful;

    /// <summary>It no longer shows.</summary>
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

    /// <summary>For good when told to. A running show ends first.</summary>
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
        pulse ??= Tweening.Virtual(0, 1, SecondsOfPulse, Pulse, this).SetEase(Ease.Linear).SetLoops(-1, LoopMode.Yoyo);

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
        corner.transform.LocalPosition = new Vector3(x, Height, z);
        corner.transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        corner.transform.LocalScale = new Vector3(System.MathF.Max(scale, SmallestScale));
    }

    bool IsScaled(float to) => (transform.LocalScale - new Vector3(to)).LengthSquared() < 1e-10f;
}
