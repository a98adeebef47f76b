using Dunefall.Engine.Tweens;
using static Dunefall.Game.Upgrades.Panels.UpgradePanelState;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>The board of an <see cref="UpgradePanel"/>, which opens and closes. Price and clock are its two sides, and
/// it turns round to show the other one.</summary>
sealed class PanelBoard(Transform list, UpgradePanelState expanded, UpgradePanelState collapsed)
{
    public const float SecondsToClose = 0.15f;

    const float SecondsToOpen = 0.25f;
    const float SecondsToExpand = 0.4f;

    /// <summary>Scale of a side that is seen edge-on.</summary>
    static readonly Vector3 edgeOn = new(0, 1, 1);

    readonly Vector3 openScale = list.LocalScale;
    UpgradePanelState? shown;
    Tween? expandedTween;
    Tween? collapsedTween;
    Tween? showTween;
    Tween? leaving;
    Sequence? bounce;

    /// <summary>The side that can be seen.</summary>
    public UpgradePanelState Side => shown ?? expanded;

    public bool IsOpen => list.sceneObject.ActiveSelf && list.LocalScale.Length() > 1e-5f;
    public bool IsOpeningOrClosing => showTween is { IsActive: true };

    /// <summary>Whether the board shrinks away. It keeps its look until it is gone.</summary>
    public bool IsLeaving => leaving is { IsActive: true };
    public bool IsClockTurning => collapsedTween is { IsActive: true };
    public bool IsMoving => IsOpeningOrClosing || bounce is { IsActive: true } || IsTurning;
    public bool IsTurning => expandedTween is { IsActive: true } || IsClockTurning;

    public void Open()
    {
        list.sceneObject.SetActive(true);
        if (bounce is { IsActive: true })
            return;
        list.LocalScale = Vector3.Zero;
        showTween = list.TweenScale(openScale, SecondsToOpen).SetEase(Ease.OutBack);
    }

    public void Close(Action onClosed)
    {
        bounce?.Kill();
        leaving = showTween = list.TweenScale(0, SecondsToClose).SetEase(Ease.Linear).OnComplete(() =>
        {
            list.sceneObject.SetActive(false);
            onClosed();
        });
    }

    public void CloseAtOnce()
    {
        list.LocalScale = Vector3.Zero;
        list.sceneObject.SetActive(false);
    }

    /// <summary>Shrinks the board away, changes it while it can't be seen, and brings it back after some
    /// seconds.</summary>
    public void ComeBack(float delay, Action change)
    {
        bounce?.Kill();
        leaving = list.TweenScale(0, SecondsToClose).SetEase(Ease.Linear);
        bounce = new Sequence(list);
        bounce.Insert(0, leaving).AppendCallback(change)
            .Insert(delay + SecondsToOpen, list.TweenScale(openScale, SecondsToOpen).SetEase(Ease.OutBack));
    }

    /// <summary>Shows one of the two sides. Returns false if it is the one that can be seen already.</summary>
    public bool Turn(State state, bool useAnimation)
    {
        bool collapses = state == State.Collapsed;
        var (target, other) = collapses ? (collapsed, expanded) : (expanded, collapsed);
        if (shown == target)
            return false;
        shown = target;
        if (target.stateEnable == StateEnable.Show)
            return false;
        expandedTween?.Kill();
        collapsedTween?.Kill();
        Transform from = other.stateParent.transform;
        Transform to = target.stateParent.transform;
        if (useAnimation)
        {
            to.LocalScale = edgeOn;
            var closing = from.TweenScale(edgeOn, SecondsToClose).SetEase(Ease.Linear).OnComplete(Leave);
            var opening = to.TweenScale(1, collapses ? SecondsToOpen : SecondsToExpand).SetEase(Ease.OutBack)
                .SetDelay(SecondsToClose);
            (expandedTween, collapsedTween) = collapses ? (closing, opening) : (opening, closing);
        }
        else
        {
            to.LocalScale = Vector3.One;
            Leave();
        }
        return true;

        void Leave()
        {
            from.LocalScale = Vector3.Zero;
            other.HideViews();
        }
    }
}
