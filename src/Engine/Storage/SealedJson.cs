using System;
using System.Buffers;
using System.Globalization;
using System.IO;
using System.IO.Hashing;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Dunefall.Engine.Storage;

/// <summary>A document that people can read and whose last member is a checksum of all that stands before it: one wrong
/// bit is found. Whoever edits it by hand takes the checksum out.</summary>
public static class SealedJson
{
    public const string Seal = "checksum";

    static readonly JsonWriterOptions layout =
        new() { Indented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly ArrayBufferWriter<byte> text = new();

    /// <summary>The text is good until the next one is written.</summary>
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

    /// <summary>Throws when it is damaged or no JSON.</summary>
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
