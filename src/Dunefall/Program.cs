using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using Dunefall;
using Dunefall.Content;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Storage;
using Microsoft.Win32;
using Raylib_cs;

const int millisecondsToSave = 100;

Console.SetOut(new BackgroundWriter(Console.Out));
Console.SetError(new BackgroundWriter(Console.Error));
var log = new LogFile();
if (Options.Read(args, Console.Error, out int exitCode) is not { } options)
    return exitCode;

FolderLock folder;
try
{
    folder = new FolderLock(options.DataFolder);
    log.Open(options.DataFolder);
}
catch (Exception error)
    when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
{
    Console.Error.WriteLine($"The data folder \"{options.DataFolder}\" can't be used: {error.Message}");
    return 2;
}

using (folder)
using (log)
{
    SafeFile.beforeWriting = folder.Keep;
    _ = CodeWarmUp.Prepare();
    try
    {
        using var pads = new Gamepads();
        // The window is never closed by the game, because closing can wait forever, for example for a clipboard that
        // doesn't answer. The system closes it when the program ends.
        var window = new GameWindow(options.Width, options.Height, pads);
        pads.Start();
        using var speakers = new Speakers();
        AudioMixer.PlayThrough(speakers);
        return Play(window, pads, options);
    }
    catch (Exception error)
    {
        Log.Message(error.ToString());
        Log.Error($"The game can't go on: {error.Message}");
        return 1;
    }
}

static int Play(GameWindow window, Gamepads pads, Options options)
{
    bool interrupted = false;
    var saved = new ManualResetEventSlim();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
    // When the player logs off or shuts the computer down, Windows sends SIGTERM only to services.
    if (OperatingSystem.IsWindows())
        SystemEvents.SessionEnded += (_, _) => StopAndSave();
    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        StopAndSave();
    }
    void StopAndSave()
    {
        interrupted = true;
        // After a terminal was closed or the player has logged off, Windows ends the program as soon as this method
        // returns. The game has to be saved before that.
        saved.Wait();
    }

    SafeFile.patience = millisecondsToSave;
    Application.Language = PlayerLanguage.Name;
    Application.AddressOpener = Browser.Open;
    Application.Clipboard = Raylib.SetClipboardText;
    Screen.photographer = window.Photograph;
    HapticDevice.Played += pads.Vibrate;
    HapticDevice.isThere = () => pads.AreConnected;
    // Each game is random in its own way, but two pictures taken with the same options look the same.
    if (options.Picture is null)
        GameRandom.Seed(Environment.TickCount);
    try
    {
        Launch.Begin(options.DataFolder, options.Scene, options.IsDebug, options.Step,
            isTrial: options.Step is not null);
        var loop = new GameLoop(window);
        double playedFrom = double.MaxValue;
        while (!interrupted && !window.IsClosing)
        {
            loop.RunFrame();
            if (playedFrom == double.MaxValue && Launch.IsWorldSeen)
                playedFrom = GameTime.realTime;
            if (options.Picture is not { } path || GameTime.realTime < playedFrom + options.PictureDelaySeconds)
                continue;
            if (window.SavePicture(path))
                return 0;
            Console.Error.WriteLine($"The picture \"{path}\" can't be written");
            return 2;
        }
        return 0;
    }
    finally
    {
        Application.End();
        saved.Set();
    }
}
