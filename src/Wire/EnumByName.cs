using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace BackendHttp;

/// <summary>Enumerators travel as names and are read from names and numbers. An unknown one makes the whole text unreadable.</summary>
internal sealed class EnumByName<T> : JsonConverter<T>
    where T : struct, Enum
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        string? text = reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => Encoding.UTF8.GetString(reader.ValueSpan),
            _ => null,
        };
        return Enum.TryParse(text, out T value) && Enum.IsDefined(value) ? value : throw new JsonException($"This is no {typeof(T).Name}.");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
}
