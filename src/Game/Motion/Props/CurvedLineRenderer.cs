using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>A soft line through some objects, such as a hose or a rope.</summary>
public sealed class CurvedLineRenderer : Component
{
    const float Faint = 20 / 255f;
    const float SecondsToHide = 0.35f;
    const float FlowSpeed = 3;
    const float Unmoved = 1e-10f;

    readonly List<Vector3> linePositions = [];
    readonly List<Vector3> drawn = [];

    /// <summary>Metres between two points of the line, and how wide it is.</summary>
    public float lineSegmentSize = 0.15f;
    public float lineWidth = 0.1f;

    /// <summary>Follows its objects in every frame.</summary>
    public bool realtimeMode;
    public required LineView lineRenderer;
    public required List<Transform> linePoints;

    protected override void Update()
    {
        if (realtimeMode)
            CalculateLine();
    }

    /// <summary>Only when one of the objects has moved.</summary>
    public void CalculateLine()
    {
        linePositions.Clear();
        foreach (var point in linePoints)
            linePositions.Add(point.Position);
        if (IsDrawn())
            return;
        drawn.Clear();
        drawn.AddRange(linePositions);
        lineRenderer.points = LineSmoother.SmoothLine(linePositions, lineSegmentSize);
        lineRenderer.width = lineWidth;
    }

    /// <summary>Appears faintly and stays as it lies now.</summary>
    public void GetLineReady()
    {
        sceneObject.SetActive(true);
        lineRenderer.tint = lineRenderer.tint.WithAlpha(Faint);
        CalculateLine();
        Enabled = false;
    }

    public void HideLines() =>
        Tweening.To(lineRenderer, () => lineRenderer.tint, tint => lineRenderer.tint = tint,
            lineRenderer.tint.WithAlpha(0), SecondsToHide)
            .OnComplete(() => sceneObject.SetActive(false));

    /// <summary>Its colours flow along it; called once a frame.</summary>
    public void AnimateLine() => lineRenderer.flow += GameTime.deltaTime * FlowSpeed;

    bool IsDrawn()
    {
        if (drawn.Count != linePositions.Count)
            return false;
        for (int i = 0; i < drawn.Count; i++)
            if (Vector3.DistanceSquared(drawn[i], linePositions[i]) >= Unmoved)
                return false;
        return true;
    }
}
