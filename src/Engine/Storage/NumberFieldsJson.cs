using System.Text.Json;
using System.Text.Json.Serialization;

namespace Dunefall.Engine.Storage;

/// <summary>Reads and writes a value as an object of named numbers, such as {"x":1,"y":2}.</summary>
abstract class NumberFieldsJson<T>(params string[] names) : JsonConverter<T>
{
    protected abstract T Make(ReadOnlySpan<float> numbers);
    protected abstract void Take(T value, Span<float> numbers);

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"{type.Name} must be an object");
        Span<float> numbers = stackalloc float[names.Length];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            int place = Array.IndexOf(names, reader.GetString());
            reader.Read();
            if (place >= 0)
                numbers[place] = reader.TokenType == JsonTokenType.Number
                    ? reader.GetSingle()
                    : throw new JsonException($"{names[place]} must be a number");
            else
                reader.Skip();
        }
        return Make(numbers);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        Span<float> numbers = stackalloc float[names.Length];
        Take(value, numbers);
        writer.WriteStartObject();
        for (int i = 0; i < names.Length; i++)
            writer.WriteNumber(names[i], float.IsFinite(numbers[i]) ? numbers[i] : 0);
        writer.WriteEndObject();
    }
}

sealed class Vector2Json() : NumberFieldsJson<Vector2>("x", "y")
{
    protected override Vector2 Make(ReadOnlySpan<float> numbers) => new(numbers);
    protected override void Take(Vector2 value, Span<float> numbers) => value.CopyTo(numbers);
}

sealed class Vector3Json() : NumberFieldsJson<Vector3>("x", "y", "z")
{
    protected override Vector3 Make(ReadOnlySpan<float> numbers) => new(numbers);
    protected override void Take(Vector3 value, Span<float> numbers) => value.CopyTo(numbers);
}

sealed class QuaternionJson() : NumberFieldsJson<Quaternion>("x", "y", "z", "w")
{
    protected override Quaternion Make(ReadOnlySpan<float> numbers) =>
        new(numbers[0], numbers[1], numbers[2], numbers[3]);
    protected override void Take(Quaternion value, Span<float> numbers) =>
        new Vector4(value.X, value.Y, value.Z, value.W).CopyTo(numbers);
}

sealed class ColourJson() : NumberFieldsJson<Colour>("r", "g", "b", "a")
{
    protected override Colour Make(ReadOnlySpan<float> numbers) => new(numbers[0], numbers[1], numbers[2], numbers[3]);
    protected override void Take(Colour value, Span<float> numbers) => value.ToVector().CopyTo(numbers);
}
