using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Interface.Widgets;

/// <summary>Shows pages side by side. The player swipes from one to the next, and they snap into place.</summary>
public sealed class UIScrollSwipe : Component, IDraggable
{
    /// <summary>A page, with the position of the content while the page is in view and the page's dot in the row
    /// below.</summary>
    public sealed record ScrollPage(float pagePosition, Toggle? toggle = null);

    /// <summary>Canvas units in one frame at which a swipe is fast enough to turn the page.</summary>
    const float FastStep = 10;
    const float SnapSeconds = 0.2f;

    Tween? slide;
    float xTemp;
    float held = float.NaN;
    int swipe = -1;

    public required List<ScrollPage> pages;

    /// <summary>The content that holds all pages.</summary>
    public required RectTransform pagesRect;

    /// <summary>Keeps the player from swiping.</summary>
    public bool isRunning;

    public int currentPage { get; private set; }

    bool ITouchable.CanBeTouched => !IsBusy;

    bool IsBusy => isRunning || slide is { IsActive: true };

    float X
    {
        get => pagesRect.anchoredPosition.X;
        set => pagesRect.anchoredPosition = pagesRect.anchoredPosition with { X = value };
    }

    protected override void OnEnable() => StartRoutine(Reset());

    public void SwipePage(int page)
    {
        pages[page].toggle?.IsOn = true;
        slide = pagesRect.TweenAnchoredPosition(pagesRect.anchoredPosition with { X = pages[page].pagePosition },
            SnapSeconds);
        currentPage = page;
        swipe = -1;
    }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (IsBusy)
            return;
        // The content moves with the finger, so the finger's way is measured on this object.
        if (phase == TouchPhase.Began || !float.IsFinite(held))
        {
            held = point.X;
            xTemp = X;
        }
        else if (phase == TouchPhase.Moved)
            Drag(point.X);
        else if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            held = float.NaN;
            SwipePage(swipe >= 0 ? swipe : NearestPage());
        }
    }

    /// <summary>Moves the pages with the finger. Only the last frame before the finger is lifted decides whether the
    /// page turns, so a swipe that ends slowly doesn't turn it.</summary>
    void Drag(float to)
    {
        X += to - held;
        held = to;
        float step = xTemp - X;
        if (step > FastStep && currentPage < pages.Count - 1)
            swipe = currentPage + 1;
        else if (step < -FastStep && currentPage > 0)
            swipe = currentPage - 1;
        else
            swipe = -1;
        xTemp = X;
    }

    int NearestPage()
    {
        int nearest = 0;
        for (int i = 1; i < pages.Count; i++)
            if (MathF.Abs(pages[i].pagePosition - X) < MathF.Abs(pages[nearest].pagePosition - X))
                nearest = i;
        return nearest;
    }

    /// <summary>Shows the first page once the layout has settled.</summary>
    IEnumerator<Wait> Reset()
    {
        for (int i = 0; i < 3; i++)
            yield return Wait.EndOfFrame;
        X = 0;
        currentPage = 0;
        swipe = -1;
        held = float.NaN;
        if (pages.Count > 0)
            pages[0].toggle?.IsOn = true;
    }
}
