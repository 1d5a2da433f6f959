using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tumbrix.Engine;

/// <summary>
/// Everything public that can be read is written; everything that has storage of its own is read again.
/// Nobody tests a member for being there that is never null, so a text without it is refused.
/// </summary>
internal sealed class RecordMembers : DefaultContractResolver
{
    protected override List<MemberInfo> GetSerializableMembers(Type type) =>
        base.GetSerializableMembers(type)
            .FindAll(m => !typeof(Delegate).IsAssignableFrom(m is PropertyInfo p ? p.PropertyType : (m as FieldInfo)?.FieldType));

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var made = base.CreateProperty(member, memberSerialization);
        // An older game may have written "null" where this one has a first value.
        if (IsNeverNull(member))
            made.NullValueHandling = NullValueHandling.Ignore;
        if (made.Writable || member is not PropertyInfo property)
            return made;
        if (property.GetSetMethod(nonPublic: true) is not null)
            made.Writable = true;
        else if (property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is { } field)
        {
            made.ValueProvider = new ReflectionValueProvider(field);
            made.Writable = true;
        }
        return made;
    }

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        // Members that are known but not read belong to no others: they would be written twice.
        if (contract.ExtensionDataSetter is { } keep)
            contract.ExtensionDataSetter = (made, name, value) =>
            {
                if (contract.Properties.GetClosestMatchProperty(name) is null)
                    keep(made, name, value);
            };
        var needed = contract.Properties.Where(p => p.NullValueHandling == NullValueHandling.Ignore).ToArray();
        contract.OnDeserializedCallbacks.Add(
            (made, _) =>
            {
                if (needed.FirstOrDefault(p => p.ValueProvider!.GetValue(made) is null) is { } missing)
                    throw new JsonSerializationException($"{objectType.Name} has no {missing.PropertyName}.");
            }
        );
        return contract;
    }

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        contract.OnDeserializedCallbacks.Add(
            (made, _) =>
            {
                if (contract.CollectionItemType is { IsValueType: false } && ((IEnumerable)made).Cast<object?>().Contains(null))
                    throw new JsonSerializationException("A list has gaps.");
            }
        );
        return contract;
    }

    private static bool IsNeverNull(MemberInfo member) =>
        member switch
        {
            PropertyInfo { PropertyType.IsValueType: false } property => new NullabilityInfoContext().Create(property).ReadState
                == NullabilityState.NotNull,
            FieldInfo { FieldType.IsValueType: false } field => new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull,
            _ => false,
        };
}
