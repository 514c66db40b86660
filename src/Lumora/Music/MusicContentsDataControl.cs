using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The pictures and movies about songs. Which of them are shown changes by itself when the time of one begins or ends.</summary>
public abstract class MusicContentsDataControl : Catalogue<short, MusicContentsData, MusicContentsDataControl.Data>
{
    public sealed class Data(MusicContentsData model) : IEntry<MusicContentsData, Data>
    {
        public static Data Of(MusicContentsData row) => new(row);

        public short Code => model.code;

        public short TabCode => model.tabCode;

        public MusicContentInfo.Type Type => model.type;

        public string ContentName => LocaleControl.GetName((int)(model.contentsName ?? -1), $"#Content Name {model.index}");

        /// <summary>What has to be done for it, and how often.</summary>
        public string MissionDesc => LocaleControl.GetName((int)(model.descLocale ?? -1), $"#Mission Desc {model.index}");

        public short MissionValue => model.value ?? -1;

        /// <summary>Where it can be done; empty for nowhere.</summary>
        public string URI => model.uri;

        public WWWFile.DownloadPath PreviewImage =>
            field ??= AssetPathControl.ToImageReversePath(model.previewImage, AssetPathControl.PATH_FOLDER_IMAGE_MUSICCONTENT, FileName, "_pi");

        /// <summary>The picture or movie itself, which is fetched when somebody wants to see it.</summary>
        public WWWFile.DownloadPath? ContentResource => field ??= Type switch
        {
            MusicContentInfo.Type.Picture =>
                AssetPathControl.ToImageReversePath(model.contentsResource, AssetPathControl.PATH_FOLDER_IMAGE_MUSICCONTENT, FileName, "_cr"),
            MusicContentInfo.Type.Video =>
                AssetPathControl.ToVideoReversePath(model.contentsResource, AssetPathControl.PATH_FOLDER_VIDEO_MUSICCONTENT, FileName, "_cr"),
            _ => null,
        };

        public bool ContentIsInstalled => WWWFile.DownloadPathExists(ContentResource);

        private string FileName => Code.ToString(CultureInfo.InvariantCulture);
    }

    private const string Refreshed = "com.vexmoor.musiccontent.refresh";

    /// <summary>The clock may be set right meanwhile, so that nobody sleeps longer than this.</summary>
    private const double LongestSleep = 60;

    private static readonly TimeSpan Soon = TimeSpan.FromDays(1);

    private static FrameTask? updateTask;

    /// <summary>By the code of a tab: what it shows now, in its order.</summary>
    public static Dictionary<short, List<Data>> ContentsList { get; private set; } = [];

    public static new void Open()
    {
        Close();
        Catalogue<short, MusicContentsData, Data>.Open();
        foreach (Data content in Map.Values)
            AssetControl.AddDownloadPath(content.PreviewImage);
        UpdateDisplayList();
    }

    public static new void Close()
    {
        CoroutineTaskManager.RemoveTask(updateTask);
        updateTask = null;
        ContentsList = [];
        Catalogue<short, MusicContentsData, Data>.Close();
    }

    /// <summary>What a tab shows now.</summary>
    public static IReadOnlyList<Data> FindList(short tabCode) => ContentsList.GetValueOrDefault(tabCode) ?? [];

    /// <summary>There is something to see about the song.</summary>
    public static bool IsContentsOn(short musicCode)
    {
        // Each tile of the row asks, so nothing is allocated here.
        IReadOnlyList<MusicContentsTabDataControl.Data> tabs = MusicContentsTabDataControl.Find(musicCode);
        for (int i = 0; i < tabs.Count; i++)
            if (ContentsList.ContainsKey(tabs[i].Code))
                return true;
        return false;
    }

    /// <summary>The player has all that there is to see about the song.</summary>
    public static bool IsAllCollected(short musicCode)
    {
        IReadOnlyList<MusicContentsTabDataControl.Data> tabs = MusicContentsTabDataControl.Find(musicCode);
        for (int i = 0; i < tabs.Count; i++)
        {
            IReadOnlyList<Data> contents = FindList(tabs[i].Code);
            for (int j = 0; j < contents.Count; j++)
                if (!UserControl.IsHaveMusicContent(contents[j].Code))
                    return false;
        }
        return IsContentsOn(musicCode);
    }

    public static void UpdateDisplayList()
    {
        DateTime now = TimeControl.CurrentTime, next = NextChange(now);
        ContentsList = Current(now).GroupBy(static content => content.TabCode).ToDictionary(static tab => tab.Key, static tab => tab.ToList());
        CoroutineTaskManager.RemoveTask(updateTask);
        updateTask = next - now < Soon ? CoroutineTaskManager.AddTask(RefreshAt(next)) : null;
    }

    private static IEnumerator RefreshAt(DateTime time)
    {
        while ((time - TimeControl.CurrentTime).TotalSeconds is > 0 and var left)
            yield return Until.RealSeconds((float)Math.Min(left, LongestSleep));
        // It sets the next alarm, and this one must not be stopped by it.
        updateTask = null;
        UpdateDisplayList();
        UserControl.GetUserMusicContentsStatus(static _ =>
            MusicContentsMissionControl.GetContentMissionList_AllTabCheck(static _ => BroadcastTunnel<string, object[]>.Notify(Refreshed, null)));
    }
}
