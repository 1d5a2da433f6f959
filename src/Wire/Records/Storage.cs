/*
 * Reads, writes and deletes stored objects that are addressed by collection and key. A read also
 * names the owner, while writes and deletes carry no UserId, so their bodies alone do not tell
 * whose object is meant. Writes are answered by acks that hold a Version but not the value; keep
 * that version, since the next write of the same object has to send it.
 */
namespace BackendHttp;

public sealed class ReadStorageObjectId
{
    public string? Collection,
        Key,
        UserId;
}

public sealed class ReadStorageObjectsRequest
{
    public List<ReadStorageObjectId> ObjectIds = [];
}

public sealed class StorageObject
{
    public string? Collection,
        Key,
        UserId,
        Value,
        Version,
        UpdateTime;
}

public sealed class StorageObjects
{
    public List<StorageObject> Objects = [];
}

/// <summary>Version is that of the stored object which this write replaces, as last seen.</summary>
public sealed class WriteStorageObject
{
    public string? Collection,
        Key,
        Value,
        Version;
}

public sealed class WriteStorageObjectsRequest
{
    public List<WriteStorageObject> Objects = [];
}

public sealed class StorageObjectAck
{
    public string? Collection,
        Key,
        Version,
        UserId;
}

public sealed class StorageObjectAcks
{
    public List<StorageObjectAck> Acks = [];
}

public sealed class DeleteStorageObjectId
{
    public string? Collection,
        Key;
}

public sealed class DeleteStorageObjectsRequest
{
    public List<DeleteStorageObjectId> ObjectIds = [];
}
