namespace Kiln;

/// <summary>Where the program finds and keeps its files.</summary>
public static class AppFolders
{
    private static string? home;

    /// <summary>What people write by hand: layouts, styles, art, data. In a checkout the very files, so that a saved one shows at once.</summary>
    public static string Assets { get; set; } = Locate("assets");

    /// <summary>What the build makes from the sources under <see cref="Assets"/>: songs, charts, sounds, movies.</summary>
    public static string StreamingAssets { get; set; } = Locate(Path.Combine("artifacts", "content"), "content");

    /// <summary>The player's own files; the variable LUMORA_HOME moves them elsewhere.</summary>
    public static string Persistent
    {
        get => home ??= Environment.GetEnvironmentVariable("LUMORA_HOME") is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Lumora");
        set => home = value;
    }

    /// <summary>Files that may vanish at any time.</summary>
    public static string TemporaryCache => Path.Combine(Persistent, "cache");

    /// <summary>Beside the program when it was published, else in the nearest folder above it.</summary>
    private static string Locate(string inCheckout, string? published = null)
    {
        string beside = Path.Combine(AppContext.BaseDirectory, published ?? inCheckout);
        if (Directory.Exists(beside))
            return beside;
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Lumora.slnx")))
                return Path.Combine(at.FullName, inCheckout);
        return beside;
    }
}
