/*
 * Builds the question that ArenaJoinAssist asks before an entry is paid. Params.Of gathers last
 * week's result and the arena's fees and gifts, and OnBuild turns them into texts, goods and
 * colours. The popup only displays: the fee check that counts and the purchase follow in
 * ArenaJoinAssist once it is answered.
 */
using System.Globalization;

namespace Lumora;

/// <summary>Offers the arena: what the player had in the last week, what the entry takes, and what it brings.</summary>
public sealed class ArenaJoinPopup : Popup<ArenaJoinPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public LeagueWeeklyClass lastClass;

        /// <summary>1 for the first place, 0 for none.</summary>
        public int myRankNum;
        public long myScore;
        public Goods[] fees = [], gifts = [];

        /// <summary>
        /// Reads ArenaControl at the moment of the call; ArenaJoinAssist calls it anew for each
        /// round. The fallback class serves callers that have not ruled out a missing last class,
        /// as FindObstacle does.
        /// </summary>
        public static Params Of(ArenaInfoControl.Data arena) => new()
        {
            lastClass = ArenaControl.LastLeagueWeeklyClass ?? LeagueWeeklyClass.CLASS_M3,
            myRankNum = ArenaControl.LastLeagueWeeklyRanking,
            myScore = ArenaControl.LastLeagueWeeklyTotalScore,
            fees = arena.Fees,
            gifts = arena.EntryRewards,
        };
    }

    /// <summary>
    /// FirstPlace begins a run of four consecutive text codes, and Podium is the largest offset
    /// into it.
    /// </summary>
    private const int Question = 43003022, ConditionTitle = 43003016, Condition = 43003017, FirstPlace = 43003035, Podium = 3, Points = 43003039;

    /// <summary>Of a fee that the player cannot pay.</summary>
    public Color tooMuch;

    public LeagueClassView leagueTrophy = null!;
    public Text className = null!, rankText = null!, scoreText = null!;
    public Text arenaName = null!, conditionTitle = null!, condition = null!, explanationMessage = null!;
    public GoodsView[] fees = [], gifts = [];

    /// <summary>Stands between two of them.</summary>
    public SceneObject feePlus = null!, giftPlus = null!;

    public void OnHelp()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(ArenaRewardInfoAssist.Open());
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        string arena = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3);
        TitleString = arenaName.Value = arena;
        explanationMessage.Value = Fill(Question, arena);

        leagueTrophy.Index = (int)Given.lastClass;
        className.Value = LeagueWeeklyRewardControl.GetClassName(Given.lastClass);
        // Places 1, 2 and 3 take offsets 0, 1 and 2, and all later ones share offset 3: place 10
        // gives Min(9, 3), so text 43003038 filled with 10.
        rankText.Value = Given.myRankNum < 1 ? "-" : Fill(FirstPlace + Math.Min(Given.myRankNum - 1, Podium), Given.myRankNum);
        // The number is formatted beforehand, so its grouping does not follow the current culture
        // that Fill uses.
        scoreText.Value = Fill(Points, Given.myScore.ToString("N0", CultureInfo.InvariantCulture));

        conditionTitle.Value = Fill(ConditionTitle, ArenaControl.GetArenaClassName(ArenaWeeklyClass.CLASS_M));
        condition.Value = Fill(Condition, LeagueWeeklyRewardControl.GetClassName(LeagueWeeklyClass.CLASS_M3));
        Show(fees, Given.fees, feePlus);
        Show(gifts, Given.gifts, giftPlus);
        // Zip stops at the shorter side, so views without a fee keep their colour. Both colours
        // are set explicitly, and IsCovered is the same test that ArenaJoinAssist makes before
        // paying.
        foreach ((GoodsView view, Goods fee) in fees.Zip(Given.fees))
            view.amount.Color = new StoreBuyPopup.Price(fee.Kind, fee.Quantity).IsCovered ? Color.White : tooMuch;
    }

    /// <summary>
    /// Views beyond the goods get the default value, so the layout needs as many views as there can
    /// be goods. The plus appears from two goods on.
    /// </summary>
    private static void Show(GoodsView[] views, Goods[] goods, SceneObject plus)
    {
        for (int i = 0; i < views.Length; i++)
            views[i].Show(goods.ElementAtOrDefault(i));
        plus.SetActive(goods.Length > 1);
    }

    private static string Fill(int text, params object[] arguments) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), arguments);
}
