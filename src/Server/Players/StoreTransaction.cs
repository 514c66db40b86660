using Microsoft.Data.Sqlite;

namespace Lumora.Server;

/// <summary>Changes to the store that are forgotten unless they are committed.</summary>
public sealed class StoreTransaction(PlayerStore store, SqliteTransaction transaction) : IDisposable
{
    private readonly long before = store.Changes;

    public bool HasChanges => store.Changes != before;

    public void Commit() => transaction.Commit();

    public void Dispose() => transaction.Dispose();
}
