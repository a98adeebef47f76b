using System;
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

/// <summary>The window: its clock and devices drive the game, and each frame shows the scene with the interface over
/// it.</summary>
sealed unsafe partial class GameWindow : IPlatform, IDrawing, IDisposable
{
    /// <summary>GLFW's numbers for: no OpenGL, too old an OpenGL, no fitting pixels, no display.</summary>
    static readonly string[] hopeless = ["65542", "65543", "65545", "65550"];

    /// <summary>Messages of raylib that aren't logged: the game writes its pictures itself, and <see cref="Speakers"/>
    /// tells of lost sound.</summary>
    static readonly string[] hushed = ["Screenshot could not be saved", "AUDIO: "];

    /// <summary>A minimised window needs no more than to hear that it's back or closed.</summary>
    const int FramesWhileAway = 5;

    /// <summary>When more was done already for what is shown later, all else waits for the next frame.</summary>
    static readonly TimeSpan ShortWork = TimeSpan.FromMilliseconds(6);

    static bool isOpen;

    readonly CanvasPainter canvas;
    readonly WorldDrawing world = new();
    int frameRate;

    public IClock Clock { get; } = new RealClock();
    public IInputDevices Devices { get; } = new Devices();

    IInputDevices? IPlatform.Devices => Devices;
    IDrawing? IPlatform.Drawing => this;

    public GameWindow(int width, int height)
    {
        Raylib.SetTraceLogCallback(&Note);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Otherwise drawing a minimised window waits until it's back, and the game could neither save nor end.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, "Dunefall");
        if (!Raylib.IsWindowReady())
            GiveUp();
        isOpen = true;
        Raylib.SetSaveFileDataCallback(&RefuseFile);
        if (OperatingSystem.IsLinux())
            XSetIOErrorHandler(&DisplayLost);
        Raylib.SetWindowMinSize(320, 320);
        Raylib.SetExitKey(KeyboardKey.Null);
        Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        canvas = new CanvasPainter();
    }

    /// <summary>Shows as many frames as can be drawn.</summary>
    public bool IsUnbound { get; init; }

    public bool IsClosing => Raylib.WindowShouldClose();

    public void Draw()
    {
        bool isAway = Raylib.IsWindowMinimized();
        SetFrameRate(isAway ? FramesWhileAway : IsUnbound ? 0 : Screen.frameRate);
        Application.SetPaused(isAway);
        Application.SetFocus(Raylib.IsWindowFocused());
        Raylib.BeginDrawing();
        if (!isAway)
        {
            long start = Stopwatch.GetTimestamp();
            canvas.Prepare();
            world.Draw(canPrepare: Stopwatch.GetElapsedTime(start) < ShortWork);
            canvas.Draw();
        }
        Raylib.EndDrawing();
    }

    void SetFrameRate(int frames)
    {
        if (frames != frameRate)
            Raylib.SetTargetFPS(frameRate = frames);
    }

    public bool SavePicture(string path)
    {
        var image = Raylib.LoadImageFromScreen();
        return Write(image, path);
    }

    /// <summary>Draws it twice as large, so that edges are soft.</summary>
    public bool Photograph(Camera camera, int width, int height, string path)
    {
        var easel = Raylib.LoadRenderTexture(2 * width, 2 * height);
        camera.aspect = (float)width / height;
        try
        {
            if (!world.Draw(camera, new Frame(easel.Id, 2 * width, 2 * height)))
                return false;
            var image = AnimationCaptureTool.RenderTextureToTexture2D(easel);
            Raylib.ImageResize(ref image, width, height);
            return Write(image, path);
        }
        finally
        {
            camera.aspect = null;
            Frame.Window.Begin();
            Raylib.UnloadRenderTexture(easel);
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
    static void Note(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((IntPtr)text, (IntPtr)arguments);
        if (!isOpen && Array.Exists(hopeless, number => message.Contains($"Error: {number}", StringComparison.Ordinal)))
        {
            Log.Message(message);
            GiveUp();
        }
        if (Array.Exists(hushed, text => message.Contains(text, StringComparison.Ordinal)))
            return;
        if ((TraceLogLevel)level >= TraceLogLevel.Error)
            Log.Error(message);
        else
            Log.Warning(message);
    }

    /// <summary>raylib would leave pictures of its own in the working folder whenever a player presses F12.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static CBool RefuseFile(sbyte* name, void* data, int size) => true;

    /// <summary>At once: without a window raylib crashes before it returns.</summary>
    static void GiveUp()
    {
        Console.Error.WriteLine(
            "No window could be opened: Dunefall needs a display and OpenGL 3.3. On Linux install a driver or Mesa (libgl1-mesa-dri).");
        Environment.Exit(2);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    /// <summary>The system ends the program as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int DisplayLost(nint display)
    {
        Log.Warning("The display is gone, so the game ends");
        Application.End();
        Environment.Exit(1);
        return 0;
    }
}
