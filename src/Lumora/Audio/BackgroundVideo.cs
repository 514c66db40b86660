/*
 * Gives access to the picture on which a movie is shown, through the view that woke last, and
 * keeps a static table of movie addresses by key. The table and the default address stay when a
 * view is destroyed, until ClearUris empties them.
 */
namespace Lumora;

/// <summary>A picture for a movie, and a register of movies by key that outlives it.</summary>
public sealed class BackgroundVideo : View
{
    [LayoutField(Optional = true)] private RawImage? image;

    public static BackgroundVideo? Instance { get; private set; }

    public static Dictionary<int, string> Uris { get; } = [];

    public static string UriDefault { get; private set; } = "";

    public static int Focused { get; set; } = -1;

    public RawImage? Image => image;

    protected override void Awake() => Instance = this;

    protected override void OnDestroy()
    {
        image = null;
        // A newer view may have taken over Instance already; the old one must then leave it and
        // Focused alone.
        if (Instance != this)
            return;
        Instance = null;
        Focused = -1;
    }

    /// <exception cref="ArgumentException">The key is taken.</exception>
    public static void AddUri(int key, string uri) => Uris.Add(key, uri);

    /// <summary>
    /// Changes a known key only; an unknown one is not added and gives false.
    /// </summary>
    public static bool ReplaceUri(int key, string uri)
    {
        bool isKnown = Uris.ContainsKey(key);
        if (isKnown)
            Uris[key] = uri;
        return isKnown;
    }

    public static bool RemoveUri(int key) => Uris.Remove(key);

    public static string? FindUri(int key) => Uris.GetValueOrDefault(key);

    public static void SetDefaultUri(string uri) => UriDefault = uri;

    public static void ClearUris()
    {
        Uris.Clear();
        UriDefault = "";
    }
}
