using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Places;

/// <summary>Gives each follower of this character a place in a row that avoids walls and goes around corners. The row
/// is behind the character. When he walks away from the camera, which looks north, it is beside him instead, so that it
/// doesn't hide him.</summary>
public sealed class ChainFollowTarget : Component
{
    /// <summary>How far the character has to turn to the left or right before the row changes to that side. 0 is
    /// straight ahead or back, 1 is a quarter turn.</summary>
    const float LeastTurn = 0.3f;

    readonly List<ChainPlaceInfo> chain = [];
    Vector3 side = Vector3.UnitX;

    /// <summary>Seconds in which the places catch up with the character.</summary>
    public float smoothDampChain;

    public void AddToChain(Transform follower, float space = 0.5f)
    {
        if (Find(follower) is null)
            chain.Add(new ChainPlaceInfo
            {
                transform = follower, space = space, point = transform.Position, direction = -transform.Forward
            });
    }

    public void RemoveFromChain(Transform follower)
    {
        if (Find(follower) is { } place)
            chain.Remove(place);
    }

    public bool GetPositionInChain(Transform follower, out Vector3 point, out Vector3 direction)
    {
        var place = Find(follower);
        point = place?.point ?? Vector3.Zero;
        direction = place?.direction ?? Vector3.Zero;
        return place is not null;
    }

    protected override void Update()
    {
        var point = transform.Position;
        var direction = -transform.Forward;
        if (MathF.Abs(direction.X) > LeastTurn)
            side = Vector3.UnitX * MathF.Sign(direction.X);
        if (direction.Z < 0)
            direction = side;
        foreach (var place in chain)
        {
            var (nextPoint, nextDirection) = Behind(point, direction, place.space);
            Move(place, nextPoint, nextDirection);
            point = place.point;
            direction = place.direction;
        }
    }

    /// <summary>Returns the place and direction straight behind a point, or to its left or right if there is a wall
    /// behind it.</summary>
    static (Vector3 point, Vector3 direction) Behind(Vector3 point, Vector3 direction, float space)
    {
        foreach (float turn in (ReadOnlySpan<float>)[0, 90, -90])
        {
            var turned =
                Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
            if (NavigationWorld.IsClear(point, point + turned * space, out _, GroundKinds.BehindTheHero))
                return (point + turned * space, turned);
        }
        return (point, direction);
    }

    void Move(ChainPlaceInfo place, Vector3 point, Vector3 direction)
    {
        if (smoothDampChain <= 0)
        {
            place.point = point;
            place.direction = direction;
            return;
        }
        place.point = Smooth.Damp(place.point, point, ref place.dampRef, smoothDampChain, GameTime.deltaTime);
        float turn = Smooth.DampAngle(Yaw(place.direction), Yaw(direction), ref place.dampDirRef.Y, smoothDampChain,
            GameTime.deltaTime);
        place.direction = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0));
    }

    static float Yaw(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * Angles.ToDegrees;

    ChainPlaceInfo? Find(Transform follower)
    {
        foreach (var place in chain)
            if (place.transform == follower)
                return place;
        return null;
    }
}
