using System.Buffers;
using System.Globalization;
using System.IO;
using System.IO.Hashing;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Dunefall.Engine.Storage;

/// <summary>Writes JSON documents with a checksum of their text as the last member, so that even a single wrong bit is
/// noticed. To edit a file by hand, remove its checksum.</summary>
public static class SealedJson
{
    public const string Seal = "checksum";

    static readonly JsonWriterOptions layout =
        new() { Indented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly ArrayBufferWriter<byte> text = new();

    /// <summary>Returns the text of a document. It is valid only until the next document is written.</summary>
    public static ReadOnlySpan<byte> Write<T>(T content, Action<Utf8JsonWriter, T> writeMembers)
    {
        text.ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(text, layout))
        {
            writer.WriteStartObject();
            writeMembers(writer, content);
            writer.Flush();
            writer.WriteString(Seal, Sum(text.WrittenSpan));
            writer.WriteEndObject();
        }
        return text.WrittenSpan;
    }

    /// <summary>Throws if the text is damaged or isn't valid JSON.</summary>
    public static JsonDocument Read(string text)
    {
        var document = JsonDocument.Parse(text);
        if (document.RootElement.TryGetProperty(Seal, out var sum)
            && sum.ToString() != Sum(Encoding.UTF8.GetBytes(Sealed(text))))
            throw new InvalidDataException("its checksum is wrong");
        return document;
    }

    static string Sum(ReadOnlySpan<byte> text) => Crc32.HashToUInt32(text).ToString("x8", CultureInfo.InvariantCulture);

    static string Sealed(string text) =>
        text[..text.LastIndexOf($"\"{Seal}\"", StringComparison.Ordinal)].TrimEnd().TrimEnd(',');
}
