/*
 * Tests the dialogue that stands between a player and the files of a feature: a question, a
 * progress bar, and a popup for success or failure. Each assist takes a callback and reports true
 * or false through it once, at the latest when the last popup is answered. The tests play the
 * player through Answer, which waits for a popup by its title, and the file server records what
 * was asked for. The answer field stays null as long as the dialogue is open.
 */
using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Data;

/// <summary>The way of a player to the files that a feature needs.</summary>
public sealed class InstallTest : ViewsTest
{
    private const short Song = 77;

    private readonly StandInServer game = new();
    private readonly FileServer server = new();
    private bool? answer;

    /// <summary>
    /// The song needs five files, but "13" is not served, so a first download must fail. The row
    /// has to be in storage before MusicControl opens, and the song is selected here because
    /// InstallMusicAssist.Open takes no code.
    /// </summary>
    public InstallTest()
    {
        LocaleControl.Open();
        AssetControl.Open(requireTryDownload: false);
        string Url(string name) => $"{server.Url}{name}?v=1";
        Storage<short, MusicData>.Open([new() { code = Song, image = Url("image"), sound = Url("sound"), seqEasy = Url("4"), seqNormal = Url("7"),
            seqHard = Url("13") }], static row => row.code);
        MusicControl.Open();
        GameControl.SelectedMusicCode = Song;
        Serve("image", "sound", "4", "7");
    }

    public override void Dispose()
    {
        server.Dispose();
        game.Dispose();
        // The pretended network is static and would otherwise reach into the next test.
        Reachability.Pretended = null;
        base.Dispose();
    }

    private void Serve(params string[] names)
    {
        foreach (string name in names)
            server.Files[$"{name}?v=1"] = [1];
    }

    /// <summary>Answers the popup with that title, once it is there.</summary>
    private static void Answer(int title, bool isOk)
    {
        // Popups follow each other over several steps, so the title is checked before answering;
        // otherwise the answer could go to the popup before.
        StepUntil(() => Popup.Focused is { } popup && popup.TitleString == LocaleControl.GetString(title));
        if (isOk)
            Popup.Focused!.OnOk();
        else
            Popup.Focused!.OnBack();
    }

    [Fact]
    public void A_song_is_downloaded_after_a_question_and_a_second_try()
    {
        const int Question = 90054201, Failed = 120902001, Done = 120802001;
        InstallMusicAssist.Open(isOk => answer = isOk);
        Answer(Question, isOk: true);
        // Accepting the failure popup leads back to the question, so the caller has not heard
        // anything yet.
        Answer(Failed, isOk: true);
        Assert.Null(answer);

        // With the missing file on the server, the second try can succeed.
        Serve("13");
        Answer(Question, isOk: true);
        StepUntil(static () => Popup.OpenCount == 1);
        Answer(Done, isOk: true);
        StepUntil(() => answer is not null);
        Assert.True(answer);
        Assert.False(LoadingIndicator.IsWaiting);

        // A file that is already there is not just accepted: its write time is renewed. Setting it
        // to 1970 first makes that visible.
        WWWFile.DownloadPath sound = MusicControl.GetData(Song)!.SoundDownloadPath;
        File.SetLastWriteTimeUtc(sound.FilePath!, DateTime.UnixEpoch);
        answer = null;
        InstallMusicAssist.Open(isOk => answer = isOk);
        // With all files present the callback runs inside Open, without a popup or a step.
        Assert.True(answer, "What is there needs no question");
        Assert.NotEqual(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(sound.FilePath!));
    }

    /// <summary>
    /// The kind of network decides which popup comes first. Refusing it reports false before a
    /// single request reaches the server.
    /// </summary>
    [Theory]
    [InlineData(NetworkKind.None, 122002001)]
    [InlineData(NetworkKind.Carrier, 121602001)]
    [InlineData(NetworkKind.Local, 90054201)]
    public void A_player_may_say_no_to_each_question(NetworkKind network, int title)
    {
        Reachability.Pretended = network;
        InstallMusicAssist.Open(isOk => answer = isOk);
        Answer(title, isOk: false);
        StepUntil(() => answer is not null);
        Assert.False(answer);
        Assert.Empty(server.Asked);
    }

