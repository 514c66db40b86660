namespace Lumora;

/// <summary>The entries of the guide.</summary>
public abstract class GuideControl : Catalogue<short, HelpData, GuideControl.Data>
{
    public sealed class Data(HelpData model) : IEntry<HelpData, Data>
    {
        /// <summary>By language.</summary>
        private readonly GuidePage[][] pages = [PagesIn(model.contentsJP), PagesIn(model.contentsTW), PagesIn(model.contentsKR)];

        public static Data Of(HelpData row) => new(row);

        public GuideType Code => (GuideType)model.code;

        public GuideGroup Group => (GuideGroup)model.group;

        public string GroupName => LocaleControl.GetString((int)model.groupName);

        /// <summary>In the menu.</summary>
        public string TabTitle => LocaleControl.GetString((int)model.tabTitle);

        /// <summary>Over the pages.</summary>
        public string ContentTitle => LocaleControl.GetString((int)model.contentTitle);

        /// <summary>In the player's language.</summary>
        public GuidePage[] Pages => pages[(int)LocaleControl.LanguageBuiltInType];

        private static GuidePage[] PagesIn(string text) => Json.Read<GuidePage[]>(text) ?? [];
    }

    /// <summary>The text with the address of the page of questions and answers.</summary>
    private const int Questions = 99999997;

    /// <summary>What there is to read now.</summary>
    public static IEnumerable<Data[]> Groups
        => Ordered.Where(static it => it.Code != GuideType.LiveTheme || LiveThemeControl.IsLiveThemeOpen)
            .GroupBy(static it => it.Group, static (_, all) => all.ToArray());

    /// <summary>The page with that picture, in the player's language.</summary>
    public static GuidePage? FindPage(string picture) => Map.Values.SelectMany(static it => it.Pages).FirstOrDefault(it => it.image == picture);

    /// <summary>Leads to questions and answers, in the browser.</summary>
    public static void OpenQuestions()
    {
        if (URLsControl.FindUrl(LocaleControl.GetString(Questions)) is { Length: > 0 } page)
            UriExecuteControl.OpenUri(new(LocalServer.Resolve(page)), external: false);
    }
}
