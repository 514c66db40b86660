using System.Globalization;

namespace Lumora;

/// <summary>The news: pictures that lead somewhere, for the lobby and for the list of events.</summary>
public static class NewsControl
{
    private static readonly TimeSpan Throttle = TimeSpan.FromMinutes(1);

    public sealed class Data(News model)
    {
        private const string BannerPopup = "zr://popupbanner";

        private readonly Term displayTerm = model.ToTerm(0, 0);

        public News Raw => model;

        /// <summary>Null for a link that is none.</summary>
        public Uri? Uri { get; } = System.Uri.TryCreate(model.uri, UriKind.Absolute, out Uri? link) ? link : null;

        /// <summary>It leads out of the game.</summary>
        public bool External => model.external > 0;

        public bool IsInLobby => model.bannerLocate == 1;

        /// <summary>It leads to the list of events.</summary>
        public bool IsOpenPopupBannerURI => string.Equals(model.uri, BannerPopup, StringComparison.OrdinalIgnoreCase);

        /// <summary>Null for none.</summary>
        public Color? TextColor => Color32.TryParse($"#{model.textColor}", out Color32 color) ? color : null;

        public WWWFile.DownloadPath ImagePath =>
            field ??= AssetPathControl.ToImagePath(model.image, AssetPathControl.PATH_FOLDER_IMAGE_NEWS, model.ObjectID.ToString(CultureInfo.InvariantCulture));

        public DateTime StartAt => displayTerm.StartAt;

        public DateTime EndAt => displayTerm.EndAt;

        public bool IsDisplayed => displayTerm.Contains(TimeControl.CurrentTime);
    }

    private static List<Data> all = [];

    /// <summary>Seconds that each page of the lobby stays.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>The lobby's news lead to the list of events.</summary>
    public static bool LobbyEventIcon { get; set; } = true;

    public static bool IsOpened { get; private set; }

    /// <summary>When the news last came; whoever wants them anew moves it back.</summary>
    public static DateTime LastTime { get; set; }

    /// <summary>What the lobby shows now.</summary>
    public static List<Data> LobbyDisplayList => Display(isInLobby: true);

    /// <summary>What the list of events shows now.</summary>
    public static List<Data> BannerDisplayList => Display(isInLobby: false);

    public static void Close()
    {
        IsOpened = false;
        all = [];
        LastTime = default;
    }

    /// <summary>Fetches the news unless they have just come.</summary>
    /// <param name="callback">Gets 1000, or why there is nothing new.</param>
    public static void GetNewsData(Action<int>? callback)
    {
        if (TimeControl.CurrentTime - LastTime <= Throttle)
        {
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        LoadingIndicator.While(Promotion.getNewsData((handle, news) =>
        {
            if (handle.isSucceed)
                Take(news ?? []);
            callback?.Invoke(handle.code);
        }));
    }

    internal static void Take(List<News> news) => (IsOpened, LastTime, all) = (true, TimeControl.CurrentTime, news.ToEach(static it => new Data(it)));

    /// <summary>In their order and the player's language; news that lead nowhere are left out.</summary>
    private static List<Data> Display(bool isInLobby) =>
    [
        .. all.Where(it => it.IsInLobby == isInLobby && it is { Uri: not null, IsDisplayed: true })
            .Where(static it => it.Raw.targetLanguage == LocaleControl.LanguageBuiltInType).OrderBy(static it => it.Raw.index),
    ];
}
