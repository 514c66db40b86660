using System.Globalization;

namespace Lumora;

/// <summary>Explains the arena, page by page; the first one lists the rewards.</summary>
public sealed class ArenaHelpPopup : Popup
{
    private enum TabType
    {
        Union,
        Basic,
        Entry,
        Play,
        Reward,
    }

    private const int Preparing = 43003053, FirstTitle = 43003005;

    public ToggleGroup tabs = null!;

    /// <summary>The first page, and the one of all others.</summary>
    public SceneObject union = null!, plain = null!;

    /// <summary>Head the parts of the first page.</summary>
    public Text[] titles = [];
    public Text average = null!, joining = null!, benefit = null!;
    public RecyclingList rewards = null!;

    /// <summary>The sign of what a page is about.</summary>
    public SceneObject[] signs = [];
    public Text content = null!;

    private string[] help = [];

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        string arena = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3);
        TitleString = arena;
        for (int i = 0; i < titles.Length; i++)
            titles[i].Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(FirstTitle + i), arena);
        help = ArenaInfoControl.FindArenaData(LeagueWeeklyClass.CLASS_M3)?.Help ?? ["", "", "", "", "", ""];
        average.Value = ArenaControl.GetArenaAverageScore(LeagueWeeklyClass.CLASS_M3)?.ToString("N0", CultureInfo.InvariantCulture)
            ?? LocaleControl.GetString(Preparing);
        (joining.Value, benefit.Value) = (help[0], help[1]);
        ArenaRewardControl.Data? mine = ArenaControl.MyRanking is { Score: > 0 } place ? ArenaRewardControl.FindDetailInfo(place.Rank) : null;
        rewards.Show<RewardItems.Params>([.. ArenaRewardControl.Map.Values.Select(row => RewardItems.Params.Of(row, row == mine))]);
        tabs.ChosenIndex = (int)TabType.Union;
        ShowPage();
    }

    private void ShowPage()
    {
        int page = Math.Max(tabs.ChosenIndex, 0);
        union.SetActive(page == (int)TabType.Union);
        plain.SetActive(page != (int)TabType.Union);
        for (int i = 0; i < signs.Length; i++)
            signs[i].SetActive(i + 1 == page);
        // The first two texts are on the first page.
        content.Value = help[page + 1];
    }
}
