using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The world's best at a song, season by season, and the player's place among them.</summary>
public sealed class NewWorldRecordPopup : Popup<NewWorldRecordPopup.Params>
{
    /// <summary>What there is to see of a season.</summary>
    /// <param name="Season">Which one.</param>
    /// <param name="Mine">What the player has reached.</param>
    /// <param name="All">The ranking.</param>
    public sealed record Page(WorldRecordControl.Data Season, MyWorldRecordList Mine, MusicRankingControl.Data All);

    /// <summary>A place in the list.</summary>
    /// <param name="Place">1 for the first one.</param>
    /// <param name="Ranking">Who has it.</param>
    /// <param name="Cards">The deck that reached it.</param>
    /// <param name="Rewards">What it brings.</param>
    public sealed record Row(int Place, Ranking Ranking, IReadOnlyList<LeaderCard> Cards, Goods[] Rewards)
    {
        public bool IsMine => Ranking.ObjectID == UserControl.ObjectID;
    }

    public new sealed class Params : Popup.Params
    {
        public MusicControl.Data? music;

        /// <summary>The newest one last; it is shown first.</summary>
        public List<WorldRecordControl.Data> seasons = [];

        public Page? page;
    }

    private const int FirstPlace = 43003038, Achievement = 100102010;
    private const string TooMany = "<color=#FF0000>{0}</color>";
    private const float JumpSeconds = 0.3f;

    public Image cover = null!;
    public FlowTitle musicName = null!;
    public Text groupName = null!, rank = null!, score = null!, players = null!, period = null!;
    public Button leftButton = null!, rightButton = null!;
    public RecyclingList list = null!;

    /// <summary>Stands where nobody has a record yet.</summary>
    public SceneObject noneObj = null!;

    /// <summary>The two pages.</summary>
    public SceneObject availableObj = null!, rewardObj = null!;

    /// <summary>Songs in which the player is among the best, and how many count.</summary>
    public Text achievement = null!;

    /// <summary>What the player has earned until now.</summary>
    public GoodsView[] myRewards = [];
    public SceneObject noReward = null!;

    /// <summary>What each place brings.</summary>
    public RecyclingList rewardList = null!;

    /// <summary>Heights of a place, without and with its deck.</summary>
    public float rowHeight = 64, deckHeight = 208;

    private List<Row> rows = [];
    private int pageIndex;

    /// <summary>The place whose deck is seen.</summary>
    private Row? opened;

    /// <summary>A player in the list has led to another scene.</summary>
    public bool IsChangeScene { get; private set; }

    public bool IsOpen(Row row) => row == opened;

    /// <summary>Shows the deck of a place, or puts it away.</summary>
    public void OpenCardList(Row row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        opened = row == opened ? null : row;
        list.Show(rows);
    }

    public void ShowUserInfo(Row row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Visit(row.Ranking.ObjectID));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        IsChangeScene = false;
        if (Given.music is not { } music || Given.page is not { } page)
            return;
        DeliveredPicture.On(cover).Show(music.AlbumImagePath);
        musicName.SetText(music.MusicName);
        groupName.Value = music.DisplayGroupName;
        pageIndex = Given.seasons.Count - 1;
        ShowPage(music, page);
        ShowReward(isReward: false);
    }

    private void ShowPage(MusicControl.Data music, Page page)
    {
        MyRecord? best = page.Mine.myRecordList.FirstOrDefault();
        List<WorldRecordControl.Data> rewards = WorldRecordControl.GetRewards(page.Season);
        rows = [.. page.All.List.Where(row => music.CanBeWorldRecord(row.Score)).Take(MusicRankingControl.DisplayCount)
            .Select((row, place) => new Row(place + 1, row, row.ObjectID == UserControl.ObjectID && best is not null ? best.cards : row.cards,
                rewards.FindLast(it => it.Rank <= place + 1)?.Rewards ?? []))];
        Row? mine = rows.Find(static row => row.IsMine);
        // The list ends before those who are far behind.
        int place = mine?.Place ?? page.Mine.rank + 1;
        rank.Value = place > 0 ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(FirstPlace), place) : "-";
        score.Value = Math.Max(mine?.Ranking.Score ?? 0, best?.highscore ?? 0) is > 0 and var reached ? $"{reached:#,0}" : "-";
        players.SetNumber(page.Mine.musicPlayCount, "#,0");
        period.Value = page.Season.PeriodText;
        ShowRewards(page, rewards, place);
        opened = null;
        noneObj.SetActive(rows.Count == 0);
        list.CellSize = index => IsOpen(rows[index]) ? deckHeight : rowHeight;
        list.Show(rows, toStart: true);
        if (mine is not null)
            list.JumpTo(rows.IndexOf(mine), JumpSeconds, 0.5f);
        leftButton.SetUsable(pageIndex > 0);
        rightButton.SetUsable(pageIndex < Given.seasons.Count - 1);
    }

    /// <param name="page">Of the season.</param>
    /// <param name="rewards">What its places bring.</param>
    /// <param name="place">The player's at this song; 0 for none.</param>
    private void ShowRewards(Page page, List<WorldRecordControl.Data> rewards, int place)
    {
        int songs = page.Mine.achievementCount, most = page.Season.MaxRewardAchieveCount;
        string reached = songs > most ? string.Format(CultureInfo.InvariantCulture, TooMany, songs) : $"{songs}";
        achievement.Markup = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Achievement), reached, most);
        for (int i = 0; i < myRewards.Length; i++)
            myRewards[i].Show(page.Mine.rewards.ElementAtOrDefault(i));
        noReward.SetActive(page.Mine.rewards.Length == 0);
        rewardList.Show(RewardItems.Params.Of(rewards, place), toStart: true);
    }

    private void ShowReward(bool isReward)
    {
        availableObj.SetActive(!isReward);
        rewardObj.SetActive(isReward);
    }

    private IEnumerator TurnTo(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<Page?> next = NewWorldRecordAssist.Load(Given.music!, Given.seasons[index]);
        yield return next;
        if (next.Answer is { } page)
        {
            pageIndex = index;
            ShowPage(Given.music!, page);
        }
        else
            yield return StepAside(static done => ViewControl.OpenGetRecordErrorPopup(done));
    }

    private IEnumerator Visit(long player)
    {
        Flow<bool> visit = LeagueUserInfoAssist.Open(player, LeagueUserInfoAssist.TYPE.Weekly);
        yield return StepAside(visit);
        IsChangeScene = visit.Answer;
        if (IsChangeScene)
            Close();
    }

    // Called by the layout.

    private void OnLeftArrow() => StartTask(TurnTo(pageIndex - 1));

    private void OnRightArrow() => StartTask(TurnTo(pageIndex + 1));

    private void OnRewardBtn()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowReward(isReward: true);
    }

    private void OnRecordListBtn()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowReward(isReward: false);
    }
}
