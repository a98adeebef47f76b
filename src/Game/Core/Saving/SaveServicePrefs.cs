using System;
using System.Collections.Generic;
using System.Globalization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Saving;

/// <summary>Texts and numbers by key that go with the player's save, such as the wallet and the switches for music and
/// sounds.</summary>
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

    /// <summary>The writers of what belongs to no scene, asked at every save after the scene's own. One that throws
    /// costs those after it their turn, so each catches its own errors.</summary>
    public static event Action? onSaveCallback;

    public static void SetString(string key, string value) => SaveService.SetExternalSaveData(key, value);
    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));
    public static void SetFloat(string key, float value) =>
        SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>An empty text counts as none.</summary>
    public static string GetString(string key, string defaultValue = "") =>
        SaveService.GetExternalSaveData(key, out string? text) && text != "" ? text : defaultValue;

    /// <summary>Throws when what is stored is no whole number.</summary>
    public static int GetInt(string key, int defaultValue = 0) =>
        GetString(key) is { Length: > 0 } text
            ? int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture)
            : defaultValue;

    /// <summary>What is no whole number is named in the log and counts as none.</summary>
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

    /// <summary>Throws when what is stored is no number.</summary>
    public static float GetFloat(string key, float defaultValue = 0) =>
        GetString(key) is { Length: > 0 } text
            ? float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture)
            : defaultValue;

    public static void Save() => onSaveCallback?.Invoke();

    /// <summary>For what exists before the first scene, such as a configuration asset: runs now when a scene's save is
    /// loaded, otherwise after each load until it is taken off.</summary>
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
