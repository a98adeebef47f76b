/*
 * Gives Wren ripe corn and follows how she chooses a plant, walks to it and picks it. Both tests
 * begin at the same step, call RipenCorn and then wait up to two minutes for the moment they need,
 * because her own behaviour decides when she sets out.
 */
using Dunefall.Content.Items;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests Wren, who picks the corn for her cabin.</summary>
public sealed class FarmerTests : InStory
{
    /// <summary>In a frame of a tenth of a second, her picking fades in completely while she still seems to
    /// walk.</summary>
    [Theory]
    [InlineData(60), InlineData(12), InlineData(10)]
    public void The_farmer_picks_ripe_corn_at_any_frame_rate(int framesPerSecond)
    {
        Begin("seeds");
        RipenCorn();
        stage.Clock.framesPerSecond = framesPerSecond;
        var wren = Find("Wren").Get<VillagerMind>()!;
        stage.RunUntil(() => wren.Extraction.Resource is not null, seconds: 120);
        stage.RunUntil(() => wren.Inventory.Collection.Has(Item.Corn, 1), seconds: 3);
    }

    [Fact]
    public void The_farmer_turns_to_another_plant_when_the_hero_picks_the_one_that_she_walks_to()
    {
        Begin("seeds");
        RipenCorn();
        var wren = Find("Wren").Get<VillagerMind>()!;
        // She must really be on her way to the plant and still more than 2.5 metres off, so that
        // she can't reach it in the three frames below.
        stage.RunUntil(() => wren.resource is { } aim && wren.Agent.HasPath
            && Vector3.Distance(wren.Agent.Destination, aim.transform.Position) < 0.1f
            && wren.Agent.RemainingDistance > 2.5f, seconds: 120);
        var corn = wren.resource!;
        corn.Extract(100, player.Hero.transform.Position, addDropResources: 0, multiplier: 1);
        stage.Frames(3);
        Assert.NotSame(corn, wren.resource);
        Assert.True(Vector3.Distance(wren.Agent.Destination, corn.transform.Position) > 0.5f);
    }

    void RipenCorn()
    {
        // Watering has to come before the skip, because the two minutes are the time in which the
        // watered plants ripen.
        foreach (var plant in Find("Corn Bed A").GetAllInChildren<PlantCell>())
            plant.Watering(1);
        stage.Clock.Skip(TimeSpan.FromMinutes(2));
    }
}
