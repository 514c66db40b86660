using System.Globalization;

namespace Lumora;

/// <summary>
/// Every text that the player sees, by its code, in the chosen language. The built-in texts serve until the table of
/// the login takes their place; after that they fill its gaps.
/// </summary>
public static class LocaleControl
{
    private const string LanguageKey = "language";
    private const string JapaneseKey = "bsrejpybiwybvo";

    private static readonly Dictionary<int, LocaleData> BuiltInLocale = [];

    public static bool IsOpened { get; private set; }

    /// <summary>A <see cref="Language"/>. Texts on the screen change with it.</summary>
    public static short LanguageCode
    {
        get => (short)LanguageBuiltInType;
        set
        {
            if (IsLanguageChosen && value == LanguageCode)
                return;
            Prefs.SetInt(LanguageKey, value);
            Startup.SwitchFontToMatchLangaugeSetting();
            Layouts.RefreshTexts();
        }
    }

    /// <summary>In which the game speaks until the player has chosen.</summary>
    internal static Language MachineLanguage { get; set; } = LanguageConvert.ConvertLanguage(CultureInfo.InstalledUICulture);

    /// <summary>The player was asked once.</summary>
    public static bool IsLanguageChosen => Prefs.GetChoice<Language>(LanguageKey) is not null;

    public static Language LanguageBuiltInType => Prefs.GetChoice<Language>(LanguageKey) ?? MachineLanguage;

    /// <summary>The order of names in the player's language.</summary>
    public static StringComparer NameOrder => StringComparer.Create(LanguageBuiltInType.GetCulture(), ignoreCase: false);

    public static LanguageData? LanguageData => Storage<short, LanguageData>.IsOpened ? Storage<short, LanguageData>.Find(LanguageCode) : null;

    public static bool IsOnJapanese
    {
        get => Prefs.GetInt(JapaneseKey) == 1;
        set => Prefs.SetInt(JapaneseKey, value ? 1 : 0);
    }

    /// <summary>Asks for the machine's language to be taken at the next <see cref="RecheckDeviceLanguage"/>.</summary>
    public static bool IsReCheckedLanguage { get; set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        Layouts.TextOf = TryParseString;

        BuiltInData.Open<int, LocaleData>(static () => BuiltInTables.Texts, static row => row.code32);
        BuiltInLocale.Clear();
        foreach ((int code, LocaleData row) in Storage<int, LocaleData>.KeyValues)
            BuiltInLocale.Add(code, row);

        BuiltInData.Open<short, LanguageData>(static () => BuiltInTables.Languages, static row => row.code);
        // The game's root was made before there were any.
        Layouts.RefreshTexts();
    }

    /// <summary>The texts stay readable.</summary>
    public static void Close() => IsOpened = false;

    public static string GetString(int code32) => GetStringWantlang(code32, LanguageCode);

    /// <summary>A name in the player's language; as it was given where the table has none.</summary>
    public static string GetName(int code32, string? given) => GetString(code32) is { Length: > 0 } name ? name : given ?? "";

    /// <summary>A row of the table that lacks the language's text gives the empty text; a missing row gives the built-in one.</summary>
    public static string GetStringWantlang(int code32, short language)
    {
        LocaleData? row = Storage<int, LocaleData>.IsOpened ? Storage<int, LocaleData>.Find(code32) : null;
        if (row?.In(language) is { } text)
            return text;
        return string.IsNullOrEmpty(row?.jaJP) ? GetString_BuiltIn(code32, language) : row.jaJP;
    }

    public static string GetString_BuiltIn(int code32) => GetString_BuiltIn(code32, LanguageCode);

    public static string GetString_BuiltIn(int code32, short language) => BuiltInLocale.GetValueOrDefault(code32)?.In(language) ?? "";

    public static string GetString_DeviceLanguage(int code32) => GetString(code32);

    /// <summary>The text of a code in digits; empty for anything else.</summary>
    public static string TryParseString(string? codeStr) => int.TryParse(codeStr, CultureInfo.InvariantCulture, out int code) ? GetString(code) : "";

    /// <summary>A text of a standard popup; empty when there is none.</summary>
    public static string GetString(int popupCode, LocaleType type, int index) => LocalePopupControl.Find(popupCode) is not { } popup ? "" : type switch
    {
        LocaleType.Icon => popup.Icon,
        LocaleType.Title => popup.Title,
        LocaleType.Button => popup.GetButton(index),
        LocaleType.Message => popup.GetMessage(index),
        _ => "",
    };

    public static void RecheckDeviceLanguage()
    {
        if (!IsReCheckedLanguage)
            return;
        IsReCheckedLanguage = false;
        LanguageCode = (short)MachineLanguage;
    }
}
