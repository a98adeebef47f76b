using System;
using System.IO;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote;

/// <summary>The folder assets/remote: a file for each table, named like its field without "Json", and settings.json for
/// the single numbers.</summary>
public static class ShippedTables
{
    const string Folder = "remote/";
    const string Suffix = "Json";

    public static string NameOf(string field) =>
        (field.EndsWith(Suffix, StringComparison.Ordinal) ? field[..^Suffix.Length] : field) + ".json";

    public static string PathOf(string field) => AssetFolder.PathOf(Folder + NameOf(field));

    /// <summary>A table that isn't shipped is null: the game's own numbers suffice.</summary>
    public static PlovexGameConfig Read()
    {
        var config = new PlovexGameConfig();
        SettingsFile.Read(Folder + "settings.json", config);
        foreach (var field in typeof(PlovexGameConfig).GetFields())
            if (field.FieldType == typeof(string) && PathOf(field.Name) is var path && File.Exists(path))
                field.SetValue(config, File.ReadAllText(path));
        return config;
    }
}
