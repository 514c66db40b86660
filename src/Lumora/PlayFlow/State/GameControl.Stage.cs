using Cash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

// The stage protocol: the server opens a stage and takes its ticket, and later counts what came of it. What changes there
// changes here only after it has agreed. A guest plays without any of it.
public static partial class GameControl
{
    /// <param name="code">1000, or why the play does not count.</param>
    /// <param name="list">What the play has brought.</param>
    /// <param name="count">Headphones among it for players who were overtaken in the league.</param>
    public delegate void StageCompleteCallback(int code, List<ProvideControl.Data>? list, int count);

    private const string LeagueGift = "leagueGiftHeadPhone";

    public const int Succeeded = Response.Succeeded;

    /// <summary>Asks for the play to begin; the ticket goes only after the server has agreed.</summary>
    public static void StageStart(Action<int> callback)
    {
        if (UserControl.IsGuest)
            Begin(callback);
        else if (IsLumoraLeague)
            Game.lumoraLeagueStart(handle => ResultGameStart(handle, callback), LumoraLeagueControl.Music?.Today ?? 1, SelectedDifficult);
        else if (IsArenaLeague)
            Game.arenaLeagueStart(OnStart, SelectedMusicCode, SelectedDifficult);
        else if (RehearsalModeState)
            Game.rehearsalStageStart(OnStart, SelectedMusicCode, SelectedDifficult);
        else
            Game.stageStart(OnStart, SelectedMusicCode, SelectedDifficult, IsADFreeGamePlay || PlayMode == PLAYMODE_TYPE.HiddenGame);

        void OnStart(NetworkHandler handle, StageStartResponse? answer)
        {
            if (answer is not null && !RehearsalModeState)
                CurrentGameStartTime = answer.startedAt == 0 ? DateTime.MinValue : answer.startedAt.MsToDateTime();
            ResultGameStart(handle, callback);
            if (answer is null)
                return;
            ServerNoticeControl.Take(answer.simpleNotice, answer.version);
            if (RehearsalModeState)
                return;
            MyRecordListingTime = TimeControl.IntConvertToDate(answer.yearMonth);
            if (IsArenaLeague)
                return;
            RecordControl.startAt = TimeControl.CurrentTimeMs;
            if (IsADFreeGamePlay)
                ADControl.SetTaken(ADType.GamePlay);
            SetADFreeGamePlay(false);
        }
    }

    /// <summary>Hands in a play, or a rehearsal, for which nobody gets anything.</summary>
    public static void StageComplete(StageCompleteCallback? callback)
    {
        if (UserControl.IsGuest)
            callback?.Invoke(Succeeded, null, 0);
        else if (RehearsalModeState)
            Game.rehearsalStageComplete((_, _) => callback?.Invoke(Succeeded, null, 0), ResultsInstance!);
        else
            Game.stageComplete((handle, answer) => ResultGameComplete(handle, answer, callback), ResultsInstance!);
    }

    /// <summary>Hands in a play of the league of the day.</summary>
    public static void LumoraLeagueComplete(StageCompleteCallback? callback) =>
        Game.lumoraLeagueComplete((handle, answer) => ResultGameComplete(handle, answer, callback), ResultsInstance!);

    /// <summary>Hands in a play of the arena.</summary>
    public static void ArenaLeagueComplete(StageCompleteCallback? callback) =>
        Game.arenaStageComplete((handle, answer) => ResultGameComplete(handle, answer, callback), ResultsInstance!);

    /// <summary>Fetches the player's records and what there is to achieve this month.</summary>
    public static void GetStageStatus(Action<int>? callback) => Game.getStageStatus((handle, answer) =>
    {
        if (answer is not null)
        {
            Storage<short, Record>.Clear();
            Storage<short, Record>.AddArray(answer.musicList, static record => record.musicID);
            RecordControl.Open();
            RecordControl.SetMyRecordReceiveTime(answer.yearMonth);
            RecordControl.CheckMonthlyAchievementMusic();
            RecordControl.startAt = TimeControl.CurrentTimeMs;
            ChallengeMission.Set(answer.challenge);
        }
        callback?.Invoke(handle.code);
    });

    /// <summary>The server has taken the ticket, or refused the play.</summary>
    private static void ResultGameStart(NetworkHandler handle, Action<int> callback)
    {
        if (!handle.isSucceed)
        {
            callback(handle.code);
            return;
        }
        if (IsLumoraLeague)
            ChargeLumoraLeague();
        else if (IsArenaLeague)
            Charge(Cash.TYPE.Mic, UserControl.Mic, 1);
        else if (PlayMode == PLAYMODE_TYPE.Game && TutorialControl.IsCompleted)
            ChargeHeadphones(1);
        Begin(callback);
    }

    private static void Begin(Action<int> callback)
    {
        SetAnniversaryValue(SelectedMusic);
        callback(Succeeded);
    }

    private static void ChargeLumoraLeague()
    {
        Goods fee = LumoraLeagueControl.Rules.PlayFee(LumoraLeagueControl.Music?.PlayCount ?? 0);
        if (fee.Kind == PaymentCategory.HEADPHONE)
            ChargeHeadphones(fee.Quantity);
        else
            Cash.DecreaseCash(Cash.GetPaymentCashType(fee.Kind), fee.Quantity);
    }

    private static void ChargeHeadphones(int count)
    {
        if (IsADFreeGamePlay && MayBeFree)
            return;
        // The server has counted what came until now.
        UserControl.UpdateHeadphone(force: true);
        Charge(Cash.TYPE.Headphone, UserControl.Headphone, count);
    }

    /// <summary>The server has let the player in, so nothing may stop the play any more: not even too few tickets here.</summary>
    private static void Charge(Cash.TYPE ticket, int held, int count)
    {
        if (held < count)
            DebugX.LogWarning($"The server took {count} tickets, and there are {held} here");
        if (Math.Min(held, count) is > 0 and int charged)
            Cash.DecreaseCash(ticket, charged);
    }

    private static void ResultGameComplete(NetworkHandler handle, StageCompleteResponse? answer, StageCompleteCallback? callback)
    {
        if (answer is null)
        {
            callback?.Invoke(handle.code, null, 0);
            return;
        }
        if (answer.challenge is not null)
            ChallengeMission.SetResult(answer.challenge);
        if (answer.ticketCount > 0)
            CollectEventControl.TicketCount = answer.ticketCount;
        List<ProvideControl.Data> list = ProvideControl.CreateList(answer.reward)!;
        int gift = list.Find(static it => it.Tag?.Contains(LeagueGift, StringComparison.Ordinal) == true)?.Quantity ?? 0;
        CardBookControl.RegistWithProvideList(list, code =>
        {
            RecordControl.CheckMonthlyAchievementMusic();
            callback?.Invoke(code, list, gift);
        }, "", ignoreGradeup: false);
    }
}
