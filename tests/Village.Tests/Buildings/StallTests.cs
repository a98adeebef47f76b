/*
 * Plays scenes around the market stall: how it is built, how Rufus gathers and sells driftwood,
 * how travellers queue, buy and leave, and when the hero gives wood away or keeps it. Tests start
 * the story with Start or jump to a step with Begin, bring the piles of wood and coins into the
 * state they need, and let time pass until something visible changes. The piles "Market Stall In"
 * and "Market Stall Coins" link the parts, as an empty first or a full second one stops the sale.
 * Rufus refills the first by himself, so tests that need it empty have to clear it again.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Craftables;
using Dunefall.Game.Villagers.Feelings;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

public sealed class StallTests : InStory
{
    [Fact]
    public void Rufus_walks_about_until_his_stall_stands_and_then_gathers_driftwood_to_sell()
    {
        Start();
        var rufus = SceneManager.Active.FindObject("Rufus")!.transform;
        var place = rufus.Position;
        stage.RunUntil(() => Vector3.Distance(rufus.Position, place) > 2, seconds: 20);
        var needs = SceneManager.Active.FindObject("Market Stall Needs")!;
        needs.SetActive(true);
        Bag.Add(Item.Wood, 30);
        Bag.Add(Item.Plank, 25);
        Bag.Add(Item.Glass, 6);
        // The bag is filled before the hero comes near, so he can hand over everything the stall
        // needs from where he stands.
        player.Hero.transform.Position = needs.transform.Position + new Vector3(2.5f, 0, 0);
        stage.RunUntil(() => needs.GetInParents<PlaceableItem>()!.IsPlaced, seconds: 20);
        stage.RunUntil(static () => Pile("Market Stall In").count > 0, seconds: 1);
        // New driftwood keeps coming.
        var load = SceneManager.Find<Seller>()!.backpackCargo;
        // Each round empties the pile, so Rufus has to set out again. One delivery alone wouldn't
        // show that the driftwood grows back.
        for (int i = 0; i < 3; i++)
        {
            Pile("Market Stall In").RemoveAllResources();
            stage.RunUntil(() => load.count > 0, seconds: 120);
            // The load is noted while the pile is still empty. Afterwards his back must be empty
            // and the pile must hold at least as much, so no piece gets lost in the throw.
            int carried = load.count;
            Assert.Equal(0, Pile("Market Stall In").count);
            stage.RunUntil(() => load.count == 0 && Pile("Market Stall In").count >= carried, seconds: 30);
        }
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_player_is_led_to_what_he_asks_for_until_he_has_it_even_if_he_brings_something_else_first()
    {
        Begin("stall");
        var needs = Find("Market Stall Needs");
        // Asks for the resource on the second line of the sign, which is planks, as the end of the
        // test shows.
        needs.GetAllInChildren<UiResourcePanel_Slot>()[1].Find();
        stage.Run(1);
        // The wood goes straight into the stall. It isn't what the player asked for, so the guide
        // must still follow his request.
        needs.Get<CraftableObject>()!.AddResource(Item.Wood, 30);
        stage.Run(1);
        Assert.Equal(Guide.Voice.Player, SceneManager.Find<Guide>()!.Heard);
        Bag.Add(Item.Plank, 25);
        stage.Run(1);
        Assert.NotEqual(Guide.Voice.Player, SceneManager.Find<Guide>()!.Heard);
    }

    [Fact]
    public void The_sign_over_the_stall_leads_only_to_things_that_the_hero_does_not_carry_yet()
    {
        Begin("stall");
        var lines = Find("Market Stall Needs").GetAllInChildren<UiResourcePanel_Slot>();
        // Removes whatever planks this step of the story has given, so that the counts below are
        // exact: 24 are one too few, 25 are enough, and taking one away brings the button back.
        Bag.Remove(Item.Plank, player.Has(Item.Plank), "");
        Bag.Add(Item.Plank, 24);
        stage.Frames();
        Assert.True(CanSearch());
        Bag.Add(Item.Plank, 1);
        stage.Frames();
        Assert.False(CanSearch());
        Bag.Remove(Item.Plank, 1, "");
        stage.Frames();
        Assert.True(CanSearch());

        // The lines are fetched once, but the button is looked up at each call, because it comes
        // and goes with the number of planks in the bag.
        bool CanSearch() => lines.Find(static line => line.shown == Item.Plank)!.GetInChildren<Button>() is not null;
    }

    [Fact]
    public void Rufus_speaks_to_a_hero_who_comes_close()
    {
        Start();
        var rufus = Find("Rufus");
        // Inactive objects are included, since the speech has to be found before Rufus has said
        // anything.
        var words = rufus.GetInChildren<Speech>(includeInactive: true)!;
        // The distant place comes first. Had he begun to speak already, silence at 6 metres would
        // prove nothing.
        player.Hero.transform.Position = rufus.transform.Position + new Vector3(6, 0, 0);
        stage.Run(1);
        Assert.False(words.IsTalking);
        player.Hero.transform.Position = rufus.transform.Position + new Vector3(1.5f, 0, 0);
        stage.Run(1);
        Assert.True(words.IsTalking);
    }

    [Fact]
    public void Rufus_stays_away_from_the_door_of_the_first_house_and_never_stands_in_his_driftwood()
    {
        Begin("house_a");
        var rufus = Find("Rufus").transform;
        // The point in front of the door is given in the space of the house, so it moves and turns
        // with the house.
        var door = Find("House A").transform.Point(new Vector3(-0.65f, 0, -2.4f));
        for (int second = 0; second < 150; second++)
        {
            var before = rufus.Position;
            Live(1);
            // Rufus gets ten seconds to walk away from wherever the step has put him. After that
            // he must keep more than 6 metres from the door.
            Assert.True(second < 10 || Vector3.Distance(rufus.Position, door) > 6,
                $"Rufus stands at the door after {second} s");
            // The same position after a second means that he stands. While he walks he may pass
            // through his driftwood, so the distance to the pieces is checked only when he rests.
            if (rufus.Position == before)
                Assert.DoesNotContain(Find("Driftwood").GetAllInChildren<PickUpResource>(),
                    one => Vector3.Distance(one.transform.Position, before) < 0.6f);
        }
    }

    [Theory]
    [InlineData("Market Stall In", false), InlineData("Market Stall Coins", true)]
    public void Travellers_who_cannot_buy_anything_leave_again(string pile, bool isFull)
    {
        Begin("tree_3");
        // In the case with full coins, wood has to be on sale, so that the coins alone stop the
        // purchase. In the other case the loop clears this wood at once.
        Fill("Market Stall In", Item.Wood);
        // The obstacle is set up again each minute, because the game goes on changing the piles.
        // If travellers stayed, new ones would join them over the six minutes and their number
        // would pass 6.
        for (int minute = 0; minute < 6; minute++)
        {
            if (isFull)
                Fill(pile, Item.Coin);
            else
                Pile(pile).RemoveAllResources();
            Live(60);
            Assert.InRange(SceneManager.FindAll<Buyer>().Count, 0, 6);
        }
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData("Market Stall In", false), InlineData("Market Stall Coins", true)]
    public void The_first_traveller_in_line_shows_what_stops_the_sale_until_it_is_out_of_the_way(string name,
        bool isFull)
    {
        Begin("tree_3");
        var pile = Pile(name);
        Buyer? first = null;
        // The condition also acts: each time it is asked, it restores the obstacle before it looks
        // for a traveller. Otherwise wood that Rufus brings would let the sale go on before
        // anybody shows what is missing.
        stage.RunUntil(() =>
        {
            if (isFull)
                Fill(name, Item.Coin);
            else
                pile.RemoveAllResources();
            return (first = FindThinking()) is not null;
        }, seconds: 90);
        // The picture has to match what the blocked pile holds: wood for the empty pile of goods,
        // coins for the full pile of money.
        Assert.Equal(pile.cargoResourceType!.icon, first!.uiEmotions.emotionIcon.sprite);
        // Takes away just the obstacle of this case. The sign must then vanish within half a
        // second.
        if (isFull)
            pile.RemoveAllResources();
        else
            Fill(name, Item.Wood);
        stage.RunUntil(() => !first.uiEmotions.sceneObject.IsActive, seconds: 0.5);
    }

    /// <summary>
    /// Returns the first traveller found whose sign is active, or null if there is none, so it
    /// serves both as a condition to wait for and as a way to get him.
    /// </summary>
    static Buyer? FindThinking() =>
        SceneManager.FindAll<Buyer>().Find(static one => one.uiEmotions.sceneObject.IsActive);

    [Fact]
    public void Travellers_carry_away_what_they_have_bought()
    {
        Begin("tree_3");
        stage.RunUntil(static () => FindThinking() is not null, seconds: 90);
        var buyer = FindThinking()!;
        stage.Run(0.5);
        Assert.True(buyer.items.IsActive);
        // The clip for carrying runs on layer 1 of the animator, so it has to be asked for there
        // and not on the base layer.
        Assert.Equal("carry", buyer.animator.CurrentClip(layer: 1));
    }

    /// <summary>A traveller has just come through the gate when the film begins, so he would walk home through its
    /// pictures.</summary>
    [Theory]
    [InlineData("tree_5"), InlineData("free")]
    public void Travellers_stay_out_of_a_film_that_shows_the_whole_village(string step)
    {
        Begin(step);
        // The film may begin only when a traveller is about, or the test would pass in an empty
        // village.
        stage.RunUntil(static () => SceneManager.FindAll<Buyer>().Count > 0, seconds: 90);
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        CameraTour? film = null;
        stage.RunUntil(() => (film = SceneManager.FindAll<CameraTour>().Find(static one => one.IsShowing)) is not null,
            seconds: 30);
        var eye = Camera.Main!;
        // Travellers who stand beside the hero are still seen while the camera leaves him.
        stage.RunUntil(() => eye.transform.Position.Y > 16.9f, seconds: 10);
        // Looks at the picture five times a second until the film ends, as a traveller could cross
        // it at any moment.
        while (film!.IsShowing)
        {
            stage.Run(0.2);
            Assert.DoesNotContain(SceneManager.FindAll<Buyer>(), IsSeen);
        }

        // Tests a point at the height of a traveller's head. He counts as seen if he is nearer
        // than 20 metres, in front of the camera (Z above 0) and inside the picture (X and Y
        // between 0 and 1). One at 25 metres passes even in the middle of the picture.
        bool IsSeen(Buyer one)
        {
            var head = one.transform.Position + new Vector3(0, 1.5f, 0);
            return Vector3.Distance(head, eye.transform.Position) < 20
                && eye.WorldToViewport(head) is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };
        }
    }

    [Fact]
    public void Removing_travellers_in_the_middle_of_a_purchase_causes_no_error()
    {
        Begin("tree_3");
        stage.RunUntil(static () => SceneManager.FindAll<Buyer>()
            .Exists(static one => one.uiBuyProcess.sceneObject.IsActive), seconds: 90);
        // Destroys the buyer together with the others who wait, so the stall loses its whole line
        // at once. The ten seconds that follow give the stall time to stumble over them.
        foreach (var one in SceneManager.FindAll<Buyer>())
            one.sceneObject.Destroy();
        stage.Run(10);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_hero_who_walks_past_the_stall_keeps_his_wood()
    {
        Begin("tree_3");
        // An empty pile has room for wood, so the hero could lose his here if walking past were
        // enough to sell.
        Pile("Market Stall In").RemoveAllResources();
        Bag.Add(Item.Wood, 20);
        // Counted after the 20 pieces are added, since the bag may hold some wood at this step
        // already.
        int had = player.Has(Item.Wood);
        Go(new Vector3(-16.5f, 0, -6));
        // Moves in steps of half a metre from -16 to -6.5, so the hero comes by the whole front of
        // the stall.
        for (float x = -16; x < -6; x += 0.5f)
            Go(new Vector3(x, 0, -6));
        // The lower bound is what matters, as nothing may be sold. The 10 above it allow for wood
        // that he gains on the way.
        Assert.InRange(player.Has(Item.Wood), had, had + 10);
    }

    [Fact]
    public void A_hero_who_fells_the_tree_in_front_of_the_stall_keeps_the_wood()
    {
        Begin("tree_3");
        Pile("Market Stall In").RemoveAllResources();
        int had = player.Has(Item.Wood);
        Go(new Vector3(-9.4f, 0, -9.6f));
        stage.RunUntil(() => player.Has(Item.Wood) >= had + 5, seconds: 10);
        // Two more seconds near the stall show whether the new wood stays in the bag once he has
        // it.
        Live(2);
        Assert.True(player.Has(Item.Wood) >= had + 5);
    }

    [Fact]
    public void The_hero_sells_wood_only_when_he_stops_behind_the_stall()
    {
        Begin("tree_3");
        Pile("Market Stall In").RemoveAllResources();
        Bag.Add(Item.Wood, 20);
        int had = player.Has(Item.Wood);
        Go(new Vector3(-16.5f, 0, -7));
        // The two walks lead through the selling place without a halt there, so he still has all
        // his wood. When he comes back and stays for three seconds, some of it must go.
        player.WalkTo(new Vector3(-14, 0, -8));
        player.WalkTo(new Vector3(-14, 0, -6));
        Assert.True(player.Has(Item.Wood) >= had);
        player.WalkTo(new Vector3(-14, 0, -8));
        Live(3);
        Assert.True(player.Has(Item.Wood) < had);
    }

    /// <summary>The hero comes from the north, from the west or from the south.</summary>
    [Theory]
    [InlineData(-12.5f, -4), InlineData(-17, -8), InlineData(-12.4f, -9.5f)]
    public void Rufus_sells_at_his_counter_after_the_hero_has_carried_wood_past_him(float x, float z)
    {
        Begin("tree_3");
        var seller = SceneManager.Find<Seller>()!;
        // Goods are refilled at each check so that Rufus needn't gather and can take his place at
        // the counter.
        stage.RunUntil(() =>
        {
            Fill("Market Stall In", Item.Wood);
            return seller.ReadyToSell;
        }, seconds: 60);
        Go(new Vector3(x, 0, z));
        player.WalkTo(new Vector3(-14, 0, -8));
        player.WalkTo(new Vector3(-13.6f, 0, -7.4f));
        // Goes back the way he came. The hero has then passed Rufus twice and could have pushed
        // him from his place.
        player.WalkTo(new Vector3(x, 0, z), near: 0.3f);
        stage.Run(3);
        Assert.True(seller.ReadyToSell);
        // Being ready isn't enough: he must also stand within 0.3 metres of the selling point.
        Assert.InRange(Vector3.Distance(seller.transform.Position, seller.sellPoint.Position), 0, 0.3f);
    }

    [Fact]
    public void A_hero_who_completes_the_stall_keeps_the_rest_of_his_wood()
    {
        Begin("stall");
        Bag.Add(Item.Wood, 60);
        Bag.Add(Item.Plank, 25);
        Bag.Add(Item.Glass, 6);
        int had = player.Has(Item.Wood);
        Go(new Vector3(-13.2f, 0, -7.5f));
        stage.RunUntil(static () => SceneManager.Active.FindObject("Market Stall")!.Get<PlaceableItem>()!.IsPlaced,
            seconds: 20);
        Live(5);
        // The first test completes the stall with 30 pieces, so the bound leaves 3 to spare. If
        // the new stall went on taking wood from the hero during the five seconds, the count would
        // fall below it.
        Assert.InRange(player.Has(Item.Wood), had - 33, had);
    }

    [Fact]
    public void Rufus_gathers_driftwood_even_in_a_crowd_and_leaves_other_wood_to_the_hero()
    {
        Begin("tree_3");
        var ground = Find("Driftwood");
        // Puts an agent close to each place of the driftwood, so Rufus has to find his way to the
        // pieces between bodies that don't move.
        foreach (var place in ground.transform.Children)
            stage.Add(
                new SceneObject("Idler", at: place.Position + new Vector3(0.3f, 0, 0.3f)) { new NavigationAgent() });
        // This piece lies amid the driftwood but doesn't belong to it in the scene. After three
        // loads it must still be active, which shows that Rufus chooses by what belongs to the
        // driftwood and not by distance.
        var own = Item.Wood.CreatePickUpObject(1)!;
        own.transform.Position = ground.transform.Position + new Vector3(1, 0, 0);
        own.Get<PickUpResource>()!.SetTriggerEnable(true);
        for (int i = 0; i < 3; i++)
        {
            Pile("Market Stall In").RemoveAllResources();
            stage.RunUntil(static () => Pile("Market Stall In").count > 0, seconds: 90);
        }
        Assert.True(own.IsActive);
    }

    /// <summary>A pickup returns to its pool when it is taken, and the next one that is needed is the same object.
    /// Here it appears on the other side of the village.</summary>
    [Fact]
    public void Rufus_turns_away_from_a_piece_that_the_hero_has_taken()
    {
        Begin("tree_3");
        var legs = SceneManager.Find<Seller>()!.Get<NavigationAgent>()!;
        Pile("Market Stall In").RemoveAllResources();
        PickUpResource? piece = null;
        stage.RunUntil(() => (piece = FindGoal()) is not null, seconds: 60);
        var place = piece!.transform.Position;
        piece.TweenTo(player.Hero.Get<CharacterInventory>()!, player.Hero.transform);
        stage.RunUntil(() => !piece.sceneObject.IsActive, seconds: 1);
        var next = Item.Wood.CreatePickUpObject(1)!;
        // Confirms the condition on which the test rests: the pool has handed out the very object
        // that Rufus was heading for. With a different one, the rest would prove nothing.
        Assert.Same(piece.sceneObject, next);
        next.transform.Position = new Vector3(12, 0, -9);
        piece.SetTriggerEnable(true);
        stage.Frames(3);
        // If he followed the object he would now cross the village, and if he kept the old goal he
        // would walk to an empty spot. Here the old goal is ruled out, and the piece that still
        // lies untouched 20 seconds later rules out the other.
        Assert.True(Vector3.Distance(legs.Destination, place) > 0.5f);
        Live(20);
        Assert.Equal(new Vector3(12, 0, -9), next.transform.Position);

        // Finds the piece of driftwood at the end of Rufus's path. Without a path his destination
        // says nothing about where he is going, so the result is null then.
        PickUpResource? FindGoal() => Find("Driftwood").GetAllInChildren<PickUpResource>().Find(one =>
            legs.HasPath && Vector3.Distance(one.transform.Position, legs.Destination) < 0.1f);
    }

    [Fact]
    public void Rufus_throws_his_wood_from_his_back_onto_the_pile()
    {
        Begin("tree_3");
        var goods = Pile("Market Stall In");
        var load = SceneManager.Find<Seller>()!.backpackCargo;
        goods.RemoveAllResources();
        stage.RunUntil(() => load.count > 0, seconds: 60);
        stage.RunUntil(() => goods.count > 0, seconds: 60);
        var piece = goods.GetInChildren<ResourceCargoObject>()!.transform;
        var back = load.transform.Position;
        // The pile counts a piece as soon as it is thrown. At this moment it must still be within
        // a metre of his back and in full size, and 0.6 seconds later it lies exactly on its
        // place.
        Assert.InRange(Vector3.Distance(piece.Position, back), 0, 1);
        Assert.Equal(1, piece.Scale.X, 0.001f);
        stage.Run(0.6);
        Assert.Equal(goods.GetResourcePosition(default), piece.Position);
    }
}
