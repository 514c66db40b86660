namespace Lumora;

/// <summary>The texts of the standard popups; there after login.</summary>
public static class LocalePopupControl
{
    public sealed class Data(LocalePopupData row)
    {
        public int Code { get; } = row.code32;

        public string Icon => LocaleControl.GetString(row.icon);

        public string Title => LocaleControl.GetString(row.title);

        public string GetMessage(int index) => TextAt(row.messages, index);

        public string GetButton(int index) => TextAt(row.buttons, index);

        private static string TextAt(int[]? codes, int index) => codes is not null && index >= 0 && index < codes.Length ? LocaleControl.GetString(codes[index]) : "";
    }

    public static bool IsOpened => Map is not null;

    public static Dictionary<int, Data>? Map { get; private set; }

    public static void Open()
    {
        Close();
        Map = Storage<int, LocalePopupData>.Values.ToDictionary(static row => row.code32, static row => new Data(row));
    }

    public static void Close() => Map = null;

    public static Data? Find(int code) => Map?.GetValueOrDefault(code);
}
