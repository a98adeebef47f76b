using System.IO;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Remote;

/// <summary>Reads the tables in the folder assets/remote. Each table is a file, named like its field without "Json".
/// The file settings.json contains the single numbers.</summary>
public static class ShippedTables
{
    const string Folder = "remote/";
    const string Suffix = "Json";

    public static string NameOf(string field) =>
        (field.EndsWith(Suffix, StringComparison.Ordinal) ? field[..^Suffix.Length] : field) + ".json";

    public static string PathOf(string field) => AssetFolder.PathOf(Folder + NameOf(field));

    /// <summary>Reads all tables. A table without a file stays null, so that the game uses its own numbers.</summary>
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
