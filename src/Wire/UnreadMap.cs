using System.Text.Json;
using System.Text.Json.Serialization;

namespace BackendHttp;

/// <summary>A map whose keys are no texts: it travels as {} and is skipped.</summary>
internal sealed class UnreadMap : JsonConverter<Dictionary<int, InvitationRewardItem>>
{
    public override Dictionary<int, InvitationRewardItem>? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        reader.Skip();
        return null;
    }

    public override void Write(Utf8JsonWriter writer, Dictionary<int, InvitationRewardItem> value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteEndObject();
    }
}
