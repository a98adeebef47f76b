using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Player.ShowMeHow;

/// Flows along the ground from the hero to where the story sends him. It sits on him, as high as the line lies, and is
/// off until it has a target.
public sealed class NavmeshArrow : Component
{
    const float FarthestTarget = 1, FarthestStart = 25, Piece = 0.15f;

    readonly NavigationPath path = new();
    float currentDelay, animateOffset;
    Vector3? target;
    uint navmeshMask = NavigationWorld.AllAreas;

    public required LineView lineRenderer;

    /// In seconds, between two searches for the way.
    public float updateDelay = 0.2f;

    /// How fast the line flows, in metres a second, and after how many its pattern returns.
    public float animateSpeed = 5, pattern = 1;

    /// It belongs to a quest step, and nobody else may turn it.
    public bool ActiveByQuest { get; private set; }

    protected override void OnEnable() => lineRenderer.Enabled = true;

    protected override void OnDisable()
    {
        lineRenderer.Enabled = false;
        target = null;
        currentDelay = 0;
    }

    protected override void Update()
    {
        if (target is not { } point)
            return;
        animateOffset += animateSpeed / pattern * GameTime.deltaTime;
        // Seen from the target, so that it doesn't jump with every step of the hero.
        lineRenderer.flow = animateOffset + lineRenderer.repeats;
        if (currentDelay > 0)
        {
            currentDelay -= GameTime.deltaTime;
            return;
        }
        currentDelay = updateDelay;
        DrawWay(point);
    }

    /// On kinds of ground that he can walk on now.
    public void SetTarget(Vector3 point, uint areas = NavigationWorld.AllAreas) => (target, navmeshMask) = (point, areas);

    public void SetActiveByQuest(bool value) => ActiveByQuest = value;

    /// Without a way it stays as it was.
    void DrawWay(Vector3 point)
    {
        if (!NavigationWorld.FindNearest(point, out var to, FarthestTarget, navmeshMask) ||
            !NavigationWorld.FindNearest(transform.Position, out var from, FarthestStart, navmeshMask) ||
            !NavigationWorld.FindPath(from, to, path, navmeshMask))
            return;
        // A dune is closed until all of it is clear, but he has dug his way in.
        if (!path.IsComplete && navmeshMask != NavigationWorld.AllAreas)
            NavigationWorld.FindPath(transform.Position, to, path);
        lineRenderer.points.Clear();
        for (int i = 1; i < path.Corners.Count; i++)
            AddPieces(path.Corners[i - 1], path.Corners[i]);
        lineRenderer.repeats = lineRenderer.points.Count * Piece / pattern;
    }

    /// Short ones, or nothing would be seen flowing.
    void AddPieces(Vector3 from, Vector3 to)
    {
        int count = (int)MathF.Ceiling(Vector3.Distance(from, to) / Piece);
        for (int i = 0; i <= count; i++)
        {
            var point = Vector3.Lerp(from, to, (float)i / Math.Max(1, count));
            lineRenderer.points.Add(point + new Vector3(0, transform.Position.Y + SandAt(point), 0));
        }
    }

    /// The line lies on the dunes, too.
    static float SandAt(Vector3 point)
    {
        float height = 0;
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false })
                height = MathF.Max(height, sand.HeightAt(point));
        return height;
    }
}
