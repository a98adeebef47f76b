using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>Passes each touch on to the button or slider on which it began. A touch that becomes a drag presses no
/// button: the list that contains the button takes over, and without a list the touch is dropped.</summary>
internal static class TouchRouter
{
    static readonly List<Hold> holds = [];

    /// <summary>Pixel at which the last touch began.</summary>
    static Vector2 former;

    static TouchRouter() => ProcessState.OnReset(static () =>
    {
        holds.Clear();
        former = default;
    });

    readonly record struct Hold(int Touch, Component Held, Canvas Canvas, Vector2 Start);

    public static void Run()
    {
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began)
                Begin(touch);
            else
                GoOn(touch);
        if (Touches.Wheel != 0)
            Ui.Find(Touches.Pointer)?.GetInParents<ScrollView>()?.Roll(Touches.Wheel);
    }

    static void Begin(Touch touch)
    {
        bool isIgnored = KeyFocus.Ignores(touch.Position, former);
        former = touch.Position;
        if (touch.IsVirtual || isIgnored || Ui.Find(touch.Position, out var element) is not { } rect
            || !element.Interactable)
            return;
        if (rect.GetInParents<ITouchable>() is not Component { IsActiveAndEnabled: true } held
            || !((ITouchable)held).CanBeTouched)
            return;
        var hold = new Hold(touch.Id, held, element.Canvas, touch.Position);
        holds.Add(hold);
        Tell(hold, touch);
    }

    static void GoOn(Touch touch)
    {
        for (int i = holds.Count - 1; i >= 0; i--)
        {
            var hold = holds[i];
            if (hold.Touch != touch.Id)
                continue;
            if (touch.StartsAnew)
                holds[i] = hold = hold with { Start = touch.Position };
            if (!touch.IsDown || !hold.Held.IsActiveAndEnabled)
                holds.RemoveAt(i);
            else if (hold.Held is not IDraggable && Ui.IsDrag(hold.Start, touch.Position))
            {
                Tell(hold, touch with { Phase = TouchPhase.Cancelled });
                if (hold.Held.GetInParents<IDraggable>() is not Component list)
                {
                    holds.RemoveAt(i);
                    continue;
                }
                holds[i] = hold = hold with { Held = list };
            }
            if (hold.Held.IsActiveAndEnabled)
                Tell(hold, touch);
        }
    }

    static void Tell(Hold hold, Touch touch)
    {
        var rect = (RectTransform)hold.Held.transform;
        // A list would jump when the window changes, unless the finger grips it anew.
        bool isGrippedAnew = touch is { StartsAnew: true, IsDown: true } && hold.Held is IDraggable;
        var phase = isGrippedAnew ? TouchPhase.Began : touch.Phase;
        var point = hold.Canvas.PointUnder(touch.Position) is { } onCanvas
            ? Ui.ToLocal(rect, hold.Canvas, onCanvas)
            : new Vector2(float.NaN);
        try
        {
            ((ITouchable)hold.Held).OnTouch(phase, point, Ui.AreaToTouch(rect).Contains(point));
        }
        catch (System.Exception error)
        {
            Log.Exception(error, hold.Held);
        }
    }
}
