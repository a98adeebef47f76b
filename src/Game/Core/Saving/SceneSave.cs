using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Saving;

/// <summary>What is stored of one scene, or of the player apart from all scenes: a text by key.</summary>
public sealed class SceneSave
{
    /// <summary>The version of the game that last wrote it; none for what belongs to no scene.</summary>
    public string? saveVersion;
    public ListBackedDictionary<string, string> saveDatas = [];

    public bool FindDataInSave(string key, [NotNullWhen(true)] out string? data) =>
        saveDatas.TryGetValue(key, out data);
}
