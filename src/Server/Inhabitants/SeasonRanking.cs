namespace Lumora.Server;

/// <summary>Who has reached what in the songs within a season of world records: invented players and real ones.</summary>
public sealed class SeasonRanking(Call call, short code)
{
    /// <summary>So many of a song's ranking count as its best.</summary>
    private const int Places = 100;

    /// <summary>Null for a season that the world does not know.</summary>
    private readonly WorldRecordData? season = call.World.Rows<WorldRecordData>().FirstOrDefault(it => it.seasonCode == code);

    /// <summary>The best first. Only who has passed the song's goal is on the list.</summary>
    public MusicRank.Item[] Best(short music)
    {
        int goal = call.World.Find<MusicData>(music)?.worldrecordQualifyingScore ?? int.MaxValue;
        return [.. All(music).Where(it => it.highscore >= goal).OrderByDescending(static it => it.highscore).ThenBy(static it => it.updatedAt)];
    }

    /// <summary>Everybody who has played the song, in no order.</summary>
    public IEnumerable<MusicRank.Item> All(short music)
    {
        if (season is null || call.World.Find<MusicData>(music) is not { } song)
            return [];
        CardData[][] cards = [.. call.World.Rows<CardData>().Where(it => it.group == song.group && it.material == 0).GroupBy(static it => it.artist)
            .Select(static it => it.ToArray())];
        return call.People.All.Select(person => Row(person, music, season, cards)).OfType<MusicRank.Item>().Concat(Players(music));
    }

    /// <summary>The player's best play of a song; null for none.</summary>
    public MyRecord? BestOf(PlayerState player, short music) =>
        player.Records.Months.Where(it => it.musicID == music && it.seasonCode == code).MaxBy(static it => it.worldRecordHighscore ?? 0);

    /// <summary>0 for the first place; -1 for a player who is not on the list.</summary>
    public int RankOf(long player, short music) => Array.FindIndex(Best(music), it => it.objectID == player);

    /// <summary>In how many songs the player is among the best.</summary>
    public int CountPlaces(PlayerState player) =>
        player.Records.Songs.Count(it => BestOf(player, it.musicID) is not null && RankOf(player.Id, it.musicID) is >= 0 and < Places);

    private IEnumerable<MusicRank.Item> Players(short music) =>
        from id in call.Store.List("SELECT player FROM state WHERE area = 'records'", static row => row.GetInt64(0))
        let player = call.Find(id)
        let best = BestOf(player, music)
        where best is not null
        select Row(player.Me, best.cards, best.worldRecordHighscore ?? 0, best.worldrecordUpdatedAt ?? 0);

    private MusicRank.Item? Row(Inhabitant person, short music, WorldRecordData season, CardData[][] cards)
    {
        (int Score, long At)? best = null;
        long end = Math.Min(season.timeEndAt!.Value, call.Time.Now);
        for (DateOnly week = ServerTime.WeekOf(ServerTime.DayOf(season.timeStartAt!.Value)); ServerTime.Start(week) <= end; week = week.AddDays(7))
            if (person.Best(music, week, end) is { } play && play.At >= season.timeStartAt && play.Score > (best?.Score ?? 0))
                best = play;
        return best is null ? null : Row(person.User, person.Deck(cards), best.Value.Score, best.Value.At);
    }

    private static MusicRank.Item Row(User user, LeaderCard[] cards, int score, long time) => new()
    {
        objectID = user.objectID,
        specialUserCode = user.specialUserCode,
        nickname = user.nickname,
        profileCode = user.profileCode,
        leaderCard = user.leaderCard,
        cards = cards,
        highscore = score,
        updatedAt = time,
    };
}
