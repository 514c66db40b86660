/*
 * Fills a popup with two pages, the months of one year and the reward tiers, of which ShowPage
 * leaves one visible. The months come from RecordControl.myRecords, which holds a single year at a
 * time, so the newest year must be fetched before the popup opens, as MyRecordInfoAssist does. The
 * arrows run TurnTo, which fetches another year into that same array and then redraws the months.
 * The tiers depend on the present month alone and are filled once, in OnBuild.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>What the player has reached in a song, month by month, and what the songs of this month bring.</summary>
public sealed class MyRecordInfoPopup : Popup<MyRecordInfoPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public MusicControl.Data? music;

        /// <summary>The oldest first; the last one is shown first.</summary>
        public List<int> years = [];
    }

    private const int YearName = 100102055, Achievement = 100102010, NextTier = 100102053;

    public Image cover = null!;
    public FlowTitle musicName = null!;
    public Text groupName = null!, scoreValue = null!, bestOfYear = null!, year = null!, achievementValue = null!, nextTier = null!;
    public StarRow stars = null!;
    /// <summary>
    /// January first, since ShowMonths pairs the cells with the records by position.
    /// </summary>
    public MyRecordInfoCellView[] myRecordInfoItems = [];
    public MyRecordTierView[] tiers = [];
    public RecyclingList rewards = null!;
    public Button leftButton = null!, rightButton = null!;

    /// <summary>The two pages.</summary>
    public SceneObject myRecordInfoObj = null!, myRecordRewardObj = null!;

    /// <summary>
    /// Index into Given.years of the year on show; it must agree with what RecordControl.myRecords
    /// holds.
    /// </summary>
    private int pageIndex;

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Given.music is not { } music)
            return;
        pageIndex = Given.years.Count - 1;
        DeliveredPicture.On(cover).Show(music.AlbumImagePath);
        musicName.SetText(music.MusicName);
        groupName.Value = music.DisplayGroupName;
        stars.Show(GameControl.GetMusicStarCount(music.Code, GameControl.SelectedDifficult),
            GameControl.IsAllSuperPerfectCleared(music, GameControl.SelectedDifficult));
        scoreValue.SetNumber(music.MyrecordQualifyingScore, "#,0");
        ShowMonths(music);
        ShowTiers();
        ShowPage(isReward: false);
    }

    private void ShowMonths(MusicControl.Data music)
    {
        // Max throws on an empty array, hence the 0. In a year without plays best is 0 too and
        // equals every score, but the cell hides its mark for a month without a play.
        int shown = Given.years[pageIndex], best = RecordControl.myRecords.Length == 0 ? 0 : RecordControl.myRecords.Max(static it => it.score);
        DateTime now = TimeControl.CurrentTime;
        year.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(YearName), shown);
        bestOfYear.SetNumber(best, "#,0");
        // Zip stops at the shorter side, so missing records leave the remaining cells untouched.
        // Index 4 is May, which is why i + 1 is compared with the month.
        foreach ((int i, (MyRecordInfoCellView cell, RecordControl.MyRecordInfo info)) in myRecordInfoItems.Zip(RecordControl.myRecords).Index())
            cell.Show(i, info, (now.Year, now.Month) == (shown, i + 1), info.score >= music.MyrecordQualifyingScore, info.score == best);
        // TurnTo indexes Given.years without a check, so an arrow is usable only where a
        // neighbouring year exists: of three years, page 2 has just the left one.
        leftButton.SetUsable(pageIndex > 0);
        rightButton.SetUsable(pageIndex < Given.years.Count - 1);
    }

    private void ShowTiers()
    {
        // The count is -1 until the songs were counted; as 0 it keeps the distance to the next
        // tier right.
        int count = Math.Max(RecordControl.AchievementMusicCount, 0);
        List<MyRecordControl.Data> all = [.. MyRecordControl.Current(TimeControl.CurrentTime)];
        achievementValue.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Achievement), count, MusicControl.MusicCount);
        MyRecordControl.Data? next = all.Find(it => it.ClearMusicMin > count);
        nextTier.Value = next is null ? "" : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(NextTier), next.ClearMusicMin - count);
        // Where there are more than can be seen, those around the present one are.
        int first = Math.Clamp(all.FindLastIndex(it => it.ClearMusicMin <= count) - (tiers.Length / 2), 0, Math.Max(all.Count - tiers.Length, 0));
        // With 10 entries, 5 views and entry 8 reached, 8 - 2 = 6 is clamped to 5, so entries 5 to
        // 9 show. With none reached, -1 - 2 becomes 0.
        for (int i = 0; i < tiers.Length; i++)
        {
            tiers[i].Object.SetActive(first + i < all.Count);
            if (first + i < all.Count)
                tiers[i].Show(all[first + i]);
        }
        // Only now, because the search and the window above count on the catalogue's order; the
        // list is a copy made here.
        all.Reverse();
        rewards.Show(all);
    }

    private void ShowPage(bool isReward)
    {
        myRecordInfoObj.SetActive(!isReward);
        myRecordRewardObj.SetActive(isReward);
    }

    // Called by the layout.

    private void OnReward()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage(isReward: true);
    }

    private void OnMyRecord()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage(isReward: false);
    }

    private void OnLeftArrow() => StartTask(TurnTo(pageIndex - 1));

    private void OnRightArrow() => StartTask(TurnTo(pageIndex + 1));

    private void OnWorldRecord()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(SeeWorldRecords());
    }

    private IEnumerator SeeWorldRecords()
    {
        Flow<bool> visit = NewWorldRecordAssist.Open();
        yield return StepAside(visit);
        // The player has gone on to another scene.
        if (visit.Answer)
            Close();
    }

    private IEnumerator TurnTo(int page)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<int> records = Flow.Of<int>(done => RecordControl.GetMyRecords(done, Given.music!.Code, Given.years[page]));
        yield return LoadingIndicator.While(records);
        if (records.Answer == GameControl.Succeeded)
        {
            // Moved only after success, so a failed fetch leaves the page and its arrows as they
            // were; ShowMonths reads it and must come after.
            pageIndex = page;
            ShowMonths(Given.music!);
        }
        else
            yield return StepAside(static done => ViewControl.OpenGetRecordErrorPopup(done));
    }
}
