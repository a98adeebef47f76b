using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Motion.Props;

/// <summary>Draws a soft curve through several objects, such as a hose or a rope.</summary>
public sealed class CurvedLineRenderer : Component
{
    const float FaintAlpha = 20 / 255f;
    const float SecondsToHide = 0.35f;
    const float FlowPerSecond = 3;
    const float UnmovedSquareMetres = 1e-10f;

    readonly List<Vector3> linePositions = [];
    readonly List<Vector3> drawn = [];

    /// <summary>Points of the fixed curve, relative to its object. Null while the curve follows its
    /// <see cref="linePoints"/>.</summary>
    List<Vector3>? baked;

    /// <summary>Metres between two points of the curve.</summary>
    public float lineSegmentSize = 0.15f;

    /// <summary>Width of the curve in metres.</summary>
    public float lineWidth = 0.1f;

    /// <summary>Updates the curve in every frame.</summary>
    public bool realtimeMode;
    public required LineView lineRenderer;
    public required List<Transform> linePoints;

    protected override void Update()
    {
        if (realtimeMode)
            CalculateLine();
    }

    protected override void LateUpdate()
    {
        for (int i = 0; i < baked?.Count; i++)
            lineRenderer.points[i] = lineRenderer.transform.Point(baked[i]);
    }

    /// <summary>Draws the curve anew if one of the objects has moved.</summary>
    public void CalculateLine()
    {
        if (baked is not null)
            return;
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

    /// <summary>Shows the curve faintly and fixes its shape.</summary>
    public void GetLineReady()
    {
        sceneObject.SetActive(true);
        lineRenderer.tint = lineRenderer.tint.WithAlpha(FaintAlpha);
        BakeMeshRuntime();
    }

    /// <summary>Fixes the shape of the curve. From then on, the curve moves along with the object that shows it, and no
    /// longer follows the others.</summary>
    public void BakeMeshRuntime()
    {
        CalculateLine();
        baked ??= lineRenderer.points.ConvertAll(lineRenderer.transform.InversePoint);
    }

    public void HideLines() =>
        Tweening.To(lineRenderer, () => lineRenderer.tint, tint => lineRenderer.tint = tint,
            lineRenderer.tint.WithAlpha(0), SecondsToHide)
            .OnComplete(() => sceneObject.SetActive(false));

    /// <summary>Makes the curve's colours flow along it. Call this once per frame.</summary>
    public void AnimateLine() => lineRenderer.flow += GameTime.deltaTime * FlowPerSecond;

    bool IsDrawn()
    {
        if (drawn.Count != linePositions.Count)
            return false;
        for (int i = 0; i < drawn.Count; i++)
            if (Vector3.DistanceSquared(drawn[i], linePositions[i]) >= UnmovedSquareMetres)
                return false;
        return true;
    }
}
