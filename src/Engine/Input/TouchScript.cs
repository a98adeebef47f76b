using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;

namespace Dunefall.Engine.Input;

/// <summary>Fingers and keys moved by code instead of by a player: <c>Touches.Script.Press(point)</c>, some frames,
/// <c>Release()</c>. What it is told counts from the next frame on.</summary>
public sealed class TouchScript : IInputDevices
{
    readonly List<Finger> fingers = [];
    readonly List<int> tapping = [];
    Vector2 steering;
    Vector2 pointer;
    float wheel;
    float wheelNow;
    char key;
    char keyNow;
    MenuKey? menuKey;
    MenuKey? menuKeyNow;
    string typing = "";

    internal bool IsPlaying =>
        fingers.Count > 0 || steering != Vector2.Zero || wheel != 0 || key != 0 || menuKey is not null || typing != "";
    internal bool IsCancelling { get; private set; }

    public void Press(Vector2 point, int finger = 0)
    {
        IsCancelling = false;
        Lift(finger);
        fingers.Add(new Finger(finger, point));
        pointer = point;
    }

    public void Move(Vector2 point, int finger = 0)
    {
        for (int i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == finger)
                fingers[i] = new Finger(finger, point);
        pointer = point;
    }

    public void Release(int finger = 0) => Lift(finger);

    /// <summary>As when the system takes the screen away: the touches end as cancelled.</summary>
    public void Cancel()
    {
        IsCancelling = true;
        fingers.Clear();
    }

    /// <summary>Down in the next frame, up in the one after.</summary>
    public void Tap(Vector2 point, int finger = 0)
    {
        Press(point, finger);
        tapping.Add(finger);
    }

    /// <summary>As arrow keys and stick do; zero lets go.</summary>
    public void Steer(Vector2 direction) =>
        steering = direction.LengthSquared() > 1 ? Vector2.Normalize(direction) : direction;

    public void TurnWheel(float notches) => wheel = notches;

    public void PressKey(char letter) => key = letter;
    public void PressKey(MenuKey wanted) => menuKey = wanted;

    /// <summary>Keys and steering count as those of a gamepad.</summary>
    public bool isGamepad;

    /// <summary>The one that leads to the buttons round the screen stays down until it is pressed again or let
    /// go.</summary>
    public bool isButtonsKeyHeld;

    /// <summary>For whoever is being written to; \b steps back.</summary>
    public void Type(string text) => typing += text;

    (int Width, int Height) IInputDevices.WindowSize => (Screen.Width, Screen.Height);
    Vector2 IInputDevices.Pointer => pointer;
    Vector2 IInputDevices.Steering => steering;
    float IInputDevices.Wheel => wheelNow;
    bool IInputDevices.IsGamepadUsed => isGamepad;
    bool IInputDevices.IsButtonsKeyHeld => isButtonsKeyHeld;
    bool IInputDevices.WentDown(char letter) => letter == keyNow;

    /// <summary>Whatever pauses also leads back, as on keyboard and gamepad.</summary>
    bool IInputDevices.WentDown(MenuKey wanted) =>
        wanted == menuKeyNow || (wanted == MenuKey.Back && menuKeyNow == MenuKey.Pause);

    string IInputDevices.ReadTyped()
    {
        string typed = typing;
        typing = "";
        return typed;
    }

    int IInputDevices.ReadFingers(Span<Finger> into)
    {
        wheelNow = wheel;
        wheel = 0;
        keyNow = key;
        key = default;
        menuKeyNow = menuKey;
        menuKey = null;
        int count = Math.Min(into.Length, fingers.Count);
        for (int i = 0; i < count; i++)
            into[i] = fingers[i];
        foreach (int finger in tapping)
            Lift(finger);
        tapping.Clear();
        return count;
    }

    void Lift(int finger) => fingers.RemoveAll(f => f.Id == finger);
}
