/*
 * Turns the answer of the server into what the player gets to see. Steps calls TakeGift first,
 * which may lengthen the reward list, then TakeRewards, which loads that list into ProvideControl.
 * After the counting come the record popups, and OpenRewards adds its own entries to the same
 * ProvideControl and opens them all. Nothing else may clear it in between.
 */
using System.Globalization;

namespace Lumora;

// What the play has brought: the player's own records, and what the server gives.
public partial class ResultScene
{
    private const string ClearReward = "clearReward", Gift = "gift";
    private const int WorldRecord = 100102001, CountsForLastWeek = 21700043;

    /// <summary>Rhythm points that come on top, and are shown together with the others.</summary>
    private static readonly string[] Bonuses = ["burningTime", "combackBonus", Gift, "leagueBonus"];

    /// <summary>The song has got to the score of the month.</summary>
    private bool HasReachedMonth => results.IsMonthlyAchievement && !UserControl.IsGuest;

    /// <summary>Every few hours a play brings its reward twice, unless it has another bonus.</summary>
    /// <param name="rewards">Of the play; the second one is added.</param>
    private static Flow<bool> TakeGift(List<ProvideControl.Data>? rewards) => Flow.Of<bool>(done =>
    {
        // Needs a clear reward to repeat and neither of the two bonuses named here. The flow is
        // answered even when there is no gift, since Steps waits for it.
        if (rewards is null || !ADControl.IsEnabled(ADType.Reward) || !rewards.Exists(static it => it.Tag == ClearReward)
            || rewards.Exists(static it => it.Tag is "burningTime" or "combackBonus"))
        {
            done(false);
            return;
        }
        Game.provideRewardAgain((_, given) =>
        {
            foreach (RecentProvide it in given ?? [])
            {
                // The new tag lets TakeRewards count these points as a bonus on top; other items
                // keep their own tag.
                if (it.item is PaymentCategory.FREE_RHYTHM_POINT)
                    it.tag = Gift;
                // The caller's list itself grows, and Steps hands the same list on to TakeRewards.
                rewards.Add(new(it));
            }
            // Null means that nothing was given, so the gift isn't marked as taken.
            if (given is not null)
                ADControl.SetTaken(ADType.Reward);
            done(given is not null);
        });
    });

    private void TakeRewards(List<ProvideControl.Data>? list)
    {
        // Empties what an earlier play left, which would otherwise be shown again.
        ProvideControl.Clear();
        ProvideControl.AddRewards(list, ClearReward);
        foreach (string bonus in Bonuses)
        {
            ProvideControl.AddRewards(list, bonus);
            // Joins the points of each bonus to the clear reward, the tag under which OpenRewards
            // opens them.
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
        // Without a known world ranker the comparison with null is false, so the play can count as
        // the record. A score equal to the ranker's doesn't.
        bool isWorldRecord = IsWorldRecord;
        return ViewControl.Ask("Custom/Popup_New_Record", new NewRecordPopup.Params
        {
            title = isWorldRecord ? LocaleControl.GetString(WorldRecord) : null,
            isWorldRecord = isWorldRecord,
            hasReachedMonth = HasReachedMonth,
            profilePath = ProfileControl.Find(UserControl.ProfileCode)?.ProfileImagePath,
            nickname = UserControl.Nickname,
            music = music,
            score = results.TotalScore.ToCommaSeparatedStringI(),
        });
    }

    private static Flow<bool> OpenMonthlyAchievement() => Flow.Of(ViewControl.OpenMonthlyAchievementPopup);

    /// <summary>What only counts comes last.</summary>
    private Flow<bool> OpenRewards()
    {
        // All entries have to be added before Open, which comes last.
        ProvideControl.AddParams(new(120101001) { type = ProvideControl.TYPE.Card });
        if (results.IsChallengeMode)
            ProvideControl.AddParams(new(100501001) { type = ProvideControl.TYPE.Ticket });
        // The goal was read in OnOpen, before the play was handed in, while IsCleared is asked
        // now: together they tell that this play has opened the song.
        if (goal == -2 && GameControl.IsCleared(music, difficult))
            ProvideControl.AddParams(new(100501001)
            {
                type = ProvideControl.TYPE.Unlock,
                icon = LocaleControl.GetString(100703001),
                title = LocaleControl.GetString(100703008),
                message = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(100703007), music.MusicName),
            });
        if (GameControl.IsLumoraLeague)
            ProvideControl.AddParams(new(100501001) { type = ProvideControl.TYPE.Special });
        return Flow.Of<bool>(static done => ProvideControl.Open(new(100501001) { type = ProvideControl.TYPE.Rhythm }, done, ClearReward));
    }
}
