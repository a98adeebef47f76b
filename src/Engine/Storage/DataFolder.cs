using System.IO;

namespace Dunefall.Engine.Storage;

/// <summary>The one folder that the game writes to, given at its start.</summary>
public static class DataFolder
{
    public static string Root { get; private set; } = Path.Combine(Path.GetTempPath(), "Dunefall");

    /// <summary>For files of the game's own, such as the save.</summary>
    public static string Persistent => Path.Combine(Root, "persistent");

    public static void Open(string folder)
    {
        Root = Path.GetFullPath(folder);
        Directory.CreateDirectory(Persistent);
        Preferences.Load();
    }
}
