namespace Lumora;

/// <summary>
/// Ready sets of texts for popups, by their numbers. Those of the login's table come first, the built-in ones fill its gaps.
/// </summary>
public abstract class LocalePopupControl : Catalogue<int, LocalePopupData, LocalePopupControl.Data>
{
    public sealed class Data(LocalePopupData row) : IEntry<LocalePopupData, Data>
    {
        public static Data Of(LocalePopupData row) => new(row);

        public int Code { get; } = row.code32;

        public string Icon => LocaleControl.GetString(row.icon);

        public string Title => LocaleControl.GetString(row.title);

        public string GetMessage(int index) => TextAt(row.messages, index);

        public string GetButton(int index) => TextAt(row.buttons, index);

        private static string TextAt(int[]? codes, int index) =>
            codes is not null && index >= 0 && index < codes.Length ? LocaleControl.GetString(codes[index]) : "";
    }

    public static new Data? Find(int code) => Catalogue<int, LocalePopupData, Data>.Find(code) ?? FindBuiltIn(code);

    private static Data? FindBuiltIn(int code) =>
        LocalePopupData.OfTexts(code, static text => LocaleControl.GetString_BuiltIn(text) != "") is { } row ? new(row) : null;
}
