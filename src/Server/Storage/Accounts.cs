/*
 * Finds, creates, changes and removes accounts, together with the credentials and sessions that
 * lead to them. Lookups by id, session, credential or invite code all end in Row, which builds the
 * Account; a miss gives null. Nothing here opens a transaction, so a caller whose steps belong
 * together, such as a check followed by Create or the two writes of Merge, wraps them in
 * Database.InTransaction. Times are passed in as seconds, which keeps one request on one clock
 * reading.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using BackendHttp;
using Microsoft.Data.Sqlite;

namespace Tumbrix.Server;

/// <summary>Accounts, what opens them, and their sessions. Of credentials and tokens only hashes are kept.</summary>
internal sealed class Accounts(Database database, bool isRepeatable)
{
    private const long SessionSeconds = 7 * 86400;
    private const int PasswordRounds = 600_000,
        SaltLength = 16;

    // Without letters and digits that look alike.
    private const string CodeLetters = "ABCDEFGHJKMNPQRSTUVWXYZ23456789";
    private const int CodeLength = 6;

    public Account? Find(string id) => database.First($"SELECT * FROM accounts WHERE id = {id}", Row);

    /// <summary>
    /// The expiry is checked here too, because SignIn is what clears old rows and an expired one
    /// may still lie there.
    /// </summary>
    public Account? OfSession(string token, long now) =>
        database.First($"SELECT accounts.* FROM sessions JOIN accounts ON id = account WHERE token_hash = {Hash(token)} AND expires > {now}", Row);

    public Account? OfCredential(string kind, string identity) =>
        database.First($"SELECT accounts.* FROM credentials JOIN accounts ON id = account WHERE kind = {kind} AND identity = {Hash(identity)}", Row);

    /// <summary>
    /// The alphabet has capitals only, so a code in small letters must be raised before it comes
    /// here.
    /// </summary>
    public static bool IsInviteCode(string text) => text.Length == CodeLength && text.All(CodeLetters.Contains);

    public Account? OfInviteCode(string code) => database.First($"SELECT * FROM accounts WHERE invite_code = {code}", Row);

    public int CountInvited(Account account) => database.First($"SELECT COUNT(*) FROM accounts WHERE invited_by = {account.Id}", x => x.GetInt32(0));

    /// <summary>
    /// New accounts hold 0, so the first number given is 1001; with 1500 as the highest, the next
    /// is 1501. Nothing is reserved: the number counts as taken only once Save has stored it.
    /// </summary>
    public int NextClubNumber() => Math.Max(1000, database.First($"SELECT MAX(club_number) FROM accounts", x => x.GetInt32(0))) + 1;

    public Account Create(long now)
    {
        string code;
        // The column is UNIQUE, so a code already in use is drawn again rather than left to fail
        // the insert.
        do code = RandomNumberGenerator.GetString(CodeLetters, CodeLength);
        while (OfInviteCode(code) != null);
        var account = new Account
        {
            Id = NewId(now),
            Created = now,
            InviteCode = code,
        };
        // The values go in by column order, as Row reads them, so both must follow the accounts
        // table in Database.
        database.Write(
            $"""
            INSERT INTO accounts VALUES ({account.Id}, {now}, {account.Name}, {account.Avatar}, {account.AvatarUrl}, {account.Country}, 0, 0, 0, 0, {code}, NULL)
            """
        );
        return account;
    }

    private string NewId(long now)
    {
        for (int attempt = 0; ; attempt++)
        {
            // In repeatable mode the id follows from the time alone: for now = 5 it hashes 5000,
            // and if that account exists 5001, and so on.
            var id = isRepeatable ? new Guid(SHA256.HashData(BitConverter.GetBytes(now * 1000 + attempt)).AsSpan(0, 16)) : Guid.NewGuid();
            if (Find(id.ToString()) is null)
                return id.ToString();
        }
    }

    /// <summary>
    /// Writes all but the id, the creation time and the invite code, so the last of two copies
    /// saved wins in full.
    /// </summary>
    public void Save(Account x) =>
        database.Write(
            $"""
            UPDATE accounts SET name = {x.Name}, avatar = {x.Avatar}, avatar_url = {x.AvatarUrl}, country = {x.Country}, subscription = {(int)
                x.Subscription},
                badge_best = {x.BadgeBest}, badge_count = {x.BadgeCount}, club_number = {x.ClubNumber}, invited_by = {x.InvitedBy} WHERE id = {x.Id}
            """
        );

    /// <summary>
    /// Credentials, sessions, objects and features go with the row, by ON DELETE CASCADE. The
    /// invited_by of others is plain text and stays.
    /// </summary>
    public void Delete(Account account) => database.Write($"DELETE FROM accounts WHERE id = {account.Id}");

    /// <summary>
    /// When the kind and identity already exist, the row keeps its account and only the password is
    /// replaced, by null if none is given.
    /// </summary>
    public void Link(Account account, string kind, string identity, byte[]? password = null) =>
        database.Write(
            $"""
            INSERT INTO credentials VALUES ({kind}, {Hash(identity)}, {account.Id}, {password}) ON CONFLICT DO UPDATE SET password = excluded.password
            """
        );

    public void Unlink(Account account, string kind, string identity)
    {
        // An empty identity stands for all credentials of that kind.
        if (identity.Length == 0)
            database.Write($"DELETE FROM credentials WHERE account = {account.Id} AND kind = {kind}");
        else
            database.Write($"DELETE FROM credentials WHERE account = {account.Id} AND kind = {kind} AND identity = {Hash(identity)}");
    }

    /// <summary>All that opened the other account opens this one from now on, and the other is gone.</summary>
    public void Merge(Account into, Account other)
    {
        // This must come before the delete, which would take the credentials along by cascade.
        // Sessions are not moved, so those of the other account end.
        database.Write($"UPDATE credentials SET account = {into.Id} WHERE account = {other.Id}");
        Delete(other);
    }

    public Session SignIn(Account account, bool created, long now)
    {
        long expires = now + SessionSeconds;
        // Has the three dotted parts of a JWT, but the last is 32 random bytes and no signature.
        // OfSession compares the hash of the whole text and takes account and expiry from the
        // table, not from the token.
        string token = string.Join(
            '.',
            Part("""{"typ":"JWT"}"""),
            Part($$"""{"exp":{{expires}},"uid":"{{account.Id}}"}"""),
            Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32))
        );
        database.Write($"DELETE FROM sessions WHERE expires <= {now}");
        database.Write($"INSERT INTO sessions VALUES ({Hash(token)}, {account.Id}, {expires})");
        return new()
        {
            Created = created,
            Token = token,
            UserId = account.Id,
        };

        static string Part(string json) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(json));
    }

    /// <summary>
    /// Null both for an unknown address and for a credential without a password.
    /// </summary>
    public byte[]? PasswordOf(string email) =>
        database.First($"SELECT password FROM credentials WHERE kind = 'email' AND identity = {Hash(email)}", x =>
            x.IsDBNull(0) ? null : (byte[])x[0]
        );

    /// <summary>Salt and hash of a password; slow on purpose, so never call it in a transaction.</summary>
    public static byte[] HashPassword(string password, byte[]? like = null)
    {
        // To check a password, pass the stored value as like: its first 16 bytes are the salt, so
        // the right password gives the same 48 bytes again.
        byte[] salt = like?[..SaltLength] ?? RandomNumberGenerator.GetBytes(SaltLength);
        return [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, PasswordRounds, HashAlgorithmName.SHA256, 32)];
    }

    /// <summary>
    /// Carries no salt, since rows are found by equal hashes. One changed letter, even in case,
    /// finds nothing.
    /// </summary>
    private static byte[] Hash(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    private static Account Row(SqliteDataReader x) =>
        new()
        {
            Id = x.GetString(0),
            Created = x.GetInt64(1),
            Name = x.GetString(2),
            Avatar = x.GetString(3),
            AvatarUrl = x.GetString(4),
            Country = x.GetString(5),
            Subscription = (SubscriptionType)x.GetInt32(6),
            BadgeBest = x.GetInt32(7),
            BadgeCount = x.GetInt32(8),
            ClubNumber = x.GetInt32(9),
            InviteCode = x.GetString(10),
            InvitedBy = x.IsDBNull(11) ? null : x.GetString(11),
        };
}
