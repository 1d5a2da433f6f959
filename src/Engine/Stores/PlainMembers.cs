/*
 * Tells the serializer behind Json.Plain which fields of a class to write and read, and has it
 * call an object's IJsonHooks before writing and after reading.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tumbrix.Engine;

/// <summary>Fields only: the public ones, and private ones marked with [JsonProperty].</summary>
internal sealed class PlainMembers : DefaultContractResolver
{
    protected override List<MemberInfo> GetSerializableMembers(Type type)
    {
        var found = new List<MemberInfo>();
        // Reflection on a class leaves out the private fields of its base classes, so each level
        // is asked for its own. Inserting at the front puts base fields before derived ones.
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
            found.InsertRange(
                0,
                t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(f => (f.IsPublic || f.IsDefined(typeof(JsonPropertyAttribute))) && !typeof(Delegate).IsAssignableFrom(f.FieldType))
            );
        return found;
    }

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        if (!typeof(IJsonHooks).IsAssignableFrom(objectType))
            return contract;
        contract.OnSerializingCallbacks.Add((o, _) => ((IJsonHooks)o).BeforeWriting());
        contract.OnDeserializedCallbacks.Add((o, _) => ((IJsonHooks)o).AfterReading());
        return contract;
    }
}
