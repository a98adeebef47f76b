using System.Globalization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Texts and numbers that are saved with the player under a key, such as the wallet and the switches for music
/// and sounds.</summary>
public static class SaveServicePrefs
{
    static readonly List<Action> staticOnLoad = [];
    static SaveService? service;

    static SaveServicePrefs() => ProcessState.OnReset(() =>
    {
        service = null;
        onSaveCallback = null;
        staticOnLoad.Clear();
    });

    /// <summary>Raised at every save, after the components of the scene have added their state, for data that belongs
    /// to no scene. Each listener has to catch its own errors, because an error keeps the listeners after it from being
    /// called.</summary>
    public static event Action? onSaveCallback;

    public static void SetString(string key, string value) => SaveService.SetExternalSaveData(key, value);
    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));
    public static void SetFloat(string key, float value) =>
        SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns the default if nothing or an empty text is stored.</summary>
    public static string GetString(string key, string defaultValue = "") =>
        SaveService.GetExternalSaveData(key, out string? text) && text != "" ? text : defaultValue;

    /// <summary>Throws if the stored text isn't a whole number.</summary>
    public static int GetInt(string key, int defaultValue = 0) =>
        GetString(key) is { Length: > 0 } text
            ? int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture)
            : defaultValue;

    /// <summary>Returns the default if the stored text isn't a whole number, and names the key in the log.</summary>
    public static int ReadInt(string key, int defaultValue = 0)
    {
        try
        {
            return GetInt(key, defaultValue);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Error($"\"{key}\" can't be read from the save and begins at {defaultValue}: {error.Message}");
            return defaultValue;
        }
    }

    /// <summary>Throws if the stored text isn't a number.</summary>
    public static float GetFloat(string key, float defaultValue = 0) =>
        GetString(key) is { Length: > 0 } text
            ? float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture)
            : defaultValue;

    public static void Save() => onSaveCallback?.Invoke();

    /// <summary>Runs an action when the save of a scene is loaded: at once if that has happened, and otherwise after
    /// every load until the action is unsubscribed. Meant for objects that exist before the first scene, such as
    /// configuration assets.</summary>
    public static void SubcribeStaticOnLoad(Action action)
    {
        if (service == null)
            DiNodeExternal.TryGet(out service);
        if (service != null)
            action();
        else
            staticOnLoad.Add(action);
    }

    public static void UnsubcribeStaticOnLoad(Action action) => staticOnLoad.Remove(action);

    internal static void StaticOnLoadInvoke()
    {
        try
        {
            foreach (var action in staticOnLoad.ToArray())
                action();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
