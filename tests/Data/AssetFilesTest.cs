/*
 * Covers the life of downloaded files on disk: deleting old ones, fetching groups, reading the
 * emblem list, mapping numbered resources to paths, and keeping a text beside its version. A local
 * file server answers the requests, and the tests advance the engine with StepUntil until a
 * callback or flag reports the end. Real files and static controls are involved, so the order of
 * setup matters within each test.
 */
namespace Lumora.Tests.Data;

public sealed class AssetFilesTest : EngineTest
{
    private readonly FileServer server = new();
    /// <summary>
    /// Read before any test body runs, so Dispose can restore the static folder that the emblem
    /// test redirects.
    /// </summary>
    private readonly string content = AppFolders.StreamingAssets;

    public AssetFilesTest() => new SceneObject("Game").Add<CoroutineTaskManager>();

    public override void Dispose()
    {
        server.Dispose();
        AppFolders.StreamingAssets = content;
        base.Dispose();
    }

    /// <summary>
    /// Writes empty files named 0 to count - 1 and returns those names. The folder must end with a
    /// separator, since the number is simply appended.
    /// </summary>
    private static string[] Fill(string folder, int count, Func<int, DateTime> written)
    {
        Directory.CreateDirectory(folder);
        for (int i = 0; i < count; i++)
        {
            File.WriteAllText($"{folder}{i}", "");
            // Set after writing, because writing the file would renew its time.
            File.SetLastWriteTimeUtc($"{folder}{i}", written(i));
        }
        return [.. Enumerable.Range(0, count).Select(static i => $"{i}")];
    }

    private static IEnumerable<string> Names(string folder) => Directory.GetFiles(folder).Select(static file => Path.GetFileName(file)!);

    /// <summary>
    /// The first 4 files are spared although they are the oldest. Of 60 files, ten go, numbers 4 to
    /// 13, leaving 50; of 61, twelve go, leaving 49. Nothing is deleted at exactly 50, nor from
    /// five files with a limit of 2.
    /// </summary>
    [Theory]
    [InlineData(60, 50, 4, 14)]
    [InlineData(61, 50, 4, 16)]
    [InlineData(50, 50, 0, 0)]
    [InlineData(5, 2, 0, 0)]
    public void The_oldest_songs_go_when_there_are_too_many(int count, int kept, int from, int to)
    {
        string folder = AssetControl.PATH_FOLDER_SOUND;
        // A higher number means a later day, so the slice below runs from old to new.
        string[] all = Fill(folder, count, static i => DateTime.UnixEpoch.AddDays(i));
        AssetControl.DeleteFileOld(folder, 4, kept);
        Assert.Equal(all[from..to], all.Except(Names(folder)));
    }

    [Fact]
    public void News_go_with_their_age_and_caches_with_all_that_can_go()
    {
        string news = AssetPathControl.PATH_FOLDER_IMAGE_NEWS;
        Clock.SetCalendar(new(2026, 3, 20, 12, 0, 0, DateTimeKind.Utc));
        // At the set clock the files are exactly 14, 15 and 16 days old, and only the first may
        // stay.
        Fill(news, 3, static i => new DateTime(2026, 3, 6, 12, 0, 0, DateTimeKind.Utc).AddDays(-i));
        // A period of 0 deletes nothing; otherwise file 0 would be missing below.
        AssetControl.DeleteFilePeriod(news, 0);
        AssetControl.DeleteNewsOld();
        Assert.Equal(["0"], Names(news));

        Fill(AssetControl.PATH_FOLDER_SOUND, 2, static _ => DateTime.UnixEpoch);
        AssetControl.EmptySoundDirectory();
        Assert.Empty(Names(AssetControl.PATH_FOLDER_SOUND));
        // A folder that does not exist counts as size 0 and does not throw.
        Assert.Equal(0, AssetControl.GetDirSize(AssetPathControl.PATH_FOLDER_DOCUMENT + "missing"));
        AssetControl.EmptyAllCaches();
        Assert.Empty(Names(news));
    }

    [Fact]
    public void Files_of_one_thing_are_fetched_together_or_the_player_hears_of_the_failure()
    {
        AssetControl.Open(false);
        (server.Files["a?v=1"], server.Files["b?v=1"]) = ([1], [2]);
        List<WWWFile.DownloadPath> Paths(params string[] names) =>
            [.. names.Select(name => AssetPathControl.ToBinaryPath($"{server.Url}{name}?v=1", AssetPathControl.PATH_FOLDER_VIDEO, name))];
        (float, bool, bool) heard = default;
        // Keeps only the latest report, so each assertion sees the final state of its download.
        void Hear(float progress, bool isDone, bool isFailed) => heard = (progress, isDone, isFailed);

        AssetControl.Download3DCardResources(Paths("a", "b"), Hear);
        StepUntil(() => heard.Item2);
        Assert.Equal((1, true, false), heard);
        Assert.All(Paths("a", "b"), static path => Assert.True(WWWFile.DownloadPathExists(path)));
        heard = default;
        AssetControl.Download3DCardResources(Paths("a", "b"), Hear);
        // No step is taken in between: when the files are already on disk, success is reported
        // before the call returns.
        Assert.Equal((1, true, false), heard);

        heard = default;
        AssetControl.DownloadLiveTheme(Paths("a", "none"), Hear);
        StepUntil(() => heard.Item2);
        // One missing file fails the group, yet it still ends as done with full progress.
        Assert.Equal((1, true, true), heard);

        // The held server keeps the request open so that it can be cancelled midway. The report is
        // cleared after the cancellation, so a late callback would show up.
        server.IsHeld = true;
        CancellableSignal.Cancel(AssetControl.Download3DCardResources(Paths("slow"), Hear));
        heard = default;
        StepUntil(() => WWWFile.GetLoadWaitCount() == 0);
        Assert.Equal(default, heard);
    }

