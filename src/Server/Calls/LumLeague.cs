using System.Security.Cryptography;

namespace Lumora.Server.Calls;

/// <summary>The league that plays another song each day. All players begin the week with the same songs.</summary>
public sealed class LumLeague(Call call)
{
    private const int Days = 7;

    private int Today => call.Time.Today.DayNumber - call.Time.Week.DayNumber;

    public LumoraLeagueMusic getWeekPlayMusic() => new() { curday = Today + 1, musicList = Songs() };

    /// <summary>Puts another song in the place of today's. Each change of a day costs more than the last.</summary>
    public ChangeMusic changeMusic()
    {
        LumoraLeagueMusic.MusicInfo today = Songs()[Today];
        short[] others = [.. Playable().Where(song => song != today.music)];
        if (others.Length == 0)
            throw new Refusal(ResponseCode.BAD_REQUEST, "There is no other song");
        call.Charge(PaymentCategory.DIAMOND, Value(CommonCodes.LUMLEAGUE_MUSIC_CHANGE_COST, Math.Min(today.changeCount, Value(CommonCodes.LUMLEAGUE_MUSIC_CHANGE_COST_NUMBER, 0) - 1)));
        today.music = others[RandomNumberGenerator.GetInt32(others.Length)];
        today.changeCount++;
        return new() { day = (short)(Today + 1), music = today.music, score = today.score, count = today.count, changeCount = today.changeCount };
    }

    private LumoraLeagueMusic.MusicInfo[] Songs()
    {
        LumoraState.WeekOfSongs week = call.Player.Lumora.Running.At(call.Time.Week);
        if (week.Days.Length > 0)
            return week.Days;
        short[] songs = Playable();
        new Random(call.Time.Week.DayNumber).Shuffle(songs);
        return week.Days = [.. Enumerable.Range(0, Days).Select(day => new LumoraLeagueMusic.MusicInfo { music = songs[day % songs.Length] })];
    }

    /// <summary>Songs that nobody has to unlock.</summary>
    private short[] Playable() => [.. call.World.Rows<MusicData>().Where(static it => it is { isHidden: false, isLocked: false, priorMusic: null }).Select(static it => it.code)];

    private int Value(CommonCodes code, int index) => call.World.Find<CommonData>((int)code)!.Values[index];
}
