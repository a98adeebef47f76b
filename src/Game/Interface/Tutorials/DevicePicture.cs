using Dunefall.Engine.Input;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Shows the picture for the device that the player used last: a finger, a keyboard or a gamepad. The mouse
/// counts as a finger, and several devices may share a picture.</summary>
public sealed class DevicePicture : Component
{
    public required SceneObject finger;
    public required SceneObject keys;
    public required SceneObject gamepad;

    protected override void OnEnable() => Choose();
    protected override void Update() => Choose();

    void Choose()
    {
        var ownKeys = Keys.IsGamepadUsed ? gamepad : keys;
        var chosen = Keys.AreUsed ? ownKeys : finger;
        foreach (var one in (System.ReadOnlySpan<SceneObject>)[finger, keys, gamepad])
            one.SetActive(one == chosen);
    }
}
