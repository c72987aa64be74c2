using Microsoft.Data.Sqlite;

namespace Skirmora.Online;

/// <summary>The one file that holds what must last. Values reach SQL as parameters only.</summary>
internal sealed class Database : IDisposable
{
    private const string Layout = """
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY, login TEXT NOT NULL UNIQUE, seen INTEGER NOT NULL, version INTEGER NOT NULL)
            WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sessions (
            ticket TEXT PRIMARY KEY, account TEXT NOT NULL, ends INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS data (
            account TEXT NOT NULL, key TEXT NOT NULL, value TEXT NOT NULL, changed INTEGER NOT NULL,
            PRIMARY KEY (account, key)) WITHOUT ROWID;
        """;

    private readonly SqliteConnection connection;

    /// <param name="path">":memory:" keeps everything until the process ends.</param>
    /// <exception cref="IOException">It holds something else, or nothing may be written there.</exception>
    public Database(string path)
    {
        var place = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false };
        connection = new SqliteConnection(place.ToString());
        try
        {
            connection.Open();
            if (path != ":memory:" && !OperatingSystem.IsWindows()) // the files beside it follow
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
            Run("PRAGMA journal_mode = WAL"); // by itself: it has an answer, and errors behind an answer are not heard
            Run(Layout);
        }
        catch (Exception error) when (error is SqliteException or UnauthorizedAccessException)
        {
            connection.Dispose();
            throw new IOException($"The database {path} can't be opened: {error.Message}", error);
        }
    }

    public void Run(string sql, params ReadOnlySpan<object> values)
    {
        using SqliteCommand command = Prepare(sql, values);
        command.ExecuteNonQuery();
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object> values)
    {
        using SqliteCommand command = Prepare(sql, values);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    /// <summary>All of it is on the disk when this returns, or nothing.</summary>
    public void Together(Action change)
    {
        using SqliteTransaction transaction = connection.BeginTransaction();
        change();
        transaction.Commit();
    }

    public void Dispose() => connection.Dispose();

    /// <summary>The values stand for @0, @1 and so on.</summary>
    private SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        SqliteCommand command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i]);
        return command;
    }
}
