/*
 * Replaces the song list of the base scene with a row of days, of which only today's can be
 * started. SetStateLoadingData fetches the week and, where needed, the rank; ShowAll then draws
 * the row and the panels from them, and LoadAgain repeats both once the data has expired.
 * Everything is read through Week, which can be null or change after a load, so methods test it
 * before they use it. Scrolling, starting and changing the song act only while State is WaitDone.
 */
using System.Collections;

namespace Lumora;

/// <summary>
/// Drives the choice of a song in the league that plays another one each day: the row shows the days of the week, and
/// today's song is the one to be played.
/// </summary>
public class SelectMusicLumScene : SelectMusicScene
{
    private const int Title = 21700035, TooLate = 21700045, FeeTitle = 21700040, NoFreePlays = 21700036, Play = 21700037;

    /// <summary>The last minutes of a week belong to those who play.</summary>
    private static readonly TimeSpan LastMinutes = TimeSpan.FromMinutes(31);

    /// <summary>
    /// Read afresh at each use, so after a load the same expression gives the new week. Code that
    /// has to compare across a wait keeps its own copy, as ChangeToday does.
    /// </summary>
    private static LumoraLeagueControl.MusicData? Week => LumoraLeagueControl.Music;

    private static int FreePlays => LumoraLeagueControl.Rules.FreePlays;

    /// <summary>What the next play costs.</summary>
    private static Goods Fee => LumoraLeagueControl.Rules.PlayFee(Week?.PlayCount ?? 0);

    protected override HelpControl.STATE Help => HelpControl.STATE.LumMusic;

    /// <summary>
    /// Zero when the fee is of another kind, so the ticket test in OnStart then passes with any
    /// number of tickets.
    /// </summary>
    protected override int TicketsOfPlay => Fee.Kind == PaymentCategory.HEADPHONE ? Fee.Quantity : 0;

    /// <summary>
    /// The week counts days from 1 and the row from 0: day 3 is index 2. Without a week this gives
    /// index 0.
    /// </summary>
    private static int Today => (Week?.Today ?? 1) - 1;

    public override void OnOpen()
    {
        base.OnOpen();
        view.title.Value = LocaleControl.GetString(Title);
        view.BindEvent(SelectMusicView.EVENT.RewardInfo, static (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            LumLeagueRewardAssist.Open();
        });
        view.sortBar.SetActive(false);
    }

    /// <summary>
    /// Left empty on purpose of the override: a call to Refresh does not reach the base scene's
    /// version here.
    /// </summary>
    public override void Refresh() { }

    protected override IEnumerator SetStateLoadingData()
    {
        yield return LoadingIndicator.While(Flow.Of<int>(LumoraLeagueControl.GetMusic));
        // The comparison with false also holds for null, so the rank is fetched when there is none
        // yet as well as when it has expired.
        if (LumoraLeagueControl.Rank?.IsExpired != false)
            yield return LoadingIndicator.While(Flow.Of<int>(LumoraLeagueControl.GetRank));
    }

