using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Engine.Tests.Physics;

public sealed class CharacterTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_walking_character_slides_along_a_wall_and_does_not_climb_it()
    {
        Floor();
        stage.Add(new SceneObject("Wall", at: new(0, 1, 5)) { new BoxCollider { size = new(60, 2, 1) } });
        var hero = stage.Add(Walker.At(Vector3.Zero, new(3, 0, 3)));
        stage.Run(5);
        Console.WriteLine(hero.transform.Position);
        Assert.Equal(15, hero.transform.Position.X, 0.2f);
        Assert.Equal(4.1f, hero.transform.Position.Z, 0.05f);
        Assert.Equal(0, hero.transform.Position.Y, 0.03f);
    }

    [Fact]
    public void A_character_stands_on_a_slope_and_walks_up_and_down()
    {
        stage.Add(new SceneObject("Slope", layer: Layers.Floor) { new BoxCollider { size = new(40, 1, 40), center = new(0, -0.5f, 0) } })
            .transform.LocalEulerAngles = new(0, 0, 30);
        var hero = stage.Add(Walker.At(new(0, 0.2f, 0)));
        stage.Run(0.5);
        var start = hero.transform.Position;
        stage.Run(5);
        Console.WriteLine($"{start} {hero.transform.Position}");
        Assert.Equal(0, Vector3.Distance(start, hero.transform.Position), 0.02f);

        var walker = hero.Get<Walker>()!;
        walker.Input = new(4, 0, 0);
        stage.Run(2);
        Console.WriteLine($"{hero.transform.Position}");
        walker.Input = new(-4, 0, 0);
        stage.Run(2);
        Console.WriteLine($"{hero.transform.Position}");
        walker.Input = default;
        stage.Run(0.2);
        start = hero.transform.Position;
        stage.Run(2);
        Console.WriteLine($"{start} {hero.transform.Position}");
    }

    void Floor() => stage.Add(new SceneObject("Ground", at: new(0, -0.5f, 0), layer: Layers.Floor) { new BoxCollider { size = new(100, 1, 100) } });
}
