using Dunefall.Content.Items;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player;
using Xunit;

namespace Dunefall.Journeys.Tests;

public sealed class TravelTests : InPlay
{
    /// <summary>The test skips the steps of the story between the journeys.</summary>
    [Fact]
    public void A_player_brings_every_friend_and_the_heart_seed_home_and_can_still_travel_afterwards()
    {
        SkipTo("road");
        PlayUntil(static now => now == "cabin");
        SkipTo("hugo");
        PlayUntil(static now => now == "basin_2");
        SkipTo("heart");
        PlayUntil(static now => now == "feast");
        foreach (string friend in (string[])["Wren", "Hugo", "Nils"])
            Assert.True(SceneManager.Active.FindObject(friend)!.Parent!.IsActive, $"{friend} stayed behind");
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
            var hero = SceneManager.Active.Find<PlayerRoot>()!.transform.Position;
            Assert.Fail($"the road starts no journey for a hero at {hero}");
        }
        catch (OperationCanceledException)
        {
        }
        PlayUntil(static now => now == "feast", place);
        Assert.Equal(SceneNames.Home, SceneManager.Active.Name);
    }
}
