/*
 * Tests what the hero strikes, gathers and leaves behind: felling, growing back, saving, and the
 * animations around it. Things are found by name and place, then felled by letting the hero walk
 * up to them or directly through Extract or Crush. After that the tests let time pass or restart
 * the game and compare the bag, the felled state and the visible pieces. References from before a
 * restart belong to the old scene, so things are looked up again afterwards.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class MiningTests() : InStory(startsAtOnce: true)
{
    /// <summary>
    /// Several things share a name, so the place decides, within 0.1 metres. Single throws when
    /// nothing or more than one thing matches, which also reports a thing that has been moved in
    /// the village.
    /// </summary>
    static ExtractableResource Find(string name, float x, float z) =>
        SceneManager.FindAll<ExtractableResource>().Single(one => one.sceneObject.name == name + "(Clone)"
            && Vector3.Distance(one.transform.Position, new Vector3(x, 0, z)) < 0.1f);

    static ExtractableResource Cart => Find("Broken Cart", 10, -27);

    /// <summary>The hero stands between the thing and a wall, and mustn't be pushed through the wall.</summary>
    [Theory]
    [InlineData("Rubble", 15, -27, 15.3f), InlineData("Rubble", -15, -14, -15.3f)]
    public void A_thing_that_grows_back_around_the_hero_lets_him_out(string name, float x, float z, float heroX)
    {
        var thing = Find(name, x, z);
        // An amount of 100 fells the rubble in one call, without waiting for blows.
        thing.Extract(100, new Vector3(x, 0, z - 2), 0, 1);
        stage.Run(0.3);
        // Puts him 0.3 metres from the middle of the rubble, on the side of the wall, before it is
        // made to grow back around him.
        player.Hero.Get<Rigidbody>()!.Position = new Vector3(heroX, 0, z);
        thing.CompleteFelledState();
        stage.Run(1);
        var place = player.Hero.transform.Position;
        // He may shift by 0.15 metres at most, so he was neither thrown out nor pushed into the
        // wall.
        Assert.InRange(Vector3.Distance(place, new Vector3(heroX, 0, z)), 0, 0.15f);
        // Leads him 1.9 metres towards the middle of the village: from X 15 to 13.1, or from -15
        // to -13.1. Once he is out, the collider must be solid again.
        player.WalkTo(new Vector3(x > 0 ? x - 1.9f : x + 1.9f, 0, z));
        stage.Run(1);
        Assert.False(thing.Get<Collider>()!.isTrigger);
    }

    /// <summary>Pieces fall up to 1.9 metres away. The hero leaves the village when he is within 2 metres of the middle
    /// of the road's ring.</summary>
    [Fact]
    public void Nothing_that_the_hero_gathers_falls_where_a_step_leads_out_of_the_village()
    {
        var road = SceneManager.FindAll<ExpeditionEnterTrigger>(includeInactive: true).Single().transform.Position;
        // The limit is 1.9 + 2 + 0.5 = 4.4 metres, where the last half metre is a margin.
        // Selecting the paths makes a failure name the things that stand too close.
        Assert.Empty(SceneManager.FindAll<ExtractableResource>(includeInactive: true)
            .Where(one => Vector3.Distance(one.transform.Position, road) < 1.9f + 2 + 0.5f)
            .Select(static one => one.sceneObject.Path));
    }

    [Fact]
    public void A_broken_cart_and_its_gathered_wood_survive_a_restart()
    {
        player.WalkTo(Cart.transform.Position, near: 1.8f);
        stage.RunUntil(() => Cart.IsFelled(), seconds: 5);
        stage.Run(1);
        // Walks to each active piece within 4 metres of the cart, so that wood lying elsewhere
        // doesn't change the count.
        foreach (var wood in SceneManager.FindAll<PickUpResource>())
            if (wood.sceneObject.IsActive && Vector3.Distance(wood.transform.Position, Cart.transform.Position) < 4)
                player.WalkTo(wood.transform.Position);
        stage.Run(1);
        Assert.Equal(4, player.Has(Item.Wood));

        Restart();
        Assert.Equal(4, player.Has(Item.Wood));
        // The restart must keep the cart felled and its pieces hidden, yet it still has to grow
        // back within 45 seconds.
        Assert.True(Cart.IsFelled());
        Assert.False(Cart.HasActiveChilds());
        stage.RunUntil(() => !Cart.IsFelled(), seconds: 45);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Chests_in_closed_quarters_are_greyed_like_everything_else_there()
    {
        // Pairs each locked renderer with the resource type of its thing, so the checks below can
        // tell chests from the rest.
        var closed = SceneManager.FindAll<ExtractableResource>()
            .SelectMany(thing => thing.renderers, static (thing, part) => (thing.resourceType, part))
            .Where(static one => one.part.GetFloat(Renderer.Locked) > 0).ToArray();
        Assert.Contains(closed, static one => one.resourceType == ResourceType.Chest);
        Assert.Contains(closed, static one => one.resourceType != ResourceType.Chest);
        // A single distinct pair of tint and lock colour means that chests and other things are
        // greyed in the same way.
        Assert.Single(closed.Select(static one => (one.part.tint, one.part.GetColour(Renderer.LockColour))).Distinct());
    }

    [Fact]
    public void A_heap_of_sand_shrinks_with_each_blow_and_grows_back_to_full_size()
    {
        // Takes the largest scale among the enabled meshes. With none enabled, DefaultIfEmpty
        // supplies 0, so a heap that is used up has size 0 and Max doesn't throw.
        static float Size() => Find("Dune Heap", -6, -27)
            .GetInChildren<EnableChildMesh>(includeInactive: true)!.GetAllInChildren<MeshView>()
            .Where(static one => one.Enabled).Select(static one => one.transform.LocalScale.X).DefaultIfEmpty().Max();
        var heap = Find("Dune Heap", -6, -27);
        float whole = Size();
        float before = whole;
        for (int blow = 0; blow < 3; blow++)
        {
            heap.Extract(1, Vector3.Zero, 0, 1);
            Assert.True(Size() < before);
            before = Size();
            // Restarts after each blow, to show that the partly dug size is saved too. The heap
            // has to be found again, since the old reference belongs to the scene before.
            Restart();
            heap = Find("Dune Heap", -6, -27);
            Assert.Equal(before, Size());
        }
        // Three blows of 1 use up the whole heap.
        Assert.Equal(0, before);
        stage.RunUntil(static () => !Find("Dune Heap", -6, -27).IsFelled(), seconds: 35);
        Assert.Equal(whole, Size());
    }

    /// <summary>The first vacuum holds 25 pieces of sand, whether they are dug or picked up.</summary>
    [Fact]
    public void A_full_vacuum_takes_no_sand_from_a_heap()
    {
        // With 20 pieces in the bag only 5 more fit, while two whole heaps are felled and walked
        // over.
        Bag.Add(Item.Sand, 20);
        foreach (var place in (Vector3[])[new(-6, 0, -27), new(-8.5f, 0, -25.5f)])
        {
            Find("Dune Heap", place.X, place.Z).Extract(100, Vector3.Zero, 0, 1);
            player.WalkTo(place);
            player.WalkTo(place + new Vector3(1, 0, 1));
        }
        stage.Run(1);
        Assert.Equal(25, player.Has(Item.Sand));
        // Some sand must still lie on the ground, or First throws. Walking to it with a full
        // vacuum must not change the count.
        var left = SceneManager.FindAll<PickUpResource>().First(static one => one.resourceType == Item.Sand);
        player.WalkTo(left.transform.Position);
        stage.Run(1);
        Assert.Equal(25, player.Has(Item.Sand));
        // Leaves 25 - 20 = 5 pieces. A count above 5 a second later shows that the sand near him
        // is taken as soon as there is room.
        Bag.Remove(Item.Sand, 20);
        stage.Run(1);
        Assert.True(player.Has(Item.Sand) > 5);
    }

    [Fact]
    public void The_debris_of_a_boulder_that_never_grows_back_is_gone_after_a_restart()
    {
        static bool IsSeen() => Find("Path Boulder", 0, -11.4f).GetAllInChildren<MeshView>().Count > 0;
        Find("Path Boulder", 0, -11.4f).Extract(100, Vector3.Zero, 0, 1);
        stage.Run(1);
        // The debris must be visible before the restart, or the check after it would prove
        // nothing.
        Assert.True(IsSeen());
        Restart();
        Assert.False(IsSeen());
    }

    [Fact]
    public void Wood_left_on_the_ground_when_the_game_closes_is_in_the_bag_after_the_restart()
    {
        var holder = new SceneObject("Holder");
        // A pile with room for one piece, which is filled below and stands away from the cart. Its
        // wood isn't loose on the ground, so the restart mustn't put it in the bag: the cart's 4
        // pieces are expected, not 5.
        var pile =
            new ResourcesCargo { maxResources = new Cell(1, 1, 1), resourcesHolder = holder.transform, save = false };
        stage.Add(new SceneObject("Pile", at: new Vector3(20, 0, 20)) { pile, holder });
        Assert.True(pile.AddResource(Item.Wood));
        player.WalkTo(Cart.transform.Position, near: 1.8f);
        stage.RunUntil(() => Cart.IsFelled(), seconds: 5);
        // At most 3 of the 4 pieces have been picked up, so at least one is still outside the bag
        // when the game ends.
        Assert.InRange(player.Has(Item.Wood), 0, 3);

        Application.End();
        Start();
        Assert.Equal(4, player.Has(Item.Wood));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_hero_without_a_pickaxe_is_told_that_he_needs_one_for_a_boulder()
    {
        var boulder = Find("Path Boulder", 0, -11.4f);
        player.Hero.Get<Rigidbody>()!.Position = boulder.transform.Position - new Vector3(0, 0, 2);
        stage.RunUntil(static () => UIManager.GetModule<PopupsController>()!.isPopupRunning<TextPopup>(), seconds: 1);
        stage.Run(1);
        // The value is still 1 after he has stood there, so the boulder has taken no damage.
        Assert.Equal(1, boulder.Value);
        Assert.Empty(stage.Problems);
    }

    /// <summary>A vacuum that the hero can borrow is offered two steps from this cart.</summary>
    [Fact]
    public void A_hero_who_gets_a_tool_while_he_strikes_shows_his_joy_to_the_player_and_then_goes_on()
    {
        Begin("green_sand");
        Go(Cart.transform.Position - new Vector3(0, 0, 1.3f));
        var figure = player.Hero.GetInChildren<Animator>()!;
        // Waits for the blow to begin, because the joy has to interrupt work that is under way.
        stage.RunUntil(() => figure.Current().Name == "Extract");
        var joy = player.Hero.GetInChildren<CharacterPickupAnimation>()!;
        joy.PlayAnimation(null, null);
        stage.Run(1.3);
        Assert.True(joy.playPlayerPickupAnimation.IsRunning);
        // The cart stands on his positive Z side, so a forward direction of -1 means that he has
        // turned from it to the camera. Afterwards he must go on and fell the cart.
        Assert.Equal(-1, player.Hero.transform.Forward.Z, tolerance: 0.1f);
        stage.RunUntil(static () => Cart.IsFelled());
    }

    /// <summary>The hero's legs stand in the middle of the wheel until he mounts.</summary>
    [Theory]
    [InlineData(60), InlineData(12)]
    public void A_rider_who_has_felled_something_gets_on_his_wheel_as_soon_as_it_is_below_him(int framesPerSecond)
    {
        Begin("green_sand");
        // At 12 frames a second a step lasts 83 milliseconds instead of 17, so short moments
        // between felling and mounting can fall within a single frame.
        stage.Clock.framesPerSecond = framesPerSecond;
        new EquipmentItemSerialized(Lent.Monowheel).AddSlot(Bag, player.Hero.Get<IDiNode>());
        Go(Cart.transform.Position - new Vector3(0, 0, 1.3f));
        var figure = player.Hero.GetInChildren<Animator>()!;
        stage.RunUntil(() => figure.Current().Name == "Extract");
        stage.RunUntil(() => player.Hero.Get<Player_Monowheel>()!.IsRiding);
        stage.Run(0.2);
        // During a crossfade Mount may still be the next animation and not yet the current one, so
        // both are accepted.
        Assert.Contains("Mount", (string[])[figure.Current().Name, figure.Next().Name]);
    }

    [Fact]
    public void A_cart_waits_some_seconds_for_the_hero_to_leave_its_place_but_not_for_ever()
    {
        Begin("green_sand");
        var cart = Cart;
        Go(cart.transform.Position - new Vector3(0, 0, 1.3f));
        cart.Crush();
        // Stands him in the middle of the felled cart's place before it is due to grow back.
        Go(cart.transform.Position with { Y = 0 });
        stage.Run(cart.felledStateDuration + 2);
        // Two seconds after the normal time the cart still waits for him. Within ten more it must
        // grow back, although he hasn't moved, and he must then be able to walk out.
        Assert.True(cart.IsFelled());
        stage.RunUntil(() => !cart.IsFelled(), seconds: 10);
        player.WalkTo(cart.transform.Position + new Vector3(0, 0, 3));
    }

    /// <summary>A follower stays behind the hero, also where a cart has stood. The hero would wait in vain.</summary>
    [Fact]
    public void A_cart_grows_back_although_a_villager_who_follows_the_hero_stands_in_its_place()
    {
        const float besideMetres = 1.5f;
        const float mostSecondsLate = 10;
        Begin("free_mira");
        Free("Mira");
        var cart = Find("Broken Cart", -11, -27.5f);
        var place = cart.transform.Position with { Y = 0 };
        // The hero starts 1.5 metres to one side and later walks across to the other, so that the
        // follower behind him ends up in the cart's place.
        Go(place - new Vector3(besideMetres, 0, 0));
        stage.Run(3);
        cart.Crush();
        player.WalkTo(place + new Vector3(besideMetres, 0, 0));
        // Makes sure that the place really is occupied. Otherwise the cart could grow back on free
        // ground and the test would pass without its case.
        stage.RunUntil(cart.navigationObstacle!.IsOccupied, seconds: 10);
        // Allows the normal time plus ten seconds, counted from when the place was found occupied.
        stage.RunUntil(() => !cart.IsFelled(), cart.felledStateDuration + mostSecondsLate);
    }
}
