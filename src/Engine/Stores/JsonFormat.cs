using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Tumbrix.Engine;

public sealed class JsonFormat
{
    [ThreadStatic]
    private static StringBuilder? s_Spare;

    internal JsonFormat(IContractResolver members) =>
        Serializer = JsonSerializer.Create(
            new JsonSerializerSettings
            {
                ContractResolver = members,
                // Collections and nested objects come from the text alone, not on top of what a constructor put there.
                ObjectCreationHandling = ObjectCreationHandling.Replace,
                ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor,
                // A text that looks like a date stays a text where no date is asked for.
                DateParseHandling = DateParseHandling.None,
                Culture = CultureInfo.InvariantCulture,
            }
        );

    internal JsonSerializer Serializer { get; }

    public string Write(object value)
    {
        // Taken away meanwhile: a record's hook may write a text of its own.
        var buffer = s_Spare ?? new();
        s_Spare = null;
        using (var writer = new JsonTextWriter(new StringWriter(buffer.Clear(), CultureInfo.InvariantCulture)))
            Serializer.Serialize(writer, value);
        s_Spare = buffer;
        return buffer.ToString();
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
        // What is wrong may come last, so it is tried on another object first.
        using (var check = Open(text))
        {
            if (Serializer.Deserialize(check, target.GetType()) is null)
                throw new JsonReaderException("There is no object.");
            while (check.Read()) { }
        }
        using var reader = Open(text);
        Serializer.Populate(reader, target);
    }

    /// <summary>Gives one object all that another of its class would write, but for the members of that base class.</summary>
    public void Copy(object from, object to, Type except)
    {
        foreach (var member in ((JsonObjectContract)Serializer.ContractResolver.ResolveContract(from.GetType())).Properties)
            if (member is { Ignored: false, Writable: true } && member.DeclaringType != except)
                member.ValueProvider!.SetValue(to, member.ValueProvider.GetValue(from));
    }

    /// <summary>Whether the text has a member that this very class declares: the text of another class has none.</summary>
    public bool Fits(Type type, string text)
    {
        var members = ((JsonObjectContract)Serializer.ContractResolver.ResolveContract(type)).Properties;
        using var reader = Open(text);
        while (reader.Read())
        {
            if (
                reader is { Depth: 1, TokenType: JsonToken.PropertyName }
                && members.GetProperty((string)reader.Value!, StringComparison.Ordinal)?.DeclaringType == type
            )
                return true;
        }
        return false;
    }

    /// <summary>The members of the text, at any depth, that reading it as this class would pass over.</summary>
    public IEnumerable<JProperty> UnknownMembers(Type type, JToken text) =>
        (Serializer.ContractResolver.ResolveContract(type), text) switch
        {
            (JsonObjectContract contract, JObject members) => members
                .Properties()
                .SelectMany(m =>
                    contract.Properties.GetClosestMatchProperty(m.Name) is { Ignored: false } known
                        ? UnknownMembers(known.PropertyType!, m.Value)
                        : [m]
                ),
            (JsonArrayContract { CollectionItemType: { } item }, JArray items) => items.SelectMany(i => UnknownMembers(item, i)),
            (JsonDictionaryContract { DictionaryValueType: { } value }, JObject map) => map.PropertyValues()
                .SelectMany(v => UnknownMembers(value, v)),
            _ => [],
        };

    private static JsonTextReader Open(string text) => new(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
}
