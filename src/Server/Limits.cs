/*
 * Walks a whole JSON body before an endpoint sees it, and refuses long ids, avatar addresses and
 * lists, nulls in lists, and broken Unicode. The public Check parses the bytes and starts the
 * recursion, which judges each string by the name of the member around it. Bytes that are no JSON
 * leave as the parser's JsonException, which LocalServer answers as unreadable.
 */
using System.Text.Json;

namespace Tumbrix.Server;

/// <summary>What no honest request goes beyond.</summary>
internal static class Limits
{
    private const int LongestId = 256,
        LongestAddress = 2000,
        LongestList = 1000;

    public static void Check(ReadOnlyMemory<byte> json)
    {
        // The parser's default depth limit of 64 also bounds the recursion.
        using var document = JsonDocument.Parse(json);
        try
        {
            Check(document.RootElement, name: "");
        }
        catch (InvalidOperationException)
        {
            throw Refusal.Unreadable("A text is no valid Unicode.");
        }
    }

    /// <param name="name">Of the member that holds the value, or the list in which it stands.</param>
    private static void Check(JsonElement value, string name)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                foreach (var member in value.EnumerateObject())
                    Check(member.Value, member.Name);
                break;
            case JsonValueKind.Array:
                if (value.GetArrayLength() > LongestList)
                    throw Refusal.Unreadable("A list is too long.");
                // Elements keep the name of their list, so each text in "user_ids" is held to the
                // length of an id.
                foreach (var element in value.EnumerateArray())
                    Check(element.ValueKind != JsonValueKind.Null ? element : throw Refusal.Unreadable("A list holds a null."), name);
                break;
            case JsonValueKind.String:
                // Counted in UTF-16 units: an id of 256 passes, one of 257 is refused.
                int length = value.GetString()!.Length;
                if (IsId(name) && length > LongestId)
                    throw Refusal.Unreadable("An id is too long.");
                if (name == "avatar_url" && length > LongestAddress)
                    throw Refusal.Unreadable("An address is too long.");
                break;
        }
    }

    private static bool IsId(string name) => name is "id" or "key" or "collection" or "version" || name.EndsWith("_id") || name.EndsWith("_ids");
}
