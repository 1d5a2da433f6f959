using System.Text.Json;

namespace BackendHttp;

/// <summary>The body of every answer whose status is no success.</summary>
public sealed class ErrorAnswer
{
    public int Code;
    public string? Message;
    public JsonElement? Error;
}
