using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Flows along the ground from the hero to where the story sends him, or as near as he gets today. It sits on
/// him, as high as the line lies, and is off until it has a target.</summary>
public sealed class NavmeshArrow : Component
{
    /// <summary>Metres. Nearer to the target he needn't get, and what moves less is still the same one.</summary>
    const float Beside = 2;
    const float Near = 1;
    const float Piece = 0.15f;

    /// <summary>Metres that the hero moves before his way is searched again.</summary>
    const float Moved = 0.1f;

    readonly NavigationPath path = new();
    readonly NavigationPath pathWithRoom = new();
    Player_DiggingSand? digging;

    /// <summary>For what the path was searched: the target, and the ground through which the hero can dig.</summary>
    (Vector3 point, uint ground) asked;
    Vector3 askedFrom;
    bool isLed;

    float currentDelay;
    float animateOffset;
    Vector3? target;
    Vector3? meanwhile;

    public required LineView lineRenderer;

    /// <summary>In seconds, between two looks at the way.</summary>
    public float updateDelay = 0.2f;

    /// <summary>How fast the line flows, in metres a second, and after how many its pattern returns.</summary>
    public float animateSpeed = 5;
    public float pattern = 1;

    /// <summary>A quest step has something to lead to, also while the hero is near enough to need no line.</summary>
    public bool ActiveByQuest { get; private set; }

    protected override void OnCreate() =>
        digging = GetInParents<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);

    protected override void OnEnable() => lineRenderer.Enabled = true;

    protected override void OnDisable()
    {
        lineRenderer.Enabled = false;
        Forget();
    }

    protected override void Update()
    {
        lineRenderer.Enabled = !CameraHandler.IsAway;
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

    /// <summary>The line to another one is gone at once.</summary>
    public void SetTarget(Vector3 point)
    {
        if (target is { } former && Vector3.Distance(former, point) > Near)
            Forget();
        target = point;
    }

    public void SetActiveByQuest(bool value)
    {
        ActiveByQuest = value;
        LeadMeanwhile();
    }

    /// <summary>Where it leads as long as no quest step has anything to lead to; null: nowhere.</summary>
    public void SetTargetMeanwhile(Vector3? point)
    {
        meanwhile = point;
        LeadMeanwhile();
    }

    /// <summary>Only sand bars the way, and he has no room for it.</summary>
    public bool IsBarred(Vector3 point) =>
        digging is not null && digging.Ground != digging.GroundWithRoom && !FindWay(point)
        && Find(transform.Position, point, digging.GroundWithRoom, pathWithRoom);

    void LeadMeanwhile()
    {
        if (ActiveByQuest)
            return;
        Enabled = meanwhile is not null;
        if (meanwhile is { } point)
            SetTarget(point);
    }

    void Forget()
    {
        target = null;
        currentDelay = 0;
        lineRenderer.points.Clear();
    }

    void DrawWay(Vector3 point)
    {
        lineRenderer.points.Clear();
        FindWay(point);
        for (int i = 1; i < path.Corners.Count; i++)
            AddPieces(path.Corners[i - 1], path.Corners[i]);
        lineRenderer.repeats = lineRenderer.points.Count * Piece / pattern;
    }

    /// <summary>Round the sand if that leads there, otherwise through what he can dig. For a hero in a nook the way
    /// begins before that. Where nothing leads there, as near as he gets.</summary>
    bool FindWay(Vector3 point)
    {
        uint walks = GroundKinds.Through(0);
        uint digs = digging?.Ground ?? walks;
        var hero = transform.Position;
        if (path.IsCurrent && asked == (point, digs) && Vector3.Distance(hero, askedFrom) < Moved)
            return isLed;
        asked = (point, digs);
        askedFrom = hero;
        return isLed = Find(hero, point, walks, path) || digs != walks && Find(hero, point, digs, path)
            || Nook.FindWayOut(hero, point, walks) is { } start && Find(start, point, walks, path);
    }

    /// <summary>Whether it leads beside the target.</summary>
    static bool Find(Vector3 from, Vector3 point, uint areas, NavigationPath path) =>
        NavigationWorld.FindPath(from, point, path, areas)
        && Vector3.Distance(path.Corners[^1] with { Y = point.Y }, point) < Beside;

    /// <summary>Short ones, or nothing would be seen flowing.</summary>
    void AddPieces(Vector3 from, Vector3 to)
    {
        int count = (int)MathF.Ceiling(Vector3.Distance(from, to) / Piece);
        for (int i = 0; i <= count; i++)
        {
            var point = Vector3.Lerp(from, to, (float)i / Math.Max(1, count));
            lineRenderer.points.Add(point + new Vector3(0, transform.Position.Y + SandAt(point), 0));
        }
    }

    /// <summary>The line lies on the dunes, too.</summary>
    static float SandAt(Vector3 point)
    {
        float height = 0;
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false })
                height = MathF.Max(height, sand.HeightAt(point));
        return height;
    }
}
