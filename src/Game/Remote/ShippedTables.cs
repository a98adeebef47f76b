using System;
using System.IO;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote;

/// The folder assets/remote: a file for each table, named like its setting without "Json", and settings.json for the
/// single numbers.
public static class ShippedTables
{
    const string Folder = "remote/", Numbers = "settings.json", Suffix = "Json";

    public static string NameOf(string field) => (field.EndsWith(Suffix, StringComparison.Ordinal) ? field[..^Suffix.Length] : field) + ".json";

    public static string PathOf(string field) => AssetFolder.PathOf(Folder + NameOf(field));

    /// What is missing or unreadable keeps its default.
    public static PlovexGameConfig Read()
    {
        var config = new PlovexGameConfig();
        var numbers = ReadNumbers();
        foreach (var field in typeof(PlovexGameConfig).GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.FieldType == typeof(string))
                field.SetValue(config, File.Exists(PathOf(field.Name)) ? File.ReadAllText(PathOf(field.Name)) : null);
            else if (numbers?[field.Name] is { } number)
                ReadNumber(field, config, number);
        return config;
    }

    static JsonObject? ReadNumbers()
    {
        string path = AssetFolder.PathOf(Folder + Numbers);
        if (!File.Exists(path))
            return null;
        try
        {
            return DocumentJson.Read(File.ReadAllText(path)) as JsonObject;
        }
        catch (JsonException error)
        {
            Log.Error($"{Numbers}: {error.Message}");
            return null;
        }
    }

    static void ReadNumber(FieldInfo field, PlovexGameConfig config, JsonNode number)
    {
        if (int.TryParse(number.ToString(), out int value))
            field.SetValue(config, value);
        else
            Log.Error($"{Numbers}, {field.Name}: \"{number}\" is no whole number");
    }
}
