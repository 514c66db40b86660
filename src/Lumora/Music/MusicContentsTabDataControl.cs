namespace Lumora;

/// <summary>The tabs of the pictures and movies about songs.</summary>
public abstract class MusicContentsTabDataControl : Catalogue<short, MusicContentsTabData, MusicContentsTabDataControl.Data>
{
    public sealed class Data(MusicContentsTabData model) : IEntry<MusicContentsTabData, Data>
    {
        public static Data Of(MusicContentsTabData row) => new(row);

        public short Code => model.code;

        public short MusicCode => model.musicCode;

        public string TabName => LocaleControl.GetName((int)(model.tabName ?? -1), $"#Tap Name {model.index}");
    }

    /// <summary>By the code of a song, in their order.</summary>
    public static Dictionary<short, List<Data>> TabList { get; private set; } = [];

    public static new void Open()
    {
        Catalogue<short, MusicContentsTabData, Data>.Open();
        TabList = Ordered.GroupBy(static tab => tab.MusicCode).ToDictionary(static tabs => tabs.Key, static tabs => tabs.ToList());
    }

    public static new void Close()
    {
        Catalogue<short, MusicContentsTabData, Data>.Close();
        TabList = [];
    }

    /// <summary>The tabs of a song; empty for most songs.</summary>
    public static new IReadOnlyList<Data> Find(short musicCode) => TabList.GetValueOrDefault(musicCode) ?? [];
}
