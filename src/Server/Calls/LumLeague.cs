/*
 * Runs the league of daily songs with two helpers that share one call: league knows songs, rank
 * and reward, stages runs a play. vexaStageStart opens the stage; vexaStageComplete closes it,
 * adds the score and keeps its answer in the player's stage. Days count from 0 inside and from 1
 * for the game, hence the + 1.
 */
namespace Lumora.Server.Calls;

/// <summary>The league that plays another song each day.</summary>
public sealed class LumLeague(Call call)
{
    private readonly LumoraLeague league = new(call);
    private readonly Stages stages = new(call);

    private StageState Stage => call.Player.Stage;

    public LumoraLeagueRank getRank() => league.Look();

    public LumoraLeagueMusic getWeekPlayMusic() => new() { curday = league.Today + 1, musicList = league.Songs };

    public ChangeMusic changeMusic()
    {
        LumoraLeagueMusic.MusicInfo today = league.ChangeSong();
        return new() { day = (short)(league.Today + 1), music = today.music, score = today.score, count = today.count, changeCount = today.changeCount };
    }

    public LumoraLeagueReward getVexaStageReword() => league.TakeReward();

    /// <param name="day">Whose song the game shows, 1 for Monday.</param>
    /// <param name="difficulty">How hard.</param>
    /// <param name="notices">The version of the notices that the game has.</param>
    public LumoraLeagueStartResponse vexaStageStart(int day, Difficult difficulty, short notices)
    {
        // Midnight has passed since the game has asked for the songs.
        if (day != league.Today + 1)
            throw new Refusal(ResponseCode.ARENA_IS_NOT_PROGRESS);
        // Admit is an argument, so it runs before Open: if it throws, no stage is opened.
        return new() { vexaCoinAppear = LumoraLeague.Coins, musicID = (int)stages.Open(StageKind.Lumora, league.Admit(), difficulty).musicID };
    }

    public RecentProvide[] vexaStageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo, long leaderCard,
        short coinsMissed, short coinsGood, short coinsPerfect, short coinsSuperPerfect, short missionGood, short missionPerfect, short missionSuperPerfect)
    {
        // A stage whose answer is already known returns that reward again and skips the rest, so a
        // repeated report adds no second score or coins.
        if (stages.FindAnswer(StageKind.Lumora, stage) is { } known)
            return known.reward;
        PlayResult result = new(score, miss, good, perfect, superPerfect, combo);
        int stars = stages.Close(StageKind.Lumora, stage, result);
        stages.SetLeader(leaderCard);
        league.Add(score, Stage.StartedAt);
        call.Did(Deed.LumoraLeaguePlayed);
        // A play without stars still counts for the league, but not as a cleared song.
        if (stars > 0)
            call.Did(Deed.SongCleared, stages.Music, Stage.Difficult);
        // Missed coins do not count, and the sum cannot pass what the start announced: if Coins
        // were 20, 15 + 10 + 0 would give 20.
        int coins = Math.Clamp(coinsGood + coinsPerfect + coinsSuperPerfect, 0, LumoraLeague.Coins);
        RecentProvide[] given = coins > 0 ? call.Grant(Stages.Reward, new Goods(PaymentCategory.FREE_VEXACOIN, coins)) : [];
        Stage.Answer = new() { reward = [.. stages.GiveRhythmPoints(result), .. given] };
        return Stage.Answer.reward;
    }
}
