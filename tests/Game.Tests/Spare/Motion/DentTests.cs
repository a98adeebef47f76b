/*
 * Presses two overlapping dents into a plane and checks the mesh and the heaps of sand around
 * them. The template supplies a rim of four heaps, and the deformer places one rim for each dent
 * and leaves out heaps that lie off the plane or inside another dent.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Physics;
using Dunefall.Game.Spare.Motion.Dents;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class DentTests : OnStage
{
    readonly Template rim = new("rim", static () =>
    {
        var bounds = new SphereCollider { radius = 0.9f, isTrigger = true };
        List<Transform> heaps = [];
        var filler = new SceneObject(tag: PlaneDeformer.FillerTriggerTag, layer: Layers.Trigger)
        {
            new DeformFiller { fillerBounds = bounds, fillerSegments = heaps },
            bounds,
        };
        // The heaps stand upright in a circle of radius 1, just outside the bounds of 0.9. The
        // anchor's turn by 90 degrees lays that circle flat on the plane.
        foreach (var at in new Vector3[] { new(1, 0, 0), new(-1, 0, 0), new(0, 1, 0), new(0, -1, 0) })
        {
            var heap = new SceneObject("Heap", at, tag: PlaneDeformer.FillerTag, layer: Layers.Trigger)
            {
                new SphereCollider { radius = 0.1f, isTrigger = true },
            };
            filler.Add(heap);
            heaps.Add(heap.transform);
        }
        return filler;
    });

    [Fact]
    public void A_dent_has_a_rim_that_neither_leaves_the_plane_nor_crosses_another_dent()
    {
        Model.Add(
            "field",
            new Mesh
            {
                positions = [new(0, 0, 0), new(0.4f, 0, 0), new(3, 0, 0)],
                triangles = [0, 2, 1], colours = [Vector4.One, Vector4.One, Vector4.One]
            });
        var view = new MeshView { model = "field" };
        var bounds = new BoxCollider { size = new Vector3(4, 2, 8), center = new Vector3(1.5f, 0, 0) };
        var down = new SceneObject("Down");
        down.transform.LocalEulerAngles = new Vector3(90, 0, 0);
        var field = new PlaneDeformer { meshFilter = view, planeBounds = bounds, deformAnchor = down.transform };
        stage.Add(new SceneObject("Field", layer: Layers.Sand) { view, bounds, down, field });
        stage.Frames();

        field.Deform(Vector3.Zero, rim, 1, 0.25f);
        // The vertices at 0 and 0.4 lie within the radius of 1 and sink by 0.25, while the one at
        // 3 stays.
        Assert.Equal([-0.25f, -0.25f, 0],
            Model.Find(view.model).Mesh.positions.Select(static one => MathF.Round(one.Y, 3)));
        // The view now uses a mesh of its own, so the shared model must still be flat.
        Assert.Equal([0, 0, 0], Model.Find("field").Mesh.positions.Select(static one => MathF.Round(one.Y, 3)));
        // The plane ends 0.5 m west of the dent, so the heap on that side is hidden.
        Assert.Equal(3, Heaps());
        field.Deform(new Vector3(0.7f, 0, 0), rim, 1, 0.25f);
        var seen =
            field.GetAllInChildren<SphereCollider>().Where(static one => one.sceneObject.tag == PlaneDeformer.FillerTag)
            .Select(static one => one.transform.Position with { Y = 0 }).ToArray();
        // The second dent covers the first one's heap at x = 1, and its own heap at x = -0.3 would
        // fall into the first dent. That leaves 2 of the old heaps and 3 new ones.
        Assert.Equal(5, seen.Length);
        Assert.DoesNotContain(seen,
            static heap => Vector3.Distance(heap, new Vector3(0.7f, 0, 0)) < 0.95f || heap.Length() < 0.85f);

        int Heaps() => field.GetAllInChildren<SphereCollider>()
            .Count(static one => one.sceneObject.tag == PlaneDeformer.FillerTag);
    }
}