    [Fact]
    public void Cancelling_the_bar_ends_the_download()
    {
        // Held requests keep the bar on screen. All five, for the image, the sound and three
        // sequences, are under way before it is cancelled.
        server.IsHeld = true;
        InstallMusicAssist.Open(isOk => answer = isOk);
        Answer(90054201, isOk: true);
        StepUntil(() => server.Asked.Count == 5);
        Answer(120702001, isOk: false);
        StepUntil(() => answer is not null);
        Assert.False(answer);
        // The answer may come before the loads are gone, so their end is awaited separately.
        StepUntil(() => WWWFile.GetLoadWaitCount() == 0);
    }

    [Fact]
    public void A_card_fetches_what_its_stage_still_lacks_after_telling_how_much_it_is()
    {
        string[] files = ["space", "frame", "figure", "backdrop"];
        // The four files get the codes 1 to 4, which the rows below name as strings. Card 5 leads
        // to theme 1804 and on to special type 1, so "1" and "2" come from the stage and "3" and
        // "4" from the card. Each file has 1.75 MiB.
        Storage<long, URLs>.Open([.. files.Select((name, i) =>
            new URLs { code64 = i + 1, url = $"{server.Url}{name}?v=1", version = "v=1", isExist = true, size = 1_835_008 })], static row => row.code64);
        URLsControl.Open();
        Storage<short, SpecialTypeData>.Open([new() { code = 1, assetBundleKiln = "1", specialGradeS = "2" }], static row => row.code);
        Storage<int, ThemeData>.Open([new() { code32 = 1804, specialType = 1 }], static row => row.code32);
        Storage<int, CardData>.Open([new() { code32 = 5, theme = 1804, cardImageLargeRemove = "3", backdropImage = "4" }], static row => row.code32);
        Storage<int, LocalePopupData>.Open([new() { code32 = 54, title = 90054201, messages = [90054301], buttons = [90054401, 90054402] }],
            static row => row.code32);
        LocalePopupControl.Open();
        SpecialTypeDataControl.Open();
        ThemeControl.Open();
        CardControl.Open();
        Serve("frame", "figure", "backdrop", "space");
        SpecialTypeDataControl.Data stage = CardControl.Find(5)!.Theme!.SpecialType!;
        // Puts the bundle "space" on disk together with its version. Since that matches "v=1", the
        // file counts as present and is not fetched.
        Directory.CreateDirectory(Path.GetDirectoryName(stage.AssetBundle.FilePath)!);
        File.WriteAllBytes(stage.AssetBundle.FilePath!, [1]);
        File.WriteAllText(stage.AssetBundle.FilePath + ".ver", "v=1");

        InstallSpecialTypeCardAssist.Open(5, CardGrade.S, isOk => answer = isOk);
        // Three files are lacking: 3 * 1.75 = 5.25 MiB. Counting the one on disk as well would
        // give 7.
        StepUntil(static () => Popup.Focused?.MessageString.Contains("5.2", StringComparison.Ordinal) == true);
        Answer(90054201, isOk: true);
        Answer(120802001, isOk: true);
        StepUntil(() => answer is not null);
        Assert.True(answer);
        // Sorted, because the order in which the requests arrive is not part of the rule.
        Assert.Equal(["backdrop?v=1", "figure?v=1", "frame?v=1"], server.Asked.Order());

        answer = null;
        InstallSpecialTypeCardAssist.Open(5, CardGrade.S, isOk => answer = isOk);
        Assert.True(answer, "What is there needs no question");
    }

    [Fact]
    public void Nothing_is_asked_about_what_nobody_knows()
    {
        // An unknown code is an error for song content, while the other two assists find nothing
        // to fetch and report true. All three answer inside Open.
        InstallMusicContentAssist.Open(9, isOk => answer = isOk);
        Assert.False(answer);
        Assert.Contains("Code 9", Assert.Single(Errors));
        InstallArtistPackAssist.Open(9, isOk => answer = isOk);
        Assert.True(answer);
        answer = null;
        InstallLiveThemeAssist.Open(isOk => answer = isOk);
        Assert.True(answer);
    }
}
