using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Dunefall.Tests;

/// <summary>A gamepad that only exists in this process. The library for gamepads treats it like a real one.</summary>
sealed unsafe class VirtualPad : IDisposable
{
    const int LeftX = (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX;
    const int LeftY = (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY;

    readonly GCHandle self;
    readonly SDL_JoystickID number;

    /// <summary>The buttons that are held down.</summary>
    public HashSet<SDL_GamepadButton> Buttons { get; } = [];

    /// <summary>Where the left stick points, with y upwards.</summary>
    public Vector2 Stick { get; set; }

    /// <summary>The force of each vibration that this gamepad was told to make. Zero ends one.</summary>
    public List<int> Felt { get; } = [];

    /// <summary>Called when the gamepad should vibrate.</summary>
    public Action? OnVibrate { get; init; }

    /// <summary>Plugs in a gamepad with the usual four buttons, cross and sticks.</summary>
    public VirtualPad()
    {
        self = GCHandle.Alloc(this);
        SDL_INIT_INTERFACE(out SDL_VirtualJoystickDesc kind);
        kind.type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD;
        kind.naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT;
        kind.nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT + 1;
        kind.userdata = GCHandle.ToIntPtr(self);
        kind.Update = &Report;
        kind.Rumble = &Vibrate;
        number = SDL_AttachVirtualJoystick(&kind);
        Assert.NotEqual(default, number);
    }

    /// <summary>Pulls the gamepad out.</summary>
    public void Dispose()
    {
        SDL_DetachVirtualJoystick(number);
        self.Free();
    }

    static VirtualPad Find(nint self) => (VirtualPad)GCHandle.FromIntPtr(self).Target!;

    /// <summary>Called when the library wants to know what the gamepad does. From real gamepads, it also learns only
    /// after it has opened them what is already pushed.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Report(nint self)
    {
        var pad = Find(self);
        var device = SDL_GetJoystickFromID(pad.number);
        for (var button = SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH;
             button <= SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT; button++)
            SDL_SetJoystickVirtualButton(device, (int)button, pad.Buttons.Contains(button));
        SDL_SetJoystickVirtualAxis(device, LeftX, (short)(pad.Stick.X * short.MaxValue));
        SDL_SetJoystickVirtualAxis(device, LeftY, (short)(-pad.Stick.Y * short.MaxValue));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Vibrate(nint self, ushort strong, ushort weak)
    {
        var pad = Find(self);
        pad.Felt.Add(strong);
        pad.OnVibrate?.Invoke();
        return true;
    }
}
