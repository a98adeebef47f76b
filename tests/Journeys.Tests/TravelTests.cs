using System;
using Dunefall.Content.Items;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class TravelTests : InPlay
{
    /// <summary>Skips the steps that lie between the journeys.</summary>
    [Fact]
    public void He_brings_friends_and_a_seed_over_the_dunes_and_travels_on_for_pleasure()
    {
        SkipTo("road");
        Sit(static now => now == "cabin");
        SkipTo("hugo");
        Sit(static now => now == "basin_2");
        SkipTo("heart");
        Sit(static now => now == "feast");
        foreach (string friend in (string[])["Wren", "Hugo", "Nils"])
            Assert.True(SceneManager.Active.FindObject(friend)!.IsActive, $"{friend} stayed behind");
        Assert.Equal(1, DiNodeExternal.Get<CharacterInventory>()!.Collection.GetAmount(Item.HeartSeed));
        foreach (var place in (LocationType[])[LocationType.Loneranch, LocationType.Station])
            TravelForPleasure(place);
        Assert.Equal("", Session.Problems(stage));
    }

    void TravelForPleasure(LocationType place)
    {
        stage.Clock.Skip(TimeSpan.FromHours(1));
        stage.Run(2);
        try
        {
            new Stranger(new Session(stage, diary, static _ => false)).Depart();
            Assert.Fail($"the road leads nowhere from {SceneManager.Active.Find<PlayerRoot>()!.transform.Position}");
        }
        catch (OperationCanceledException)
        {
        }
        Sit(static now => now == "feast", place);
        Assert.Equal(SceneNames.Home, SceneManager.Active.Name);
    }
}
