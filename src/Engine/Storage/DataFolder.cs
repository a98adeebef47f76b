using System.IO;

namespace Dunefall.Engine.Storage;

/// <summary>The only folder that the game writes to. The program sets it at the start.</summary>
public static class DataFolder
{
    public static string Root { get; private set; } = Path.Combine(Path.GetTempPath(), "Dunefall");

    /// <summary>Folder for the game's own files, such as the save.</summary>
    public static string Persistent => Path.Combine(Root, "persistent");

    public static void Open(string folder)
    {
        Root = Path.GetFullPath(folder);
        Directory.CreateDirectory(Persistent);
        Preferences.Load();
    }
}
