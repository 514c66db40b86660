namespace Lumora;

/// <summary>Texts that are found by counting on: the name of a group has this code and the group's, and so on.</summary>
public static class TextCodes
{
    public const int GroupNames = 11_000_000, ArtistNames = 12_000_000, SongTitles = 13_000_000;

    /// <summary>What the artists of a group do.</summary>
    public const int Positions = 51003001;
}
