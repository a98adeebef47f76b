using System;
using System.IO;

namespace Dunefall.Engine.Assets;

/// <summary>Where models, sounds, texts and tables lie: the folder "assets" beside the program.</summary>
public static class AssetFolder
{
    public static string Root { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The full path of a file named relative to the folder; names that lead out of it are refused.</summary>
    public static string PathOf(string name)
    {
        string path = Path.GetFullPath(Path.Combine(Root, name));
        return path.StartsWith(Path.GetFullPath(Root) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path
            : throw new ArgumentException($"\"{name}\" is outside the asset folder");
    }
}
