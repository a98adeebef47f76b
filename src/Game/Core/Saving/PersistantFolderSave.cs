using System.IO;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Core.Saving;

/// <summary>Stores the save in a file that people can read.</summary>
public sealed class PersistantFolderSave : SaveMethod
{
    static string Folder => Path.Combine(DataFolder.Persistent, "Saves");

    string FilePath => Path.Combine(Folder, globalKey + ".json");

    public override void ClearAllSaves() => ClearSavesFolder();

    public static void ClearSavesFolder()
    {
        if (Directory.Exists(Folder))
            Directory.Delete(Folder, recursive: true);
    }

    protected override GlobalSave? Read() => SafeFile.Read(FilePath, GlobalSaveDocument.Read);

    protected override void Write(GlobalSave globalSave) =>
        SafeFile.Write(FilePath, GlobalSaveDocument.Write(globalSave));
}
