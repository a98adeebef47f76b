using System;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>Answers when it is pressed and let go. Its face goes down while the finger is on it.</summary>
public sealed class Button : Component, ITouchable
{
    const float TravelSeconds = 0.05f;

    float depth;

    public bool interactable = true;

    /// <summary>What moves when pressed, and how far: by the height of the lip below it.</summary>
    public RectTransform? face;
    public float travel = 10;

    /// <summary>Pressed, pressed while it is locked, and pressed while it is locked and nobody helps.</summary>
    public event System.Action? onClick;
    public event System.Action? onLockedClick;
    public event System.Action? onRefused;

    public bool IsPressed { get; private set; }

    /// <summary>A press leads to something.</summary>
    public bool CanBePressed => interactable || onLockedClick is not null;

    /// <summary>A list is dragged by its locked buttons, too.</summary>
    bool ITouchable.CanBeTouched => true;

    /// <summary>As if a finger had pressed it.</summary>
    public void Click()
    {
        if (IsActiveAndEnabled)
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
            face.anchoredPosition -= new Vector2(0, (to - depth) * travel);
        depth = to;
    }
}
