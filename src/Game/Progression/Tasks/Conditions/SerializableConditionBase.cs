using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Holds any kind of condition in a list of a record. It is written as a text that names the kind.</summary>
[JsonConverter(typeof(Converter))]
public sealed class SerializableConditionBase(SerializableCondition? condition)
{
    /// <summary>None for a kind that this game doesn't know.</summary>
    public SerializableCondition? Condition => condition;

    private sealed class Converter : JsonConverter<SerializableConditionBase>
    {
        private const string Kind = "$type",
            Module = "SerializableConditions",
            MainModule = "Tumbrix";

        /// <summary>Stored files name them so. No other class is ever made from a file.</summary>
        private static readonly Dictionary<string, (Type Class, string Module)> s_Kinds = new()
        {
            ["SerializableConditions.SerializableTimeLimitCondition"] = (typeof(SerializableTimeLimitCondition), Module),
            ["SerializableConditions.SerializableConditionUseCard"] = (typeof(SerializableConditionUseCard), Module),
            ["_Game.Common.Tasks.SerializableDontLoseCondition"] = (typeof(SerializableDontLoseCondition), MainModule),
            ["_Game.Common.Tasks.SerializableBuildingLevelCondition"] = (typeof(SerializableBuildingLevelCondition), MainModule),
        };

        public override void WriteJson(JsonWriter writer, SerializableConditionBase? value, JsonSerializer serializer)
        {
            if (value?.Condition is not { } condition)
            {
                writer.WriteNull();
                return;
            }
            var (name, (_, module)) = s_Kinds.First(kind => kind.Value.Class == condition.GetType());
            var json = JObject.Parse(Json.Record.Write(condition));
            json.AddFirst(new JProperty(Kind, $"{name}, {module}"));
            writer.WriteValue(json.ToString(Formatting.None));
        }

        public override SerializableConditionBase ReadJson(
            JsonReader reader,
            Type objectType,
            SerializableConditionBase? existingValue,
            bool hasExistingValue,
            JsonSerializer serializer
        )
        {
            // Older games wrote a null in the place of what they could not read.
            if (reader.TokenType == JsonToken.Null)
                return new(null);
            string text = reader.Value as string ?? "";
            try
            {
                string name = ((string?)JObject.Parse(text)[Kind] ?? "").Split(',')[0];
                if (s_Kinds.TryGetValue(name, out var kind))
                    return new((SerializableCondition?)Json.Record.Read(text, kind.Class));
            }
            catch (JsonException)
            {
                // It is reported below, like a kind that is unknown.
            }
            ZorvicLogger.LogError($"A task's condition can't be read and is left out: {text}");
            return new(null);
        }
    }
}
