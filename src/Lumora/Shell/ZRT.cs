namespace Lumora;

/// <summary>The market that the player is in: some songs and events are shown in some of them only. No desktop tells it, so it is the game's own.</summary>
public static class ZRT
{
    public const string RegionJapan = "jaJP", RegionTaiwan = "zhTW";

    private static string myRegion = RegionJapan;

    public static string MyRegion() => myRegion;

    public static void SetMyRegion(string newRegion) => myRegion = newRegion;

    public static bool IsTaiwan() => myRegion == RegionTaiwan;

    /// <param name="songTag">The regions in which the song is hidden.</param>
    public static bool IsSongDisplayedInRegion(string? songTag) => string.IsNullOrEmpty(songTag) || !songTag.Contains(myRegion);
}
