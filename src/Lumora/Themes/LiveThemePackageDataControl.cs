namespace Lumora;

/// <summary>What is sold together of live themes.</summary>
public abstract class LiveThemePackageDataControl : Catalogue<short, LiveThemePackageData, LiveThemePackageDataControl.Data>
{
    public sealed class Data(LiveThemePackageData model) : IEntry<LiveThemePackageData, Data>
    {
        public static Data Of(LiveThemePackageData row) => new(row);

        public short Code => model.code;

        /// <summary>The codes of its cards, sounds and moving pictures.</summary>
        public List<short> LiveThemeCardList => Codes(model.liveThemeID);

        public List<short> LiveThemeSoundList => Codes(model.liveThemeSoundID);

        public List<short> LiveThemeLivePhotoList => Codes(model.liveThemeGifID);

        private static List<short> Codes(string list) => list.Length == 0 ? [] : Json.Read<List<short>>(list) ?? [];
    }
}
