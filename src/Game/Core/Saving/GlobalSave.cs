using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Saving;

/// <summary>Everything that the game has saved: one part for each scene that was visited, and one that belongs to the
/// player.</summary>
public sealed class GlobalSave
{
    [JsonInclude] ListBackedDictionary<string, SceneSave> _scenesSaves = [];
    [JsonInclude] SceneSave _externalSaves = new();

    public ListBackedDictionary<string, SceneSave> ScenesSaves => _scenesSaves;
    public SceneSave ExternalSaves => _externalSaves;

    public void SaveScene(SceneSave save, string key) => _scenesSaves[key] = save;

    public SceneSave? GetSceneSave(string saveKey) => TryGetSceneSave(saveKey, out var save) ? save : null;

    public bool TryGetSceneSave(string saveKey, [NotNullWhen(true)] out SceneSave? save) =>
        _scenesSaves.TryGetValue(saveKey, out save);

    public bool HasSceneSave(string saveKey) => _scenesSaves.ContainsKey(saveKey);
}
