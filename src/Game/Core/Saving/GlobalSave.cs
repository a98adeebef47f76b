using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Saving;

/// <summary>Everything that the game has saved: one part for each scene that was visited, and one that belongs to the
/// player.</summary>
public sealed class GlobalSave
{
    [JsonInclude, JsonPropertyName("_scenesSaves")] ListBackedDictionary<string, SceneSave> scenesSaves = [];
    [JsonInclude, JsonPropertyName("_externalSaves")] SceneSave externalSaves = new();

    public ListBackedDictionary<string, SceneSave> ScenesSaves => scenesSaves;
    public SceneSave ExternalSaves => externalSaves;

    public void SaveScene(SceneSave save, string key) => scenesSaves[key] = save;

    public SceneSave? GetSceneSave(string saveKey) => TryGetSceneSave(saveKey, out var save) ? save : null;

    public bool TryGetSceneSave(string saveKey, [NotNullWhen(true)] out SceneSave? save) =>
        scenesSaves.TryGetValue(saveKey, out save);

    public bool HasSceneSave(string saveKey) => scenesSaves.ContainsKey(saveKey);
}
