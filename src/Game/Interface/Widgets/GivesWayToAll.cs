using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Fades out a hint on the screen while anything else is to be seen in its place, such as a sign or a button,
/// and while the player reads a window or watches a scene. Once he has had time to read the hint, it stays away. Cards
/// in the world don't move aside for it.</summary>
public sealed class GivesWayToAll(CanvasGroup group) : Listed<GivesWayToAll>
{
    const float FadeSeconds = 0.15f;

    /// <summary>Seconds for which the player still has to see the hint until he has read it.</summary>
    public float secondsToRead = 8;

    /// <summary>True while the player can read the hint.</summary>
    public bool IsReadable => IsActiveAndEnabled && group.alpha == 1;
    public bool IsRead => secondsToRead <= 0;

    static bool IsPlayerElsewhere => Spotlight.IsCovered || Spotlight.IsWatching;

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
        if (IsReadable)
            secondsToRead -= GameTime.deltaTime;
        bool givesWay = IsRead || IsPlayerElsewhere || IsInTheWay;
        group.Fade(!givesWay, GameTime.unscaledDeltaTime / FadeSeconds);
    }
}