    protected override void ShowAll()
    {
        SetDifficult(GameControl.SelectedDifficult);
        // Without a song for today there is no row to draw, so the start button goes off and
        // closing the popup leads back.
        if (Week?.TodayMusicData is not { } music)
        {
            view.SetStart(false);
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => OnBack());
            return;
        }
        ShowLeague();
        view.leagueView?.Refresh(LumoraLeagueControl.Rank, LeagueControl.RunningWeekEnd, () =>
        {
            // The countdown can end while the scene is loading or leaving; it reloads only when
            // the scene is idle.
            if (State == (int)STATE.WaitDone)
                view.StartTask(LoadAgain());
        });
        // The row is filled around today first, because SelectMusic ends in SetButton, which
        // compares the middle of the row with Today.
        UpdateMusicList(Today);
        SelectMusic(music.Code, scroll: false, isTween: false);
        view.slotView.Appear();
    }

    protected override void UpdateMusicList(int middle) => view.slotView.SetSlot(Week!.MusicInfoArray.Length, ShowDay, middle, hasEnds: true);

    /// <summary>
    /// The code passed in is not used: whatever the caller asks for, the panels show today's song
    /// and a scroll goes to today's tile.
    /// </summary>
    protected override void SelectMusic(short musicCode, bool scroll, bool isTween)
    {
        if (Week?.TodayMusicData is not { } music)
            return;
        if (scroll)
            view.slotView.JumpToDataIndex(Today, isTween);
        view.ShowSong(music);
        ShowPanels();
        SetButton(music);
    }

    /// <summary>Other days can be looked at, but not played.</summary>
    protected override void SetButton(MusicControl.Data music)
    {
        view.SetStart(view.slotView.scroller.MiddleIndex == Today);
        // With 3 free plays and 1 played, left is 2 and the button shows 2/3. From the third play
        // on left is 0 or less, and the fee is shown instead.
        int left = FreePlays - Week!.PlayCount;
        if (left > 0)
            view.ShowCost("", $"{left}/{FreePlays}");
        else
            view.ShowCost(Fee.Kind == PaymentCategory.DIAMOND ? "diamond" : "rhythm-point", $"{Fee.Quantity:#,0}");
    }

    /// <summary>
    /// Only moves the row. The selected song stays today's, and OnMiddle updates the button when
    /// another day reaches the middle.
    /// </summary>
    protected override void OnSelect(int index)
    {
        if (State == (int)STATE.WaitDone)
            view.slotView.JumpToDataIndex(index, isTween: true);
    }

    protected override void OnMiddle(int index)
    {
        if (State == (int)STATE.WaitDone && Week?.TodayMusicData is { } music)
            SetButton(music);
    }

    protected override void OnEnter()
    {
        // From another day the first press only rolls the row back to today; a further press, once
        // the row is at rest, presses the start button.
        if (view.slotView.scroller.MiddleIndex != Today)
            OnSelect(Today);
        // Pressed twice on the way there, the key does not mean the song yet.
        else if (view.slotView.IsAtRest)
            CanvasFocus.Press(view.btnStart);
    }

    protected override void OnDifficult(int index)
    {
        // Keys beyond the hardest level are dropped before the switch, whose last case would
        // otherwise take them for HARD.
        if (index is < 0 or > (int)Difficult.HARD)
            return;
        SoundFx.Play(index switch { 0 => AssetControl.SOUND_EASY, 1 => AssetControl.SOUND_NORMAL, _ => AssetControl.SOUND_HARD });
        SetDifficult((Difficult)index);
    }

    protected override void OnStart()
    {
        if (State != (int)STATE.WaitDone || Week is not { } week)
            return;
        // The order matters: an expired week is loaded anew before its play count is trusted, then
        // used-up free plays lead to the fee, and only a free play goes on to the ticket test.
        if (week.IsExpired)
            view.StartTask(LoadAgain());
        else if (week.PlayCount >= FreePlays)
            view.StartTask(AskForFee());
        else if (UserControl.Headphone >= TicketsOfPlay)
            base.OnStart();
        else
            StoreAssist.OfferTickets(isArena: false);
    }

    /// <summary>
    /// With Today at 2, index 4 gives an interval of 2 and is shown as a day to come, index 2 gives
    /// 0 and offers the change of song, and index 0 gives -2 for a day that is over.
    /// </summary>
    private void ShowDay(SelectMusicSlotCellView cell, int index)
    {
        cell.Use(cell.day);
        cell.day.Refresh(new()
        {
            dayInterval = index - Today,
            itemParams = ViewControl.GetAlbumLumItemViewData(index, Week!.MusicDataArray[index], Week.MusicInfoArray[index]),
            changeCallback = () => view.StartTask(ChangeToday()),
        });
    }

    /// <summary>Another day has begun while the player was choosing.</summary>
    private IEnumerator LoadAgain()
    {
        // ShowAll reads Week, so it has to wait until the load has finished.
        yield return view.StartTask(SetStateLoadingData());
        ShowAll();
    }

    private IEnumerator AskForFee()
    {
        // The price is taken once, so the popup and the test after the answer speak of the same
        // fee.
        StoreBuyPopup.Price fee = new(Fee);
        PopupAnswer sure = ViewControl.OpenStoreBuyPopup(new()
        {
            title = LocaleControl.GetString(FeeTitle),
            btnOkText = fee.IsCovered ? LocaleControl.GetString(Play) : null,
            name = Week!.TodayMusicData!.MusicName,
            detail = LocaleControl.GetString(NoFreePlays),
            productPath = Week.TodayMusicData.AlbumImagePath,
            prices = [fee],
        });
        yield return sure;
        // An OK starts the song only if the player can pay. If not, the same answer leads to where
        // more of that currency can be had, and the song does not start.
        if (sure.IsOk && fee.IsCovered)
            base.OnStart();
        else if (sure.IsOk)
            yield return StoreAssist.GetMore(fee.Kind);
    }

    private IEnumerator ChangeToday()
    {
        // The song from before the popup is kept in order to tell afterwards whether it has really
        // changed.
        if (State != (int)STATE.WaitDone || Week?.TodayMusicInfo is not { } before)
            yield break;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // With 20 minutes left the change is refused with a message; with exactly 31 it is still
        // allowed.
        if (LeagueControl.RunningWeekEnd - TimeControl.CurrentTime < LastMinutes)
        {
            yield return LumoraLeagueControl.Tell(TooLate);
            yield break;
        }
        yield return ViewControl.Ask("Custom/Popup_Change_Music", new ChangeMusicPopup.Params
        {
            itemParams = ViewControl.GetAlbumLumItemViewData(Today, Week.TodayMusicData, before),
            preview = preview,
        });
        // The week can run out while the popup is open, so it is renewed before the songs are
        // compared.
        if (Week is { IsExpired: true })
            yield return view.StartTask(LoadAgain());
        // Nothing is redrawn when the popup was closed without a change or there is no song for
        // today.
        if (Week?.TodayMusicInfo is not { } now || now.music == before.music)
            yield break;
        UpdateMusicList(Today);
        SelectMusic((short)now.music, scroll: false, isTween: false);
    }
}
