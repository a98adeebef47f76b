using System;
using System.Numerics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Sand;

/// <summary>Where the vacuum touches the sand: it paints into every plane below it and learns from them how much is
/// gone.</summary>
public sealed class Player_SandBrush : Component
{
    const float Above = 1;
    const float Reach = 2;
    const float ShortestSmoothTime = 0.001f;
    const int FramesOfFilling = 3;

    readonly RayHit[] hits = new RayHit[16];
    readonly Action<SandPlane, SandPlane.RecalculateInfo> recalculated;
    int hitCount;
    int fillProgressResetCounter;
    Tween? brushSolidTween;

    /// <summary>Metres round it where nothing is left, and seconds until it has grown to that.</summary>
    public float brushSolid = 0.007f;
    public float brushSolidActivateTime = 0.1f;

    /// <summary>Metres round it where sand gives way at all. Wider than the hero, whom the sand stops.</summary>
    public float brushRadius = 0.015f;
    public float brushSmoothTime = 0.1f;

    /// <summary>Sand flows when a measurement finds more than this missing.</summary>
    public int thresholdActivateFillProcess = 100;

    /// <summary>Set every frame by <see cref="Player_DiggingSand"/>.</summary>
    public bool lockInteractable;

    /// <summary>Which planes may be dug; all without it.</summary>
    public Func<SandPlane, bool>? sandPlaneValidation;

    /// <summary>Every frame, for each plane below that may not be dug.</summary>
    public event Action<SandPlane>? onRejectionPlane;
    public event Action<SandPlane, SandPlane.RecalculateInfo>? onRecalculateSandPlane;

    /// <summary>Sand is flowing.</summary>
    public bool isFillProcess { get; private set; }
    public float brushSolidRuntime { get; private set; }

    public Player_SandBrush() => recalculated = OnRecalculateSandPlane;

    protected override void OnCreate() => brushSolidRuntime = brushSolid;

    protected override void Update()
    {
        hitCount = 0;
        if (lockInteractable)
            isFillProcess = false;
        else
            PaintBelow();
        if (fillProgressResetCounter > 0 && --fillProgressResetCounter == 0)
            isFillProcess = false;
    }

    public bool SandPlaneValidation(SandPlane plane) => sandPlaneValidation?.Invoke(plane) ?? true;

    /// <summary>Whether it was over that plane in the last frame.</summary>
    public bool HasPlaneFromPrevHits(SandPlane plane)
    {
        for (int i = 0; i < hitCount; i++)
            if (hits[i].Collider.sceneObject == plane.sceneObject)
                return true;
        return false;
    }

    public void BrushSolid_DoWork()
    {
        brushSolidTween?.Kill();
        brushSolidTween = Tweening.Virtual(0, brushSolid, brushSolidActivateTime, v => brushSolidRuntime = v, this);
    }

    public void BrushSolid_DoZero()
    {
        brushSolidTween?.Kill();
        brushSolidRuntime = 0;
    }

    void PaintBelow()
    {
        hitCount = PhysicsWorld.RaycastAll(transform.Position + new Vector3(0, Above, 0), -Vector3.UnitY, hits, Reach);
        for (int i = 0; i < hitCount; i++)
        {
            if (hits[i].Collider.Get<SandPlane>() is not { } plane)
                continue;
            if (SandPlaneValidation(plane))
                Paint(plane, hits[i].TextureCoordinate);
            else
                onRejectionPlane?.Invoke(plane);
        }
    }

    void Paint(SandPlane plane, Vector2 at)
    {
        var brush = plane.brushMaterial;
        brush.insideRadius = brushSolidRuntime / SandPlane.MaxSize;
        brush.outsideRadius = brushRadius / SandPlane.MaxSize;
        brush.SmoothTime = MathF.Max(brushSmoothTime, ShortestSmoothTime);
        brush.DrawPosition = at;
        plane.RecalculateCpuInfoOfHeightMap();
        if (!plane.onRecalculateCallbacks.Contains(recalculated))
            plane.onRecalculateCallbacks.Add(recalculated);
    }

    void OnRecalculateSandPlane(SandPlane plane, SandPlane.RecalculateInfo info)
    {
        if (lockInteractable)
            return;
        if (info.deltaVolume > thresholdActivateFillProcess)
        {
            fillProgressResetCounter = FramesOfFilling;
            isFillProcess = true;
        }
        onRecalculateSandPlane?.Invoke(plane, info);
    }
}
