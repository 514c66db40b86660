namespace Lumora;

/// <summary>The moving pictures of live themes. Only their codes are read yet.</summary>
public abstract class LiveThemeGifDataControl : Catalogue<short, LiveThemeGifData, LiveThemeGifDataControl.Data>
{
    public sealed class Data(LiveThemeGifData model) : IEntry<LiveThemeGifData, Data>
    {
        public static Data Of(LiveThemeGifData row) => new(row);

        public short Code => model.code;
    }
}
