/*
 * Pairs a request for part of a channel's messages with the list that answers it, whose NextCursor
 * or PrevCursor can serve as Cursor in the following request.
 */
namespace BackendHttp;

public sealed class ListChannelMessagesRequest
{
    public string? ChannelId;
    /// <summary>
    /// Null means that no limit was given, which a plain int could not tell from 0.
    /// </summary>
    public int? Limit;
    public bool? Forward;
    public string? Cursor;
}

public sealed class ChannelMessageList
{
    public List<ChannelMessage> Messages = [];
    public string? NextCursor,
        PrevCursor,
        CacheableCursor;
}

public sealed class ChannelMessage
{
    public string? ChannelId,
        MessageId;
    public int? Code;
    public string? SenderId,
        Content,
        CreateTime,
        UpdateTime;
    public bool? Persistent;
    public string? RoomName,
        GroupId,
        UserIdOne,
        UserIdTwo;
}
