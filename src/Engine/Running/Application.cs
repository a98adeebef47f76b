using System;

namespace Dunefall.Engine.Running;

/// What happens to the program as a whole: its window is put away or closed.
public static class Application
{
    static Application() => ProcessState.OnReset(() =>
    {
        (Quitting, PauseChanged, FocusChanged) = (null, null, null);
        (IsPaused, HasFocus, IsOnline, Language) = (false, true, true, "en");
        (AddressOpener, Clipboard) = (null, null);
    });

    /// The last moment to save, before the scene ends.
    public static event System.Action? Quitting;

    /// Minimised or back.
    public static event Action<bool>? PauseChanged;
    public static event Action<bool>? FocusChanged;

    /// Of the game, as its saves note it.
    public static string Version { get; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;

    /// Whether the game's services are in reach; yes unless they say otherwise.
    public static bool IsOnline { get; set; } = true;

    /// The player's, as systems name it: "de" or "de_AT.UTF-8". English unless somebody knows better.
    public static string Language { get; set; } = "en";

    /// Set by the program; gets only absolute http and https addresses.
    public static Action<Uri>? AddressOpener { get; set; }

    /// Set by the program; takes texts that the player copies.
    public static Action<string>? Clipboard { get; set; }

    /// False when the text is no absolute http or https address or nothing can open it.
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https") || AddressOpener is null)
        {
            Log.Warning($"\"{address}\" can't be opened");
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
        Guard.Raise(PauseChanged, value);
    }

    public static void SetFocus(bool value)
    {
        if (HasFocus == value)
            return;
        HasFocus = value;
        Guard.Raise(FocusChanged, value);
    }

    /// Raises the quit event and ends the scene.
    public static void End()
    {
        try
        {
            Quitting?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        Scenes.SceneManager.End();
    }
}
