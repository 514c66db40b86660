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

    /// <summary>Whole as soon as there is a file of this name, which then only has to take the place of the damaged one.</summary>
    private string Mended => path + ".mended";

    /// <summary>
    /// Whoever plays goes on with what can still be read, and be it nothing, instead of never again. The damaged file stays where it is until all of
    /// that is on the disk: where this breaks off, the next start does it again.
    /// </summary>
    private void Rescue(SqliteException fault)
    {
        connection.Close();
        Log.Error($"{path} cannot be read: {fault.Message}");
        string begun = path + ".begun";
        foreach (string end in Ends)
            File.Delete(begun + end);
        using (PlayerStore next = new(begun))
        {
            next.TakeOver(path);
            // Closing would do the same, but not tell where it fails.
            next.Execute("PRAGMA wal_checkpoint(TRUNCATE)");
        }
        File.Move(begun, Mended);
        PutInPlace();
        Prepare();
    }

    /// <summary>The last step of a rescue, which may have broken off before or in the middle of it.</summary>
    private void PutInPlace()
    {
        if (!File.Exists(Mended))
            return;
        if (File.Exists(path))
        {
            string aside = path + Aside + File.GetLastWriteTimeUtc(path).ToString(TimeOfFile, CultureInfo.InvariantCulture);
            // The file itself goes last: no other may ever find the changes of this one beside it.
            foreach (string end in Ends.Reverse().Where(end => File.Exists(path + end)))
                File.Move(path + end, aside + end, overwrite: true);
            Log.Error($"What was damaged lies now at {aside}");
        }
        File.Move(Mended, path);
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
    /// <param name="orders">Ways through it: each ends where it is damaged, so there may be more from the other end.</param>
    /// <returns>True when nothing was missing.</returns>
    private bool TakeOver(SqliteConnection source, string table, params ReadOnlySpan<string> orders)
    {
        List<string> columns = List("SELECT name FROM pragma_table_info(?1)", static row => row.GetString(0), table);
        List<object?[]> rows = [];
        bool isWhole = false;
        // Each way twice: a read may fail by chance, and all that lies behind it be whole.
        for (int i = 0; i < 2 * orders.Length && !isWhole; i++)
            try
            {
                source.Open();
                using SqliteCommand command = source.CreateCommand();
                // Without that no table can be read of a file that is shorter than it says.
                command.CommandText = $"PRAGMA writable_schema = ON; SELECT {string.Join(", ", columns)} FROM {table} ORDER BY {orders[i / 2]}";
                using SqliteDataReader row = command.ExecuteReader();
                while (row.Read())
                {
                    rows.Add(new object?[columns.Count]);
                    row.GetValues(rows[^1]!);
                }
                isWhole = true;
            }
            catch (SqliteException fault) when (!IsPassing(fault))
            {
                // What was read wrong must not be remembered.
                source.Close();
            }
        string places = string.Join(", ", columns.Select(static (_, i) => $"?{i + 1}"));
        foreach (object?[] values in rows)
            Execute($"INSERT OR IGNORE INTO {table} VALUES ({places})", values);
        return isWhole;
    }

    /// <summary>Such as a full disk or another program that holds the file: that says nothing of what stands in it.</summary>
    private static bool IsPassing(SqliteException fault)
    {
        const int Busy = 5, Device = 10, Full = 13, CannotOpen = 14, Read = Device | (1 << 8), ShortRead = Device | (2 << 8);
        return fault.SqliteErrorCode is Busy or Full or CannotOpen
            || (fault.SqliteErrorCode == Device && fault.SqliteExtendedErrorCode is not (Read or ShortRead));
    }
}
