using Microsoft.Data.Sqlite;

namespace Lumora.Server;

// What becomes of a file that was damaged.
public sealed partial class PlayerStore
{
    // What is put behind the path of a damaged file.
    private const string Aside = ".damaged-", TimeOfFile = "yyyyMMddHHmmss";

    /// <summary>The damaged file out of which nobody could be saved; null when nothing lies aside, and as soon as somebody begins anew.</summary>
    public string? Lost => Find<long>("SELECT count(*) FROM sqlite_sequence WHERE name = 'login' OR EXISTS (SELECT 1 FROM player)") > 0 ? null
        : Directory.GetFiles(Path.GetDirectoryName(path)!, $"{Path.GetFileName(path)}{Aside}{new string('?', TimeOfFile.Length)}").Max();

    /// <summary>Whoever has a name has an account, unless a part of the file is gone.</summary>
    private bool HasGaps => Find<long>("""
        WITH named (id) AS (SELECT id FROM player WHERE nickname IS NOT NULL),
            kept (id) AS (SELECT player FROM state WHERE area = 'me')
        SELECT count(*) FROM (SELECT id FROM named UNION SELECT id FROM kept)
        WHERE id NOT IN (SELECT id FROM player) OR id NOT IN (SELECT id FROM kept)
        """) > 0;

    /// <summary>Whoever plays goes on with what can still be read, and be it nothing, instead of never again.</summary>
    private void Rescue(SqliteException fault)
    {
        connection.Close();
        string aside = path + Aside + File.GetLastWriteTimeUtc(path).ToString(TimeOfFile, CultureInfo.InvariantCulture);
        Log.Error($"{path} cannot be read and lies now at {aside}: {fault.Message}");
        foreach (string end in Ends.Where(end => File.Exists(path + end)))
            File.Move(path + end, aside + end, overwrite: true);
        Prepare();
        TakeOver(aside);
    }

    /// <summary>Copies every row that can be read out of a damaged file.</summary>
    private void TakeOver(string damaged)
    {
        using SqliteConnection source = new(new SqliteConnectionStringBuilder { DataSource = damaged, Pooling = false }.ToString());
        using StoreTransaction transaction = Begin();
        foreach (string table in (ReadOnlySpan<string>)["player", "login", "token", "vexa", "vexaToken", "vexaCode", "passwordKey", "answer"])
            TakeOver(source, table, "rowid", "rowid DESC");
        bool isWhole = TakeOver(source, "state", "player, area", "player DESC, area DESC");
        // Whoever has an account is a player, also when that page is gone.
        Execute("INSERT OR IGNORE INTO player (id, nickname, created) SELECT player, json ->> 'nickname', 1 FROM state WHERE area = 'me' AND json_valid(json)");
        Execute("DELETE FROM state WHERE player NOT IN (SELECT id FROM player)");
        if (!isWhole || HasGaps)
            // What cannot be read is replaced, and the player told.
            foreach (string area in LostRecords.NeverEmpty)
                Execute("INSERT OR IGNORE INTO state (player, area, json) SELECT id, ?1, '' FROM player WHERE nickname IS NOT NULL", area);
        transaction.Commit();
    }

    /// <param name="source">The damaged file.</param>
    /// <param name="table">Which of its tables.</param>
    /// <param name="orders">Ways through it: each ends where it is damaged.</param>
    /// <returns>True when nothing was missing.</returns>
    private bool TakeOver(SqliteConnection source, string table, params ReadOnlySpan<string> orders)
    {
        foreach (string order in orders)
            try
            {
                source.Open();
                using SqliteCommand command = source.CreateCommand();
                // Without that no table can be read of a file that is shorter than it says.
                command.CommandText = $"PRAGMA writable_schema = ON; SELECT * FROM {table} ORDER BY {order}";
                using SqliteDataReader row = command.ExecuteReader();
                string places = string.Join(", ", Enumerable.Range(1, row.FieldCount).Select(static it => $"?{it}"));
                object?[] values = new object?[row.FieldCount];
                while (row.Read())
                {
                    row.GetValues(values!);
                    Execute($"INSERT OR IGNORE INTO {table} VALUES ({places})", values);
                }
                return true;
            }
            catch (SqliteException)
            {
                // Perhaps there is more from the other end.
            }
        return false;
    }
}
