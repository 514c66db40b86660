namespace Lumora;

/// <summary>The sounds of live themes. Only their codes are read yet.</summary>
public abstract class LiveThemeSoundDataControl : Catalogue<short, LiveThemeSoundData, LiveThemeSoundDataControl.Data>
{
    public sealed class Data(LiveThemeSoundData model) : IEntry<LiveThemeSoundData, Data>
    {
        public static Data Of(LiveThemeSoundData row) => new(row);

        public short Code => model.code;
    }
}
