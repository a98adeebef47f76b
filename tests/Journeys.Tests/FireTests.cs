using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Upgrades.Rooms;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>Tests the burning cart that closes the way at the station.</summary>
public sealed class FireTests : OnStage
{
    static SceneObject Cart => SceneManager.Active.FindObject("Fire")!;
    static PlayerRoot Hero => SceneManager.Active.Find<PlayerRoot>()!;
    static SceneObject SprayingSpot => SceneManager.FindAll<SmartActionObject>(includeInactive: true)
        .Single(static spot => spot.tag == SmartObjectTag.PutOutFire).sceneObject;

    [Fact]
    public void A_paid_fire_burns_until_the_hero_has_put_it_out_even_after_a_restart()
    {
        Arrival.At(Destinations.Station, level: 2, visit: "", stage, folder);
        Hero.Get<CharacterInventory>()!.Collection.Add(Item.Extinguisher, 1);
        SceneManager.Active.FindObject("Gate")!.Get<Door>()!.upgradePanel.Buy();
        stage.Run(1);
        AssertBurns(true);
        Restart();
        AssertBurns(true);
        Hero.transform.Position = SprayingSpot.transform.Position;
        stage.RunUntil(static () => !Cart.IsActive, seconds: 8);
        AssertBurns(false);
        Restart();
        AssertBurns(false);
        Assert.Empty(stage.Problems);
    }

    void Restart()
    {
        User.GetData().SaveData();
        Village.Enter(folder, SceneNames.Station);
        stage.Run(1.5);
    }

    /// <summary>While the fire burns, an arrow points at it, and the hero can spray but can't mine anything.</summary>
    static void AssertBurns(bool isBurning)
    {
        Assert.Equal(isBurning, Cart.IsActive);
        Assert.All(Cart.GetAllInChildren<ParticleEffect>(), static flames => Assert.True(flames.IsEmitting));
        Assert.Equal((isBurning, isBurning, isBurning), (SprayingSpot.IsActive, ArrowStaticService.IsRunning,
            Hero.Get<GameplayAttributes>()!.HasTag(GameplayTag.StopExtraction)));
    }
}
