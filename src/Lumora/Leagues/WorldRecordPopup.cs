namespace Lumora;

/// <summary>The world's best at a song beside the player's own, season by season: <see cref="NewWorldRecordPopup"/> in short.</summary>
public sealed class WorldRecordPopup : Popup<WorldRecordPopup.Params>
{
    /// <summary>What there is to see of a season.</summary>
    /// <param name="Season">Null between two seasons.</param>
    /// <param name="World">Who is the best; null for nobody.</param>
    /// <param name="Mine">The player's own place; null for none.</param>
    public sealed record Page(WorldRecordControl.Data? Season, Ranking? World, Ranking? Mine);

    public new sealed class Params : Popup.Params
    {
        public MusicControl.Data? music;

        /// <summary>The newest one last; it is shown first.</summary>
        public Page[] pages = [new(null, null, null)];
    }

    private const int NoPeriod = 100102020;

    public Image cover = null!;
    public FlowTitle musicName = null!;
    public Text groupName = null!, minScore = null!, period = null!, noReward = null!;
    public Button leftButton = null!, rightButton = null!;
    public WorldRecordItemView world = null!, mine = null!;

    /// <summary>For the first place.</summary>
    public GoodsView[] rewards = [];

    private int pageIndex;

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(cover).Show(Given.music?.AlbumImagePath);
        musicName.SetText(Given.music?.MusicName ?? "");
        groupName.Value = Given.music?.DisplayGroupName ?? "";
        minScore.SetNumber(Given.music?.WorldrecordQualifyingScore ?? 0, "#,0");
        ShowPage(Given.pages.Length - 1);
    }

    private void ShowPage(int index)
    {
        Page page = Given.pages[pageIndex = index];
        period.Value = page.Season?.PeriodText ?? LocaleControl.GetString(NoPeriod);
        world.Show(WorldRecordItemView.RankType.World, page.World, page.Season is not null, Visit);
        mine.Show(WorldRecordItemView.RankType.My, page.Mine, page.Season is not null, press: null);
        for (int i = 0; i < rewards.Length; i++)
            rewards[i].Show(page.Season?.Rewards.ElementAtOrDefault(i));
        noReward.Object.SetActive(page.Season is not { Rewards.Length: > 0 });
        leftButton.SetUsable(index > 0);
        rightButton.SetUsable(index < Given.pages.Length - 1);
    }

    private void Visit(long player)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(LeagueUserInfoAssist.Open(player, LeagueUserInfoAssist.TYPE.Weekly));
    }

    // Called by the layout.

    private void OnLeftArrow() => Turn(-1);

    private void OnRightArrow() => Turn(1);

    private void Turn(int by)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage(pageIndex + by);
    }
}
