/*
 * Turns a tap on a figure into flying cubes: a new touch goes to the tapped figure's HitVoxels,
 * which raises onVoxelDestroyed for each cube within reach, and Blast then gives that cube physics
 * and a push.
 */
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>Shoots cubes off a figure where the player taps it.</summary>
public sealed class TestShot : Component
{
    const float HitRadiusMetres = 0.45f;
    const float ExplosionImpulse = 10;
    const float ExplosionRadiusMetres = 5;

    VoxelCharacter? character;

    protected override void OnStart()
    {
        character = SceneManager.Active.Find<VoxelCharacter>();
        if (character is null)
            return;
        character.onVoxelBodyPartDestroyed += static part => Log.Message($"The figure has lost its {part}");
        character.onVoxelDestroyed += Blast;
    }

    protected override void Update()
    {
        if (UserInput.TouchBeganOn(LayerMask.Of(Layers.Player), out var hit))
            hit.Collider.GetInParents<VoxelCharacter>()?.HitVoxels(hit.Point, HitRadiusMetres);
    }

    /// <summary>Throws the cube away from the hit point. The closer it is, the harder it is thrown.</summary>
    static void Blast(Voxel voxel, Vector3 point)
    {
        // Still set here, because HitVoxels clears voxelObject only after this event returns.
        var cube = voxel.voxelObject!;
        cube.transform.SetParent(null);
        cube.Get<BoxCollider>()!.Enabled = true;
        var body = new Rigidbody { useGravity = true };
        cube.Add(body);
        var offset = cube.transform.Position - point;
        float distance = offset.Length();
        // At 0.45 m, the edge of the hit radius, the impulse is 10 * (1 - 0.45 / 5) = 9.1. A cube
        // exactly at the hit point gets none, since dividing by a zero distance gives no
        // direction.
        if (distance > 0.00001f)
            body.AddImpulse(offset / distance * ExplosionImpulse * MathF.Max(0, 1 - distance / ExplosionRadiusMetres));
    }
}
