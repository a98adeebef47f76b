using System.Runtime.Intrinsics;
using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>Moves people's vertices with their bones on the processor. One mesh can then hold
/// everybody, and is drawn in one go.</summary>
public static class PeopleSkinning
{
    static BoneRows[] bones = new BoneRows[32];

    /// <summary>Writes where the mesh's vertices are in the world. Bones are matched by name; parts on a bone
    /// that the pose lacks stay at rest.</summary>
    public static void Write(Mesh mesh, Pose pose, in Matrix4x4 world, Span<Vector3> positions, Span<Vector3> normals)
    {
        if (mesh.skeleton is not { } skeleton)
            throw new ArgumentException($"the mesh \"{mesh.name}\" has no bones");
        PlaceBones(skeleton, pose, world);
        var rows = bones;
        var positionsIn = mesh.positions;
        var normalsIn = mesh.normals;
        var weights = mesh.weights;
        for (int i = 0; i < positionsIn.Length; i++)
        {
            ref readonly var weight = ref weights[i];
            var moved = rows[weight.First].Move(positionsIn[i], normalsIn[i]);
            if (weight.ShareOfSecond > 0)
                moved += (rows[weight.Second].Move(positionsIn[i], normalsIn[i]) - moved) * weight.ShareOfSecond;
            positions[i] = moved.GetLower().AsVector3();
            var normal = moved.GetUpper();
            normals[i] = (normal * MathF.ReciprocalSqrtEstimate(Vector128.Dot(normal, normal))).AsVector3();
        }
    }

    static void PlaceBones(Skeleton skeleton, Pose pose, in Matrix4x4 world)
    {
        if (bones.Length < skeleton.Count)
            bones = new BoneRows[skeleton.Count];
        var places = skeleton.PlacesOn(pose.Skeleton);
        for (int i = 0; i < places.Length; i++)
            bones[i] = new BoneRows(places[i] < 0 ? world : skeleton.Unbind[i] * pose.Matrices[places[i]] * world);
    }

    /// <summary>A bone's matrix, stored twice side by side: a vertex and its normal are transformed together, the
    /// normal without the translation.</summary>
    readonly struct BoneRows(in Matrix4x4 m)
    {
        readonly Vector256<float> x = Vector256.Create(m.M11, m.M12, m.M13, 0, m.M11, m.M12, m.M13, 0);
        readonly Vector256<float> y = Vector256.Create(m.M21, m.M22, m.M23, 0, m.M21, m.M22, m.M23, 0);
        readonly Vector256<float> z = Vector256.Create(m.M31, m.M32, m.M33, 0, m.M31, m.M32, m.M33, 0);
        readonly Vector256<float> start = Vector256.Create(m.M41, m.M42, m.M43, 0, 0, 0, 0, 0);

        public Vector256<float> Move(Vector3 position, Vector3 normal) =>
            x * Both(position.X, normal.X) + y * Both(position.Y, normal.Y) + z * Both(position.Z, normal.Z) + start;

        static Vector256<float> Both(float a, float b) => Vector256.Create(Vector128.Create(a), Vector128.Create(b));
    }
}
