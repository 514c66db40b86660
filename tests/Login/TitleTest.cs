using Lumora.Tests.Net;

namespace Lumora.Tests.Login;

/// <summary>From the start of the program over the logo and the title to the lobby, at a server that answers as the test says.</summary>
public class TitleTest : EngineTest
{
    private readonly StandInServer server = new();

    public TitleTest()
    {
        // Comes before AppSettings.Reset, so that the settings read from then on name this test's
        // server. The payload key is copied from those in force until then. With $$ only doubled
        // braces are filled in; the single ones belong to the JSON.
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"),
            $$"""{ "payloadKey": "{{AppSettings.PayloadKey}}", "server": "{{server.Url}}" }""");
        AppSettings.Reset();
        server.On("Platform.getTimestamp", 1_700_000_000_000);
        server.On("Platform.checkAssetBundle", new AssetContext { version = 1, context = [] });
        server.On("Account.createAuthentication", new Authentication { userID = "guest", localPassword = "secret" });
        server.On("Account.login", new LoginResponse { authObjectID = 1, nickname = "ルミ", player = new() { objectID = 7 } });
        // Whoever is not new.
        LocaleControl.LanguageCode = (short)Language.jaJP;
        NetworkControl.IsTermsAndPolicy = TutorialControl.InGameTutorialDone = true;
        Prefs.SetInt("TermsVersion", 1);
        GameScenes.Boot();
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Returns the frames stepped before the condition held, 0 if it held at once. After 1200
    /// frames it gives up and the assertion fails. The condition is asked again after the loop, so
    /// it must have no side effects and still hold when asked twice in one frame.
    /// </summary>
    private static int FramesUntil(Func<bool> condition)
    {
        int frames = 0;
        for (; frames < 1200 && !condition(); frames++)
            Step();
        Assert.True(condition());
        return frames;
    }

    /// <summary>
    /// Takes two frames, one with the key down and one with it up, or both changes would fall into
    /// the same frame.
    /// </summary>
    private static void Press(Key key)
    {
        DeviceInput.FeedKey(key, down: true);
        Step();
        DeviceInput.FeedKey(key, down: false);
        Step();
    }

    private static TitleScene.STATE? State => SceneControl.SceneInstance is TitleScene title ? (TitleScene.STATE)title.State : null;

    private static bool IsInLobby => SceneControl.SceneInstance is LobbyScene;

