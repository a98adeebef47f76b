using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class ExtractableResourceTests : OnStage
{
    ExtractableResource Place(ExtractableResource resource)
    {
        stage.Add(resource.sceneObject);
        stage.Frames();
        return resource;
    }

    [Theory]
    [InlineData(4, 10, 1, new[] { 2.5f, 2.5f, 1, 1.5f, 2.5f }, new[] { 1, 2, 2, 3, 4 })]
    [InlineData(4, 10, 2, new[] { 2.5f, 2.5f }, new[] { 0, 1 })]
    [InlineData(3, 3, 1, new[] { 1f, 1, 1 }, new[] { 1, 2, 3 })]
    [InlineData(3, 10, 1, new[] { 3.3333f, 3.3333f, 3.3333f }, new[] { 1, 2, 3 })]
    [InlineData(3, 10, 1, new[] { 99f, 5 }, new[] { 3, 3 })]
    public void A_resource_breaks_piece_by_piece_as_it_loses_health(int pieces, float health, float durability,
        float[] hits, int[] broken)
    {
        var rock = Rock.Compose(pieces, health);
        rock.durability = durability;
        var order = new List<int>();
        rock.OnStepEnd2 += step => order.Add(step.GetIndex());
        Place(rock);
        for (int i = 0; i < hits.Length; i++)
        {
            rock.Strike(hits[i]);
            Assert.Equal(Enumerable.Range(0, broken[i]), order);
        }
        Assert.Equal(broken[^1] == pieces, rock.IsFelled());
        Assert.Equal(rock.IsFelled(), rock.Value == 0);
    }

    [Fact]
    public void The_shine_of_a_chest_becomes_transparent_at_the_first_strike()
    {
        var rock = Rock.Compose();
        var shine = new Decal();
        var glow = new SceneObject("Glow")
        {
            new Chests_GlowEffect
            {
                onHit = true, fadeRenderers = true, renderers = [shine], shine = new SceneObject("Shine")
            },
            shine,
        };
        rock.sceneObject.Add(glow);
        Place(rock);
        rock.Strike(1);
        stage.Run(0.35);
        Assert.Equal((0, true), (shine.tint.A, glow.IsActive));
        stage.Run(0.1);
        Assert.False(glow.IsActive);
    }

    [Theory]
    [InlineData(10, 0.5f, new[] { 3, 2, 5 })]
    [InlineData(6, 0, new[] { 2, 2, 2, 0 })]
    [InlineData(5, 0.3f, new[] { 3, 2 })]
    [InlineData(4, 1.5f, new[] { 0, 0, 6 })]
    [InlineData(7, 0, new[] { 7 })]
    public void The_last_piece_throws_its_own_share_of_the_pickups_and_the_others_divide_the_rest(int total,
        float lastShare,
        int[] expected)
    {
        var rock = Rock.Compose(expected.Length);
        var drops = rock.Get<ResourceDrops>()!;
        drops.totalDropCount = total;
        drops.lastHitDropPercent = lastShare;
        var given = new List<int>();
        Place(rock).Extract(99, drop => given.Add(drop.Count), 0, 1);
        Assert.Equal(expected, given);
    }

    [Fact]
    public void Pickups_land_on_the_strikers_side_of_a_rock_but_never_straight_between_the_two()
    {
        var rock = Rock.Compose(pieces: 1);
        rock.Get<ResourceDrops>()!.totalDropCount = 40;
        Place(rock);
        var striker = new Vector3(0.5f, 0, -4);
        rock.Extract(99, striker, 0, 1);
        stage.Run(1);
        var landed = SceneManager.FindAll<PickUpResource>();
        Assert.Equal(40, landed.Count);
        Assert.All(landed, one =>
        {
            var offset = one.transform.Position - new Vector3(0.5f, 0, 0.5f);
            Assert.InRange(offset.Length(), 0.99f, 3.01f);
            Assert.InRange(MathF.Abs(MathF.Atan2(offset.X, -offset.Z)) * 180 / MathF.PI, 7.9f, 70.1f);
        });
    }

    /// <summary>The price covers the left half of the places where the pickups could land.</summary>
    [Fact]
    public void Pickups_land_where_no_price_hides_them()
    {
        var price = Ui.InWorld("Price", new Vector3(-1.8f, 0, 0), new Vector2(400), 0, new Image());
        price.Get<Canvas>()!.order = SignOrder.Price;
        stage.Add(price);
        stage.Add(new SceneObject("Camera", at: new(0, 0, -13)) { new Camera() });
        var rock = Rock.Compose(pieces: 1);
        rock.Get<ResourceDrops>()!.totalDropCount = 40;
        Place(rock).Extract(99, new Vector3(0.5f, 0, -4), 0, 1);
        stage.Run(1);
        var landed = SceneManager.FindAll<PickUpResource>();
        Assert.Equal(40, landed.Count);
        var area = Ui.AreaOnScreen((RectTransform)price.transform);
        Assert.All(landed, one =>
        {
            var pixel = Camera.Main!.WorldToScreen(one.transform.Position);
            Assert.False(area.Contains(new Vector2(pixel.X, pixel.Y)));
        });
    }

    /// <summary>A villager who follows the hero could be shut in between the rock and a wall for good. The hero's agent
    /// doesn't move him.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_felled_rock_does_not_grow_back_while_a_villager_or_the_hero_stands_in_its_place(bool isVillager)
    {
        var rock = Rock.Compose();
        rock.felledStateDuration = 2;
        rock.sceneObject.Add(rock.navigationObstacle = new NavigationObstacle());
        Place(rock).Strike(99);
        var person = stage.Add(new NavigationAgent { updatePosition = isVillager });
        stage.Run(3);
        Assert.True(rock.IsFelled());
        person.transform.Position = new Vector3(2, 0, 0);
        stage.Run(0.1);
        Assert.False(rock.IsFelled());
    }

    [Fact]
    public void A_felled_rock_grows_back_in_time_even_if_it_grew_back_early_before()
    {
        var rock = Rock.Compose();
        rock.felledStateDuration = 2;
        int returns = 0;
        rock.OnReset += () => returns++;
        Place(rock);
        for (int i = 0; i < 3; i++)
        {
            rock.Strike(99);
            rock.CompleteFelledState();
        }
        rock.Strike(99);
        stage.Run(1.9);
        Assert.True(rock.IsFelled());
        stage.Run(0.2);
        Assert.False(rock.IsFelled());
        Assert.Equal(4, returns);
        stage.Run(1.5);
        Assert.True(rock.HasActiveChilds());
        Assert.Equal(1, rock.GetHealthNormalized());
        Assert.Equal(Vector3.One, rock.stepsParent.Children[3].LocalScale);
    }

    [Fact]
    public void Loading_a_save_restores_damaged_rocks_and_the_time_until_felled_ones_grow_back()
    {
        ExtractableResource cracked = null!;
        ExtractableResource felled = null!;
        int fellings = 0;
        int playedFellings = 0;
        var game = new SavedGame(folder, () =>
        {
            (cracked, felled) = (Rock.Compose(name: "Cracked"), Rock.Compose(name: "Felled"));
            felled.onFelled += _ => fellings++;
            felled.onFelledNotLoaded += _ => playedFellings++;
            return [cracked.sceneObject, felled.sceneObject];
        });
        game.Start();
        cracked.Strike(6);
        felled.Strike(10);
        stage.Run(3);
        User.GetData().SaveData();
        game.Start();
        stage.Frames();
        Assert.Equal(0.4f, cracked.Value, 0.001f);
        Assert.Equal(2, cracked.GetFirstAliveStep()!.GetIndex());
        Assert.Equal((2, 1), (fellings, playedFellings));
        stage.Run(1.5);
        Assert.True(felled.IsFelled());
        stage.Run(0.6);
        Assert.False(felled.IsFelled());
    }

    [Fact]
    public void Items_from_a_drop_table_are_divided_among_the_pieces_of_a_rock()
    {
        var rock = Rock.Compose(pieces: 3);
        rock.Get<ResourceDrops>()!.useResourcesFromConfig = true;
        rock.reqLvl = 2;
        var table = new RequirementDropLevel
        {
            drop = [new(3, new RequirementDropLevel.Item(Rock.Gem, 99)), new(1, new(Rock.Stone, 5), new(Rock.Gem, 1))]
        };
        rock.sceneObject.Add(new DropFromConfig { dropConfig = table });
        Place(rock);
        int[] fallen = new int[3];
        for (int i = 0; i < 3; i++)
        {
            rock.Strike(3.34f);
            fallen[i] = SceneManager.FindAll<PickUpResource>().Count(one => one.resourceType == Rock.Stone);
        }
        Assert.Equal([2, 3, 5], fallen);
        var gem = Assert.Single(SceneManager.FindAll<PickUpResource>(), one => one.resourceType == Rock.Gem);
        Assert.Equal("Rock", gem.Source);
    }
}
