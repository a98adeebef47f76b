using System;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// Answers when it is pressed and let go. Its face goes down while the finger is on it.
public sealed class Button : Component, ITouchable
{
    public bool interactable = true;

    /// What moves when pressed, and how far: by the height of the lip below it.
    public RectTransform? face;
    public float travel = 10;

    public event System.Action? onClick;

    public bool IsPressed { get; private set; }

    bool ITouchable.CanBeTouched => interactable;

    /// As if a finger had pressed it; does nothing while it is locked.
    public void Click()
    {
        if (interactable && IsActiveAndEnabled)
            onClick?.Invoke();
    }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
    }
}
