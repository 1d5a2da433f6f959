using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tumbrix.Engine;

/// <summary>Everything public that can be read is written; everything that has storage of its own is read again.</summary>
internal sealed class RecordMembers : DefaultContractResolver
{
    protected override List<MemberInfo> GetSerializableMembers(Type type) =>
        base.GetSerializableMembers(type).FindAll(m => !typeof(Delegate).IsAssignableFrom(m is PropertyInfo p ? p.PropertyType : (m as FieldInfo)?.FieldType));

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var made = base.CreateProperty(member, memberSerialization);
        if (made.Writable || member is not PropertyInfo property) return made;
        if (property.GetSetMethod(nonPublic: true) is not null) made.Writable = true;
        else if (property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is { } field)
        {
            made.ValueProvider = new ReflectionValueProvider(field);
            made.Writable = true;
        }
        return made;
    }
}
