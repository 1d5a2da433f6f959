using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tumbrix.Engine;

public sealed class JsonFormat
{
    internal JsonFormat(IContractResolver members) => Serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = members,
        // Collections and nested objects come from the text alone, not on top of what a constructor put there.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor,
        // A text that looks like a date stays a text where no date is asked for.
        DateParseHandling = DateParseHandling.None,
        Culture = CultureInfo.InvariantCulture,
    });

    internal JsonSerializer Serializer { get; }

    public string Write(object value)
    {
        var buffer = new StringBuilder();
        Write(value, buffer);
        return buffer.ToString();
    }

    /// <summary>Replaces the buffer's contents, so that one buffer serves many records.</summary>
    public void Write(object value, StringBuilder buffer)
    {
        buffer.Clear();
        using var writer = new JsonTextWriter(new StringWriter(buffer, CultureInfo.InvariantCulture));
        Serializer.Serialize(writer, value);
    }

    /// <summary>Null when the text says null; a broken text throws a <see cref="JsonException"/>.</summary>
    public T? Read<T>(string text) => (T?)Read(text, typeof(T));

    public object? Read(string text, Type type)
    {
        using var reader = Open(text);
        return Serializer.Deserialize(reader, type);
    }

    /// <summary>Members that the text lacks keep their value. A broken text throws and leaves the object as it was.</summary>
    public void Fill(object target, string text)
    {
        using (var check = Open(text))
        {
            int open = 0;
            while (check.Read()) open += check.TokenType switch { JsonToken.StartObject or JsonToken.StartArray => 1, JsonToken.EndObject or JsonToken.EndArray => -1, _ => 0 };
            if (open != 0) throw new JsonReaderException("The text ends too early.");
        }
        using var reader = Open(text);
        Serializer.Populate(reader, target);
    }

    private static JsonTextReader Open(string text) => new(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
}
