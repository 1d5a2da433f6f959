using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace BackendHttp;

/// <summary>Records to JSON and back. Absent members are left out; a missing member keeps the value that its constructor gave.</summary>
public static class WireJson
{
    private static readonly JsonSerializerOptions s_Options = new()
    {
        TypeInfoResolver = WireContext.Default.WithAddedModifier(IgnoreNullLists),
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static byte[] Write(object record) => JsonSerializer.SerializeToUtf8Bytes(record, Info(record.GetType()));

    /// <exception cref="JsonException">The text is no object of this kind.</exception>
    public static T Read<T>(ReadOnlySpan<byte> json) => (T)Read(json, typeof(T));

    /// <inheritdoc cref="Read{T}"/>
    public static object Read(ReadOnlySpan<byte> json, Type type) =>
        JsonSerializer.Deserialize(json, Info(type)) ?? throw new JsonException("There is no object.");

    internal static JsonTypeInfo Info(Type type) => s_Options.GetTypeInfo(type);

    /// <summary>Nobody tests a list for being there, so "null" must not take it away.</summary>
    private static void IgnoreNullLists(JsonTypeInfo info)
    {
        foreach (var member in info.Properties)
        {
            if (member.Set is not { } set || member.IsSetNullable || !typeof(ICollection).IsAssignableFrom(member.PropertyType))
                continue;
            member.Set = (record, value) =>
            {
                if (value != null)
                    set(record, value);
            };
        }
    }
}
