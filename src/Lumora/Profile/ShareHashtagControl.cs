namespace Lumora;

/// <summary>The words that go with a shared picture.</summary>
public abstract class ShareHashtagControl : Catalogue<short, ShareHashtagData, ShareHashtagControl.Data>
{
    public sealed class Data(ShareHashtagData model) : IEntry<ShareHashtagData, Data>
    {
        public static Data Of(ShareHashtagData row) => new(row);

        public long StartAt => model.timeStartAt ?? 0;

        public IEnumerable<string> Hashtags => (Json.Read<int[]>(model.HashtagCode) ?? []).Select(LocaleControl.GetString);
    }

    /// <summary>Those of the newest row, one on each line; empty without one.</summary>
    public static string FindCurrentHashtag() =>
        string.Join('\n', Current(TimeControl.CurrentTime).OrderBy(static it => it.StartAt).LastOrDefault()?.Hashtags ?? []);
}
