using Dunefall.Engine.Drawing;

namespace Dunefall.Engine.Input;

/// <summary>Moves fingers and keys by code in place of a player: <c>Touches.Script.Press(point)</c>, then some frames,
/// then <c>Release()</c>. Each call takes effect in the next frame.</summary>
public sealed class TouchScript : IInputDevices
{
    readonly List<Finger> fingers = [];
    readonly List<int> tapping = [];
    Vector2 steering;
    Vector2 pointer;
    float wheel;
    float wheelInFrame;
    char key;
    char keyInFrame;
    MenuKey? menuKey;
    MenuKey? menuKeyInFrame;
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

    /// <summary>Ends all touches as cancelled, as when the system takes the screen away.</summary>
    public void Cancel()
    {
        IsCancelling = true;
        fingers.Clear();
    }

    /// <summary>Puts a finger down in the next frame and lifts it in the one after.</summary>
    public void Tap(Vector2 point, int finger = 0)
    {
        Press(point, finger);
        tapping.Add(finger);
    }

    /// <summary>Steers as arrow keys and stick do, until it is called with zero.</summary>
    public void Steer(Vector2 direction) =>
        steering = direction.LengthSquared() > 1 ? Vector2.Normalize(direction) : direction;

    public void TurnWheel(float notches) => wheel = notches;

    public void PressKey(char letter) => key = letter;
    public void PressKey(MenuKey wanted) => menuKey = wanted;

    /// <summary>Makes keys and steering count as those of a gamepad.</summary>
    public bool isGamepad;

    /// <summary>Holds down the key that leads to the buttons at the edge of the screen.</summary>
    public bool isButtonsKeyHeld;

    /// <summary>Types text into the field that is being written in; \b is backspace.</summary>
    public void Type(string text) => typing += text;

    (int Width, int Height) IInputDevices.WindowSize => (Screen.Width, Screen.Height);
    Vector2 IInputDevices.Pointer => pointer;
    Vector2 IInputDevices.Steering => steering;
    float IInputDevices.Wheel => wheelInFrame;
    bool IInputDevices.IsGamepadUsed => isGamepad;
    bool IInputDevices.IsButtonsKeyHeld => isButtonsKeyHeld;
    bool IInputDevices.WentDown(char letter) => letter == keyInFrame;

    /// <summary>The pause key also leads back, as on a keyboard and a gamepad.</summary>
    bool IInputDevices.WentDown(MenuKey wanted) =>
        wanted == menuKeyInFrame || (wanted == MenuKey.Back && menuKeyInFrame == MenuKey.Pause);

    string IInputDevices.ReadTyped()
    {
        string typed = typing;
        typing = "";
        return typed;
    }

    int IInputDevices.ReadFingers(Span<Finger> into)
    {
        wheelInFrame = wheel;
        wheel = 0;
        keyInFrame = key;
        key = default;
        menuKeyInFrame = menuKey;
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
