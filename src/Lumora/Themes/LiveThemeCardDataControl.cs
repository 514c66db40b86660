namespace Lumora;

/// <summary>The cards of live themes. Only their codes are read yet.</summary>
public abstract class LiveThemeCardDataControl : Catalogue<short, LiveThemeCardData, LiveThemeCardDataControl.Data>
{
    public sealed class Data(LiveThemeCardData model) : IEntry<LiveThemeCardData, Data>
    {
        public static Data Of(LiveThemeCardData row) => new(row);

        public short Code => model.code;

        public ArtistControl.Data? ArtistData => null;

        public LiveThemeDataControl.Data? LiveTheme => null;
    }

    /// <summary>The card that has this sound.</summary>
    public static Data? FindAsSoundID(short code) => null;

    /// <summary>The card that has this movie.</summary>
    public static Data? FindAsVideoID(short code) => null;
}