    [Fact]
    public void The_logo_leads_to_the_title_and_a_touch_shortens_it()
    {
        int whole = FramesUntil(static () => SceneControl.SceneInstance is TitleScene);
        Assert.InRange(whole, 60, 60 * 4);

        SystemControl.Reset();
        FramesUntil(static () => !Restart.IsRestarting && SceneControl.SceneInstance is EntryScene { State: (int)EntryScene.STATE.Play });
        Press(Key.Space);
        // If the whole way took 181 frames, at most 90 are allowed here, as the division drops the
        // half. The lower bound catches a title that was already there, which would give 0.
        Assert.InRange(FramesUntil(static () => SceneControl.SceneInstance is TitleScene), 10, whole / 2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_player_who_is_known_gets_into_the_lobby_at_once()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        FramesUntil(static () => State == TitleScene.STATE.LoginAuto);
        Assert.InRange(FramesUntil(static () => IsInLobby), 1, 90);
        Assert.Equal("ルミ", UserControl.Nickname);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_cannot_save_hears_of_it_before_anything_else()
    {
        FramesUntil(static () => SystemControl.IsOpened);
        Startup.Instance!.MustTellOfSaving = true;
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        // Three seconds pass with the notice open. A login that did not wait for it could reach
        // the lobby meanwhile, and the press would find no button.
        Do("""
            wait text "記録を残せません"
            seconds 3
            press "確認"
            wait scene LobbyScene
            """);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whom_a_damaged_file_has_cost_the_login_hears_where_it_lies_before_the_question_for_a_name()
    {
        ServerManifest manifest = ServerManifest.Parse(server.Manifest);
        manifest.LostPlayers = "/lumora/players.db.damaged-1";
        server.Manifest = Json.Write(manifest);
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        server.Fail("Account.login", ResponseCode.NOT_EXIST_AUTH_INFO);
        Do("""
            wait text "players.db.damaged-1"
            seconds 1
            press "確認"
            wait text "はじめまして！"
            """);
    }

    /// <summary>What the server says to a login that has been in the game; 0 where this machine can't read its password any more.</summary>
    [Theory]
    [InlineData(ResponseCode.NOT_EXIST_AUTH_INFO)]
    [InlineData(ResponseCode.NOT_EXIST_USER)]
    [InlineData(0)]
    public void Whose_records_are_gone_hears_of_it_once_before_the_question_for_a_name(int code)
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        Do("wait scene LobbyScene");
        // The harm comes after the first visit to the lobby, which makes this a login that has
        // been in the game, and before the restart, which logs in again.
        if (code == 0)
            LoseSecrets();
        else
            server.Fail("Account.login", code);
        SystemControl.Reset();
        Do("""
            wait text "最初からになります"
            seconds 1
            press "確認"
            wait text "はじめまして！"
            """);

        // This script confirms nothing: if the notice came a second time, it would stay open and
        // hold up the question for a name.
        server.Fail("Account.login", ResponseCode.NOT_EXIST_USER);
        SystemControl.Reset();
        Do("wait text \"はじめまして！\"");
    }

    [Fact]
    public void A_guest_is_found_again_without_the_preferences()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        Do("wait scene LobbyScene");
        foreach (string key in Prefs.Keys.Where(static it => it.StartsWith(LocalServer.KeyOf(""), StringComparison.Ordinal)))
            Prefs.Delete(key);
        SystemControl.Reset();
        // The title is waited for first, because the lobby of the first start could otherwise
        // satisfy the second wait before the restart has happened.
        Do("""
            wait scene TitleScene
            wait scene LobbyScene
            """);
    }

    [Fact]
    public void A_member_whose_password_cannot_be_read_any_more_logs_in_again()
    {
        LoginControl.SetupAccount(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "lumi@example.org", "secret1");
        Do("wait scene LobbyScene");
        // For a member the notice is followed by the start of the title, while a guest in the same
        // case is asked for a name.
        LoseSecrets();
        SystemControl.Reset();
        Do("""
            wait text "ログインが切れました"
            press btnOk
            wait text "タッチしてスタート"
            """);
    }

    private static void LoseSecrets()
    {
        // Both files are spoilt, as one left whole could still give the password. The cast gives
        // the collection expression a type, which foreach needs.
        foreach (string name in (string[])["secrets", "secrets.copy"])
            File.WriteAllText(Path.Combine(AppFolders.Persistent, name), "damaged");
        Secrets.Reset();
    }

    [Fact]
    public void A_new_player_may_turn_back_before_a_name_and_correct_it_after()
    {
        FramesUntil(static () => State == TitleScene.STATE.Main);
        Press(Key.Escape);
        Assert.True(Popup.Focused.IsAlive());
        Press(Key.Escape);
        FramesUntil(static () => !Popup.Focused.IsAlive());
        Assert.False(Engine.IsQuitting);

        server.Fail("Account.createAccount", ResponseCode.DUPLICATE_NICKNAME);
        // The field goes from ル, too short, to ルミ ナ, refused for the space; two Backspaces leave
        // ルミ, which the server refuses once as taken. The last name has exactly 13 characters, and
        // the assertion below includes its quotes, so nothing of ルミ may be left in front.
        Do("""
            press "タッチしてスタート"
            press btnX
            press "タッチしてスタート"
            press "つぎへ"
            press input
            type "ル"
            wait text "文字数を確認してください。"
            type "ミ ナ"
            wait text "空白は使えません。"
            key Backspace
            key Backspace
            press "決定"
            wait text "ルミ はすでに使われています。"
            press "確認"
            press input
            type "オーラの星の光の歌の子です"
            wait text "13 / 13"
            press "決定"
            wait scene LobbyScene
            """);
        Assert.Contains("\"オーラの星の光の歌の子です\"", server.Params("Account.createAccount"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_member_logs_in_by_address_and_password()
    {
        // Spent by the first attempt, so the second login goes through.
        server.Fail("Account.login", ResponseCode.AUTH_PROVIDER_FAIL);
        // The address passes once .org is added. The full-width ａ does not count towards the
        // password: with it, secre would have been six long and not too short. After the refusal
        // secret1 replaces secret as a whole, as the parameters below show.
        Do("""
            wait text "タッチしてスタート"
            press "タッチしてスタート"
            press "メールアドレスでログイン"
            press "つぎへ"
            press "メールアドレスを入力"
            type "lumi@example"
            wait text "メールアドレスの形が正しくありません。"
            type ".org"
            press "パスワードを入力"
            type "ａ"
            wait text "半角の英数字と記号で入力してください。"
            type "secre"
            wait text "パスワードは6〜20文字です。"
            type "t"
            press btnOk
            wait text "メールアドレスまたはパスワードが正しくありません。"
            press btnOk
            press "パスワードを入力"
            type "secret1"
            press btnOk
            wait text "ログインしました。"
            press btnOk
            wait scene LobbyScene
            """);
        Assert.StartsWith("[1,\"lumi@example.org\",\"secret1\",", server.Params("Account.login"));
        Assert.True(LoginControl.IsMembership);
    }

    /// <summary>What fails, how, and where a known player stands then.</summary>
    [Theory]
    [InlineData("Account.login", -3001, "はじめまして！", true)]
    [InlineData("Account.login", -5002, "はじめまして！", true)]
    [InlineData("Account.login", -3002, "ログインが切れました", false)]
    [InlineData("Account.login", -6007, "もう一度試しますか", true)]
    [InlineData("Account.getMyInfo", -5002, "もう一度試しますか", true)]
    public void No_failure_of_the_login_leaves_the_player_without_a_way_on(string call, int code, string seen, bool isRemembered)
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        server.Fail(call, code);
        // This account has not been in the lobby yet, so the question for a name comes with no
        // notice to confirm before it. The same code can end differently: -5002 from Account.login
        // leads there, from Account.getMyInfo to another try.
        Do($"wait text \"{seen}\"");
        Assert.Equal((isRemembered, false), (LoginControl.IsAccountExists, LoginControl.IsLogined));
        if (seen == "もう一度試しますか")
            Do("""
                press "再試行"
                wait scene LobbyScene
                """);
    }

    [Fact]
    public void Whoever_begins_anew_gets_another_name_for_the_same_account()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "guest", "secret");
        Do("wait scene LobbyScene");
        // Both are set before the title opens, so that it asks for a name although the account is
        // known.
        LoginControl.ResetCard = AssetControl.IsReturnTitle = true;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Title);
        Do("""
            wait text "はじめまして！"
            type "オーラ"
            press "決定"
            wait scene LobbyScene
            """);
        Assert.EndsWith("\"オーラ\"]", server.Params("Account.changeNickname"));
        Assert.DoesNotContain("Account.createAccount", server.Calls);
        Assert.False(LoginControl.ResetCard);
    }

    [Fact]
    public void A_guided_play_that_cannot_begin_keeps_nobody_out()
    {
        TutorialControl.InGameTutorialDone = false;
        FramesUntil(static () => State == TitleScene.STATE.Intro);
        MusicControl.Map.Remove(MusicControl.TutorialMusicCode);
        Do("""
            wait popup Popup_Exception_1Btn
            press btnOk
            wait text "タッチしてスタート"
            """);
    }

    [Fact]
    public void Without_the_server_the_game_starts_anew_when_asked()
    {
        server.Fail("Platform.getTimestamp", -1008);
        Do("wait popup Popup_Exception_1Btn");
        Do("press btnOk");
        // No account was set up, so the title stops at Main. To get there the restart needs the
        // timestamp, whose failure was spent on the first start.
        FramesUntil(static () => !Restart.IsRestarting && State == TitleScene.STATE.Main);
    }
}
