namespace Lumora;

/// <summary>One of the tables that the server sends. Its name is that of the class of its rows.</summary>
/// <param name="name">What the data manifest calls it.</param>
/// <param name="file">The short name of its file.</param>
public abstract class DataTable(string name, string file)
{
    /// <summary>Makes something of a table of any types.</summary>
    public interface IUser<T>
    {
        T Use<K, V>(DataTable<K, V> table) where K : notnull where V : class;
    }

    public string Name => name;

    public string File => file;

    public abstract T Give<T>(IUser<T> user);
}

/// <inheritdoc/>
public sealed class DataTable<K, V>(string file, Func<V, K> keyOf) : DataTable(typeof(V).Name, file) where K : notnull where V : class
{
    public K KeyOf(V row) => keyOf(row);

    public override T Give<T>(IUser<T> user) => user.Use(this);
}
