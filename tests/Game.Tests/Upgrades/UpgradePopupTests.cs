using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class UpgradePopupTests : OnStage
{
    static readonly Template line = new("Line", static () =>
    {
        Label name = new();
        Label old = new();
        Label value = new();
        var arrow = new Image();
        var picture = new Image();
        return Rect(
            new UP_PopupSlot { nameText = name, picture = picture, oldValue = old, newValue = value, arrow = arrow },
            Rect(name, Rect(picture)), Rect(old), Rect(value), Rect(arrow));
    });

    readonly UP_Popup popup;

    public UpgradePopupTests()
    {
        var title = new Label();
        var icon = new Image();
        var lines = new GridLayout { spacing = new(0, 5) };
        SceneObject main = Rect();
        SceneObject plate = Rect(Rect(lines));
        popup = new UP_Popup
        {
            levelText = title, icon = icon, mainPanel = (RectTransform)main.transform,
            downImage = (RectTransform)plate.transform, parentSlots = lines,
        };
        stage.Add(Rect(popup, main, plate, Rect(title), Rect(icon)));
        popup.sceneObject.SetActive(false);
    }

    static SceneObject Rect(params EngineObject[] parts)
    {
        var one = new SceneObject("Part", transform: new RectTransform());
        foreach (var part in parts)
            if (part is Component component)
                one.Add(component);
            else
                one.Add((SceneObject)part);
        return one;
    }

    [Theory]
    [InlineData(0, null, 68, 0, 5), InlineData(1, null, 68, 0, 5), InlineData(3, null, 178, -55, 5),
        InlineData(2, 83f, 151, -41.5f, 25)]
    public void The_popups_plate_fits_its_lines(int lines, float? expand, float height, float y, float spacing)
    {
        var slots = Enumerable.Range(1, lines).Select(i => new IUpgradePanelHolder.PopupSlot
        {
            name = "Power", newValue = i, overrideExpandSlots = expand,
            overrideSpacingSlots = expand is null ? null : 25,
        });
        popup.Show(new() { title = "Better", popupSlots = [.. slots] }, 0, 0, line);
        stage.Run(1);
        Assert.True(popup.IsActive && popup.IsShowed);
        Assert.Equal((height, y, spacing),
            (popup.downImage.sizeDelta.Y, popup.downImage.LocalPosition.Y, popup.parentSlots.spacing.Y));
        stage.Run(3);
        Assert.False(popup.IsActive || popup.IsShowed);
        popup.Show(new() { popupSlots = [new()] }, 0, 0, line);
        stage.Run(0.1);
        Assert.Equal((68, 5), (popup.downImage.sizeDelta.Y, popup.parentSlots.spacing.Y));
        Assert.Empty(stage.Problems);
    }
}
