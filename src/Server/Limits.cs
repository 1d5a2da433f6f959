using System.Text.Json;

namespace Tumbrix.Server;

/// <summary>What no honest request goes beyond.</summary>
internal static class Limits
{
    private const int LongestId = 256,
        LongestList = 1000;

    public static void Check(ReadOnlyMemory<byte> json)
    {
        using var document = JsonDocument.Parse(json);
        Check(document.RootElement, isId: false);
    }

    private static void Check(JsonElement value, bool isId)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                foreach (var member in value.EnumerateObject())
                    Check(member.Value, IsId(member.Name));
                break;
            case JsonValueKind.Array:
                if (value.GetArrayLength() > LongestList)
                    throw Refusal.Unreadable("A list is too long.");
                foreach (var element in value.EnumerateArray())
                    Check(element, isId);
                break;
            case JsonValueKind.String when isId && value.GetString()!.Length > LongestId:
                throw Refusal.Unreadable("An id is too long.");
        }
    }

    private static bool IsId(string name) => name is "id" or "key" or "collection" or "version" || name.EndsWith("_id") || name.EndsWith("_ids");
}
