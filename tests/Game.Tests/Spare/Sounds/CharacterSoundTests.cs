using System.Linq;
using Dunefall.Engine.Sound;
using Dunefall.Game.Spare.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Sounds;

public sealed class CharacterSoundTests : OnStage
{
    [Fact]
    public void A_breaking_object_sounds_deeper_at_each_stage_and_never_plays_a_sound_twice_at_once()
    {
        var steps = new SceneObject("Steps") { new SceneObject("1"), new SceneObject("2") };
        var blows = new HitObjects
        {
            type1Sounds = AudioClips.FindAll("hit_stone"), type2Sounds = [AudioClips.Find("crack_stone_1")]
        };
        stage.Add(new SceneObject("Rock") { blows, steps });
        stage.Frames();
        string[] Heard() =>
            [.. SceneManager.Active.FindAll<AudioSource>().Where(s => s.isPlaying).Select(s => s.clip!.name).Order()];
        for (int i = 0; i < 4; i++)
            blows.PlayBreakSound();
        Assert.Equal(["hit_stone_1", "hit_stone_2", "hit_stone_3", "hit_stone_4"], Heard());
        Assert.Empty(stage.Problems);
        blows.PlayBreakSound();
        Assert.Contains("All impact sounds have recently been played.", Assert.Single(stage.Problems));
        stage.Run(1);
        steps.transform.Children[0].sceneObject.SetActive(false);
        blows.PlayBreakSound();
        Assert.Equal(["crack_stone_1"], Heard());
    }
}
