using System.IO;

namespace Dunefall.Engine.Assets;

/// <summary>The folder "assets" beside the program, which holds models, sounds, texts and tables.</summary>
public static class AssetFolder
{
    public static string Root { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>Returns the full path of a file in the asset folder. Throws if the
    /// name leads out of the folder.</summary>
    public static string PathOf(string name)
    {
        string path = Path.GetFullPath(Path.Combine(Root, name));
        return path.StartsWith(Path.GetFullPath(Root) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path
            : throw new ArgumentException($"\"{name}\" is outside the asset folder");
    }
}
