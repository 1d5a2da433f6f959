/*
 * Owns the single SQLite connection and turns interpolated strings into parameterised commands.
 * Open prepares the folder and calls OpenWhole, which sets the journal, checks the file and lets
 * Upgrade bring the schema up to date before anyone gets the object. Afterwards requests run
 * inside InTransaction, whose lock gives them turns on the connection. Read, First and Write take
 * no lock themselves, so threads that share the database must call them from within that work.
 */
using Microsoft.Data.Sqlite;

namespace Tumbrix.Server;

/// <summary>The one file behind the server. Values are written as {value} in the SQL text and reach it as parameters.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>Step n leads from schema n to n + 1. Only add steps.</summary>
    private static readonly string[] s_Schema =
    [
        """
            CREATE TABLE accounts (id TEXT PRIMARY KEY, created INTEGER NOT NULL, name TEXT NOT NULL, avatar TEXT NOT NULL, avatar_url TEXT NOT NULL,
                country TEXT NOT NULL, subscription INTEGER NOT NULL, badge_best INTEGER NOT NULL, badge_count INTEGER NOT NULL,
                club_number INTEGER NOT NULL, invite_code TEXT NOT NULL UNIQUE, invited_by TEXT) WITHOUT ROWID;
            CREATE INDEX accounts_invited_by ON accounts (invited_by);
            CREATE TABLE credentials (kind TEXT NOT NULL, identity BLOB NOT NULL, account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, password BLOB,
                PRIMARY KEY (kind, identity)) WITHOUT ROWID;
            CREATE INDEX credentials_account ON credentials (account);
            CREATE TABLE sessions (token_hash BLOB PRIMARY KEY, account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, expires INTEGER NOT NULL) WITHOUT ROWID;
            CREATE INDEX sessions_account ON sessions (account);
            CREATE TABLE objects (account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, collection TEXT NOT NULL, key TEXT NOT NULL,
                value TEXT NOT NULL, version TEXT NOT NULL, updated INTEGER NOT NULL, PRIMARY KEY (account, collection, key));
            CREATE TABLE features (account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, feature TEXT NOT NULL, state TEXT NOT NULL,
                PRIMARY KEY (account, feature)) WITHOUT ROWID;
            """,
    ];

    private readonly SqliteConnection m_Connection;
    private readonly Lock m_Turn = new();

    private Database(string path)
    {
        // ForeignKeys makes the cascades of the schema work, on which Accounts.Delete relies.
        // Without pooling, Dispose really closes the file, so that Open can move it.
        m_Connection = new(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                ForeignKeys = true,
            }.ToString()
        );
        m_Connection.Open();
    }

    /// <summary>Opens the file of a folder. A damaged one is put aside and a new one begins.</summary>
    public static Database Open(string folder, Action<string> log)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string path = Path.Combine(folder, "server.db");
        // Only SQLite's codes for a corrupt file (11) and for one that is no database (26), or a
        // failed check, count as damage. Other errors, such as a schema that is too new, reach the
        // caller and leave the file in place.
        try
        {
            return OpenWhole(path);
        }
        catch (Exception e) when (e is SqliteException { SqliteErrorCode: 11 or 26 } or InvalidDataException)
        {
            string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
            // The log and its index belong to the old file: they may hold its last commits, and
            // must not lie beside a new database of the same name.
            foreach (string end in (string[])["", "-wal", "-shm"])
            {
                if (File.Exists(path + end))
                    File.Move(path + end, aside + end);
            }
            log($"The database was damaged and is now {Path.GetFileName(aside)}; a new one begins.");
            return OpenWhole(path);
        }
    }

    /// <summary>One request at a time: all that work writes is there afterwards, or nothing.</summary>
    public T InTransaction<T>(Func<T> work)
    {
        // The lock lets the same thread in again, but the connection allows no second transaction,
        // so work must not call InTransaction itself.
        lock (m_Turn)
        {
            // Deferred means that no write lock is taken before the first write, so work that only
            // reads stays a reader.
            using var transaction = m_Connection.BeginTransaction(deferred: true);
            // If work throws, Commit is skipped and disposing the transaction rolls it back.
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    public List<T> Read<T>(FormattableString sql, Func<SqliteDataReader, T> row)
    {
        // Rows are collected before the reader closes, so the row function must take its values
        // out and not keep the reader.
        using var command = Command(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(row(reader));
        return rows;
    }

    /// <summary>
    /// Without a row the result is the default of T: null for an Account, but 0 for an int, which
    /// looks the same as a stored 0.
    /// </summary>
    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> row) => Read(sql, row).FirstOrDefault();

    public int Write(FormattableString sql)
    {
        using var command = Command(sql);
        return command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        // Waits until the running transaction has ended.
        lock (m_Turn)
            m_Connection.Dispose();
    }

    private static Database OpenWhole(string path)
    {
        // Made here, so that nobody else can read it from the first moment; the files beside it take over its rights.
        if (!File.Exists(path) && !OperatingSystem.IsWindows())
            File.Open(
                    path,
                    new FileStreamOptions
                    {
                        Mode = FileMode.CreateNew,
                        Access = FileAccess.Write,
                        UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
                    }
                )
                .Dispose();
        var database = new Database(path);
        try
        {
            // The journal mode cannot change to WAL inside a transaction, so this runs before
            // Upgrade begins one.
            database.Write($"PRAGMA journal_mode = WAL");
            database.Write($"PRAGMA synchronous = FULL");
            // The argument 1 stops the check at the first problem; a sound file answers with the
            // one row "ok".
            if (database.First($"PRAGMA quick_check(1)", x => x.GetString(0)) != "ok")
                throw new InvalidDataException("The database is damaged.");
            database.Upgrade();
            return database;
        }
        catch
        {
            // The file must be closed before Open tries to move it.
            database.Dispose();
            throw;
        }
    }

    private void Upgrade()
    {
        // A new file answers 0, so it goes through all steps.
        int version = First($"PRAGMA user_version", x => x.GetInt32(0));
        if (version > s_Schema.Length)
            throw new NotSupportedException($"The database has schema {version}; this server knows {s_Schema.Length}.");
        if (version == s_Schema.Length)
            return;
        using var transaction = m_Connection.BeginTransaction();
        // Created after the transaction began, so that it joins it; a command without the open
        // transaction would be refused.
        using var command = m_Connection.CreateCommand();
        command.CommandText = string.Concat(s_Schema[version..]) + $"PRAGMA user_version = {s_Schema.Length};";
        command.ExecuteNonQuery();
        transaction.Commit();
    }

    private SqliteCommand Command(FormattableString sql)
    {
        var command = m_Connection.CreateCommand();
        object?[] values = sql.GetArguments();
        // "id = {0} AND expires > {1}" becomes "id = $p0 AND expires > $p1". Only values can be
        // passed this way, not table or column names, and a literal brace in the SQL must be
        // doubled.
        command.CommandText = string.Format(sql.Format, [.. values.Select((_, i) => $"$p{i}")]);
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"$p{i}", values[i] ?? DBNull.Value);
        return command;
    }
}
