using System.Diagnostics;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Dunefall.Drawing;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Interface;
using Raylib_cs;

namespace Dunefall;

/// <summary>The game's window. It provides the clock and the input devices, and draws the scene and the interface in
/// each frame.</summary>
sealed unsafe partial class GameWindow : IPlatform, IDrawing, IDisposable
{
    /// <summary>Errors of the window library, GLFW, after which no window can open: no OpenGL, an OpenGL that is too
    /// old, no suitable pixel format, no display.</summary>
    static readonly string[] fatalErrors = ["65542", "65543", "65545", "65550"];

    /// <summary>Parts of raylib's messages that aren't logged: its own screenshots are switched off on purpose, and
    /// <see cref="Speakers"/> reports when the sound is lost.</summary>
    static readonly string[] ignoredMessages = ["Screenshot could not be saved", "AUDIO: "];

    /// <summary>A minimised window only has to notice when it is restored or closed.</summary>
    const int FramesPerSecondWhileMinimised = 5;

    /// <summary>If preparing the interface took longer than this, the scene prepares nothing in the same
    /// frame.</summary>
    static readonly TimeSpan longestPreparation = TimeSpan.FromMilliseconds(6);

    static bool isOpen;

    readonly CanvasPainter canvas;
    readonly WorldDrawing world = new();
    int frameRate;

    public IClock Clock { get; } = new RealClock();
    public IInputDevices Devices { get; }

    IInputDevices? IPlatform.Devices => Devices;
    IDrawing? IPlatform.Drawing => this;

    public GameWindow(int width, int height, Gamepads? pads = null)
    {
        Devices = new Devices(pads ?? new Gamepads());
        Raylib.SetTraceLogCallback(&WriteToLog);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Without AlwaysRunWindow, drawing a minimised window waits until it is restored, and the game could neither
        // save nor end in the meantime.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, "Dunefall");
        if (!Raylib.IsWindowReady())
            EndWithoutWindow();
        isOpen = true;
        Raylib.SetSaveFileDataCallback(&RefuseScreenshot);
        if (OperatingSystem.IsLinux())
            XSetIOErrorHandler(&EndWithoutDisplay);
        Raylib.SetWindowMinSize(320, 320);
        Raylib.SetExitKey(KeyboardKey.Null);
        Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        canvas = new CanvasPainter();
    }

    /// <summary>Draws as many frames per second as the machine can.</summary>
    public bool HasUnlimitedFrameRate { get; init; }

    public bool IsClosing => Raylib.WindowShouldClose();

    public void Draw()
    {
        bool isMinimised = Raylib.IsWindowMinimized();
        int usualFrameRate = HasUnlimitedFrameRate ? 0 : Screen.frameRate;
        SetFrameRate(isMinimised ? FramesPerSecondWhileMinimised : usualFrameRate);
        Application.SetPaused(isMinimised);
        Application.SetFocus(Raylib.IsWindowFocused());
        Raylib.BeginDrawing();
        if (!isMinimised)
        {
            long start = Stopwatch.GetTimestamp();
            canvas.Prepare();
            world.Draw(canPrepare: Stopwatch.GetElapsedTime(start) < longestPreparation);
            canvas.Draw();
        }
        Raylib.EndDrawing();
    }

    void SetFrameRate(int framesPerSecond)
    {
        if (framesPerSecond != frameRate)
            Raylib.SetTargetFPS(frameRate = framesPerSecond);
    }

    public bool SavePicture(string path)
    {
        var image = Raylib.LoadImageFromScreen();
        return Write(image, path);
    }

    /// <summary>Writes what a camera sees as a PNG. The picture is drawn twice as large and then shrunk, which smooths
    /// its edges.</summary>
    public bool Photograph(Camera camera, int width, int height, string path)
    {
        var texture = Raylib.LoadRenderTexture(2 * width, 2 * height);
        camera.aspect = (float)width / height;
        try
        {
            if (!world.Draw(camera, new DrawTarget(texture.Id, 2 * width, 2 * height)))
                return false;
            var image = AnimationCaptureTool.RenderTextureToTexture2D(texture);
            Raylib.ImageResize(ref image, width, height);
            return Write(image, path);
        }
        finally
        {
            camera.aspect = null;
            DrawTarget.Window.Begin();
            Raylib.UnloadRenderTexture(texture);
        }
    }

    static bool Write(Image image, string path)
    {
        int size = 0;
        sbyte* png = null;
        try
        {
            fixed (byte* ending = ".png\0"u8)
                png = (sbyte*)Raylib.ExportImageToMemory(image, (sbyte*)ending, &size);
            if (png is null)
                return false;
            File.WriteAllBytes(path, new ReadOnlySpan<byte>(png, size));
            return true;
        }
        catch (Exception error)
            when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Warning(error.Message);
            return false;
        }
        finally
        {
            Raylib.MemFree(png);
            Raylib.UnloadImage(image);
        }
    }

    public void Dispose()
    {
        canvas.Dispose();
        world.Dispose();
        Raylib.CloseWindow();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void WriteToLog(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((IntPtr)text, (IntPtr)arguments);
        if (!isOpen
            && Array.Exists(fatalErrors, number => message.Contains($"Error: {number}", StringComparison.Ordinal)))
        {
            Log.Message(message);
            EndWithoutWindow();
        }
        if (Array.Exists(ignoredMessages, text => message.Contains(text, StringComparison.Ordinal)))
            return;
        if ((TraceLogLevel)level >= TraceLogLevel.Error)
            Log.Error(message);
        else
            Log.Warning(message);
    }

    /// <summary>Keeps raylib from saving screenshots of its own. It would write one into the working folder whenever
    /// the player presses F12.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static CBool RefuseScreenshot(sbyte* name, void* data, int size) => true;

    /// <summary>Explains that no window can open, and ends the program. It must end at once, because raylib would crash
    /// without a window.</summary>
    static void EndWithoutWindow()
    {
        Console.Error.WriteLine(
            "No window could be opened: Dunefall needs a display and OpenGL 3.3. "
            + "On Linux, install a graphics driver or Mesa (libgl1-mesa-dri).");
        Environment.Exit(2);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    /// <summary>Called when the connection to the display breaks. The system ends the program as soon as this method
    /// returns, so the game is saved first.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int EndWithoutDisplay(nint display)
    {
        Log.Warning("The display is gone, so the game ends");
        Application.End();
        Environment.Exit(1);
        return 0;
    }
}
