using System.Linq;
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
}
