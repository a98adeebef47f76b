using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Raylib_cs;
using SDL;
using Xunit;

namespace Dunefall.Tests;

/// <summary>Tests that click, or that wait until nobody has touched anything for a while. They need a display at which
/// nobody can sit.</summary>
public sealed partial class DesktopTests : IDisposable
{
    const string X11 = "libX11.so.6";
    const string XTest = "libXtst.so.6";
    const int WindowPixels = 320;

    readonly string folder;

    public DesktopTests()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has an X server");
        Assert.SkipWhen(Clicks.display == 0, "There is no display");
        bool hasWindowManager = XGetSelectionOwner(Clicks.display, XInternAtom(Clicks.display, "WM_S0", false)) != 0;
        Assert.SkipWhen(hasWindowManager, "Somebody may be at work on this desktop");
        folder = Directory.CreateTempSubdirectory("dunefall").FullName;
        DataFolder.Open(folder);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>A click on the window's own button may maximise it, so that the pointer lies over the game
    /// afterwards.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_click_that_is_shorter_than_a_frame_counts_only_if_it_was_made_over_the_game(bool isOverGame)
    {
        Assert.SkipUnless(NativeLibrary.TryLoad(XTest, out _), "The library that clicks is missing");
        using var window = new GameWindow(WindowPixels, WindowPixels);
        using var stage = new Stage(window);
        Raylib.SetWindowPosition(0, 0);
        Point(isOverGame ? WindowPixels / 2 : 2 * WindowPixels);
        stage.Frames(3);
        _ = XTestFakeButtonEvent(Clicks.display, 1, true, 0);
        _ = XTestFakeButtonEvent(Clicks.display, 1, false, 0);
        _ = XSync(Clicks.display, false);
        Raylib.SetWindowSize(3 * WindowPixels, 3 * WindowPixels);
        WaitUntil(() => Raylib.GetScreenWidth() == 3 * WindowPixels && Raylib.IsCursorOnScreen());
        stage.Frames();
        Assert.Equal(isOverGame ? 1 : 0, Touches.Count);
    }

    /// <summary>The screen goes dark when nobody has been there for some minutes, and no system counts
    /// gamepads.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_system_learns_that_somebody_is_there_when_he_uses_a_gamepad_for_the_game(bool isForGame)
    {
        using var stage = new Stage();
        Gamepads.Open();
        using var pads = new Gamepads();
        var devices = new Devices(pads);
        using var pad = new VirtualPad();
        pads.Look();
        // A new gamepad first reports what is already pushed.
        Thread.Sleep(150);
        Assert.True(SpinWait.SpinUntil(static () => IdleTime.Milliseconds > 1050, 10_000));
        pads.Look();
        long before = IdleTime.Milliseconds;
        Application.SetFocus(isForGame);
        pad.Stick = Vector2.UnitX;
        pads.Look();
        stage.Frames();
        Assert.Equal(isForGame, devices.Steering != Vector2.Zero);
        Assert.Equal(isForGame, IdleTime.Milliseconds < before);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    static void Point(int pixel)
    {
        _ = XWarpPointer(Clicks.display, 0, XDefaultRootWindow(Clicks.display), 0, 0, 0, 0, pixel, pixel);
        _ = XSync(Clicks.display, false);
    }

    static void WaitUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Raylib.PollInputEvents();
        return done();
    }, 10_000));

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool isKnown);

    [LibraryImport(X11)]
    private static partial nuint XGetSelectionOwner(nint display, nuint selection);

    [LibraryImport(X11)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X11)]
    private static partial int XWarpPointer(nint display, nuint from, nuint to, int fromX, int fromY, uint width,
        uint height, int x, int y);

    [LibraryImport(X11)]
    private static partial int XSync(nint display, [MarshalAs(UnmanagedType.Bool)] bool discards);

    [LibraryImport(XTest)]
    private static partial int XTestFakeButtonEvent(nint display, uint button,
        [MarshalAs(UnmanagedType.Bool)] bool isDown, nuint delay);
}
