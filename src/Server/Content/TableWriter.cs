/*
 * Gives TableShelf each table's draft rows as JSON, to hash and pack.
 */
namespace Lumora.Server;

/// <summary>Writes tables down.</summary>
internal sealed class TableWriter(WorldDraft world) : DataTable.IUser<string>
{
    /// <summary>
    /// V alone selects the rows; an unfilled table writes an empty list.
    /// </summary>
    public string Use<K, V>(DataTable<K, V> table) where K : notnull where V : class => Json.Write(world.Rows<V>());
}
