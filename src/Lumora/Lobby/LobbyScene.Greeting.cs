using System.Collections;

namespace Lumora;

// What greets the player before the hub comes.
public partial class LobbyScene
{
    /// <summary>Seconds after which a step is given up that neither answers nor has anything on the screen.</summary>
    private const float Patience = 30;

    /// <summary>The hub is still to come; until then nobody is led elsewhere.</summary>
    public bool IsGreeting { get; private set; } = true;

    /// <summary>The calendar has begun a new day, which what a day brings besides goes by.</summary>
    public bool HasNewDay { get; private set; }

    /// <summary>A week of the weekly league has brought its reward in this visit; only then the arena is offered.</summary>
    public bool HasWeekReward { get; private set; }

    /// <summary>Something has greeted the player in this visit.</summary>
    public bool HasSpoken { get; private set; }

    /// <summary>What the loading indicator waits for.</summary>
    private Flow<int>? asking;

    /// <summary>
    /// From top to bottom. Each step calls what follows it, at once when it has nothing to say. Neither a failure nor a closed
    /// popup ends the greeting.
    /// </summary>
    private IEnumerable<(string Name, Action<Action> Begin)> Steps()
    {
        yield return ("lost records", LostRecordsAssist.Open);
        yield return ("free gifts", Ask(ADControl.GetAdminInfo));
        yield return ("first run", LeadFirstRun);
        yield return ("coming back", static next => Insist<bool>(static done => ComebackAttendanceAssist.Open(done), _ => next()));
        yield return ("headphones from friends", static next => Insist<bool>(static done => TakeHeadphoneAssist.Open(() => done(true)), _ => next()));
        yield return ("gift of a link", TakeGiftOfLink);
        yield return ("own backgrounds", Ask(static done => MyLobbyControl.getMyLobbyBgList(done)));
        yield return ("mailbox", Ask(static done => MessageControl.GetMessageList(isForce: true, done)));
        if (ViewControl.IsRelogin)
            yield break;
        yield return ("weekly league", next => Insist<bool>(static done => LeagueRewardAssist.Open(done), isReward =>
        {
            HasWeekReward = isReward;
            next();
        }));
        yield return ("league of the day", static next => Insist<bool>(static done => LumLeagueEndAssist.Open(done), _ => next()));
        yield return ("arena", next => Flow.Run<bool>(_ => VisitArena(), _ => next()));
        yield return ("newcomers and those who come back", Ask(EventAttendanceControl.GetNewAndComebackAttendanceInfo));
        yield return ("calendars of events", Ask(EventAttendanceControl.CheckEventAttendanceInfo));
        yield return ("calendar of the month", ShowCalendar);
        if (HasNewDay)
            yield return ("memberships", Ask(static done => Insist(StoreControl.GetMembership, done)));
        yield return ("membership", static next => MembershipAssist.Open(_ => next()));
        if (ViewControl.IsEscapeTitle && !LoginControl.IsFirstDay)
            yield return ("update notices", static next => UpdateNoticeAssist.Open(isByItself: true, _ => next()));
        yield return ("offers", static next => PopupListStoreAssist.Open(_ => next(), notice: true, isConnect: true, isEndAttendance: false,
            (AttendanceType)UserControl.UserType));
        yield return ("news", static next => NewsControl.GetNewsData(_ => next()));
        yield return ("events", Ask(static done => CollectEventAssist.Renew(done)));
        // Whoever has been told something already hears of these the next time.
        if (!HasSpoken)
            yield return ("invitation to an account", VexaAccountEventAssist.Open);
        if (!HasSpoken)
            yield return ("help", static next => HelpAssist.Open(GameControl.LeagueMode == GameControl.LEAGUE_TYPE.Lumora
                ? HelpControl.STATE.LumLeague : HelpControl.STATE.League, next));
    }

