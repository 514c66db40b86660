using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Studio;

/// <summary>One thing to make, and all that it depends on: files, or folders of this tool's own code.</summary>
public sealed record Product(string Name, IReadOnlyList<string> Sources, Action<ProductFolder> Make);

/// <summary>Where a product puts its files; half-written ones never show.</summary>
public sealed class ProductFolder(string root)
{
    public List<string> Written { get; } = [];

    public void Write(string name, byte[] content) => Put(name, path => File.WriteAllBytes(path, content));

    public void Write(string name, string content) => Write(name, Encoding.UTF8.GetBytes(content));

    /// <param name="write">Gets the path of a temporary file with the same ending.</param>
    public void Put(string name, Action<string> write)
    {
        string path = Path.Combine(root, name), unfinished = Path.Combine(root, Path.GetDirectoryName(name)!, "." + Path.GetFileName(name));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        write(unfinished);
        File.Move(unfinished, path, true);
        Written.Add(name);
    }
}

/// <summary>Makes what has changed, all of it at once.</summary>
public sealed class Workshop(string root)
{
    private readonly string notes = Path.Combine(root, ".made");

    /// <summary>Returns the names of what was made.</summary>
    public IReadOnlyList<string> Make(IReadOnlyList<Product> products)
    {
        Directory.CreateDirectory(notes);
        using FileStream turn = WaitForTurn();
        RemoveForgotten(products);
        List<Product> changed = [.. products.Where(it => !IsMade(it, Fingerprint(it)))];
        List<Exception> faults = [];
        // One at a time for each processor: shared out beforehand, three songs would wait for each other while others have done.
        Parallel.ForEach(Partitioner.Create(changed, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, product =>
        {
            try
            {
                ProductFolder folder = new(root);
                product.Make(folder);
                // What could not be made here may be possible the next time.
                if (folder.Written.Count == 0)
                    return;
                Delete(MadeBefore(product.Name).Except(folder.Written));
                File.WriteAllLines(NoteOf(product.Name), [Fingerprint(product), .. folder.Written]);
            }
            catch (Exception fault)
            {
                lock (faults)
                    faults.Add(fault);
            }
        });
        return faults.Count == 0 ? [.. changed.Select(it => it.Name)] : throw new AggregateException(faults);
    }

    private string NoteOf(string product) => Path.Combine(notes, product.Replace('/', '-'));

    private IEnumerable<string> MadeBefore(string product) => File.Exists(NoteOf(product)) ? File.ReadAllLines(NoteOf(product)).Skip(1) : [];

    private void Delete(IEnumerable<string> files)
    {
        foreach (string file in files)
            File.Delete(Path.Combine(root, file));
    }

    private bool IsMade(Product product, string fingerprint)
    {
        string note = NoteOf(product.Name);
        if (!File.Exists(note))
            return false;
        string[] lines = File.ReadAllLines(note);
        return lines.Length > 0 && lines[0] == fingerprint && lines.Skip(1).All(it => File.Exists(Path.Combine(root, it)));
    }

    /// <summary>Songs come and go, and what was made of a song that has gone must go as well.</summary>
    private void RemoveForgotten(IReadOnlyList<Product> products)
    {
        HashSet<string> known = [.. products.Select(it => NoteOf(it.Name))];
        foreach (string note in Directory.GetFiles(notes).Where(it => !known.Contains(it) && Path.GetFileName(it) != "turn"))
        {
            Delete(File.ReadAllLines(note).Skip(1));
            File.Delete(note);
        }
    }

    /// <summary>Two builds may run at once; the second finds everything made.</summary>
    private FileStream WaitForTurn()
    {
        string path = Path.Combine(notes, "turn");
        for (Stopwatch waited = Stopwatch.StartNew(); ; Thread.Sleep(100))
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waited.Elapsed < TimeSpan.FromMinutes(5))
            {
            }
    }

    private static string Fingerprint(Product product)
    {
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string source in product.Sources)
        {
            IEnumerable<string> files = Directory.Exists(source) ? Directory.GetFiles(source, "*.cs").Order(StringComparer.Ordinal) : [source];
            foreach (string file in files)
            {
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
                // A checkout may end its lines in another way.
                hash.AppendData(Encoding.UTF8.GetBytes(File.ReadAllText(file).ReplaceLineEndings("\n")));
            }
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
