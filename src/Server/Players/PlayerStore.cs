using Microsoft.Data.Sqlite;

namespace Lumora.Server;

/// <summary>The file that holds what players own.</summary>
public sealed partial class PlayerStore : IDisposable
{
    /// <summary>In place of a path: a store that ends with its owner.</summary>
    public const string InMemory = ":memory:";

    /// <summary>Of each player.</summary>
    private const int KeptAnswers = 100;

    // What SQLite says of a file that it cannot read.
    private const int Corrupt = 11, NoDatabase = 26;

    // What was written last stands in files of its own, beside the one that it belongs to.
    private static readonly string[] Ends = ["", "-wal", "-shm"];

    private readonly string path;
    private readonly SqliteConnection connection;

    public PlayerStore(string path)
    {
        this.path = path;
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            PutInPlace();
            bool isNew = !File.Exists(path);
            Prepare();
            if (Find<string>("PRAGMA quick_check(1)") is var found and not "ok")
                throw new SqliteException(found, Corrupt);
            if (HasGaps)
                throw new SqliteException("Players lack their name or their account", Corrupt);
            // An earlier version emptied the file before it took anybody over, and may have got no further. Who has deleted it wants nobody back.
            if (!isNew && Lost is { } lost)
                TakeOver(lost);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Corrupt or NoDatabase)
        {
            Rescue(fault);
        }
        // The next account may get the number of one that was lost.
        Execute("DELETE FROM vexaToken WHERE account NOT IN (SELECT id FROM vexa)");
        // Whoever signs in elsewhere goes on with a login of their own when they end that. Nobody knows these, until each is renewed.
        // One by one: a statement for all of them begins the sequence that tells of lost players, also where it adds none.
        foreach (long player in List("SELECT player FROM vexa WHERE player IN (SELECT id FROM player) AND player NOT IN (SELECT player FROM login)",
            static row => row.GetInt64(0)))
            Execute("INSERT INTO login (player, provider, userID, password) VALUES (?1, ?2, hex(randomblob(32)), '')", player, (int)AuthProvider.GUEST);
    }

    private void Prepare()
    {
        if (path != InMemory)
            CloseToOthers();
        connection.Open();
        Execute("""
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = FULL;
            CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY AUTOINCREMENT, nickname TEXT UNIQUE, created INTEGER NOT NULL);
            INSERT INTO sqlite_sequence (name, seq) SELECT 'player', 1000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player');
            CREATE TABLE IF NOT EXISTS login (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, provider INTEGER NOT NULL,
                userID TEXT NOT NULL, password TEXT NOT NULL, UNIQUE (provider, userID));
            CREATE TABLE IF NOT EXISTS token (id INTEGER PRIMARY KEY AUTOINCREMENT, hash BLOB NOT NULL UNIQUE, player INTEGER NOT NULL,
                expires INTEGER NOT NULL, isReplaced INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS vexa (
                id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE COLLATE NOCASE, password TEXT NOT NULL, created INTEGER NOT NULL,
                email TEXT UNIQUE, isConfirmed INTEGER NOT NULL DEFAULT 0,
                birthYear TEXT NOT NULL DEFAULT '', gender INTEGER NOT NULL DEFAULT 0, isMailing INTEGER NOT NULL DEFAULT 0,
                tries INTEGER NOT NULL DEFAULT 0, triedAt INTEGER NOT NULL DEFAULT 0, player INTEGER UNIQUE, link INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS vexaToken (
                hash BLOB PRIMARY KEY, account INTEGER NOT NULL, isRefresh INTEGER NOT NULL, expires INTEGER NOT NULL, before BLOB);
            CREATE TABLE IF NOT EXISTS vexaCode (account INTEGER PRIMARY KEY, hash TEXT NOT NULL, sent INTEGER NOT NULL, tries INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS passwordKey (hash BLOB PRIMARY KEY, account INTEGER NOT NULL, member INTEGER NOT NULL, expires INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS state (player INTEGER NOT NULL, area TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (player, area)) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS answer (id INTEGER PRIMARY KEY, request BLOB NOT NULL UNIQUE, text TEXT NOT NULL, player INTEGER NOT NULL DEFAULT 0);
            """);
        // Earlier versions did not keep whose answer it is.
        if (Find<long>("SELECT count(*) FROM pragma_table_info('answer') WHERE name = 'player'") == 0)
            Execute("ALTER TABLE answer ADD player INTEGER NOT NULL DEFAULT 0");
        Execute("CREATE INDEX IF NOT EXISTS answerOfPlayer ON answer (player)");
    }

    /// <summary>Other users of the machine may neither read nor write what players own.</summary>
    private void CloseToOthers()
    {
        string folder = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode Mine = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            File.SetUnixFileMode(folder, Mine | UnixFileMode.UserExecute);
            // The database gives its own rights to the files beside it.
            if (!Path.Exists(path))
                new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = Mine }).Dispose();
            foreach (string end in Ends.Where(end => File.Exists(path + end)))
                File.SetUnixFileMode(path + end, Mine);
        }
        catch (UnauthorizedAccessException fault)
        {
            // Some disks know no rights.
            Log.Warning($"Others may be able to read {path}: {fault.Message}");
        }
    }

    /// <summary>Rows written since the store was opened.</summary>
    internal long Changes { get; private set; }

    /// <summary>All that follows happens together or not at all.</summary>
    public StoreTransaction Begin() => new(this, connection.BeginTransaction());

    /// <param name="sql">With ?1, ?2 and so on for the values.</param>
    /// <param name="values">What stands for them.</param>
    /// <returns>How many rows were written.</returns>
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Command(sql, values);
        int count = command.ExecuteNonQuery();
        Changes += Math.Max(count, 0);
        return count;
    }

    /// <summary>The first column of the first row; null when there is none.</summary>
    public T? Find<T>(string sql, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Command(sql, values);
        using SqliteDataReader reader = command.ExecuteReader();
        return reader.Read() && !reader.IsDBNull(0) ? reader.GetFieldValue<T>(0) : default;
    }

    /// <summary>Every row, as <paramref name="read"/> makes it.</summary>
    public List<T> List<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Command(sql, values);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public string? FindAnswer(byte[] request) => Find<string>("SELECT text FROM answer WHERE request = ?1", request);

    /// <param name="player">Who has called; 0 for nobody in particular.</param>
    /// <param name="request">What tells this call from all others.</param>
    /// <param name="text">The answer.</param>
    public void SaveAnswer(long player, byte[] request, string text)
    {
        Execute("INSERT INTO answer (request, text, player) VALUES (?1, ?2, ?3)", request, text, player);
        Execute("DELETE FROM answer WHERE player = ?1 AND id <= (SELECT id FROM answer WHERE player = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?2)",
            player, KeptAnswers);
    }

    public void Dispose() => connection.Dispose();

    private SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        SqliteCommand command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}
