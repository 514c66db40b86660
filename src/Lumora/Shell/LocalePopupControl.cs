namespace Lumora;

/// <summary>
/// Ready sets of texts for popups, by their numbers. Those of the login's table come first, the built-in ones fill its gaps.
/// </summary>
public abstract class LocalePopupControl : Catalogue<int, LocalePopupData, LocalePopupControl.Data>
{
    private const int FirstText = 90_000_000, Icons = 101, Titles = 201, Messages = 301, Buttons = 401;

    public sealed class Data(LocalePopupData row) : IEntry<LocalePopupData, Data>
    {
        public static Data Of(LocalePopupData row) => new(row);

        public int Code { get; } = row.code32;

        public string Icon => LocaleControl.GetString(row.icon);

        public string Title => LocaleControl.GetString(row.title);

        public string GetMessage(int index) => TextAt(row.messages, index);

        public string GetButton(int index) => TextAt(row.buttons, index);

        private static string TextAt(int[]? codes, int index) => codes is not null && index >= 0 && index < codes.Length ? LocaleControl.GetString(codes[index]) : "";
    }

    public static new Data? Find(int code) => Catalogue<int, LocalePopupData, Data>.Find(code) ?? FindBuiltIn(code);

    /// <summary>The built-in texts of a set have the codes from 90,000,000 + 1,000 times its number on, each part for itself.</summary>
    private static Data? FindBuiltIn(int code)
    {
        if (code is < 0 or > 9999)
            return null;
        int first = FirstText + code * 1000;
        return Texts(first + Titles) is not [int title, ..] ? null : new(new()
        {
            code32 = code,
            icon = first + Icons,
            title = title,
            messages = Texts(first + Messages),
            buttons = Texts(first + Buttons),
        });

        static int[] Texts(int from) => [.. Enumerable.Range(from, 100).TakeWhile(static it => LocaleControl.GetString_BuiltIn(it) != "")];
    }
}
