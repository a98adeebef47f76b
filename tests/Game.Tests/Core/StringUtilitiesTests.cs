using System.Globalization;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Geometry;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class StringUtilitiesTests : OnStage
{
    public StringUtilitiesTests() => stage.Frames();

    [Fact]
    public void A_time_stamp_gives_the_seconds_since_then_even_if_the_clock_was_set_back()
    {
        string stamp = StringUtilities.GetTimestampString(addSeconds: 60);
        Assert.Equal(-60, StringUtilities.SecondsPassedFromTimestamp($" {stamp} "), 0.1f);
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        stage.Frames();
        Assert.Equal(-60 - 365 * 86400, StringUtilities.SecondsPassedFromTimestamp(stamp), 10f);
        Assert.InRange(StringUtilities.SecondsPassedFromTimestamp((string?)null), 1.7e9f, 2e9f);
        Assert.Empty(stage.Problems);
        Assert.Equal(-1, StringUtilities.SecondsPassedFromTimestamp("yesterday"));
        Assert.StartsWith("The time stamp can't be read", Assert.Single(stage.Problems));
    }

    [Theory]
    [InlineData(999, 1000, "999")]
    [InlineData(1500, 1000, "1.5K")]
    [InlineData(1500, 10000, "1500")]
    [InlineData(1_000_000, 1000, "1000.0K")]
    [InlineData(1_000_001, 1000, "1.0M")]
    [InlineData(2_500_000, 1000, "2.5M")]
    public void Amounts_from_a_limit_on_are_shortened_to_thousands_or_millions(int money, int maxValue, string text) =>
        Assert.Equal(text, StringUtilities.GetFormatedMoneysText(money, 1, maxValue, CultureInfo.InvariantCulture));

    [Theory]
    [InlineData(10_000, 10_000, "")]
    [InlineData(10_001, 10.001f, "K")]
    [InlineData(1_000_000, 1000, "K")]
    [InlineData(2_000_000, 2, "M")]
    public void Counters_are_shortened_above_ten_thousand(int money, float value, string suffix) =>
        Assert.Equal((value, suffix), StringUtilities.GetFormatedMoneys(money));

    [Theory]
    [InlineData("PlayerName", false, "Player Name")]
    [InlineData("HTMLParser", false, "HTMLParser")]
    [InlineData("HTMLParser", true, "HTML Parser")]
    [InlineData("Player Name", true, "Player Name")]
    [InlineData("  ", true, "")]
    public void Names_without_spaces_are_split_into_words(string name, bool preserveAcronyms, string sentence) =>
        Assert.Equal(sentence, StringUtilities.AddSpacesToSentence(name, preserveAcronyms));

    [Fact]
    public void Exported_numbers_can_be_read_back()
    {
        Assert.Equal([3, -1, 2], Utilities.ImportNumbersFromString(StringUtilities.ExportNumbersToString([3, -1, 2]))!);
        Assert.Null(Utilities.ImportNumbersFromString(StringUtilities.ExportNumbersToString([])));
        Assert.Throws<FormatException>(() => Utilities.ImportNumbersFromString("1,,2"));
    }
}
