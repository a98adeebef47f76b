using System.IO;

namespace Dunefall.Engine.Storage;

/// The one folder that the game writes to, given at its start.
public static class DataFolder
{
    public static string Root { get; private set; } = Path.Combine(Path.GetTempPath(), "Dunefall");

    /// For files of the game's own, such as the save.
    public static string Persistent => Path.Combine(Root, "persistent");

    public static void Open(string folder)
    {
        Root = Path.GetFullPath(folder);
        Directory.CreateDirectory(Persistent);
        Preferences.Load();
    }
}
