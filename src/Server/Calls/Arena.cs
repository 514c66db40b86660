/*
 * Lets a song play count for the arena: stageStart admits the player and opens a stage, and
 * stageComplete closes it, records the result and adds the score to the arena. Both work on the
 * player's one StageState, so a completion needs the stage that a start has opened. The other
 * calls pass straight on to ArenaLeague.
 */
namespace Lumora.Server.Calls;

/// <summary>The arena, and the plays that count for it.</summary>
public sealed class Arena(Call call)
{
    private readonly ArenaLeague arena = new(call);
    private readonly Stages stages = new(call);

    private StageState Stage => call.Player.Stage;

    public ArenaBasicInfo getArenaData() => arena.LookAround();

    /// <param name="code">The arena's row.</param>
    public void enterArena(short code) => arena.Enter(code);

    public ArenaWeeklyInfo getArenaRank() => arena.Look();

    public ArenaLeagueReward getArenaReward() => arena.TakeReward();

    public DailyMic getDailyMic() => arena.TakeMic();

    /// <param name="music">The song.</param>
    /// <param name="difficult">How hard.</param>
    /// <param name="notices">The version of the notices that the game has.</param>
    public StageStartResponse stageStart(short music, Difficult difficult, short notices)
    {
        // Comes before the stage is opened, so a refusal here leaves the player's stage as it was.
        arena.Admit();
        return stages.Open(StageKind.Arena, music, difficult);
    }

    public StageCompleteResponse stageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo,
        long leaderCard, bool isChallenge, int collected, short missionGood, short missionPerfect, short missionSuperPerfect)
    {
        // A completion told twice gets the kept answer, and nothing below is recorded, added or
        // paid again.
        if (stages.FindAnswer(StageKind.Arena, stage) is { } known)
            return known;
        PlayResult result = new(score, miss, good, perfect, superPerfect, combo);
        int stars = stages.Close(StageKind.Arena, stage, result);
        stages.Record(result, stars, leaderCard);
        arena.Add(Stage.Music, score, Stage.StartedAt);
        if (stars > 0)
            call.Did(Deed.SongCleared, stages.Music, Stage.Difficult);
        return Stage.Answer = new() { transactionID = stage, reward = stages.GiveRhythmPoints(result), ticketCount = stages.Collect(collected) };
    }
}
