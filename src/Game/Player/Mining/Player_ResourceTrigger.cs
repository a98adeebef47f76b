using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Mining;

/// <summary>Knows the resources around the hero and which of them he should strike, the best first.</summary>
public sealed class Player_ResourceTrigger : Component
{
    readonly record struct Candidate(ExtractableResource Resource, float Distance);

    static readonly Vector3 eyes = new(0, 1, 0);

    /// <summary>Distance in front of the hero of the point from which the nearest resource is chosen.</summary>
    const float ReferenceMetres = 0.5f;

    /// <summary>Resources in reach, in the order in which they came. One with several colliders may be in the list more
    /// than once.</summary>
    readonly List<ExtractableResource> list = [];
    readonly List<Candidate> candidates = [];
    SphereCollider? sphereCollider;
    float baseInteractRange;

    public string resourceTag = "Resource";

    /// <summary>Area in which resources can become the hero's target.</summary>
    public required VisionAngle closestTargetVision;

    /// <summary>Area in which a strike hits resources.</summary>
    public required VisionAngle extractSplashHitArea;

    /// <summary>Leaves only the resources with the highest priority as targets.</summary>
    public bool filterByPriority = true;

    /// <summary>Notices only resources of the same type as the first one in reach.</summary>
    public bool separateByResourceType;

    /// <summary>Leaves out resources behind an obstacle, such as a wall.</summary>
    public bool checkObstacles;
    public LayerMask obstaclesMask;

    public Vector3 CenterPoint => transform.Position + eyes;

    public float radius { get => Sphere.radius; set => Sphere.radius = value; }

    SphereCollider Sphere => sphereCollider ??= Get<SphereCollider>()!;

    Vector3 ReferencePoint => transform.Position + ReferenceMetres * transform.Forward;

    protected override void OnCreate() => baseInteractRange = radius;

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindResource(other) is { IsLockExtracion: false } resource)
            Admit(resource);
    }

    /// <summary>Adds resources that couldn't be struck yet when the hero came near.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (FindResource(other) is { IsLockExtracion: false } resource && !list.Contains(resource))
            Admit(resource);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (FindResource(other) is { } resource)
            list.Remove(resource);
    }

    protected override void OnDisable() => list.Clear();

    public int GetCount() => list.Count;
    public ExtractableResource GetMineResource(int i) => list[i];

    public void SetTriggerRadius(float value) => radius = value;
    public void SetTriggerArea(float angle) => closestTargetVision.SetAngle(angle);
    public void SetExtractionSplashArea(float angle) => extractSplashHitArea.SetAngle(angle);
    public void InteractRangeReset() => radius = baseInteractRange;

    /// <summary>Returns the resource that the hero would strike now, or null if there is none.</summary>
    public ExtractableResource? FindMelee()
    {
        FindCandidates();
        return candidates.Count > 0 ? candidates[0].Resource : null;
    }

    public List<ExtractableResource> FindTargetsSortedByDistance()
    {
        FindCandidates();
        return candidates.ConvertAll(static one => one.Resource);
    }

    public bool IsResourceInSplashArea(ExtractableResource resource) =>
        extractSplashHitArea.InVision(ClosestPoint(resource));

    public bool IsResourceInSplashArea(Vector3 direction, ExtractableResource resource) =>
        extractSplashHitArea.InVision(direction, ClosestPoint(resource));

    /// <summary>Returns whether the hero could strike a resource if he stood at a point.</summary>
    public bool Reaches(ExtractableResource resource, Vector3 from)
    {
        foreach (var collider in resource.Colliders)
            if (collider.sceneObject.tag == resourceTag
                && Vector3.Distance(collider.ClosestPoint(from), from) < radius)
                return !(checkObstacles && IsHidden(resource, from + eyes));
        return false;
    }

    void FindCandidates()
    {
        candidates.Clear();
        list.RemoveAll(static one => one == null || one.IsFelled() || one.IsLockExtracion || one.IsCantBreak);
        var from = ReferencePoint;
        foreach (var resource in list)
        {
            var point = ClosestPoint(resource);
            if (closestTargetVision.InVision(point) && !(checkObstacles && IsHidden(resource, CenterPoint)))
                Insert(new Candidate(resource, Vector3.Distance(from, point)));
        }
    }

    /// <summary>Inserts a candidate so that the list stays sorted. With <see cref="filterByPriority"/> only those of
    /// the highest priority stay in it.</summary>
    void Insert(Candidate one)
    {
        if (filterByPriority && candidates.Count > 0)
        {
            int best = candidates[0].Resource.TargetPriority;
            if (one.Resource.TargetPriority < best)
                return;
            if (one.Resource.TargetPriority > best)
                candidates.Clear();
        }
        int place = candidates.Count;
        while (place > 0 && IsBetter(one, candidates[place - 1]))
            place--;
        candidates.Insert(place, one);
    }

    static bool IsBetter(in Candidate one, in Candidate other) =>
        one.Distance != other.Distance
            ? one.Distance < other.Distance
            : one.Resource.transform.Position.Y > other.Resource.transform.Position.Y;

    Vector3 ClosestPoint(ExtractableResource resource) => resource.GetBounds().ClosestPoint(ReferencePoint);

    ExtractableResource? FindResource(Collider other) =>
        other.sceneObject.tag == resourceTag ? other.GetInParents<ExtractableResource>(includeInactive: true) : null;

    void Admit(ExtractableResource resource)
    {
        if (!separateByResourceType || list.Count == 0 || list[0].resourceType == resource.resourceType)
            list.Add(resource);
    }

    /// <summary>Returns whether an obstacle hides a resource from somebody, or keeps him from its body. The crown of a
    /// tree may reach over a wall.</summary>
    bool IsHidden(ExtractableResource resource, Vector3 from)
    {
        var feet = new Vector3(from.X, resource.transform.Position.Y, from.Z);
        if (resource.Get<Collider>() is { } body && !ShortWay.Leads(feet, body.ClosestPoint(feet)))
            return true;
        var offset = resource.GetBounds().ClosestPoint(from) - from;
        float length = offset.Length();
        return length > 1e-5f
            && PhysicsWorld.Raycast(from, offset / length, out var hit, length, obstaclesMask)
            && !resource.Colliders.Contains(hit.Collider);
    }
}
