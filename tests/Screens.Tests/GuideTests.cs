/*
 * Plays steps of the story and checks where the guide line, a NavmeshArrow, ends on the ground.
 * One dictionary holds the rules, and a single theory runs each of them: it begins a step,
 * arranges the bag, the piles and the hero, and runs the stage until the line ends where it should
 * or is off. The static helpers read the line from the scene anew at each call; the instance
 * helpers press, steer and wait. Order matters: a step begins before scene objects are looked up,
 * and a press waits for the camera on both sides. A separate fact measures the memory used by
 * looking up places.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Engine.Input;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.Tools;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests where the line on the ground leads when the player, the story and a full bag want different
/// things.</summary>
public sealed class GuideTests : InStory
{
    /// <summary>
    /// Two rules wait until the bag holds less sand than this. That shows that sand has left the
    /// bag only if the bag took the whole amount before.
    /// </summary>
    const int FullVacuum = 1000;

    /// <summary>
    /// The key is both the name of the case and the way to its check. The checks are static and get
    /// the test object as a parameter, so one shared table serves a new instance for each case. A
    /// second entry with the same key would replace the first without an error.
    /// </summary>
    static readonly Dictionary<string, Action<GuideTests>> rules = new()
    {
        ["ends before a tool's bench, and leaves it when the price is paid"] = static t =>
        {
            t.Begin("pickaxe_2");
            t.BeRich();
            var price = Panel("Pickaxe");
            // The hero starts about 4.7 m from the bench, so there is a way left for the line to
            // lead.
            t.Go(price.transform.Position + new Vector3(2.5f, 0, 4));
            t.Press(Tool.Pickaxe);
            t.RunUntilItEnds(price.transform.Position, within: 1);
            t.Go(price.transform.Position);
            t.stage.Run(1);
            price.Buy();
            t.stage.Run(3);
            Assert.False(Line.Enabled);
        },
        ["leads from the tile of the best pickaxe to the nearest thing that it breaks"] = static t =>
        {
            t.Begin("house_b");
            // With the level at the number of tiers, the press has to lead to something to break,
            // whereas in the rule above the same tile leads to the bench.
            Panel("Pickaxe").SetLevel(Tool.Pickaxe.TiersCount, isUpgrade: false);
            t.Press(Tool.Pickaxe);
            t.RunUntilItEndsAtThing(static one => Mineable.Tools.GetResourceNeededTool(one) == Tool.Pickaxe);
        },
        ["leads from the tile of a lent pickaxe to the nearest thing that it breaks"] = static t =>
        {
            t.Begin("house_b");
            t.Bag.Add(new EquipmentItemSlot(Lent.SuperPickaxe));
            // Press looks the tile up by its item and expects to find it, so the display first
            // gets time to take in the new slot.
            t.stage.Run(1);
            t.Press(Lent.SuperPickaxe);
            t.RunUntilItEndsAtThing(static one => Mineable.Tools.GetResourceNeededTool(one) == Tool.Pickaxe);
        },
        ["leads to the nearest source on foot"] = static t =>
        {
            t.Begin("corn_pipe");
            RemoveFinds(Item.Coin);
            // Both piles get the same 20 coins, so the amount can't decide between them and the
            // way on foot has to.
            foreach (string pile in (string[])["Sieve Out", "Water Basin Coins"])
                Pile(pile).GenerateResources(Item.Coin, 20);
            t.Go(Panel("Pickaxe").transform.Position);
            t.Ask(Item.Coin);
            t.RunUntilItEnds(Pile("Sieve Out").transform.Position, within: 4);
        },
        ["leaves a far place for stones beside which the hero stops"] = static t =>
        {
            t.Begin("pickaxe_1");
            t.Bag.Remove(Item.Stone, t.Bag.GetAmount(Item.Stone));
            var (far, near) = (new Vector3(-14, 0, -25), new Vector3(15, 0, -27));
            t.Go(far + new Vector3(3, 0, 3));
            t.RunUntilItEnds(far, within: 3);
            // Nothing is taken from the first place. The line has to change its end because the
            // hero now stands about 4.5 m from the second.
            t.Go(near + new Vector3(-2, 0, 4));
            t.RunUntilItEnds(near, within: 3);
        },
        ["leads to both halves of a heap before the next boulder"] = static t =>
        {
            var boulder = new Vector3(7, 0, -27);
            t.Begin("house_a");
            t.BeRich();
            // The stones go after BeRich, because the count at the end has to start from zero.
            t.Bag.Remove(Item.Stone, t.Bag.GetAmount(Item.Stone));
            // The halves lie 2.4 m apart and about 2.3 m from where the hero will stand, while the
            // boulder is 4.5 m from him.
            foreach (float x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
            {
                var half = Item.Stone.CreatePickUpObject(3)!;
                t.stage.Add(half);
                half.transform.Position = boulder + new Vector3(x, 0.2f, 6.4f);
            }
            t.Go(boulder + new Vector3(0, 0, 4.5f));
            // The hero is steered only along the line, so he gets 3 + 3 = 6 stones when it leads
            // him to one half and then to the other.
            t.stage.RunUntil(() =>
            {
                t.Follow();
                return t.Bag.GetAmount(Item.Stone) == 6;
            }, seconds: 8);
        },
        ["stays at one piece of a heap while the hero walks past"] = static t =>
        {
            const int pieces = 12;
            var heap = new Vector3(0, 0, -18);
            t.Begin("house_a");
            t.BeRich();
            t.Bag.Remove(Item.Stone, t.Bag.GetAmount(Item.Stone));
            for (int i = 0; i < pieces; i++)
            {
                var piece = t.stage.Add(Item.Stone.CreatePickUpObject(6)!);
                // Spreads the pieces over a circle with a radius of 1 m, 30 degrees apart: i = 3
                // gives a quarter turn, so east is 1 and north is 0. Neighbours are about 0.52 m
                // apart.
                var (east, north) = MathF.SinCos(MathF.Tau * i / pieces);
                piece.transform.Position = heap + new Vector3(east, 0.2f, north);
            }
            t.Go(heap + new Vector3(-2, 0, -6));
            t.RunUntilItEnds(heap, within: 1.5f);
            var end = End;
            // The hero passes from 2 m west to 2 m east of the heap, so the piece nearest to him
            // changes on the way.
            t.player.WalkTo(heap + new Vector3(2, 0, -6));
            // The limit of 0.3 m is less than the 0.52 m between neighbours, so a jump to the next
            // piece fails. Ten looks cover two seconds of the walk.
            for (int look = 0; look < 10; look++, t.stage.Run(0.2))
                Assert.True(Flat(End, end) < 0.3f, $"it leads to {end} and then to {End}");
        },
        ["stays on the way to the sieve when a far pile of coins grows"] = static t =>
        {
            t.Begin("house_d");
            t.BeRich();
            t.Bag.Remove(Item.Coin, t.Bag.GetAmount(Item.Coin));
            t.Bag.Add(Item.Sand, 100);
            RemoveFinds(Item.Coin);
            // With the coins gone from the piles too, the 100 sand in the bag make the sieve the
            // way to new coins. The pile that grows later is then the only thing that could draw
            // the line away.
            foreach (var place in SceneManager.FindAll<ResourcesCargo>())
                if (place.cargoResourceType == Item.Coin)
                    place.RemoveAllResources();
            t.Go(new Vector3(5, 0, -22));
            t.RunUntilItEnds(Pile("Sieve In").Spot.Spot, within: 1);
            Pile("House C Coins").GenerateResources(Item.Coin, 20);
            t.stage.Run(1);
            Assert.True(Flat(End, Pile("Sieve In").Spot.Spot) < 1, $"it leads to {End}");
            // The hero stands at the end of the line and has sand left.
            t.Go(End with { Y = 0 });
            t.stage.Run(1);
            Assert.False(Line.Enabled, $"it leads to {End}");
        },
        ["stays at the sieve while coins come out of it"] = static t =>
        {
            t.Begin("house_d");
            t.BeRich();
            RemoveFinds(Item.Coin);
            Pile("House C Coins").GenerateResources(Item.Coin, 5);
            Fill("Sieve In", Item.Sand);
            t.Go(Pile("Sieve Out").transform.Position + new Vector3(-1, 0, 0));
            t.Bag.Remove(Item.Coin, t.Bag.GetAmount(Item.Coin));
            // Looks for 40 × 0.3 = 12 seconds. The line may be off or end within 5 m of the
            // sieve's inlet; what fails is an end farther off, such as one at the five coins of
            // House C.
            for (int look = 0; look < 40; look++, t.stage.Run(0.3))
                Assert.False(Line.Enabled && Flat(End, Pile("Sieve In").Spot.Spot) > 5, $"it leads to {End}");
        },
        ["stays on the way to the pot when a far pile of corn grows"] = static t =>
        {
            t.Begin("feast");
            t.Bag.Remove(Item.Corn, t.Bag.GetAmount(Item.Corn));
            t.Bag.Add(Item.Corn, 12);
            var pot = Pile("Kitchen In");
            // An empty pot has room for the 12 corn that the hero carries, which gives the line a
            // reason to end there.
            pot.RemoveAllResources();
            t.Go(pot.Spot.Spot + new Vector3(-4, 0, -4));
            t.RunUntilItEnds(pot.Spot.Spot, within: 1);
            Pile("Farm Cabin Out").GenerateResources(Item.Corn, 20);
            t.stage.Run(1);
            Assert.True(Flat(End, pot.Spot.Spot) < 1, $"it leads to {End}");
        },
        ["leads to a piece beside the hero before a far thing that gives more"] = static t =>
        {
            t.Begin("vacuum_3");
            t.BeRich();
            // Leaves exactly 24 iron. BeRich has to come first, since with less than 24 in the bag
            // the amount to remove would be negative.
            t.Bag.Remove(Item.Iron, t.Bag.GetAmount(Item.Iron) - 24);
            t.Go(new Vector3(-3, 0, -5));
            t.stage.Run(1);
            var lump = t.stage.Add(Item.Iron.CreatePickUpObject(1)!);
            // The lump lies 3 m west of the hero and gives a single iron, so it can win only by
            // being near.
            lump.transform.Position = new Vector3(-6, 0.2f, -5);
            t.RunUntilItEnds(lump.transform.Position, within: 1);
        },
        ["leads to sand behind a wall through the gate"] = static t =>
        {
            t.Begin("field_sand");
            t.Go(new Vector3(16, 0, 3));
            // A line without points measures 0 m, so this waits for a drawn path and not just for
            // the line to be switched on.
            t.stage.RunUntil(static () => Line.Enabled && Metres > 0, seconds: 5);
            // The hero stands at x = 16 and the end lies just beyond x = 18 or farther. A way of
            // more than 10 m shows the detour through the gate.
            Assert.True(End.X > 18 && Metres > 10, $"it ends at {End} after {Metres} m");
        },
        ["ends when the hero has found enough on his way"] = static t =>
        {
            t.AskForWhatTheCardLacks("vac_bench", Item.Wood);
            t.Bag.Add(Item.Wood, 100);
            t.stage.Run(1);
            Assert.False(Leads(Item.Wood));
        },
        ["ends when the hero has found enough, even if the step is over that asked for it"] = static t =>
        {
            t.AskForWhatTheCardLacks("vac_bench", Item.Wood);
            // Ends the step whose card asked for the wood. The request has to outlive it, so the
            // line still leads to wood in vacuum_2 until the bag gets enough.
            SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
            t.stage.RunUntil(static () => Step == "vacuum_2", seconds: 8);
            Assert.True(Leads(Item.Wood));
            t.Bag.Add(Item.Wood, 100);
            t.stage.Run(1);
            Assert.False(Leads(Item.Wood));
        },
        ["ends where the hero can strike the thing, and not before"] = static t =>
        {
            t.AskForWhatTheCardLacks("vac_bench", Item.Wood);
            // Follow returns false once the line is off, and that last call also steers with a
            // zero vector. The hero therefore stops where the line let him go, and his targets are
            // read there.
            t.stage.RunUntil(() => !t.Follow(), seconds: 20);
            t.stage.Run(0.5);
            Assert.Contains(t.player.Hero.GetInChildren<Player_ResourceTrigger>()!.FindTargetsSortedByDistance(),
                static one => one.element == Item.Wood);
        },
        ["goes on to the next tree when one is felled"] = static t =>
        {
            t.AskForWhatTheCardLacks("vac_bench", Item.Wood);
            var first = End;
            // Fells the tree nearest to the end of the line, which is the one that it leads to.
            // Leads skips destructed things, so the new end has to be at another tree.
            SceneManager.FindAll<ExtractableResource>().FindAll(static one => one.element == Item.Wood)
                .MinBy(one => Flat(one.transform.Position, first))!.Crush();
            t.stage.Run(1);
            Assert.True(Leads(Item.Wood) && Flat(End, first) > 1, $"it leads from {first} to {End}");
        },
        ["stays when the hero spends a piece elsewhere"] = static t =>
        {
            t.AskForWhatTheCardLacks("vac_bench", Item.Wood);
            // The bag is back at zero, as it was when the wood was asked for. A change in the bag
            // that brings nothing must not end the request.
            t.Bag.Add(Item.Wood, 1);
            t.Bag.Remove(Item.Wood, 1);
            t.stage.Run(1);
            Assert.True(Leads(Item.Wood));
        },
        ["stays when a new step begins"] = static t =>
        {
            t.Begin("house_b");
            t.Ask(Item.Corn);
            t.stage.RunUntil(static () => Line.Enabled && Metres > 0, seconds: 2);
            var corn = End;
            SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
            // Looks once a second, eight times. A look while the camera is away passes unchecked,
            // because the line has to be right only when the camera is with the hero.
            for (int second = 0; second < 8; second++, t.stage.Run(1))
                Assert.True(CameraHandler.IsAway || Flat(End, corn) < 1, $"it leads to {End}, not to {corn}");
        },
        ["stands still between two steps while the bag is full"] = static t =>
        {
            t.Begin("house_b");
            t.BeRich();
            t.Go(Panel("House B").transform.Position);
            t.Bag.Add(Item.Sand, FullVacuum);
            t.stage.Run(2);
            Panel("House B").Buy();
            t.stage.RunUntil(static () => IsOver("house_b"), seconds: 60);
            t.stage.Run(0.4);
            // Ends are rounded to whole metres so that small shifts don't count: (4.2, 0, 7.9) and
            // (3.9, 0, 8.1) both become (4, 0, 8). The set may stay empty, as a line that is off
            // for the whole 12 seconds stands still too.
            var ends = new HashSet<Vector3>();
            for (int i = 0; i < 120; i++, t.stage.Run(0.1))
                if (Line is { Enabled: true, lineRenderer: { Enabled: true, points.Count: > 0 } })
                    ends.Add(Vector3.Round(End));
            Assert.True(ends.Count <= 1, $"it leads to {string.Join(" and ", ends)}");
        },
        ["leads a hero with a full bag to the price that he asks for until it opens"] = static t =>
        {
            t.Begin("house_b");
            t.Bag.Add(Item.Sand, FullVacuum);
            var price = Panel("House B").transform.Position;
            t.Go(price + new Vector3(0, 0, -12));
            t.stage.Run(4);
            t.WhenFree(UIManager.GetModule<UIQuestInfo>()!.smhButton.Click);
            t.RunUntilItEnds(price, within: 1);
            t.Go(price + new Vector3(0, 0, -5.5f));
            t.stage.Run(1);
            // At 5.5 m from the price the line may already be off, but it must not turn to a place
            // for the sand while the request still holds.
            Assert.False(Line.Enabled && Flat(End, price) > 2, $"it leads to {End}");
            // A visit to the price uses the request up. Back at the same 12 m as before, the line
            // has to be on and lead somewhere else.
            t.Go(price);
            t.stage.Run(2);
            t.Go(price + new Vector3(0, 0, -12));
            t.stage.Run(2);
            Assert.True(Line.Enabled && Flat(End, price) > 2, "it leads to the price again");
        },
        ["leads a hero with a full bag to the sieve after the last step"] = static t =>
        {
            t.Begin("stay");
            t.Bag.Add(Item.Sand, FullVacuum);
            t.RunUntilItEnds(Find("Sieve").transform.Position, within: 4);
        },
        ["leads a hero with a full bag to the nearest machine with room"] = static t =>
        {
            t.Begin("works_sand");
            t.Bag.Add(Item.Sand, FullVacuum);
            var works = Pile("Glassworks In");
            t.Go(works.transform.Position + new Vector3(-3, 0, -5));
            t.RunUntilItEnds(works.Spot.Spot, within: 1);
            // A full inlet takes no sand, and a full outlet keeps the glassworks from using up
            // what it has. The hero is still near it, so only the lack of room can send the line
            // to the sieve.
            Fill("Glassworks In", Item.Sand);
            Fill("Glassworks Out", Item.Glass);
            t.RunUntilItEnds(Pile("Sieve In").Spot.Spot, within: 1);
        },
        ["leads a hero with a full bag to the coins without which the sieve can't work on"] = static t =>
        {
            t.Begin("east_sand");
            Fill("Sieve In", Item.Sand);
            Fill("Sieve Out", Item.Coin);
            t.Bag.Add(Item.Sand, FullVacuum);
            t.Go(Find("Sieve").transform.Position + new Vector3(1, 0, 1.5f));
            t.RunUntilItEnds(Pile("Sieve Out").transform.Position, within: 1);
            t.Go(End with { Y = 0 });
            // The hero isn't moved again, so sand has to leave the bag while he stands where the
            // line ended.
            t.stage.RunUntil(() => t.Bag.GetAmount(Item.Sand) < FullVacuum, seconds: 10);
        },
        ["doesn't lead to what unlocks a price before that can be paid"] = static t =>
        {
            t.Begin("seeds");
            t.stage.Run(3);
            var (bed, before) = (Panel("Tomato Bed A"), End);
            // Asks for what unlocks Tomato Bed B. The camera turns to Tomato Bed A, but six
            // seconds later no line may end within 4 m of that bed.
            DiNodeExternal.Get<UP_FindRequired>()!.FindRequiredFromSlot(Lock("Tomato Bed B"));
            Assert.Equal(bed.transform, CameraHandler.GetInstance().mainCameraFollower.target);
            t.stage.Run(6);
            Assert.False(Line.Enabled && Flat(End, bed.transform.Position) < 4);
        },
        ["ends beside a machine where the hero first reaches its mouth"] = static t =>
        {
            t.Begin("west_sand");
            t.Go(Find("Sieve").transform.Position + new Vector3(7, 0, 0));
            t.Bag.Add(Item.Sand, FullVacuum);
            t.stage.RunUntil(static () => Line.Enabled && Metres > 0, seconds: 3);
            // The hero stands 7 m from the middle of the sieve, so a way of at most 6 m ends
            // before it. The sand that leaves the bag afterwards proves that this end is near
            // enough.
            Assert.InRange(Metres, 2, 6);
            t.Go(End with { Y = 0 });
            t.stage.RunUntil(() => t.Bag.GetAmount(Item.Sand) < FullVacuum, seconds: 2);
        },
        ["ends at the rubble where the hero first reaches it, and not behind the person under it"] = static t =>
        {
            t.Begin("free_mira");
            var mira = Find("Mira").transform.Position;
            // Sets the hero 6 m south of Mira once a second, 0 and 0.1 m aside by turns, so the
            // line has to cope with a start that shifts a little.
            for (int second = 0; second < 6; second++, t.stage.Run(1))
                t.Go(mira + new Vector3(0.1f * (second % 2), 0, -6));
            t.RunUntilItEnds(mira, within: 3);
            // A smaller Z is the hero's side of the rubble. He is about 6 m away, so a way of 7 m
            // or more would mean a walk round to the back.
            Assert.True(End.Z < mira.Z && Metres < 7, $"it ends at {End} after {Metres} m");
        },
        ["leads round the planks of a building site"] = static t =>
        {
            t.Begin("glassworks");
            var site = Find("Glassworks").transform.Position;
            Panel("Glassworks").DebugBuy();
            t.Go(site + new Vector3(0, 0, -4));
            t.stage.Run(2);
            // The wished place is 5 m behind the site and the hero 4 m in front of it, so a
            // straight line would cross the middle of the planks.
            Player_FindResources.Ask(new PlaceWish(() => new(null, site + new Vector3(0, 0, 5))));
            t.RunUntilItEnds(site + new Vector3(0, 0, 5), within: 2);
            Assert.DoesNotContain(Line.lineRenderer.points, point => Flat(point, site) < 1.5f);
        },
        ["leads straight to where a sand field begins"] = static t =>
        {
            // Starts one step early and completes it, so that green_sand begins in the course of
            // the story and not by a jump to it.
            t.BeginBefore("green_sand");
            SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
            t.stage.RunUntil(static () => Step == "green_sand" && Line.Enabled && Metres > 0, seconds: 20);
            var end = End;
            Assert.True(Find("Sand Green").Get<SandPlaneGameplay>()!.IsSandAround(end), $"no sand lies at {end}");
            t.stage.Run(2);
            Assert.True(Flat(end, End) < 2, $"it leads to {end} and then to {End}");
        },
        ["leads to the pot only when the kitchen has grown"] = static t =>
        {
            t.Begin("feast");
            Fill("Kitchen In", Item.Corn);
            var (stoves, pot) = (Panel("Kitchen Stoves"), SceneManager.Find<Kitchen>()!.CookSlot);
            // Buying the stoves starts a timer. Until it is skipped below, the line must not end
            // at the pot, although the kitchen is full of corn.
            stoves.DebugBuy();
            t.stage.Run(5);
            Assert.False(Line.Enabled && Flat(End, pot.Position) < 3, "it leads behind the planks");
            stoves.Up_Timer!.ProcessTimer.FullSkip();
            t.RunUntilItEnds(pot.Position, within: 1);
        },
        ["leads to something else that is missing while the glassworks makes the glass"] = static t =>
        {
            t.Begin("house_d");
            t.BeRich();
            // After BeRich only glass and iron are lacking. The glassworks has its sand and needs
            // no help from the hero, which leaves iron as the thing to fetch.
            foreach (var item in (ReadOnlySpan<CommonItem>)[Item.Glass, Item.Iron])
                t.Bag.Remove(item, t.Bag.GetAmount(item));
            Fill("Glassworks In", Item.Sand);
            t.Go(Pile("Glassworks In").Spot.Spot);
            t.stage.RunUntil(static () => Leads(Item.Iron), seconds: 8);
        },
        ["leads to the road if only journeys bring what is missing"] = static t =>
        {
            t.Begin("bike");
            t.BeRich();
            t.Bag.Remove(Item.Gear, t.Bag.GetAmount(Item.Gear));
            foreach (var place in ResourceFinder.AllFinders)
                place.RemoveItem(Item.Gear);
            t.RunUntilItEnds(Find("Road").transform.Position, within: 1);
        },
        ["leads from the tile of the watering can only to plants that can be watered"] = static t =>
        {
            t.Begin("corn_pipe");
            t.Press(Tool.WateringCan);
            t.stage.Run(1);
            // Takes this step as one in which no plant can be watered, so an end within 1.5 m of
            // any plant fails. A line that is off passes.
            Assert.DoesNotContain(SceneManager.FindAll<PlantCell>(),
                static one => Line.Enabled && Flat(End, one.transform.Position) < 1.5f);
        },
    };

    /// <summary>
    /// MemberData needs a public static member. Only the keys are handed over, because a test
    /// runner can show and tell apart strings but not delegates.
    /// </summary>
    public static TheoryData<string> Rules => [.. rules.Keys];

    [Theory, MemberData(nameof(Rules))]
    public void The_line(string rule) => rules[rule](this);

    /// <summary>The places are looked up several times a second.</summary>
    [Fact]
    public void Places_are_found_without_new_memory()
    {
        Begin("lanterns");
        var found = new List<Place>();
        var story = DiNodeExternal.Get<IShoppingList>()!;
        foreach (var item in Item.Root.elements.OfType<CommonItem>())
        {
            // The first look lets the list grow and one-time work happen. Only the second, which
            // repeats it with the same item, is measured.
            Look();
            // Counts the bytes of this thread alone, so work on other threads doesn't disturb the
            // comparison, which allows no byte of difference.
            long before = GC.GetAllocatedBytesForCurrentThread();
            Look();
            Assert.True(before == GC.GetAllocatedBytesForCurrentThread(), item.name);

            // Called directly and not turned into a delegate, so the variables that it captures
            // need no object on the heap and it adds nothing to the count.
            void Look()
            {
                found.Clear();
                Sources.Find(item, found);
                story.Needs(item);
            }
        }
    }

    static NavmeshArrow Line => SceneManager.Find<NavmeshArrow>()!;
    /// <summary>
    /// Gives (0, 0, 0) when the line has no points. Where that could pass for a real end, check
    /// Metres or the number of points first.
    /// </summary>
    static Vector3 End => Line.lineRenderer.points.LastOrDefault();
    /// <summary>
    /// Adds up the distances between neighbouring points: (0, 0, 0), (3, 0, 0) and (3, 0, 4) give 3
    /// + 4 = 7. With one point or none the sum is 0.
    /// </summary>
    static float Metres => Line.lineRenderer.points.Zip(Line.lineRenderer.points.Skip(1), Vector3.Distance).Sum();
    /// <summary>
    /// Leaves height out, since the line, the hero and the pivots of things may lie at different
    /// heights: (0, 2, 0) and (3, 0, 4) are 5 m apart.
    /// </summary>
    static float Flat(Vector3 a, Vector3 b) => Vector3.Distance(a with { Y = 0 }, b with { Y = 0 });

    /// <summary>Returns whether the line ends at a thing that gives an item when the hero strikes it.</summary>
    static bool Leads(CommonItem item) => Line.Enabled
        && SceneManager.FindAll<ExtractableResource>().Exists(one => one.element == item && IsAtEnd(one));

    /// <summary>
    /// Allows 3 m because the line stops where the hero can reach a thing, not at its middle.
    /// </summary>
    static bool IsAtEnd(ExtractableResource one) => !one.IsDestructed && Flat(one.transform.Position, End) < 3;

    /// <summary>
    /// The line may be off or lead elsewhere at first, as one moment with its end near the place is
    /// enough. A rule that needs it to stay there has to check that afterwards.
    /// </summary>
    void RunUntilItEnds(Vector3 place, float within) =>
        stage.RunUntil(() => Line.Enabled && Flat(End, place) < within, seconds: 12);

    /// <summary>
    /// Both conditions have to hold for the same thing; a wanted thing elsewhere doesn't make up
    /// for an unwanted one at the end.
    /// </summary>
    void RunUntilItEndsAtThing(Predicate<ExtractableResource> isWanted) => stage.RunUntil(
        () => Line.Enabled && SceneManager.FindAll<ExtractableResource>().Exists(one => isWanted(one) && IsAtEnd(one)),
        seconds: 5);

    /// <summary>Steers the hero along the line. Returns false if there is none.</summary>
    bool Follow()
    {
        var here = player.Hero.transform.Position;
        // Skips the points that the hero has as good as reached, such as the one under him. Find
        // gives the zero vector if no point is farther than 0.5 m, and the next line then takes
        // the end instead.
        var next = Line.lineRenderer.points.Find(one => Flat(one, here) > 0.5f);
        var offset = (next == default ? End : next) - here;
        // Turns the way on the ground into a direction of length 1, so an offset of (3, 1, 4)
        // steers by (0.6, 0.8). Without a line the zero vector lets the hero stop.
        Touches.Script.Steer(Line.Enabled ? Vector2.Normalize(new(offset.X, offset.Z)) : default);
        return Line.Enabled;
    }

    /// <summary>Presses the tile of a tool and waits until the camera is back at the hero.</summary>
    void Press(EquipmentItem tool) => WhenFree(
        SceneManager.FindAll<UIDisplayEquipSlot>().Find(one => one.EquipmentItem == tool)!.button.Click);

    /// <summary>
    /// The search runs inside the lambda and so after the first wait, whereas Press looks its tile
    /// up before waiting.
    /// </summary>
    void Ask(CommonItem item) => WhenFree(
        () => Assert.True(player.Hero.Get<Player_FindResources>()!.FindAndFocusResource(item)));

    /// <summary>Presses an item that the hero lacks on the card of a step.</summary>
    void AskForWhatTheCardLacks(string step, CommonItem item)
    {
        Begin(step);
        // The item has to be missing before the card is pressed. The five seconds that follow give
        // the card time to show the lack.
        Bag.Remove(item, Bag.GetAmount(item));
        stage.Run(5);
        WhenFree(() => Assert.True(SceneManager.FindAll<UiQuestPanel_CounterPanel_Slot>()
            .Find(one => one.resourceIcon.sprite == item.icon)!.Find()));
        // Returns with the line at a thing that gives the item, so callers can take End as the
        // place of the first target.
        stage.RunUntil(() => Leads(item), seconds: 2);
    }

    void WhenFree(Action press)
    {
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 12);
        press();
        // Gives the press time to set the camera moving. Without this the second wait could find
        // the camera still free and return before the move has begun.
        stage.Run(0.1);
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 12);
    }

    /// <summary>Returns the line of a locked price that names what unlocks it.</summary>
    static UP_ResourceSlot Lock(string owner)
    {
        var look = Panel(owner).Get<PanelLook>()!;
        look.ShowDelay(1);
        // Takes the first line that links to another panel, since a price can have lines that link
        // to none. First throws if no line does, so the owner has to be locked by a panel.
        return look.GetAllInChildren<UP_ResourceSlot>().First(static one => one.LinkObject is UpgradePanel);
    }
}
