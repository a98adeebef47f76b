using Dunefall.Engine.Interface;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.CraftTable;

/// <summary>Composes the notice that something is ready (green) or that there is a new recipe (teal). It covers no
/// counters, because it may stay for a while.</summary>
static class CraftNotice
{
    const float Radius = 40;

    static readonly Vector2 size = new(540, 158);
    static readonly Vector2 narrow = new(420, 158);

    public static UIPopupUnlockRecipe Compose()
    {
        var icon = new Image();
        var text = new Label { size = 50, minSize = 30, alignment = Alignment.Left, outline = Palette.Shadow };
        SceneObject ready = Plate(Palette.Green, Palette.GreenLip);
        SceneObject news = Plate(Palette.Teal, Palette.TealLip);
        var notice = new UIPopupUnlockRecipe { icon = icon, label = text, whenReady = ready, whenNew = news };
        var middle = Anchor.Top.By(0.5f, 0.5f);
        Ui.Object("Notice", middle, default, default, notice,
            new ScreenPlace { wide = new(middle, 60, -120, size), portrait = new(middle, 49, -541, narrow) },
            Shapes.Shadow(Radius), ready, news,
            QuestCard.Badge(icon, new Vector2(92, -79)),
            Ui.Object("Text", Anchor.Fill, new Vector2(-200, -30), new Vector2(80, 0), text)).SetActive(false);
        return notice;
    }

    static SceneObject Plate(Colour colour, Colour lip) =>
        Ui.Object("Plate", Anchor.Fill, default, default, Shapes.Fill("Lip", lip, Radius, down: 10),
            Shapes.Fill("Face", colour, Radius));
}
