using System.Globalization;

namespace Lumora;

/// <summary>What is new in the game, as the server tells it.</summary>
public static class UpdateNoticeControl
{
    /// <summary>The titles that the player has been told, a line each.</summary>
    private const string ToldKey = "update_notices_told";

    public sealed class Data(UpdateNoticeInfo model)
    {
        private readonly Term displayTerm = model.ToTerm(5, -5);

        public UpdateNoticeInfo Raw => model;

        public WWWFile.DownloadPath ImagePath { get; }
            = AssetPathControl.ToImagePath(model.image, AssetPathControl.PATH_FOLDER_IMAGE_UPDATE_NOTICE, model.code.ToString(CultureInfo.InvariantCulture));

        public bool IsDisplayed => displayTerm.Contains(TimeControl.CurrentTime);

        public bool IsTold => UserControl.Prefs.GetString(ToldKey, "").Split('\n').Contains(model.title);
    }

    private static List<Data> all = [];

    /// <summary>Seconds that each page stays.</summary>
    public static int RefreshTime { get; set; } = 300;

    public static bool IsOpened { get; private set; }

    /// <summary>The pages of now in the player's language.</summary>
    public static List<Data> DisplayList =>
        [.. all.Where(static it => it.IsDisplayed && it.Raw.targetLanguage == LocaleControl.LanguageBuiltInType).OrderBy(static it => it.Raw.index)];

    /// <param name="callback">Runs when the server's answer is there, good or bad: the title waits for it.</param>
    public static void Open(Action? callback)
    {
        Close();
        IsOpened = true;
        Promotion.getUpdateNoticeData((_, notices) =>
        {
            Take(notices ?? []);
            foreach (Data notice in all)
                AssetControl.AddDownloadPath(notice.ImagePath);
            callback?.Invoke();
        }).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }

    internal static void Take(List<UpdateNoticeInfo> notices) => all = notices.ToEach(static it => new Data(it));

    public static void Close()
    {
        IsOpened = false;
        all = [];
    }

    /// <summary>The player knows all that there is now.</summary>
    public static void SetTold() => UserControl.Prefs.SetString(ToldKey, string.Join('\n', DisplayList.Select(static it => it.Raw.title)));
}
