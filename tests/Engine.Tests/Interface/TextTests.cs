/*
 * Checks how labels measure, shrink and wrap text and which font they take. Most tests make a
 * Label through the Text helper and read PreferredSize or Layout at once; no frame is run, so the
 * label must work these out when asked. The letters of a layout carry their code, tint and pen
 * position, from which the tests rebuild what is shown.
 */
using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Text;
using Xunit;

namespace Dunefall.Engine.Tests.Interface;

public class TextTests
{
    [Fact]
    public void Widths_come_from_the_font_and_tags_take_no_room()
    {
        using var stage = new Stage();
        var plain = Text(stage, "1,250 gold", new(400, 60));
        var coloured = Text(stage, "1,250 <color=#FFC23D>gold</color>", new(400, 60));

        Assert.Equal(plain.PreferredSize, coloured.PreferredSize);
        // Twice the text must be exactly twice as wide, so nothing is added at the ends.
        Assert.Equal(2 * plain.PreferredSize.X, Text(stage, "1,250 gold1,250 gold", default).PreferredSize.X, 0.01f);
        Assert.Equal(173.8f, plain.PreferredSize.X, 0.1f);
        Assert.Equal("gold",
            string.Concat(coloured.Layout.Letters.ToArray().Where(l => l.Tint == Colour.Hex("#FFC23D"))
            .Select(l => (char)l.Code)));
        // A tag whose colour can't be read stays in the text as it is written.
        Assert.Equal("a < b <color=?>", Shown(Text(stage, "a < b <color=?>", default)));
    }

    [Theory]
    [InlineData("Clear the sand", "Nunito_900Black.ttf")]
    [InlineData("Расчисти песок, Fürst!", "Nunito_900Black.ttf")]
    [InlineData("砂をかたづけよう OK", "MPLUSRounded1c_800ExtraBold.ttf")]
    [InlineData("清理沙子吧，你们", "NotoSansSC_900Black.otf")]
    [InlineData("모래를 치우자", "NanumSquareRoundEB.ttf")]
    public void A_text_takes_the_first_font_that_has_all_its_letters(string text, string file)
    {
        var font = Font.For(text);
        Assert.EndsWith(file, font.File);
        // The advance is a share of the font size. The lower limit rules out letters without
        // width.
        Assert.All(text.Where(c => c != ' '), c => Assert.InRange(font.Advance(c), 0.1f, 1.1f));
    }

    [Fact]
    public void Texts_are_written_in_the_font_of_the_players_language()
    {
        using var stage = new Stage();
        var counter = Text(stage, "12/20", default);
        float western = counter.PreferredSize.X;
        // The counter was already measured in the other font, so this checks that existing labels
        // are measured anew.
        Font.Choose(Font.Chinese, "清理");

        Assert.EndsWith(Font.Chinese, Font.For("完成").File);
        Assert.EndsWith(Font.Chinese, counter.Layout.Font.File);
        Assert.NotEqual(western, counter.PreferredSize.X);
        // The chosen language gives way when its font lacks the letters.
        Assert.EndsWith(Font.Korean, Font.For("모래를 치우자").File);
    }

    [Fact]
    public void A_text_shrinks_to_its_rectangle_but_not_below_its_smallest_size()
    {
        using var stage = new Stage();
        var roomy = Text(stage, "Clear the sand", new(600, 60), minSize: 20);
        var narrow = Text(stage, "Clear the sand", new(200, 60), minSize: 20);
        var tight = Text(stage, "Clear the sand", new(50, 60), minSize: 20);

        // No size was set, so 46 is the label's default and the upper limit.
        Assert.Equal(46, roomy.Layout.Size);
        Assert.InRange(narrow.Layout.Size, 21, 45);
        // 100 is half the rectangle's width of 200, its right edge when counted from the middle.
        Assert.True(narrow.Layout.Letters[^1].Pen.X < 100);
        // 50 units would need less than the smallest size, so the text stays at 20 and sticks out.
        Assert.Equal(20, tight.Layout.Size);
    }

    /// <summary>Chinese and Japanese lines end after a punctuation mark unless that makes a line short, and otherwise
    /// where another script begins a new word. No letter stands alone on a line.</summary>
    [Theory]
    [InlineData("Clear the sand\nby the old well", "Clear the|sand|by the old|well")]
    [InlineData("さあ砂だ。掘ろうよ！", "さあ砂だ。|掘ろうよ！")]
    [InlineData("村を出る道を掘る", "村を出る道を|掘る")]
    [InlineData("あ、古いサイロを倒そう", "あ、古い|サイロを|倒そう")]
    [InlineData("砂の、あたらしいもの", "砂の、|あたらしい|もの")]
    [InlineData("古い家のお客さん", "古い|家のお客さん")]
    [InlineData("找到水了，再往下挖吧", "找到水了，|再往下挖吧")]
    [InlineData("清理这片沙子吧你", "清理这片沙子|吧你")]
    [InlineData("清理这片沙子吧！", "清理这片沙|子吧！")]
    [InlineData("清理沙子\n吧", "清理沙子|吧")]
    public void Lines_break_between_words(string text, string expected)
    {
        using var stage = new Stage();
        var label = Text(stage, text, new(225, 400));
        label.wraps = true;

        // Letters on one line share a pen height. As y grows upwards, descending order gives the
        // lines from top to bottom. Spaces at a break are not among the letters.
        var lines = label.Layout.Letters.ToArray().GroupBy(l => l.Pen.Y).OrderByDescending(g => g.Key)
            .Select(g => string.Concat(g.Select(l => (char)l.Code)));
        Assert.Equal(expected, string.Join('|', lines));
    }

    static string Shown(Label label) => string.Concat(label.Layout.Letters.ToArray().Select(l => (char)l.Code));

    /// <summary>
    /// Puts each label on a canvas of its own, so several in one test don't affect each other's
    /// place.
    /// </summary>
    static Label Text(Stage stage, string text, Vector2 size, float minSize = 0)
    {
        var label = new Label { text = text, minSize = minSize };
        stage.Add(Ui.OnScreen("Canvas", Ui.Object("Text", Anchor.Centre, size, default, label)));
        return label;
    }
}
