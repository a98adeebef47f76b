using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Game.Spare.Motion.Voxels;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class VoxelTests : OnStage
{
    static readonly Template cube =
        new("Cube", static () => new SceneObject { new MeshView { model = "cube", isStatic = false } });

    static Mesh Points(params Vector3[] positions) => new()
    {
        positions = positions, normals = [.. positions.Select(static _ => Vector3.UnitY)],
        colours = [.. positions.Select(static _ => Vector4.One)], triangles = [0, 1, 2],
        weights = [.. positions.Select(static (_, i) => new BoneWeight(0, 1, i % 2 == 0 ? 0.5f : 0.6f))],
        skeleton = Model.Find("hero").Skeleton,
    };

    [Fact]
    public void Corners_at_one_position_share_a_cube_and_a_grid_keeps_only_cubes_on_the_surface()
    {
        Model.Add("wedge", Points(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitX));
        var generator = new VoxelMeshGenerator
        {
            voxelTemplate = cube, voxelSize = 0.1f, inputMesh = new MeshView { model = "wedge" },
            densityX = 4, densityY = 4, densityZ = 1,
        };
        stage.Add(new SceneObject("Thing", at: new Vector3(2, 0, 0)) { generator.inputMesh, generator });
        generator.GenerateVertexVoxels();
        Assert.Equal([0, 1, 2], generator.vertsIndex);
        Assert.Equal(new Vector3(3, 0, 0), generator.voxels[1].voxelObject!.transform.Position);
        generator.GenerateVoxelsGrid();
        Assert.Equal(5 * 5 * 2, generator.voxels.Count);
        generator.CalculateVoxelsGridIntersections();
        Assert.All(generator.voxels, static one => Assert.True(one.marked && one.voxelObject is { IsActive: true }));
        stage.Frames();
        generator.ClearVoxels();
        stage.Frames();
        Assert.Empty(generator.transform.Children.ToArray());
    }

    [Fact]
    public void A_hit_removes_nearby_cubes_and_reports_body_parts_that_have_lost_all_of_them()
    {
        Model.Add("row", Points(Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX, 3 * Vector3.UnitX));
        string[] names = Model.Find("hero").Skeleton.Bones[..2].ToArray();
        var generator = new VoxelMeshGenerator
        {
            voxelTemplate = cube, meshType = MeshType.Skinned, inputSkinnedMesh = new PeopleView { model = "row" }
        };
        var character = new VoxelCharacter
        {
            voxelBodyParts =
            [
                new() { bodyType = VoxelBodyType.body, bones = [names[0]] },
                new() { bodyType = VoxelBodyType.Head, bones = [names[1]] },
                new() { bodyType = VoxelBodyType.LeftLeg },
            ],
        };
        var figure = new SceneObject("Figure") { generator.inputSkinnedMesh, generator, character };
        generator.GenerateVertexVoxels();
        character.AssignVoxelsToBodyParts();
        Assert.Contains("LeftLeg", Assert.Single(stage.Problems));
        stage.Add(figure);
        // A corner that two bones move equally belongs to the first of them.
        Assert.Equal([[0, 2], [1, 3], []], character.voxelBodyParts.Select(static part => part.voxelsIds.ToArray()));
        var cubes = 0;
        var parts = new List<VoxelBodyType>();
        character.onVoxelDestroyed += (voxel, _) => cubes += voxel.voxelObject is null ? 100 : 1;
        character.onVoxelBodyPartDestroyed += parts.Add;
        character.HitVoxels(Vector3.Zero, 1);
        Assert.Equal(1, cubes);
        Assert.Equal([VoxelBodyType.LeftLeg], parts);
        character.HitVoxels(Vector3.Zero, 2.5f);
        character.HitVoxels(Vector3.Zero, 2.5f);
        Assert.Equal(3, cubes);
        Assert.Equal([VoxelBodyType.LeftLeg, VoxelBodyType.body], parts);
    }
}
