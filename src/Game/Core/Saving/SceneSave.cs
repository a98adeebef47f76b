using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Saving;

/// <summary>The saved texts of one scene, or of the player, by their keys.</summary>
public sealed class SceneSave
{
    /// <summary>The version of the game that last saved this scene. Null for the player's texts.</summary>
    public string? saveVersion;
    public ListBackedDictionary<string, string> saveDatas = [];

    public bool FindDataInSave(string key, [NotNullWhen(true)] out string? data) =>
        saveDatas.TryGetValue(key, out data);
}
