using System;
using System.IO;
using System.Numerics;
using Dunefall.Content;
using Dunefall.Engine.Input;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Environment;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class HomeSceneTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly SceneObject hero;

    public HomeSceneTests()
    {
        Village.Enter(folder);
        stage.Run(0.5);
        hero = SceneManager.Active.FindObject("Hero")!;
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_hero_walks_where_he_is_steered_faces_his_way_and_the_camera_follows()
    {
        var start = hero.transform.Position;
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.8);
        var way = hero.transform.Position - start;
        Assert.InRange(way.Z, 2.5f, 4.2f);
        Assert.InRange(way.Y, -0.05f, 0.05f);
        Assert.Equal(1, hero.transform.Forward.Z, 0.01f);
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(2);
        var camera = CameraHandler.GetInstance().mainCamera.transform.Position;
        Assert.Equal(hero.transform.Position.Z - 13, camera.Z, 0.1f);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Walls_stop_the_hero_and_he_slides_along_them()
    {
        Touches.Script.Steer(Vector2.Normalize(new Vector2(-1, -0.7f)));
        stage.Run(6);
        var place = hero.transform.Position;
        Assert.InRange(place.X, -16, -14);
        Assert.InRange(place.Z, -30, -28);
        Assert.Empty(stage.Problems);
    }
}
