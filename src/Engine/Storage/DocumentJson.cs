using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Dunefall.Engine.Storage;

/// <summary>Reads and writes JSON that is easy to read, for save files and tables. Objects keep their order. If a name
/// is repeated, the last value counts.</summary>
public static class DocumentJson
{
    static readonly JsonSerializerOptions layout = new()
    {
        WriteIndented = true,
        IndentSize = 2,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write(JsonNode? document) => document?.ToJsonString(layout) ?? "null";

    /// <summary>Throws a <see cref="JsonException"/> that names the line if the text isn't valid JSON.</summary>
    public static JsonNode? Read(string text)
    {
        using var document = JsonDocument.Parse(text);
        return Copy(document.RootElement);
    }

    static JsonNode? Copy(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new JsonObject();
                foreach (var member in element.EnumerateObject())
                    members[member.Name] = Copy(member.Value);
                return members;
            case JsonValueKind.Array:
                var items = new JsonArray();
                foreach (var item in element.EnumerateArray())
                    items.Add(Copy(item));
                return items;
            case JsonValueKind.Null:
                return null;
            default:
                return JsonValue.Create(element.Clone());
        }
    }
}
