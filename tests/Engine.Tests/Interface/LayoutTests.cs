/*
 * Checks where the interface places and sizes its elements. The tests build a tree with Ui.Object,
 * put it on a canvas, add that to a Stage and run frames so that the layout is worked out. Sizes
 * are in canvas units, and Near allows an error of 0.05. Positions are read from the transforms,
 * with y growing upwards.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Xunit;

namespace Dunefall.Engine.Tests.Interface;

public class LayoutTests
{
    /// <summary>
    /// The scale is the same in both directions: 1280 / 2133.33 and 720 / 1200 both give 0.6 pixels
    /// per unit, and 621 / 828 gives 0.75.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 2133.33f, 1200)]
    [InlineData(621, 1344, 828, 1792)]
    [InlineData(960, 1010, 1093.07f, 1150)]
    [InlineData(1000, 1000, 1600, 1600)]
    public void Corners_follow_the_shape_of_the_window(int width, int height, float unitsAcross, float unitsUp)
    {
        using var stage = new Stage();
        Screen.Resize(width, height);
        var settings = Ui.Object("Settings", Anchor.TopRight, new(128, 100), new(-30, -20));
        var bar = Ui.Object("Bar", Anchor.FillBottom, new(-80, 60), new(0, 10));
        var canvas = stage.Add(Ui.OnScreen("Canvas", settings, bar));
        stage.Frames();

        Near(new(unitsAcross, unitsUp), Rect(canvas).Size);
        // The canvas has its origin in the middle, so its top right corner lies at half its size,
        // and the offset is added to that.
        Near(new(unitsAcross / 2 - 30, unitsUp / 2 - 20), OnCanvas(settings, canvas));
        // For an anchor that fills, the width is a difference to the parent's: -80 leaves 40 units
        // free on each side.
        Near(new(unitsAcross - 80, 60), Rect(bar).Size);
        Near(new(0, 10 - unitsUp / 2), OnCanvas(bar, canvas));
    }

    [Fact]
    public void An_element_that_gets_another_parent_keeps_its_place_in_the_world_or_at_its_anchor()
    {
        using var stage = new Stage();
        var icon = Ui.Object("Icon", Anchor.TopLeft, new(50, 50), new(10, -10));
        var card = Ui.Object("Card", Anchor.Centre, new(400, 300), new(100, 50));
        var canvas = stage.Add(Ui.OnScreen("Canvas", icon, card));
        stage.Frames();
        var place = icon.transform.Position;

        // By default the world position survives the change of parent, so the anchored position
        // has to change.
        icon.transform.SetParent(card.transform);
        stage.Frames();
        Near(place, icon.transform.Position);

        // This moves the icon within the card first. Without keepWorldPose the anchored position
        // is kept instead, which puts the icon back where it began.
        Rect(icon).anchoredPosition = new(10, -10);
        icon.transform.SetParent(canvas.transform, keepWorldPose: false);
        stage.Frames();
        Near(place, icon.transform.Position);
    }

    [Fact]
    public void A_list_grows_with_its_rows_but_not_with_hidden_or_ignored_ones()
    {
        using var stage = new Stage();
        SceneObject Row(float height, params Component[] parts) =>
            Ui.Object("Row", Anchor.FillTop, new(0, height), default, parts);
        var hidden = Row(70);
        hidden.SetActive(false);
        // Its own height must be found before the list's: 20 + 5 + 20 = 45.
        var inner = Ui.Object("Inner", Anchor.FillTop, default, default,
            new VerticalLayout { fitsHeight = true, spacing = 5 }, Row(20), Row(20));
        var last = Row(40);
        var list = Ui.Object("List", Anchor.TopLeft, new(200, 0), default,
            new VerticalLayout { fitsHeight = true, spacing = 10, padding = new(8) },
            Row(30), hidden, Row(500, new LayoutElement { ignoreLayout = true }), inner, last);
        stage.Add(Ui.OnScreen("Canvas", list));
        stage.Frames();

        // The sum is 151. The hidden row and the ignored one add neither their height nor a
        // spacing.
        Near(new(200, 8 + 30 + 10 + 45 + 10 + 40 + 8), Rect(list).Size);
        Assert.Equal(-8 - 30 - 10 - 45 - 10, last.transform.LocalPosition.Y, 0.01f);

        // The row adds 70 and one more spacing of 10, so 151 becomes 231. Rebuild does this at
        // once, without a frame.
        hidden.SetActive(true);
        list.Get<LayoutGroup>()!.Rebuild();
        Near(new(200, 231), Rect(list).Size);
    }

    [Fact]
    public void A_grid_has_as_many_rows_as_its_width_requires()
    {
        using var stage = new Stage();
        var last = Ui.Object("Last", Anchor.Centre);
        // Three cells need 3 * 100 + 2 * 10 = 320 of the 330 units and a fourth doesn't fit, so
        // five cells make two rows, 80 + 10 + 80 = 170 high.
        var grid = Ui.Object("Grid", Anchor.TopLeft, new(330, 0), default,
            new GridLayout { cellSize = new(100, 80), spacing = new(10, 10), fitsHeight = true },
            Ui.Object("1", Anchor.Centre), Ui.Object("2", Anchor.Centre),
            Ui.Object("3", Anchor.Centre), Ui.Object("4", Anchor.Centre), last);
        stage.Add(Ui.OnScreen("Canvas", grid));
        stage.Frames();

        Near(new(330, 170), Rect(grid).Size);
        Near(new(100, 80), Rect(last).Size);
        // The fifth cell is the second in the second row. It starts at (110, -90), and its middle
        // lies half a cell further.
        Near(new(110 + 50, -90 - 40), new Vector2(last.transform.LocalPosition.X, last.transform.LocalPosition.Y));
    }

    [Fact]
    public void A_long_text_shrinks_to_make_room_for_what_stands_beside_it()
    {
        using var stage = new Stage();
        Label text = new() { text = "A rather long text", size = 40, minSize = 10, fitsWidth = true };
        Label number = new() { text = "2", size = 40, fitsWidth = true };
        var row = Ui.Object("Row", Anchor.Centre, new(300, 50), default, new HorizontalLayout { spacing = 10 },
            Ui.Object("Picture", Anchor.Centre, new(60, 50)),
            Ui.Object("Text", Anchor.Centre, new(0, 40), default, text),
            Ui.Object("Number", Anchor.Centre, new(0, 40), default, number));
        stage.Add(Ui.OnScreen("Canvas", row));
        stage.Frames(2);
        // Only the text has a smallest size, so it alone gives way; 20 is two gaps of 10.
        Assert.Equal(300 - 60 - 20 - number.PreferredSize.X, text.Rect.Size.X, 0.1f);

        // Texts of the same size shrink together.
        number.text = "2000 and more";
        number.minSize = 10;
        stage.Frames();
        Assert.Equal(300 - 60 - 20, text.Rect.Size.X + number.Rect.Size.X, 0.1f);
        Assert.Equal(text.Rect.Size.X / text.PreferredSize.X, number.Rect.Size.X / number.PreferredSize.X, 0.001f);

        // Once there is room again, the text returns to its full width.
        text.text = "Short";
        number.text = "2";
        stage.Frames();
        Assert.Equal(text.PreferredSize.X, text.Rect.Size.X, 0.1f);
    }

    /// <summary>
    /// Works only for objects made for the interface, whose transform is a RectTransform.
    /// </summary>
    static RectTransform Rect(SceneObject one) => (RectTransform)one.transform;

    /// <summary>
    /// Goes through world space, so it also holds for elements deeper in the tree.
    /// </summary>
    static Vector2 OnCanvas(SceneObject one, SceneObject canvas)
    {
        var place = canvas.transform.InversePoint(one.transform.Position);
        return new Vector2(place.X, place.Y);
    }

    static void Near(Vector2 expected, Vector2 actual) => Near(new Vector3(expected, 0), new Vector3(actual, 0));
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.05f, $"expected {expected}, got {actual}");
}
