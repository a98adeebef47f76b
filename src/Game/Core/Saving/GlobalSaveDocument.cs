using System.Text.Json;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Core.Saving;

/// <summary>Converts a save to and from JSON that people can read: an object for each scene, whose members are its
/// records.</summary>
static class GlobalSaveDocument
{
    const string Scenes = "ScenesSaves";
    const string External = "ExternalSaves";
    const string Version = "saveVersion";
    const string Records = "saveDatas";

    /// <summary>Returns the save as a text, which is only valid until the next one is written.</summary>
    public static ReadOnlySpan<byte> Write(GlobalSave save) => SealedJson.Write(save, static (writer, save) =>
    {
        writer.WriteStartObject(Scenes);
        foreach (var (key, scene) in save.ScenesSaves)
            Write(writer, key, scene);
        writer.WriteEndObject();
        Write(writer, External, save.ExternalSaves);
    });

    /// <summary>Throws if the text isn't a save. Unknown members are ignored.</summary>
    public static GlobalSave Read(string text)
    {
        using var document = SealedJson.Read(text);
        bool hasScenes = document.RootElement.TryGetProperty(Scenes, out var scenes);
        bool hasExternal = document.RootElement.TryGetProperty(External, out var external);
        if (!hasScenes && !hasExternal)
            throw new JsonException("It holds no save");
        var save = new GlobalSave();
        if (hasScenes)
            foreach (var member in scenes.EnumerateObject())
            {
                var scene = new SceneSave();
                Read(member.Value, scene);
                save.SaveScene(scene, member.Name);
            }
        if (hasExternal)
            Read(external, save.ExternalSaves);
        return save;
    }

    static void Write(Utf8JsonWriter writer, string key, SceneSave scene)
    {
        writer.WriteStartObject(key);
        writer.WriteString(Version, scene.saveVersion);
        writer.WriteStartObject(Records);
        foreach (var (name, record) in scene.saveDatas)
            writer.WriteString(name, record);
        writer.WriteEndObject();
        writer.WriteEndObject();
    }

    static void Read(JsonElement element, SceneSave scene)
    {
        if (element.TryGetProperty(Version, out var version))
            scene.saveVersion = version.ToString() is { Length: > 0 } text ? text : null;
        if (element.TryGetProperty(Records, out var records))
            foreach (var record in records.EnumerateObject())
                scene.saveDatas[record.Name] = record.Value.ToString();
    }
}
