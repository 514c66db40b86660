namespace Lumora;

/// <summary>One of the tables that the server sends. Its name is that of the class of its rows.</summary>
/// <param name="name">What the data manifest calls it.</param>
/// <param name="file">The short name of its file.</param>
public abstract class DataTable(string name, string file)
{
    /// <summary>Does something with a table of any types.</summary>
    public interface IUser
    {
        void Use<K, V>(DataTable<K, V> table) where K : notnull where V : class;
    }

    public string Name => name;

    public string File => file;

    public abstract void Give(IUser user);
}

/// <inheritdoc/>
public sealed class DataTable<K, V>(string file, Func<V, K> keyOf) : DataTable(typeof(V).Name, file) where K : notnull where V : class
{
    public K KeyOf(V row) => keyOf(row);

    public override void Give(IUser user) => user.Use(this);
}
