namespace Lumora.Server;

/// <summary>
/// Each day asks for one song that the player has cleared before, almost as well as ever. Each time that it begins is a try;
/// the last one lasts until the song ends.
/// </summary>
public sealed class DailyChallenge(Call call)
{
    /// <summary>It asks for this part of the player's own best score.</summary>
    private const double Part = 0.95;
    private const int Step = 1000, Headphones = 2;
    private const byte Tries = 3;
    private const Difficult NoDifficulty = (Difficult)(-1);

    private StageState Stage => call.Player.Stage;

    private RecordsState Records => call.Player.Records;

    /// <summary>Null when there is none, or none any more.</summary>
    public Challenge? Today
    {
        get
        {
            if (Period.Begins(Stage.ChallengeDays, call.Time.Today))
            {
                if (Stage.IsTry)
                    Stage.Tried ??= Stage.Challenge;
                Stage.Challenge = Draw();
            }
            return Stage.Challenge is { remainingCount: > 0 } challenge && IsOffered(challenge.musicID) ? challenge : null;
        }
    }

    /// <summary>A song begins, which may be a try.</summary>
    public void Begin(short music, Difficult difficulty)
    {
        Stage.Tried = null;
        Stage.IsTry = Stage.Challenge is { remainingCount: > 0 } challenge && (challenge.musicID, challenge.difficult) == (music, (short)difficulty);
        if (Stage.IsTry)
            Stage.Challenge!.remainingCount--;
    }

    /// <summary>The song was played to its end.</summary>
    /// <returns>The challenge after it; null when the song was no try.</returns>
    public Challenge? End(int score, List<RecentProvide> rewards)
    {
        if (!Stage.IsTry || (Stage.Tried ?? Stage.Challenge) is not { } challenge)
            return null;
        bool isMet = score >= challenge.achieveReference;
        if (isMet)
            rewards.AddRange(call.Grant(Stages.Reward, new Goods((PaymentCategory)challenge.rewardItem, challenge.quantity)));
        if (Stage.Tried is null && (isMet || challenge.remainingCount == 0))
            Stage.Challenge = null;
        return challenge;
    }

    private Challenge? Draw()
    {
        Dictionary<short, Difficult> cleared = Records.Songs.ToDictionary(static it => it.musicID, HighestOf);
        // At the difficulties at which a locked song still waits for its unlocking, the game asks for that alone.
        Difficult open = call.World.Rows<MusicData>().Where(static it => it is { isLocked: true, isHidden: false })
            .Select(it => cleared.GetValueOrDefault(it.code, NoDifficulty)).DefaultIfEmpty(Difficult.HARD).Min();
        short[] choice = [.. cleared.Where(it => it.Value is not NoDifficulty && it.Value <= open && IsOffered(it.Key)).Select(static it => it.Key)];
        if (choice.Length == 0)
            return null;
        short song = call.Dice.Pick(choice);
        int best = Records.Months.Where(it => it.musicID == song).Max(static it => it.highscore);
        Period.Turn(Stage.ChallengeDays, call.Time.Today, out _);
        return new()
        {
            musicID = song,
            difficult = (short)cleared[song],
            achieveReference = (int)(best * Part) / Step * Step,
            rewardItem = (int)PaymentCategory.FREE_HEADPHONE,
            quantity = Headphones,
            remainingCount = Tries,
        };
    }

    private static Difficult HighestOf(Record song) =>
        song.hardScoreGrade is not null ? Difficult.HARD : song.normalScoreGrade is not null ? Difficult.NORMAL
        : song.easyScoreGrade is not null ? Difficult.EASY : NoDifficulty;

    /// <summary>A song that the player knows may have been taken out since, and one that was a bonus may still wait for the song before it.</summary>
    private bool IsOffered(short music) => call.World.FindSong(music) is { challengable: true } song
        && (song.priorMusic is null || Records.Songs.Exists(it => it.musicID == song.priorMusic && HighestOf(it) is not NoDifficulty));
}
