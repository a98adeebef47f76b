using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>A button. Its face goes down while a finger is on it, and it answers when the finger is lifted.</summary>
public sealed class Button : Component, ITouchable
{
    const float TravelSeconds = 0.05f;

    float depth;
    double restsUntil;

    public bool interactable = true;

    /// <summary>The part that moves when the button is pressed.</summary>
    public RectTransform? face;
    /// <summary>Height of the rim below the button, in canvas units. It is part of the button, and a press moves the
    /// face down by as much.</summary>
    public float rim;

    /// <summary>Raised when the button is pressed while it isn't locked.</summary>
    public event System.Action? onClick;
    /// <summary>Raised when the button is pressed while it is locked.</summary>
    public event System.Action? onLockedClick;
    /// <summary>Raised when the button is pressed while it is locked and nothing listens
    /// to <see cref="onLockedClick"/>.</summary>
    public event System.Action? onRefused;

    public bool IsPressed { get; private set; }

    /// <summary>True if a press has an effect.</summary>
    public bool CanBePressed => interactable || onLockedClick is not null;

    /// <summary>True while presses don't count.</summary>
    public bool IsResting => GameTime.unscaledTime < restsUntil;

    /// <summary>A locked button takes touches, too, so that the list it belongs to can be dragged by it.</summary>
    bool ITouchable.CanBeTouched => !IsResting;

    /// <summary>Ignores presses for this many seconds. Call this when the button appears or does something else than
    /// before, because the player may still have meant what was there.</summary>
    public void Rest(float seconds) => restsUntil = Math.Max(restsUntil, GameTime.unscaledTime + seconds);

    /// <summary>Acts as if a finger had pressed the button.</summary>
    public void Click()
    {
        if (IsActiveAndEnabled && !IsResting)
            (interactable ? onClick : onLockedClick ?? onRefused)?.Invoke();
    }

    protected override void Update()
    {
        float goal = IsPressed ? 1 : 0;
        if (depth != goal)
            Sink(depth + Math.Clamp(goal - depth, -1, 1) * Math.Min(1, GameTime.unscaledDeltaTime / TravelSeconds));
    }

    protected override void OnDisable()
    {
        IsPressed = false;
        Sink(0);
    }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        bool wasPressed = IsPressed;
        IsPressed = isInside && phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;
        if (phase == TouchPhase.Ended && isInside && wasPressed)
            Click();
    }

    void Sink(float to)
    {
        if (face is not null)
            face.anchoredPosition -= new Vector2(0, (to - depth) * rim);
        depth = to;
    }
}
