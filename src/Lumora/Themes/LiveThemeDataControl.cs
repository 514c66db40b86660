namespace Lumora;

/// <summary>All live themes that there are. Only their codes are read yet.</summary>
public abstract class LiveThemeDataControl : Catalogue<short, LiveThemeData, LiveThemeDataControl.Data>
{
    public sealed class Data(LiveThemeData model) : IEntry<LiveThemeData, Data>
    {
        public static Data Of(LiveThemeData row) => new(row);

        public short Code => model.code;

        public string LocaleName => "";
    }
}
