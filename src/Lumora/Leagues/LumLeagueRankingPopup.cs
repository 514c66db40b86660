using System.Globalization;

namespace Lumora;

/// <summary>Shows the player's place in a week of the league of the day, and among how many it is.</summary>
public sealed class LumLeagueRankingPopup : WeekEndPopup<LumLeagueRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params itemParams = new(new());

        /// <summary>The part of all players that stood as high, in percent.</summary>
        public double rate;
    }

    private const int TakenPart = 21700050;

    public RankingItem rankingItem = null!;
    public Text players = null!;

    /// <summary>For all places but the first.</summary>
    public SceneObject rays = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        rankingItem.Show(Given.itemParams);
        int place = Given.itemParams.Ranking.Rank + 1;
        players.Value = Given.rate <= 0 ? ""
            : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(TakenPart), $"{100 * place / Given.rate:#,0}", $"{Given.rate:0.#}");
        rays.SetActive(place != 1);
        Crown(hasWon: place == 1, canLeave: true);
    }
}
