/*
 * Stores and returns small text values by account, collection and key. Write hands out a new
 * version with each value it saves, and the game must send that version back to replace the value.
 * Read gives the current version along with the value, so a device that was refused can read again
 * and catch up.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>The game's save records. Each write must know the version that it replaces, so that no device overwrites another's progress unseen.</summary>
internal sealed class Records(Database database)
{
    /// <summary>
    /// Counted in UTF-8 bytes, not characters: 1 &lt;&lt; 20 is 1,048,576.
    /// </summary>
    private const int LargestValue = 1 << 20;

    public StorageObjects Read(Account account, ReadStorageObjectsRequest request)
    {
        var answer = new StorageObjects();
        foreach (var id in request.ObjectIds)
        {
            // An object of another owner is left out without an error. A null or empty owner means
            // the caller.
            if (id.UserId is { Length: > 0 } owner && owner != account.Id)
                continue;
            // A key without a row adds nothing, so the answer can be shorter than the request.
            answer.Objects.AddRange(
                database.Read(
                    $"SELECT value, version, updated FROM objects WHERE account = {account.Id} AND collection = {id.Collection ?? ""} AND key = {id.Key ?? ""}",
                    x => new StorageObject
                    {
                        Collection = id.Collection ?? "",
                        Key = id.Key ?? "",
                        UserId = account.Id,
                        Value = x.GetString(0),
                        Version = x.GetString(1),
                        UpdateTime = DateTimeOffset.FromUnixTimeSeconds(x.GetInt64(2)).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'"),
                    }
                )
            );
        }
        return answer;
    }

    public StorageObjectAcks Write(Account account, WriteStorageObjectsRequest request, long now)
    {
        var answer = new StorageObjectAcks();
        foreach (var x in request.Objects)
        {
            string collection = x.Collection ?? "",
                key = x.Key ?? "",
                value = x.Value ?? "";
            if (System.Text.Encoding.UTF8.GetByteCount(value) > LargestValue)
                throw Refusal.TooLarge();
            string? stored = database.First(
                $"SELECT version FROM objects WHERE account = {account.Id} AND collection = {collection} AND key = {key}",
                r => r.GetString(0)
            );
            // A first write passes with whatever version it names, because nothing is replaced.
            // After that, only the stored version is accepted.
            if (stored != null && stored != x.Version)
                throw Refusal.BadVersion();
            // The version is random and says nothing about order; it can only be compared for
            // equality. Even saving the same value again makes the old version stale.
            string version = Guid.NewGuid().ToString("N");
            database.Write(
                $"""
                INSERT INTO objects VALUES ({account.Id}, {collection}, {key}, {value}, {version}, {now})
                ON CONFLICT DO UPDATE SET value = excluded.value, version = excluded.version, updated = excluded.updated
                """
            );
            answer.Acks.Add(
                new()
                {
                    Collection = collection,
                    Key = key,
                    Version = version,
                    UserId = account.Id,
                }
            );
        }
        return answer;
    }
}
