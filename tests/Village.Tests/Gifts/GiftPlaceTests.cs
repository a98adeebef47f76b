using System.Linq;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Xunit;

namespace Dunefall.Content.Tests.Gifts;

/// <summary>Gifts in the village lie there for as long as there is work for them.</summary>
public sealed class GiftPlaceTests : InStory
{
    [Theory]
    [InlineData("west_sand", "Super Hoover", true), InlineData("free_bram", "Super Hoover", false), InlineData("field_sand", "Super Hoover", true)]
    [InlineData("free_bram", "Super Pickaxe", true)]
    public void A_gift_lies_there_while_there_is_work_for_it(string step, string gift, bool isWanted)
    {
        Begin(step);
        stage.Run(2);
        var offer = Find(gift + " Offer");
        Assert.True(offer.IsActive);
        Assert.Equal(isWanted, offer.transform.Children.ToArray().Single(static part => part.sceneObject.name == "Place").LocalScale.X > 0.1f);
    }

    /// <summary>With all counters that an upright screen has by then.</summary>
    [Theory]
    [InlineData("Gold Chest Green"), InlineData("Super Pickaxe Offer")]
    public void The_card_of_a_gift_hangs_beside_it_from_wherever_the_hero_comes(string gift)
    {
        const float nearestShare = 0.09f;
        Begin("bath");
        stage.Run(6);
        Screen.Resize(540, 960);
        var place = Find(gift).transform.Position;
        foreach (var side in (Vector3[])[new(0, 0, -1.7f), new(1.2f, 0, -1.2f), new(1.7f, 0, 0), new(0, 0, 1.7f), new(-1.7f, 0, 0)])
        {
            Go(place + side);
            stage.Run(1.5);
            var card = Ui.AreaOnScreen((RectTransform)Find(gift).GetInChildren<StaysInSight>()!.transform);
            var seen = Camera.Main!.WorldToScreen(place + Vector3.UnitY);
            var thing = new Vector2(seen.X, seen.Y);
            Assert.InRange(Vector2.Distance(thing, Vector2.Clamp(thing, card.Min, card.Max)), 0, nearestShare * Screen.Height);
        }
        Screen.Resize(1280, 720);
    }
}
