using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Dunefall.Game.Spare.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Sounds;

public sealed class PlaceSoundTests : OnStage
{
    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(0, 5, 0.5f, 0.5f)]
    [InlineData(0, 10, 0, 0)]
    [InlineData(9, 2, 0, 0.08f)]
    [InlineData(0, -5, 0, 0.5f)]
    public void Near_objects_are_louder_and_silent_while_their_camera_does_not_see_them(float x, float z,
        float forCamera,
        float forPlayer)
    {
        AudioSource seen = new();
        AudioSource heard = new();
        AudioSource shown = new();
        stage.Add(new SceneObject("World Camera") { new Camera() });
        stage.Add(new SceneObject("UICamera") { new Camera() });
        stage.Add(new SceneObject("Hero", tag: "Player"));
        var place = new Vector3(x, 0, z == 0 ? 0.01f : z);
        stage.Add(new SceneObject("Mill", place) { seen, new CameraDistanceAttenuation() });
        stage.Add(new SceneObject("Coin", place) { shown, new UICameraDistance() });
        stage.Add(new SceneObject("Well", place) { heard, new DistanceAttenuation() });
        stage.Frames(12);
        Assert.Equal(forCamera, seen.volume, 0.01f);
        Assert.Equal(forCamera, shown.volume, 0.01f);
        Assert.Equal(forPlayer, heard.volume, 0.01f);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_missing_camera_or_player_is_logged()
    {
        AudioSource seen = new();
        AudioSource heard = new() { volume = 0.7f };
        stage.Add(new SceneObject("Mill") { seen, new CameraDistanceAttenuation() });
        stage.Add(new SceneObject("Well") { heard, new DistanceAttenuation() });
        stage.Run(1);
        Assert.Equal((0, 0.7f), (seen.volume, heard.volume));
        Assert.Equal(2, stage.Problems.Count);
    }
}
