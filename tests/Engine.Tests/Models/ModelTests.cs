using System.IO;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Models;
using Xunit;

namespace Dunefall.Engine.Tests.Models;

public sealed class ModelTests : OnStage
{
    readonly string root = AssetFolder.Root;

    public override void Dispose()
    {
        AssetFolder.Root = root;
        base.Dispose();
    }

    [Fact]
    public void The_hero_looks_forward_and_has_his_left_hand_on_the_left()
    {
        var hero = Model.Find("hero");
        Assert.Empty(stage.Problems);
        Assert.True(BoneAtRest(hero, "hand_l").X < -0.3f);
        Assert.True(BoneAtRest(hero, "eyes").Z > 0.2f);
        Assert.InRange(hero.Bounds.Size.Y, 1.7f, 2.1f);
        Assert.InRange(hero.Bounds.Min.Y, -0.02f, 0.02f);
        Assert.True(ShareOfOutwardTriangles(hero.Mesh) > 0.99f);
    }

    static Vector3 BoneAtRest(Model model, string bone) =>
        new Pose(model.Skeleton).Matrices[model.Skeleton.Find(bone)].Translation;

    static float ShareOfOutwardTriangles(Mesh mesh) =>
        (float)mesh.triangles.Chunk(3).Count(t =>
        {
            var side =
                Vector3.Cross(mesh.positions[t[1]] - mesh.positions[t[0]], mesh.positions[t[2]] - mesh.positions[t[0]]);
            return Vector3.Dot(side, mesh.normals[t[0]] + mesh.normals[t[1]] + mesh.normals[t[2]]) > 0;
        }) / (mesh.triangles.Length / 3);

    [Fact]
    public void Every_model_of_the_game_can_be_read()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(root, "models"), "*.glb"))
            Model.Find(Path.GetFileNameWithoutExtension(file));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void No_model_has_faces_of_different_colours_in_one_plane()
    {
        var flickering =
            from file in Directory.GetFiles(Path.Combine(root, "models"), "*.glb")
            from mesh in Model.Find(Path.GetFileNameWithoutExtension(file)).Meshes
            let area = FlickeringFaces.AreaIn(mesh)
            where area > 0.02f
            select $"{mesh.name}: {area:0.00} m²";
        Assert.Empty(flickering);
    }

    [Fact]
    public void A_block_replaces_a_missing_or_broken_model_and_the_log_names_the_object_that_wanted_it()
    {
        byte[] hero = File.ReadAllBytes(Path.Combine(root, "models", "hero.glb"));
        AssetFolder.Root = folder;
        string models = Directory.CreateDirectory(Path.Combine(folder, "models")).FullName;
        File.WriteAllBytes(Path.Combine(models, "cut.glb"), hero[..(hero.Length / 2)]);
        File.WriteAllText(Path.Combine(models, "text.glb"), "no model at all");
        var well = new SceneObject("Well");
        foreach (string name in new[] { "cut", "text", "missing" })
        {
            var block = Model.Find(name, well);
            Assert.Same(block, Model.Find(name, well));
            Assert.Equal(Vector3.One, block.Bounds.Size);
            Assert.Equal(1, ShareOfOutwardTriangles(block.Mesh));
            Assert.Equal(44, block.Mesh.triangles.Length / 3);
        }
        Assert.Equal(["cut", "text", "missing"], stage.Problems.Select(p => p.Split('"')[1]));
        Assert.All(stage.Problems, p => Assert.StartsWith("Well", p));
    }
}
