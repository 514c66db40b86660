namespace Lumora;

/// <summary>
/// The keys that play the lanes, from the left. Each stands for a finger on the middle of its lane, and so they go by place.
/// </summary>
public static class PlayKeys
{
    // Thirteen lie like an octave on a piano.
    private static readonly Dictionary<int, string> Defaults = new()
    {
        [4] = "D F J K",
        [7] = "S D F Space J K L",
        [13] = "Z S X D C V G B H N J M Comma",
    };

    /// <summary>The player's own; what is not one key for each lane gives way to the usual ones.</summary>
    public static KeyPlace[] For(int laneCount) => Read(AppSettings.Text($"keys{laneCount}"), laneCount) ?? Read(Defaults[laneCount], laneCount)!;

    private static KeyPlace[]? Read(string text, int count)
    {
        string[] names = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = new Key[names.Length];
        for (int i = 0; i < names.Length; i++)
            if (!Enum.TryParse(names[i], ignoreCase: true, out keys[i]) || !Enum.IsDefined(keys[i]) || keys[i] == Key.None)
                return null;
        return keys.Length == count && keys.Distinct().Count() == count ? [.. keys.Select(static key => new KeyPlace(key))] : null;
    }
}
