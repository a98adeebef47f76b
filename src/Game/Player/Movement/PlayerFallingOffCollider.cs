using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Movement;

/// <summary>Keeps the hero from stepping off the world: invisible walls stand round him wherever there is no ground at
/// all. He can still step down from things that he has climbed onto.</summary>
public sealed class PlayerFallingOffCollider : Component
{
    const int CollidersCount = 4;
    const float BaseDistanceMetres = 3;
    const float StraightDistanceMetres = 1.25f;
    const float DiagonalDistanceMetres = 1.4f;

    /// <summary>Depth down to which ground is looked for.</summary>
    const float DeepestMetres = 20;

    /// <summary>Layers that count as ground.</summary>
    public LayerMask layerMask = LayerMask.Of(Layers.Floor);
    public Vector3 offset = Vector3.UnitY;

    readonly List<(SceneObject wall, Vector3 direction)> colliders = [];
    readonly List<(SceneObject wall, Vector3 direction)> colliders2 = [];
    Rigidbody RootRigidbody => field ??= GetInParents<Rigidbody>(includeInactive: true)!;

    protected override void OnStart() => StartRoutine(BuildWalls());

    protected override void OnStep()
    {
        var position = RoundPosition(RootRigidbody.Position);
        Place(colliders, position, StraightDistanceMetres);
        Place(colliders2, position, DiagonalDistanceMetres);
    }

    /// <summary>Returns the centre of the square metre of ground in which a position lies.</summary>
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
            var wall = new SceneObject("Collider", at: transform.Position + offset + direction * BaseDistanceMetres,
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
            bool hasGround = PhysicsWorld.Raycast(point, -Vector3.UnitY, out _, DeepestMetres, layerMask);
            if (!hasGround)
                ring[i].wall.transform.Position = point;
            ring[i].wall.SetActive(!hasGround);
        }
    }
}
