/*
 * Makes the accounts in one coroutine on an object of its own. DoesNeedInvokeAutoCreate takes the
 * count from the link and calls Create, which adds the component; Start then hands the count to
 * Scinario. That waits for a confirmation and for the assets, then sends the calls from Requests
 * one by one for each attempt. The field state carries each answer from the callback back to the
 * waiting coroutine, so only one call may be under way at a time. Each attempt that runs to its
 * end leaves a row in the CSV file.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>
/// Makes test accounts in bulk: each goes through the first steps, plays a stage of the league of the day and gets a
/// login by mail. A file in the game's own folder lists them all.
/// </summary>
public sealed class DebugAutoCreateAccount : Component
{
    /// <summary>Of the call that was sent last.</summary>
    public enum State
    {
        SendRequest,
        ReceivedResponse,
        Failed,
    }

    private const string ObjectName = "DebugAutoCreateAccountObject", NoticeLayout = "System/Popup_Notice_1Btn";

    /// <summary>So many attempts may fail one after the other.</summary>
    private const int MostFailures = 5;

    /// <summary>Between two attempts; each failure makes it longer. Names are made of the second in which they begin.</summary>
    private const float PauseSeconds = 1;

    private FrameTask? batch;
    private State state;

    /// <summary>How many accounts a batch makes.</summary>
    public static int accountCreateNumber { get; private set; } = 1;

    /// <summary>Starts a batch when the last link asks for one.</summary>
    public static bool DoesNeedInvokeAutoCreate()
    {
        if (DeveloperTools.FindLink("pimquart", nameof(DebugAutoCreateAccount), "normal.") is not { } link)
            return false;
        // Reads what follows the last equals sign, so a query ending in "=20" gives 20. Without
        // such a sign the whole query is tried; where no number can be read, the count keeps its
        // earlier value.
        if (int.TryParse(link.Query.AsSpan(link.Query.LastIndexOf('=') + 1), CultureInfo.InvariantCulture, out int number))
            accountCreateNumber = number;
        // The link is used up here, so that asking again does not start another batch from it.
        URLSchemeReceiver.Instance!.URLSchemeReceivedClear();
        Create();
        return true;
    }

    public static void Create()
    {
        // The object's name serves as the lock: while one is found, no second batch starts.
        if (!DeveloperTools.AreOn || World.Find(ObjectName) is not null)
            return;
        if (AppSettings.Text("testMailDomain") == "" || AppSettings.Text("testPassword") == "")
            Log.Warning("[CreateAccount] The settings name no mail domain and password for test accounts");
        else
            new SceneObject(ObjectName).Add<DebugAutoCreateAccount>();
    }

    protected override void Start() => batch = StartTask(Scinario(accountCreateNumber));

    private IEnumerator Scinario(int createNumber)
    {
        Log.Info("[CreateAccount] Begin");
        bool isConfirmed = false;
        ViewControl.OpenPopup(NoticeLayout, Texts($"{createNumber} 個つくる。\nいっとく？", "GO!"), (_, _) => isConfirmed = true);
        while (!isConfirmed)
            yield return Until.NextFrame;

        Log.Info("[CreateAccount] GO!");
        string csvFilePath = Path.Combine(AppFolders.Persistent, $"CreateAccount_{Clock.LocalNow:yyyy-MM-dd'T'HH-mm-ss}+0900.csv");
        using StreamWriter stream = new(csvFilePath) { AutoFlush = true };
        // AutoFlush writes each row out at once, so the accounts made so far stay listed when the
        // batch is stopped midway.
        stream.WriteLine("nickname,email,password,status");
        Log.Info($"[CreateAccount] csv filepath: {csvFilePath}");
        Popup? progress = ViewControl.OpenPopup(NoticeLayout, Texts("dummy", "中断"), (_, _) => Abort());
        progress?.BtnOkEnable = false;

        AssetControl.Open(requireTryDownload: NetworkStatusCheck.GetNetworkType() != NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI);
        for (int frame = 0; AssetControl.State != AssetControl.STATE.Done; frame++)
        {
            int length = frame % 10 + 1;
            progress?.MessageString = $"{new string('<', length)}アセットデータの読み込み中{new string('>', length)}";
            yield return Until.NextFrame;
        }
        progress?.MessageString = "ちょっとまってね";
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Lumora;

        // Two hex digits, drawn once for the batch, help to keep apart names that two machines
        // make in the same second. With "a7", an attempt on 14 March at 15:09:26 is named
        // 0314150926a7.
        string uniquePart = Guid.NewGuid().ToString()[..2], domain = AppSettings.Text("testMailDomain"), password = AppSettings.Text("testPassword");
        double start = Clock.RealTime;
        // Only a finished account raises created, and it sets failures back to 0, so five attempts
        // must fail in a row to end the loop early. A count of 0 or less leaves a file with just
        // its heading.
        for (int created = 0, failures = 0; created < createNumber && failures < MostFailures;)
        {
            // Waits 1 second at first and 5 seconds after four failures in a row. The pause of at
            // least a second also gives each attempt in the batch a name of its own.
            yield return Until.RealSeconds(PauseSeconds * (1 + failures));
            string nickname = Clock.LocalNow.ToString("MMddHHmmss", CultureInfo.InvariantCulture) + uniquePart, email = $"{nickname}@{domain}", failed = "";
            // Requests runs lazily: its code up to the next call is reached only after the call
            // before has succeeded, and the break leaves the rest unsent.
            foreach ((string step, Action<Action<bool>> send) in Requests(nickname, email, password, created))
            {
                // Must be set before sending: an answer that came back within send would otherwise
                // be overwritten, and the wait below would not end.
                state = State.SendRequest;
                send(isDone => state = isDone ? State.ReceivedResponse : State.Failed);
                while (state == State.SendRequest)
                    yield return Until.NextFrame;
                if (state == State.ReceivedResponse)
                    continue;
                failed = step;
                break;
            }
            // A failed attempt is listed too, since its earlier calls may have left an account on
            // the server.
            stream.WriteLine($"{nickname},{email},{password},{(failed == "" ? "created" : "failed")}");
            if (failed == "")
            {
                (created, failures) = (created + 1, 0);
                progress?.MessageString = $"{created}/{createNumber} つくりました";
                Log.Info($"[CreateAccount] Created: nickname:{nickname} email:{email}");
            }
            else if (++failures < MostFailures)
                progress?.MessageString = $"しくったからやり直し！\n{failed}";
            else
                progress?.MessageString = $"{failures}回続けてしくったから、やめます。\n{failed}";
            // Replaces the count shown just above in the same round. After giving up, created is
            // still below createNumber, so the message about the failures stays.
            if (created == createNumber)
                progress?.MessageString = $"終わりました。\n経過時間: {TimeSpan.FromSeconds(Clock.RealTime - start)}\n{csvFilePath}";
        }
        Log.Info("[CreateAccount] End");
    }

    /// <summary>The calls that make one account, in their order. Each answers whether the server agreed.</summary>
    private static IEnumerable<(string Step, Action<Action<bool>> Send)> Requests(string nickname, string email, string password, int created)
    {
        yield return ("SignUp", answer =>
        {
            LoginControl.ClearAccount(deleteVexaAccountData: true);
            short language = (short)Engine.Random.Next(Enum.GetValues<Language>().Length);
            LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, nickname, language, code => answer(IsDone(code)));
        });
        yield return ("LoginAuto", answer => LoginControl.LoginAuto((code, _) => answer(IsDone(code))));
        yield return ("TutorialStepComplete", answer => TutorialControl.TutorialStepComplete(TutorialStep.AUTOSYNC_PLAY, (code, _) => answer(IsDone(code))));
        // Looked up only once the tutorial step before it has succeeded. An empty map leaves this
        // call out, which does not count as a failure.
        if (ProfileControl.Map.Values.FirstOrDefault() is { } picture)
            yield return ("ChangeProfileImage", answer => UserControl.ChangeProfileImage(picture, code => answer(IsDone(code))));
        yield return ("TutorialStepComplete", answer => TutorialControl.TutorialStepComplete(TutorialStep.PROFILE_SETTING, (code, _) => answer(IsDone(code))));
        yield return ("GetMusic", answer => LumoraLeagueControl.GetMusic(code => answer(IsDone(code))));
        yield return ("createMusicDownload",
            answer => Game.createMusicDownload(handler => answer(handler.isSucceed), (short)(GameControl.SelectedMusic?.Code ?? 0)));
        yield return ("StageStart", answer => GameControl.StageStart(code => answer(IsDone(code))));
        yield return ("LumoraLeagueComplete", answer =>
        {
            GameControl.Results results = GameControl.OpenResults();
            // The first account scores 10000, the second 10001. An attempt after a failure uses
            // the same score again, as created has not risen.
            results.TotalScore = created + 10000;
            results.SPerfectCount = 1000;
            results.MissCount = results.GoodCount = results.PerfectCount = results.MaxCombo = 1;
            results.LumMissCount = results.LumGoodCount = results.LumPerfectCount = results.LumSPerfectCount = 1;
            GameControl.LumoraLeagueComplete((code, _, _) => answer(IsDone(code)));
        });
        // Comes last, so an account is given its mail login only after the calls before it have
        // succeeded.
        yield return ("ChangeAuth",
            answer => LoginControl.ChangeAuth(AuthProvider.GUEST, SNSPlatformType.NONE, email, password, (code, _) => answer(IsDone(code))));
    }

    private static bool IsDone(int code) => code == GameControl.Succeeded;

    private static Popup.Params Texts(string message, string button) =>
        new() { title = "アカウント作成", icon = "icon_wellcome", message = message, btnOkText = button };

    private void Abort()
    {
        Log.Info("[CreateAccount] abort");
        batch?.Stop();
    }
}
