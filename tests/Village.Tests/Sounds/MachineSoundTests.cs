/*
 * Each test brings one machine into the state it needs, lets the stage run and asks the machine's
 * audio sources which of them play. The sieve starts by itself once it has sand, while the pump
 * needs somebody at it.
 */
using Dunefall.Content.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Water;
using Xunit;

namespace Dunefall.Village.Tests.Sounds;

/// <summary>Tests what is heard when machines start and stop.</summary>
public sealed class MachineSoundTests : InStory
{
    [Fact]
    public void The_sieve_is_heard_when_it_starts_and_when_it_stops()
    {
        Begin("basin");
        var sieve = Find("Sieve");
        var sounds = sieve.Get<SandFactoryView>()!;
        sieve.Get<ResourcesFactory>()!.input.cargo.AddResource(Item.Sand);
        stage.RunUntil(() => sounds.startSound!.isPlaying, seconds: 1);
        Assert.False(sounds.stopSound!.isPlaying);
        stage.RunUntil(() => sounds.stopSound.isPlaying, seconds: 5);
        Assert.False(sounds.workingSound!.isPlaying);
    }

    [Fact]
    public void The_last_water_of_the_pump_is_heard_once_when_nobody_pumps_any_more()
    {
        Begin("water");
        var pump = SceneManager.Find<WaterPump>()!;
        stage.Run(1);
        // Nobody pumps here either, so the sound must follow the end of pumping and not mere
        // idleness.
        Assert.False(pump.stopPouringSound!.isPlaying);
        pump.SetCharacter(SceneManager.Active.FindObject("Hero"));
        stage.Run(1);
        Assert.True(pump.IsWork);
        Assert.False(pump.stopPouringSound.isPlaying);
        pump.ResetInteract();
        stage.Frames(2);
        Assert.True(pump.stopPouringSound.isPlaying);
        stage.RunUntil(() => !pump.stopPouringSound.isPlaying, seconds: 2);
        // The extra second would reveal a sound that starts again after it has ended.
        stage.Run(1);
        Assert.False(pump.stopPouringSound.isPlaying);
    }
}
