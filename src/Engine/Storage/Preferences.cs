using System.Globalization;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Storage;

/// <summary>Small settings, stored by key as texts or numbers. They are written
/// to disk by <see cref="Flush"/>.</summary>
public static class Preferences
{
    static readonly Dictionary<string, string> values = [];
    static bool hasChanges;

    static Preferences() => ProcessState.OnReset(values.Clear);

    static string FilePath => Path.Combine(DataFolder.Root, "preferences.json");

    public static bool Has(string key) => values.ContainsKey(key);

    public static string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : fallback;

    public static void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? old) && old == value)
            return;
        values[key] = value;
        hasChanges = true;
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Delete(string key) => hasChanges |= values.Remove(key);

    public static void DeleteAll()
    {
        hasChanges |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes the settings to disk. Returns false if that fails; the settings then stay in memory,
    /// and the next call tries again. It also does so if the disk has refused to flush them.</summary>
    public static bool Flush()
    {
        if (!hasChanges && !SafeFile.IsRefused(FilePath))
            return true;
        try
        {
            SafeFile.Write(FilePath, SealedJson.Write(values, static (writer, values) =>
            {
                foreach (var (key, value) in values)
                    writer.WriteString(key, value);
            }));
            hasChanges = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings can't be written: {error.Message}");
            return false;
        }
    }

    internal static void Load()
    {
        values.Clear();
        hasChanges = false;
        using var document = SafeFile.Read(FilePath, SealedJson.Read);
        if (document is null)
            return;
        foreach (var setting in document.RootElement.EnumerateObject())
            if (setting.Name != SealedJson.Seal)
                values[setting.Name] = setting.Value.ToString();
    }
}
