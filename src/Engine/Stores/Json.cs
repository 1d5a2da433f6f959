using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>The two ways in which objects of the game become text.</summary>
public static class Json
{
    /// <summary>For save records: public readable properties, public fields and members marked with [JsonProperty]; never events.</summary>
    public static JsonFormat Record { get; } = new(new RecordMembers());

    /// <summary>For small values: public fields and marked ones, by name. Objects with <see cref="IJsonHooks"/> hear of it.</summary>
    public static JsonFormat Plain { get; } = new(new PlainMembers());

    /// <summary>Reads a free value again: what a field of type object holds after its record was read.</summary>
    public static T? As<T>(object? value)
    {
        if (value is T already)
            return already;
        if (value is null)
            return default;
        var token = value as JToken ?? JToken.FromObject(value, Record.Serializer);
        return token.ToObject<T>(Record.Serializer);
    }
}

/// <summary>An object that prepares itself for <see cref="Json.Plain"/>.</summary>
public interface IJsonHooks
{
    void BeforeWriting();

    void AfterReading();
}
