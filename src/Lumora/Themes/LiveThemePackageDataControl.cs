namespace Lumora;

/// <summary>The live themes that are sold together. Only their codes are read yet.</summary>
public abstract class LiveThemePackageDataControl : Catalogue<short, LiveThemePackageData, LiveThemePackageDataControl.Data>
{
    public sealed class Data(LiveThemePackageData model) : IEntry<LiveThemePackageData, Data>
    {
        public static Data Of(LiveThemePackageData row) => new(row);

        public short Code => model.code;
    }
}
