using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Game.Spare.Player.Sand;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Player;

public sealed class SandPileTests : OnStage
{
    [Fact]
    public void A_buried_object_rises_while_the_sand_on_it_spreads_and_vanishes()
    {
        AddModel("pile", height: 1);
        AddModel("spread pile", height: 0.2f);
        var look = new MeshView { model = "pile" };
        var pile = new BlendShapes { view = look, shapes = ["spread pile"] };
        SceneObject find = new("Find");
        SceneObject sand = new("Sand") { look, pile };
        var animation = new SandPileAnimation
        {
            view = find.transform, sand = sand, pile = pile,
            pileFX = new ParticleEffect { playOnEnable = false }, viewOffset = -0.6f,
        };
        stage.Add(new SceneObject("Place") { find, sand, animation.pileFX, animation });
        int ends = 0;
        animation.onComplete += () => ends++;
        stage.Frames();
        Assert.False(sand.IsActive);

        animation.Init();
        stage.Frames();
        Assert.Equal((true, -0.6f, 1f), (sand.IsActive, find.transform.Position.Y, HeightOf(look)));
        animation.Play();
        stage.Run(animation.Duration / 2);
        Assert.InRange(HeightOf(look), 0.25f, 0.9f);
        Assert.InRange(find.transform.Position.Y, -0.5f, -0.05f);
        Assert.Equal(0, ends);
        stage.Run(animation.Duration);
        Assert.Equal((false, 0f, 1), (sand.IsActive, find.transform.Position.Y, ends));
        Assert.Equal(0.2f, HeightOf(look), 0.001f);
        Assert.Empty(stage.Problems);
    }

    static void AddModel(string name, float height) => Model.Add(name, new Mesh
    {
        positions = [new(-1, 0, 0), new(0, height, 0), new(1, 0, 0)],
        normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 3)],
        triangles = [0, 1, 2],
    });

    static float HeightOf(MeshView look) => Model.Find(look.model).Bounds.Max.Y;
}
