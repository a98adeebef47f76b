using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Panels;

/// <summary>The board that hangs in front of the hero where he can pay or make something.</summary>
static class HangingBoard
{
    static readonly Vector2 size = new(Signboard.Width, 210);

    /// <summary>Composes the board. It follows the hero whenever it is open, unless <paramref name="isForHero"/> says
    /// otherwise. The <paramref name="parts"/> are placed on it.</summary>
    public static SceneObject Compose(Func<bool>? isForHero, params ReadOnlySpan<EngineObject> parts)
    {
        var canvas = Ui.InWorld("Plate", default, size);
        var board = Ui.Object("Board", Anchor.Top, size);
        var whole = new CanvasGroup();
        canvas.Get<Canvas>()!.order = SignOrder.Price;
        ((RectTransform)canvas.transform).pivot = Anchor.Top.Pivot;
        canvas.Add(board, whole, new HangsBeforeHero { board = board.transform, isForHero = isForHero },
            new GivesWay { group = whole });
        foreach (var part in parts)
            (part is Component ? canvas : board).Add(part);
        return canvas;
    }
}
