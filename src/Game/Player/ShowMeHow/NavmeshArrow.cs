using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Draws a line that flows along the ground from the hero to a place, or as close as he can get. The
/// <see cref="Guide"/> decides where it leads. The component sits on the hero at the line's height and is disabled
/// until it has a target.</summary>
public sealed class NavmeshArrow : Component
{
    const float PieceMetres = 0.15f;

    float currentDelay;
    float animateOffset;
    Place? target;

    public required LineView lineRenderer;

    /// <summary>Seconds between two updates of the line.</summary>
    public float updateDelay = 0.2f;

    /// <summary>Speed at which the line flows, in metres per second.</summary>
    public float animateSpeed = 5;

    /// <summary>Length in metres after which the line's pattern repeats.</summary>
    public float pattern = 1;

    public HeroWay Way => field ??= new(this);

    /// <summary>True while an action of a step leads the line itself. The <see cref="Guide"/> then leaves it
    /// alone.</summary>
    public bool ActiveByQuest { get; private set; }

    protected override void OnEnable() => lineRenderer.Enabled = true;

    protected override void OnDisable()
    {
        lineRenderer.Enabled = false;
        Forget();
    }

    /// <summary>Forgets the last place. Otherwise, all of its village would stay in memory for as long as anything
    /// refers to the hero.</summary>
    protected override void OnDestroy() => Way.Forget();

    protected override void Update()
    {
        lineRenderer.Enabled = !Spotlight.IsWatching;
        if (target is not { } to)
            return;
        animateOffset += animateSpeed / pattern * GameTime.deltaTime;
        // The pattern is measured from the target's end, so that it doesn't jump with every step of the hero.
        lineRenderer.flow = animateOffset + lineRenderer.repeats;
        if (currentDelay > 0)
        {
            currentDelay -= GameTime.deltaTime;
            return;
        }
        currentDelay = updateDelay;
        DrawWay(to);
    }

    public void SetActiveByQuest(bool value) => ActiveByQuest = Enabled = value;

    public void SetTarget(Vector3 point) => SetTarget(new Place(null, point));

    /// <summary>Sets where the line leads. If the new place is elsewhere, the old line disappears at once.</summary>
    public void SetTarget(Place next)
    {
        if (target is { } former && Vector3.Distance(former.Spot, next.Spot) > LineDistances.Exact)
            Forget();
        target = next;
    }

    void Forget()
    {
        target = null;
        currentDelay = 0;
        lineRenderer.points.Clear();
    }

    void DrawWay(Place to)
    {
        lineRenderer.points.Clear();
        Way.Find(to);
        for (int i = 1; i < Way.Corners.Count; i++)
            AddPieces(Way.Corners[i - 1], Way.Corners[i]);
        lineRenderer.repeats = lineRenderer.points.Count * PieceMetres / pattern;
    }

    /// <summary>Adds many short pieces to the line, because a pattern on a long one wouldn't be seen flowing.</summary>
    void AddPieces(Vector3 from, Vector3 to)
    {
        int count = (int)MathF.Ceiling(Vector3.Distance(from, to) / PieceMetres);
        for (int i = 0; i <= count; i++)
        {
            var point = Vector3.Lerp(from, to, (float)i / Math.Max(1, count));
            lineRenderer.points.Add(point + new Vector3(0, transform.Position.Y + SandAt(point), 0));
        }
    }

    /// <summary>Returns the height of the sand at a point, because the line lies on top of dunes.</summary>
    static float SandAt(Vector3 point)
    {
        float height = 0;
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false })
                height = MathF.Max(height, sand.HeightAt(point));
        return height;
    }
}
