using System.Globalization;

namespace Lumora;

/// <summary>The tab of the weekly league: the player's class and songs, and the group.</summary>
public sealed class WeeklyLeagueView : LeagueTab
{
    private const int Songs = 91000124;

    /// <summary>Tinted in the colour of the class.</summary>
    public Box classBase = null!;
    public LeagueClassView leagueClass = null!;
    public Text className = null!;

    /// <summary>Songs whose goal of the month is reached.</summary>
    public Text monthlyAchievement = null!;
    public LeagueRecordView weeklyRecord = null!;
    public Text totalScore = null!;

    public LeagueZones zones = null!;

    /// <summary>The same zones in the scroll bar.</summary>
    public CanvasNode promotionZone = null!, relegationZone = null!;
    public RecyclingList list = null!;

    public override DateTime? EndTime => LeagueControl.EndTime;

    public override void Show(bool isFirst)
    {
        Ranking? mine = LeagueControl.MyRanking;
        leagueClass.Index = (int)LeagueControl.LeagueClass;
        className.Value = LeagueControl.ClassName;
        monthlyAchievement.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Songs), Math.Max(RecordControl.AchievementMusicCount, 0));
        weeklyRecord.Show(mine?.RecordList ?? []);
        totalScore.SetNumber(mine?.Score ?? 0, "#,0");
        ShowGroup();
        if (!isFirst)
            return;
        list.JumpTo(mine?.Rank ?? 0, place: 0.5f);
        RankingItem.MoveIn(list);
    }

    /// <summary>A week that was not played is followed by the next one at once; what has come of another is told in the lobby.</summary>
    public override IOperation Renew() => Flow.Of<int>(LeagueControl.GetRank);

    public override IOperation OpenRewards() => LeagueRewardInfoAssist.Open();

    private void ShowGroup()
    {
        int places = LeagueControl.RankingList.Count;
        LeagueWeeklyInfoControl.Data? rules = LeagueWeeklyInfoControl.Find(LeagueControl.LeagueClass);
        int promoted = rules?.Promote ?? 0, relegated = rules?.Degrade ?? 0;
        classBase.Color = rules?.ClassColor ?? Color.White;
        zones.Show(rules, places);
        promotionZone.AnchorMin = promotionZone.AnchorMin with { Y = 1 - ((float)promoted / Math.Max(places, 1)) };
        relegationZone.AnchorMax = relegationZone.AnchorMax with { Y = (float)relegated / Math.Max(places, 1) };
        list.Show([.. LeagueControl.RankingList.Select(it => RankingItem.Params.OfWeek(it, LeagueControl.LeagueClass, places))]);
    }
}
