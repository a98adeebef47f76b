using System;

namespace Dunefall.Engine.Running;

/// <summary>What happens to the program as a whole: its window is put away or closed.</summary>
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

    /// <summary>The last moment to save, before the scene ends.</summary>
    public static event System.Action? Quitting;

    /// <summary>Minimised or back.</summary>
    public static event Action<bool>? PauseChanged;
    public static event Action<bool>? FocusChanged;

    /// <summary>Of the game, as its saves note it.</summary>
    public static string Version { get; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Whether the game's services are in reach; yes unless they say otherwise.</summary>
    public static bool IsOnline { get; set; } = true;

    /// <summary>The player's, as systems name it: "de" or "de_AT.UTF-8". English unless somebody knows
    /// better.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>Set by the program; gets only absolute http and https addresses.</summary>
    public static Action<Uri>? AddressOpener { get; set; }

    /// <summary>Set by the program; takes texts that the player copies.</summary>
    public static Action<string>? Clipboard { get; set; }

    /// <summary>False when the text is no absolute http or https address or nothing can open it.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")
            || AddressOpener is null)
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
        SafeCall.Raise(PauseChanged, value);
    }

    public static void SetFocus(bool value)
    {
        if (HasFocus == value)
            return;
        HasFocus = value;
        SafeCall.Raise(FocusChanged, value);
    }

    /// <summary>Raises the quit event and ends the scene.</summary>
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
