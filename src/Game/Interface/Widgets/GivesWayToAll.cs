using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Fades out a hint on the screen while anything else is to be seen in its place, such as a sign or a button.
/// Cards in the world don't move aside for the hint.</summary>
public sealed class GivesWayToAll(CanvasGroup group) : Listed<GivesWayToAll>
{
    const float FadeSeconds = 0.15f;

    /// <summary>True while the player can read the hint.</summary>
    public bool IsReadable => IsActiveAndEnabled && group.alpha == 1;

    bool IsInTheWay
    {
        get
        {
            var area = Ui.AreaOnScreen((RectTransform)transform);
            foreach (ref readonly var one in CanvasRunner.Elements)
                if (one is { IsSeen: true, Canvas.isHiddenByThings: false, Graphic: { } other }
                    && other.sceneObject.IsActive && !other.transform.IsBelow(transform)
                    && area.Meets(Ui.AreaOnScreen(other.Rect)))
                    return true;
            return false;
        }
    }

    /// <summary>Returns true for a part of a hint that gives way to everything else.</summary>
    public static bool Owns(Graphic part)
    {
        foreach (var hint in All)
            if (part.transform.IsBelow(hint.transform))
                return true;
        return false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        group.alpha = 0;
    }

    protected override void LateUpdate()
    {
        float step = GameTime.unscaledDeltaTime / FadeSeconds;
        group.alpha = Math.Clamp(group.alpha + (IsInTheWay ? -step : step), 0, 1);
    }
}