    [Fact]
    public void The_list_of_emblems_tells_their_order_and_may_be_damaged()
    {
        AppFolders.StreamingAssets = Path.Combine(AppFolders.Persistent, "content");
        // The new folder does not exist yet; loading must still finish, with an empty list.
        EmblemInfo.BuildEmblemsRuntime(null);
        StepUntil(() => EmblemInfo.IsLoaded);
        Assert.Empty(EmblemInfo.OrderList);

        string folder = Path.Combine(AppFolders.StreamingAssets, "zr", "image", "emblem");
        Directory.CreateDirectory(folder);
        // The first three lines produce no entries. Row c lacks fields, d has no number in third
        // place and one row has no name, so a, b and e remain.
        File.WriteAllText(Path.Combine(folder, "loading.csv"),
            "1\n2\n3\na,18,7,http://h/a?v=12\nb,19,3,http://h/b\nc,20\nd,21,x,u\n,22,1,u\ne,100001,5,http://h/e?b=0\n");
        EmblemInfo.BuildEmblemsRuntime(null);
        StepUntil(() => EmblemInfo.IsLoaded);
        // Sorted by the third field, 3, 5 and 7, and then numbered from 0 without gaps.
        Assert.Equal([("b", 0), ("e", 1), ("a", 2)], EmblemInfo.OrderList.Select(static it => (it.id, it.index)));
        // The version is the whole query text, or null where the address has none.
        Assert.Equal([null, "b=0", "v=12"], EmblemInfo.OrderList.Select(static it => it.DownloadPath.Version));
        Assert.Equal(2, Logged.Count(static it => it.Text.Contains("says nothing")));
    }

    [Fact]
    public void Numbered_resources_are_icons_pictures_movies_or_pages()
    {
        Storage<short, ExtraResourceData>.Open([
            new() { code = 3, url = "http://h/easy.webm?v=1" },
            new() { code = 998, url = "http://h/icon.png?v=2" },
            new() { code = 1004, url = "http://h/sync.png?v=1" },
            new() { code = 1005, url = "http://h/event.png?v=2" },
            new() { code = 1300, url = "http://h/page" },
        ], static row => row.code);
        ExtraResourceControl.Open();
        Assert.Equal(AssetPathControl.PATH_FOLDER_IMAGE_ICON + "998.i.bytes", ExtraResourceControl.FindPath(998)?.FilePath);
        // The address takes the full language code before its extension, the file name a short
        // suffix.
        Assert.Equal(("http://h/event_jaJP.png?v=2", AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE + "1005_jp.i.bytes"),
            (ExtraResourceControl.FindPath(1005)?.Url, ExtraResourceControl.FindPath(1005)?.FilePath));
        LocaleControl.LanguageCode = (short)Language.koKR;
        // The language is read at each lookup, so no reopening is needed.
        Assert.Equal("http://h/event_koKR.png?v=2", ExtraResourceControl.FindPath(1005)?.Url);
        // A page has no file to fetch, and so gives null just like an unknown number.
        Assert.Null(ExtraResourceControl.FindPath(1300));
        Assert.Null(ExtraResourceControl.FindPath(7));
        // The list still shows the Japanese address after the language change. Codes 1004 and 1300
        // are not in it.
        Assert.Equal(["http://h/easy.webm?v=1", "http://h/icon.png?v=2", "http://h/event_jaJP.png?v=2"],
            AssetControl.DownloadPathList!.Select(static path => path.Url));
    }

    [Fact]
    public void A_text_is_kept_with_its_version()
    {
        server.Files["ver"] = "7"u8.ToArray();
        server.Files["data"] = "ranking"u8.ToArray();
        string data = Path.Combine(AppFolders.Persistent, "r", "data"), version = data + ".v", heard = "";
        // This callback and the next two append to the text, so the final comparison also proves
        // their order.
        CustomAssetControl.CheckVersion(null, server.Url + "ver", version, data, (result, text) => heard += $"{result} {text}");
        StepUntil(() => heard.Length > 0);
        CustomAssetControl.Update(null, server.Url + "ver", version, server.Url + "data", data, null, (result, text) => heard += $", {result} {text}");
        StepUntil(() => heard.EndsWith("ranking"));
        // Update stored version 7, so the same question that first gave New now gives Saved.
        CustomAssetControl.CheckVersion(null, server.Url + "ver", version, data, (result, text) => heard += $", {result} {text}");
        StepUntil(() => heard.EndsWith('7') && heard.Length > 10);
        Assert.Equal("New 7, Ok ranking, Saved 7", heard);

        CustomAssetControl.Download(null, server.Url + "none", (result, text) => heard = $"{result} {text}");
        StepUntil(() => heard.StartsWith("Except"));
        Assert.StartsWith($"Except URL:{server.Url}none, ERROR:HTTP", heard);
        // The callback would empty the text, so the next line shows that it has not run when
        // Download returns.
        CustomAssetControl.Download(new(static () => true), server.Url, (_, _) => heard = "");
        Assert.NotEmpty(heard);
    }
}
