namespace Lumora;

/// <summary>The league that plays another song each day: the songs of this week, and where everybody stands.</summary>
public static partial class LumoraLeagueControl
{
    private const int Kind = 21700034, Title = 21700040, Ok = 21700044;

    /// <summary>Places up to which everybody has a number, and beyond which a percentage.</summary>
    public static int RankingSeparate { get; set; } = 1000;

    /// <summary>Null until the songs were fetched.</summary>
    public static MusicData? Music { get; private set; }

    /// <summary>Null until it was fetched.</summary>
    public static RankData? Rank { get; private set; }

    public static LumoraLeagueRules Rules { get; } = new(static (code, index) => CommonControl.GetValue((short)code, index));

    private static DateTime Today => TimeControl.CurrentTime.Date;

    internal static void Open(LumoraLeagueMusic songs, LumoraLeagueRank standing) => (Music, Rank) = (new(songs), new(standing));

    public static void Close() => (Music, Rank) = (null, null);

    /// <summary>Opens a notice about the league.</summary>
    /// <param name="message">A text code.</param>
    public static Flow<bool> Tell(int message) => Flow.Of<bool>(done => ViewControl.OpenNoticePopup(ViewControl.Texts(Kind, Title, message, Ok), done));

    /// <summary>Asks the server for the songs of this week.</summary>
    public static void GetMusic(Action<int>? callback)
    {
        Music = null;
        LumoraLeague.GetMusic((handle, answer) =>
        {
            if (answer is not null)
                Music = new(answer);
            callback?.Invoke(handle.code);
        });
    }

    /// <summary>Puts another song in the place of today's.</summary>
    public static NetworkHandler ChangeMusic(Action<ChangeMusic> callback) => LumoraLeague.ChangeMusic((_, answer) =>
    {
        if (answer is null)
            return;
        Music?.Change(answer);
        callback(answer);
    });

    /// <summary>Fetches where the player stands.</summary>
    public static void GetRank(Action<int>? callback) => LumoraLeague.GetRank((handle, answer) =>
    {
        if (answer is not null)
            Rank = new(answer);
        callback?.Invoke(handle.code);
    });

    /// <summary>Takes what the last week has brought.</summary>
    /// <param name="callback">Gets null when there was nothing to take.</param>
    public static void GetReward(Action<LumoraLeagueReward?> callback) => LumoraLeague.GetReward((_, answer) =>
    {
        if (answer is not null)
            Rank?.IsReceivedReward = false;
        callback(answer);
    });
}
