using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Craftables;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class StallTests() : InGame(seconds: 1)
{
    [Fact]
    public void Rufus_strolls_about_until_his_stall_stands_and_then_gathers_driftwood_for_it()
    {
        var rufus = SceneManager.Active.FindObject("Rufus")!.transform;
        var place = rufus.Position;
        stage.RunUntil(() => Vector3.Distance(rufus.Position, place) > 2, seconds: 20);
        var needs = SceneManager.Active.FindObject("Market Stall Needs")!;
        needs.SetActive(true);
        Bag.Add(Item.Wood, 20);
        Bag.Add(Item.Plank, 15);
        Bag.Add(Item.Glass, 4);
        player.Hero.transform.Position = needs.transform.Position + new Vector3(2.5f, 0, 0);
        stage.RunUntil(() => needs.GetInParents<PlaceableItem>()!.IsPlaced, seconds: 20);
        var goods = SceneManager.Active.FindObject("Market Stall In")!.Get<ResourcesCargo>()!;
        stage.RunUntil(() => goods.count > 0, seconds: 90);
        Assert.Empty(stage.Problems);
    }
}
