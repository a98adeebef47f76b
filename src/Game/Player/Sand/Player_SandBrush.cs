using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Sand;

/// <summary>The spot where the vacuum touches the ground. It removes sand from every sand field below it and reports
/// how much is gone.</summary>
public sealed class Player_SandBrush : Component
{
    const float RayHeightMetres = 1;
    const float RayLengthMetres = 2;
    const float ShortestSmoothSeconds = 0.001f;
    const int FramesOfFilling = 3;

    readonly RayHit[] hits = new RayHit[16];
    readonly Action<SandPlane, SandPlane.RecalculateInfo> recalculated;
    int hitCount;
    int fillProgressResetCounter;
    Tween? brushSolidTween;

    /// <summary>Radius in metres of the brush's core, where sand vanishes fastest.</summary>
    public float brushSolid = 0.007f;

    /// <summary>Seconds in which the core grows to its full size when digging begins.</summary>
    public float brushSolidActivateTime = 0.1f;

    /// <summary>Radius in metres within which sand gives way at all. It has to be wider than the hero, because deep
    /// sand stops him.</summary>
    public float brushRadius = 0.015f;

    /// <summary>Seconds in which most of the sand in the core vanishes.</summary>
    public float brushSmoothTime = 0.1f;

    /// <summary>Sand counts as flowing when a measurement finds that more than this volume is gone.</summary>
    public int thresholdActivateFillProcess = 100;

    /// <summary>Keeps the brush from digging. <see cref="Player_DiggingSand"/> sets this every frame.</summary>
    public bool lockInteractable;

    /// <summary>Returns whether a sand field may be dug. If this is null, all of them may.</summary>
    public Func<SandPlane, bool>? sandPlaneValidation;

    /// <summary>Raised every frame for each sand field under the brush that may not be dug.</summary>
    public event Action<SandPlane>? onRejectionPlane;
    public event Action<SandPlane, SandPlane.RecalculateInfo>? onRecalculateSandPlane;

    /// <summary>True while sand is flowing.</summary>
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

    /// <summary>Returns whether the brush was over a sand field in the last frame.</summary>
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
        hitCount = PhysicsWorld.RaycastAll(transform.Position + new Vector3(0, RayHeightMetres, 0), -Vector3.UnitY,
            hits, RayLengthMetres);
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
        brush.SmoothTime = MathF.Max(brushSmoothTime, ShortestSmoothSeconds);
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
