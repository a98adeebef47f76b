using Dunefall.Engine.Storage;

namespace Dunefall.Engine.Running;

/// <summary>The program as a whole: its version, its window's state and what it asks of the system.</summary>
public static class Application
{
    static Application() => ProcessState.OnReset(() =>
    {
        Quitting = null;
        PauseChanged = null;
        FocusChanged = null;
        IsPaused = false;
        HasFocus = true;
        IsOnline = true;
        Language = "en";
        AddressOpener = null;
        Clipboard = null;
    });

    /// <summary>Raised before the program closes and the scene ends: the last moment to save.</summary>
    public static event System.Action? Quitting;

    /// <summary>Raised with true when the window is minimised, and with false when it is back.</summary>
    public static event Action<bool>? PauseChanged;
    public static event Action<bool>? FocusChanged;

    /// <summary>The game's version, which saves note, such as "1.3.0".</summary>
    public static string Version { get; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Whether online services can be reached. True until the game finds out otherwise.</summary>
    public static bool IsOnline { get; set; } = true;

    /// <summary>The player's language as the system names it, such as "de" or "de_AT.UTF-8".
    /// English until the program sets it.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>Opens an address in the browser. Set by the program; gets only
    /// absolute http and https addresses.</summary>
    public static Action<Uri>? AddressOpener { get; set; }

    /// <summary>Puts text on the clipboard. Set by the program.</summary>
    public static Action<string>? Clipboard { get; set; }

    /// <summary>Opens a web address. Returns false if the text isn't an absolute http or https
    /// address, or if nothing can open it.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")
            || AddressOpener is null)
        {
            Log.Warning($"\"{address}\" can't be opened, because it is no web address or there is no browser");
            return false;
        }
        AddressOpener(uri);
        return true;
    }

    public static void Copy(string text) => Clipboard?.Invoke(text);

    public static void SetPaused(bool value)
    {
        if (IsPaused == value)
            return;
        IsPaused = value;
        SafeCall.Raise(PauseChanged, value);
    }

    public static void SetFocus(bool value)
    {
        if (HasFocus == value)
            return;
        HasFocus = value;
        SafeCall.Raise(FocusChanged, value);
    }

    /// <summary>Raises <see cref="Quitting"/> and ends the scene. Every way in which the game ends comes
    /// here.</summary>
    public static void End()
    {
        SafeFile.BePatient();
        try
        {
            Quitting?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        // A disk that refuses the save needs no more time.
        if (!SafeFile.IsAnyRefused)
            SafeFile.WaitForDisk(SafeFile.patience);
        Scenes.SceneManager.End();
    }
}
