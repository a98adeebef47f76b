using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Movement;

/// <summary>Keeps the hero from stepping off the world: invisible walls stand round him wherever there is no ground at
/// all. From what he got up onto he gets down again.</summary>
public sealed class PlayerFallingOffCollider : Component
{
    const int CollidersCount = 4;
    const float BaseDistance = 3;
    const float StraightDistance = 1.25f;
    const float DiagonalDistance = 1.4f;
    const float Deepest = 20;

    /// <summary>What counts as ground.</summary>
    public LayerMask layerMask = LayerMask.Of(Layers.Floor);
    public Vector3 offset = Vector3.UnitY;

    readonly List<(SceneObject wall, Vector3 direction)> colliders = [];
    readonly List<(SceneObject wall, Vector3 direction)> colliders2 = [];
    Rigidbody rootRigidbody = null!;

    protected override void OnCreate() => rootRigidbody = GetInParents<Rigidbody>(includeInactive: true)!;

    protected override void OnStart() => StartRoutine(BuildWalls());

    protected override void OnStep()
    {
        var position = RoundPosition(rootRigidbody.Position);
        Place(colliders, position, StraightDistance);
        Place(colliders2, position, DiagonalDistance);
    }

    /// <summary>The middle of the metre of ground that it lies on.</summary>
    public static Vector3 RoundPosition(Vector3 position) =>
        new(MathF.Floor(position.X) + 0.5f, position.Y, MathF.Floor(position.Z) + 0.5f);

    IEnumerator<Wait> BuildWalls()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        CreateRing(colliders, 0, new Vector3(5, 1, 1));
        CreateRing(colliders2, 45, new Vector3(0.5f, 1, 0.5f));
    }

    void CreateRing(List<(SceneObject, Vector3)> ring, float angle, Vector3 size)
    {
        for (int i = 0; i < CollidersCount; i++)
        {
            var direction = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, i * 90 + angle, 0));
            var wall = new SceneObject("Collider", at: transform.Position + offset + direction * BaseDistance,
                layer: Layers.Wall, active: false)
            {
                new BoxCollider { size = size },
            };
            wall.transform.Rotation = Angles.Look(-direction);
            SceneManager.Active.Add(wall);
            ring.Add((wall, direction));
        }
    }

    void Place(List<(SceneObject wall, Vector3 direction)> ring, Vector3 position, float distance)
    {
        for (int i = 0; i < ring.Count; i++)
        {
            var point = position + offset + ring[i].direction * distance;
            bool hasGround = PhysicsWorld.Raycast(point, -Vector3.UnitY, out _, Deepest, layerMask);
            if (!hasGround)
                ring[i].wall.transform.Position = point;
            ring[i].wall.SetActive(!hasGround);
        }
    }
}
