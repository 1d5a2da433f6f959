/*
 * Asks for a debug push notification, either with its content spelled out or by a template id and
 * tags; the answers have no members.
 */
namespace BackendHttp;

public sealed class PushServiceSendStringNotificationDebugRequest
{
    public Dictionary<string, string> Content = [];
}

public sealed class PushServiceSendTemplateNotificationDebugRequest
{
    public Dictionary<string, string> Tags = [];
    public string? TemplateId;
}

public sealed class PushServiceSendStringNotificationDebugResponse;

public sealed class PushServiceSendTemplateNotificationDebugResponse;
