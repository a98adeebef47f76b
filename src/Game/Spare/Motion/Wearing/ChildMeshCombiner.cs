using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Spare.Motion.Wearing;

/// <summary>Combines the meshes on and below its object into a single one, and shows that on the object. The objects
/// below stay as they are.</summary>
public sealed class ChildMeshCombiner : Component
{
    static int count;

    public bool combineAtCreation;

    protected override void OnCreate()
    {
        if (combineAtCreation)
            CombineChilds();
    }

    public void CombineChilds()
    {
        List<Vector3> positions = [];
        List<Vector3> normals = [];
        List<Vector4> colours = [];
        List<int> triangles = [];
        Matrix4x4.Invert(transform.LocalToWorld, out var toOwn);
        foreach (var view in GetAllInChildren<MeshView>(includeInactive: true))
        {
            if (view.model == "")
                continue;
            var mesh = Model.Find(view.model, this).Mesh;
            var place = view.transform.LocalToWorld * toOwn;
            foreach (int corner in mesh.triangles)
                triangles.Add(positions.Count + corner);
            foreach (var position in mesh.positions)
                positions.Add(Vector3.Transform(position, place));
            foreach (var normal in mesh.normals)
                normals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, place)));
            foreach (var colour in mesh.colours)
                colours.Add(colour * view.tint.ToVector());
        }
        string name = $"{sceneObject.Path} combined {++count}";
        Model.Add(name,
            new Mesh
            {
                name = name, positions = [.. positions], normals = [.. normals],
                colours = [.. colours], triangles = [.. triangles]
            });
        Get<MeshView>()!.model = name;
    }
}
