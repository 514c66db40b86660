namespace Kiln;

/// <summary>Where the program finds and keeps its files.</summary>
public static class AppFolders
{
    private const int NeededBytes = 1 << 20;

    private static string? home;

    /// <summary>What people write by hand: layouts, styles, art, data. In a checkout the very files, so that a saved one shows at once.</summary>
    public static string Assets { get; set; } = Locate("assets");

    /// <summary>What the build makes from the sources under <see cref="Assets"/>: songs, charts, sounds, movies.</summary>
    public static string StreamingAssets { get; set; } = Locate(Path.Combine("artifacts", "content"));

    /// <summary>The player's own files; the variable LUMORA_HOME moves them elsewhere.</summary>
    public static string Persistent
    {
        get => home ??= Environment.GetEnvironmentVariable("LUMORA_HOME") is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Lumora");
        set => home = value;
    }

    /// <summary>Where players look for their pictures.</summary>
    public static string Pictures { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Lumora");

    /// <summary>Off, nothing lasts: the player's folder cannot be written, and this run works on a copy of it.</summary>
    public static bool IsPersistent { get; private set; } = true;

    /// <summary>Why this run has neither the player's folder nor a copy of it: all that it can do is to say so.</summary>
    public static string? Fault { get; private set; }

    /// <summary>The disk has no room for what the player does.</summary>
    public static bool IsFull
    {
        get
        {
            try
            {
                Probe(NeededBytes);
                return false;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                return true;
            }
        }
    }

    /// <summary>Sees to it that there are files to write, before anyone does.</summary>
    public static void Open()
    {
        try
        {
            Directory.CreateDirectory(Persistent);
            Probe(0);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Leave(fault);
        }
    }

    /// <summary>Goes on with a copy of the player's folder, where that cannot be used.</summary>
    internal static void Leave(Exception fault)
    {
        Log.Warning($"Nothing will be saved: {fault.Message}");
        try
        {
            string copy = Directory.CreateTempSubdirectory("lumora-").FullName;
            if (Directory.Exists(Persistent))
                CopyFiles(Persistent, copy);
            Persistent = copy;
            IsPersistent = false;
        }
        catch (Exception second) when (second is IOException or UnauthorizedAccessException)
        {
            Log.Error($"There is no room for a copy either: {second.Message}");
            Fault = fault.Message;
        }
    }

    /// <summary>Lets the player's files be written again that were copied from where they could only be read.</summary>
    internal static void Unlock()
    {
        foreach (FileSystemInfo it in new DirectoryInfo(Persistent).EnumerateFileSystemInfos("*", new EnumerationOptions { RecurseSubdirectories = true }))
            if (it.Attributes.HasFlag(FileAttributes.ReadOnly))
                Try(() => it.Attributes &= ~FileAttributes.ReadOnly);
    }

    /// <summary>Writes a file of this size, which goes at once.</summary>
    private static void Probe(int size)
    {
        using FileStream file = File.Create(Path.Combine(Persistent, $"{Environment.ProcessId}.tmp"), 1, FileOptions.DeleteOnClose);
        file.Write(new byte[size]);
    }

    /// <summary>Removes a copy that nobody needs any more.</summary>
    public static void Close()
    {
        Fault = null;
        if (IsPersistent)
            return;
        IsPersistent = true;
        Try(() => Directory.Delete(Persistent, recursive: true));
        home = null;
    }

    /// <summary>What can be read of the files themselves and of those one folder below; what is cached lies deeper and comes again.</summary>
    private static void CopyFiles(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 1 }))
            Try(() => SafeFile.Write(Path.Combine(to, Path.GetRelativePath(from, file)), File.ReadAllBytes(file), isPrivate: true));
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
        }
    }

    /// <summary>Files that may vanish at any time.</summary>
    public static string TemporaryCache => Path.Combine(Persistent, "cache");

    /// <summary>In the checkout that the program was built in.</summary>
    private static string Locate(string folder)
    {
        DirectoryInfo? checkout = new(AppContext.BaseDirectory);
        while (checkout is not null && !File.Exists(Path.Combine(checkout.FullName, "Lumora.slnx")))
            checkout = checkout.Parent;
        return Path.Combine(checkout?.FullName ?? AppContext.BaseDirectory, folder);
    }
}
