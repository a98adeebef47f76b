using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets small things appear around its object in a growing circle, such as grass around the tree.</summary>
public sealed class SpawnObjectsRadial : Component
{
    const float SecondsToGrow = 0.25f;

    /// <summary>Number of places that are tried for each thing.</summary>
    const int Tries = 4;

    /// <summary>Number of things per metre of the radius.</summary>
    public int density = 4;

    /// <summary>Seconds between two things.</summary>
    public float delay = 0.2f;
    public List<Template> objects = [];

    /// <summary>Returns true if a thing may stand at this position. Without it, things may stand everywhere.</summary>
    public Func<Vector3, bool>? isFree;

    /// <summary>Radius in metres of the circle that is already covered.</summary>
    public float lastRadius = 1;

    /// <summary>Widens the circle. With <paramref name="instant"/>, the new things don't grow one after the other but
    /// are there at once.</summary>
    public void Spawn(float addRadius, bool instant = false)
    {
        if (objects.Count == 0)
            return;
        int count = CalculateCount(lastRadius + addRadius);
        float start = lastRadius;
        for (int i = 0; i < count; i++)
        {
            lastRadius = start + addRadius * (i + 1) / count;
            if (FindPlace(start + addRadius * i / count) is not { } place)
                continue;
            var copy = objects[GameRandom.Range(0, objects.Count)].Spawn(transform).transform;
            copy.LocalPosition = place;
            copy.LocalRotation = Quaternion.Identity;
            if (instant)
                continue;
            copy.LocalScale = Vector3.Zero;
            copy.TweenScale(1, SecondsToGrow).SetEase(Ease.OutBack).SetDelay(i * delay);
        }
    }

    public int CalculateCount(float radius) => (int)MathF.Round(density * radius);

    /// <summary>Returns a random point on the circle with this radius.</summary>
    public Vector3 GetRadialPosition(float radius) =>
        VectorUtilities.GetAroundCircleXZ(GameRandom.Range(0, MathF.Tau), radius);

    Vector3? FindPlace(float radius)
    {
        for (int i = 0; i < Tries; i++)
            if (GetRadialPosition(radius) is var place && isFree?.Invoke(transform.Point(place)) != false)
                return place;
        return null;
    }
}