    /// <summary>A step that waits for the server, and says so when that takes long.</summary>
    private Action<Action> Ask(Action<Action<int>> call) => next => call((asking = LoadingIndicator.While(new Flow<int>(_ => next()))).End);

    private IEnumerator Greet()
    {
        // The top bar fits itself to the scene first.
        yield return Until.NextFrame;
        // A guest has nothing to come from the server.
        if (LoginControl.IsLogined)
            yield return view.StartTask(GoThroughSteps());
        Welcome();
    }

    private IEnumerator GoThroughSteps()
    {
        ApiExceptControl.IsOptional = true;
        FetchFactors();
        FavoriteControl.CheckToSendFavoriteDatas();
        foreach ((string name, Action<Action> begin) in Steps())
        {
            Flow<bool> step = new();
            try
            {
                begin(() => step.End(true));
            }
            catch (Exception fault)
            {
                DebugX.LogError($"The lobby's greeting goes on without '{name}': {fault}");
                continue;
            }
            for (double start = Clock.RealTime; !step.IsDone;)
            {
                yield return Until.NextFrame;
                if (Popup.OpenCount > 0)
                    (start, HasSpoken) = (Clock.RealTime, true);
                if (Clock.RealTime - start < Patience)
                    continue;
                DebugX.LogError($"The lobby's greeting goes on without '{name}', which has not answered for {Patience} seconds");
                asking?.End(0);
                break;
            }
        }
        ApiExceptControl.IsOptional = false;
    }

    private void Welcome()
    {
        IsGreeting = false;
        ViewControl.IsEscapeTitle = ViewControl.IsEscapeResult = ViewControl.IsRelogin = false;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.league", null);
        TopViewControl.Instance?.TouchLockEnable(false);
        PlaytimeAttendanceControl.Start();
        view.Show();
        ShowOwnCorner();
        ShowNews();
        ShowMarks();
        ServerNoticeControl.StartServerNotice();
    }

    private static void LeadFirstRun(Action next) => Insist<bool>(static done => TutorialAssist.Open(done), isReset =>
    {
        if (isReset)
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Title);
        else
            next();
    });

    /// <summary>Takes the reward of the arena that has ended, and offers the next one.</summary>
    private IEnumerator VisitArena()
    {
        yield return LoadingIndicator.While(Flow.Of<int>(ArenaControl.GetArenaData));
        if (UserControl.IsArenaEntered && ArenaControl.IsReward(TimeControl.CurrentTime))
            yield return Flow.Of<bool>(static done => Insist<bool>(static ended => ArenaRewardAssist.Open(ended), done));
        if (HasWeekReward)
            yield return Flow.Of<bool>(static done => Insist<bool>(static ended => ArenaJoinAssist.Open(isAsked: false, ended), done));
    }

    private void ShowCalendar(Action next) => Insist<bool>(static done => AttendanceAssist.Open(forceUpdate: false, done), isNewDay =>
    {
        HasNewDay = isNewDay;
        next();
    });

    /// <summary>What such a step brings must not get lost on the way: here the player is asked to try again.</summary>
    private static void Insist<T>(Action<Action<T>> begin, Action<T> end)
    {
        ApiExceptControl.IsOptional = false;
        begin(answer =>
        {
            ApiExceptControl.IsOptional = true;
            end(answer);
        });
    }

    private static void TakeGiftOfLink(Action next)
    {
        if (URLSchemeReceiver.Instance is not { } receiver || !Uri.TryCreate(receiver.received, UriKind.Absolute, out Uri? link))
        {
            next();
            return;
        }
        receiver.URLSchemeReceivedClear();
        Home.takeURLSchemeReward(_ => next(), link.Host);
    }

    /// <summary>The operators may make upgrades cheaper or surer for a while. Nobody waits for it.</summary>
    private static void FetchFactors() => Promotion.getGMEvent(static (_, events) =>
    {
        if (events is not null)
            IntensifyEventControl.Open(events.Upgrades);
    });
}
