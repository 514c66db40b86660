using System.Globalization;

namespace Lumora;

// What the play has brought: the player's own records, and what the server gives.
public partial class ResultScene
{
    private const string ClearReward = "clearReward";
    private const int WorldRecord = 100102001, CountsForLastWeek = 21700043;

    /// <summary>Rhythm points that come on top, and are shown together with the others.</summary>
    private static readonly string[] Bonuses = ["burningTime", "combackBonus", "leagueBonus"];

    private void TakeRewards(List<ProvideControl.Data>? list)
    {
        ProvideControl.Clear();
        ProvideControl.AddRewards(list, ClearReward);
        foreach (string bonus in Bonuses)
        {
            ProvideControl.AddRewards(list, bonus);
            ProvideControl.AddResultRhythmPoint(bonus, ClearReward);
        }
        if (ProvideControl.FindProvide("leagueBonus") is { } league)
            view.scoreView.SetWeeklyBonus(league.Data.Quantity);
    }

    /// <summary>Nobody was better this season.</summary>
    private bool IsWorldRecord =>
        RecordControl.GetCurrentWorldRecordCode() is var season and not -1 && GameControl.GetRecord(music.Code)?.seasonCode == season
        && music.CanBeWorldRecord(results.TotalScore) && !(MusicRankingControl.Get(music.Code)?.WorldRanker?.Score >= results.TotalScore);

    private PopupAnswer OpenNewRecord()
    {
        SoundFx.Play(AssetControl.SOUND_NEWRECORD);
        bool isWorldRecord = IsWorldRecord;
        return ViewControl.Ask("Custom/Popup_New_Record", new NewRecordPopup.Params
        {
            title = isWorldRecord ? LocaleControl.GetString(WorldRecord) : null,
            isWorldRecord = isWorldRecord,
            profilePath = ProfileControl.Find(UserControl.ProfileCode)?.ProfileImagePath,
            nickname = UserControl.Nickname,
            music = music,
            score = results.TotalScore.ToCommaSeparatedStringI(),
        });
    }

    private static Flow<bool> OpenMonthlyAchievement() => Flow.Of(ViewControl.OpenMonthlyAchievementPopup);

    /// <summary>One popup for each kind; the rhythm points come last.</summary>
    /// <returns>Answers whether the player wants all of it once more.</returns>
    private Flow<bool> OpenRewards()
    {
        ProvideControl.AddParams(new(120101001) { type = ProvideControl.TYPE.Card });
        if (results.IsChallengeMode)
            ProvideControl.AddParams(new(100501001) { type = ProvideControl.TYPE.Ticket });
        if (GameControl.UnlockMission.IsMision(music, difficult))
            ProvideControl.AddParams(new(100501001)
            {
                type = ProvideControl.TYPE.Unlock,
                icon = LocaleControl.GetString(100703001),
                title = LocaleControl.GetString(100703008),
                message = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(100703007), music.MusicName),
            });
        if (GameControl.IsLumoraLeague)
            ProvideControl.AddParams(new(100501001) { type = ProvideControl.TYPE.Special });
        bool hasBonus = ProvideControl.FindProvide("burningTime") is not null || ProvideControl.FindProvide("combackBonus") is not null;
        return Flow.Of<bool>(done => ProvideControl.Open(new(100501001) { type = ProvideControl.TYPE.Rhythm, showAd = !hasBonus }, done, ClearReward));
    }
}
