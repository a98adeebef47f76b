using System.IO;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// <summary>Reads the tables in the folder assets/remote. Each table is a file, named like its field without "Json".
/// The file settings.json contains the single numbers.</summary>
public static class ShippedTables
{
    const string Folder = "remote/";
    const string Settings = "settings.json";
    const string Suffix = "Json";

    public static string NameOf(string field) =>
        (field.EndsWith(Suffix, StringComparison.Ordinal) ? field[..^Suffix.Length] : field) + ".json";

    /// <summary>Reads all tables. A table without a file stays null, so that the game uses its own numbers.</summary>
    public static PlovexGameConfig Read()
    {
        var config = new PlovexGameConfig();
        SettingsFile.Read(Folder + Settings, config);
        string folder = AssetFolder.PathOf(Folder);
        if (!Directory.Exists(folder))
            return config;
        var tables = typeof(PlovexGameConfig).GetFields().Where(static field => field.FieldType == typeof(string))
            .ToDictionary(static field => NameOf(field.Name));
        foreach (string path in Directory.GetFiles(folder, "*.json"))
            if (tables.TryGetValue(Path.GetFileName(path), out var table))
                table.SetValue(config, File.ReadAllText(path));
            else if (Path.GetFileName(path) != Settings)
                Log.Error($"{Folder}{Path.GetFileName(path)}: there is no table with this name");
        return config;
    }
}
