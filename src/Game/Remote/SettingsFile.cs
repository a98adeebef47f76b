using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote;

/// <summary>Reads settings that people edit by hand. If a value can't be used, the log names it and the setting keeps
/// its default.</summary>
public static class SettingsFile
{
    /// <summary>Sets the public fields that are named in a file of the asset folder.</summary>
    public static void Read(string file, object settings)
    {
        string path = AssetFolder.PathOf(file);
        if (File.Exists(path))
            Fill(file, File.ReadAllText(path), settings);
    }

    public static void Fill(string file, string text, object settings)
    {
        try
        {
            if (DocumentJson.Read(text) is not JsonObject document)
                throw new JsonException("the settings must be an object");
            foreach (var (name, value) in document)
                Set(file, settings, name, value);
        }
        catch (JsonException error)
        {
            Log.Error($"{file}: {error.Message}");
        }
    }

    static void Set(string file, object settings, string name, JsonNode? value)
    {
        try
        {
            if (settings.GetType().GetField(name) is { IsStatic: false } field)
                field.SetValue(settings, Read(value, field.FieldType));
            else
                Log.Error($"{file}, {name}: there is no such setting");
        }
        catch (Exception error)
            when (error is JsonException or FormatException or OverflowException or InvalidCastException)
        {
            Log.Error($"{file}, {name}: {value?.ToJsonString()} can't be used");
        }
    }

    static object Read(JsonNode? value, Type type)
    {
        if (value is not JsonValue single)
            return RecordJson.Read(value?.ToJsonString() ?? "", type);
        object read = Convert.ChangeType(single.ToString(), Nullable.GetUnderlyingType(type) ?? type,
            CultureInfo.InvariantCulture);
        return read is float number && !float.IsFinite(number) ? throw new FormatException() : read;
    }
}
