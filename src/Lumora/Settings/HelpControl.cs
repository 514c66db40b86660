namespace Lumora;

/// <summary>The pages of the guide that explain a screen.</summary>
public static class HelpControl
{
    /// <summary>What there is to explain.</summary>
    public enum STATE
    {
        League,
        Music,
        Card,
        CardBook,
        Message,
        Store,
        Etc,
        Probability,
        LumLeague,
        LumMusic,
        LiveTheme,
        Store_LobbyBG,
    }

    /// <summary>Scenes offer their help.</summary>
    public static bool IsEnableHelp { get; set; } = true;

    /// <summary>For those who see a screen for the first time, in their language.</summary>
    public static List<GuidePage> FindFullPages(STATE state) => Enum.TryParse($"{state}", out FirstHelp topic) ? PagesFrom((int)topic) : [];

    /// <summary>Of a tab of the help scene.</summary>
    public static List<GuidePage> FindPages(HelpTab tab) => PagesFrom((int)tab);

    /// <param name="address">The code of the text that is the address of the first picture; the next ones follow it.</param>
    private static List<GuidePage> PagesFrom(int address)
    {
        List<GuidePage> pages = [];
        while (GuideControl.FindPage(LocaleControl.GetString(address++)) is { } page)
            pages.Add(page);
        return pages;
    }
}
