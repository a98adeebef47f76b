using Dunefall.Engine.Physics;
using Xunit;

namespace Dunefall.Engine.Tests.Physics;

public sealed class SheetTests : OnStage
{
    [Fact]
    public void A_character_who_leans_on_a_wall_walks_on_when_the_wall_moves_away()
    {
        var wall = new MeshCollider { mesh = Wall(0), isTwoSided = true };
        stage.Add(new SceneObject("Ground", layer: Layers.Floor)
        {
            new BoxCollider { size = new(50, 1, 50), center = new(0, -0.5f, 0) }
        });
        stage.Add(new SceneObject("Wall", at: new(0, 0, 2)) { wall });
        var hero = stage.Add(Walker.At(Vector3.Zero, new(0, 0, 3)));
        stage.Run(1.5);
        Assert.Equal(1.6f, hero.transform.Position.Z, 0.02f);
        wall.mesh = Wall(15);
        stage.Run(1);
        Assert.InRange(hero.transform.Position.Z, 4, 5);
    }

    static ColliderMesh Wall(float x) =>
        new([new(x - 3, 0, 0), new(x - 3, 2, 0), new(x + 3, 2, 0), new(x + 3, 0, 0)], [0, 1, 2, 0, 2, 3]);
}
