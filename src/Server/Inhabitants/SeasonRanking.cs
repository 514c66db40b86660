namespace Lumora.Server;

/// <summary>Who has reached what in the songs within a season of world records: invented players and real ones.</summary>
public sealed class SeasonRanking(Call call, short code)
{
    /// <summary>So many of a song's ranking count as its best.</summary>
    private const int Places = 100;

    /// <summary>What its places bring, the best first; nothing for a season that the world does not know.</summary>
    private readonly WorldRecordData[] rewards = [.. call.World.Rows<WorldRecordData>().Where(it => it.seasonCode == code)];

    private WorldRecordData? Season => rewards.FirstOrDefault();

    /// <summary>The best first. Only who has passed the song's goal is on the list.</summary>
    public MusicRank.Item[] Best(short music)
    {
        int goal = call.World.Find<MusicData>(music)?.worldrecordQualifyingScore ?? int.MaxValue;
        return [.. All(music).Where(it => it.highscore >= goal).OrderByDescending(static it => it.highscore).ThenBy(static it => it.updatedAt)];
    }

    /// <summary>Everybody who has played the song, in no order.</summary>
    public IEnumerable<MusicRank.Item> All(short music)
    {
        if (Season is not { } season || call.World.Find<MusicData>(music) is not { } song)
            return [];
        CardData[][] cards = [.. call.World.Rows<CardData>().Where(it => it.group == song.group && it.material == 0).GroupBy(static it => it.artist)
            .Select(static it => it.ToArray())];
        // Nobody can have played a new song before it was there.
        long start = Math.Max(season.timeStartAt!.Value, call.World.AddedAt(song)), end = Math.Min(season.timeEndAt!.Value, call.Time.Now);
        return call.People.All.Select(person => Row(person, music, cards, start, end)).OfType<MusicRank.Item>().Concat(Players(music));
    }

    /// <summary>The player's best play of a song; null for none.</summary>
    public MyRecord? BestOf(PlayerState player, short music) =>
        player.Records.Months.Where(it => it.musicID == music && it.seasonCode == code).MaxBy(static it => it.worldRecordHighscore ?? 0);

    /// <summary>0 for the first place; -1 for a player who is not on the list.</summary>
    public int RankOf(long player, short music) => Array.FindIndex(Best(music), it => it.objectID == player);

    /// <summary>Where the player stands in each song in which that is among the best, the best place first.</summary>
    public int[] PlacesOf(PlayerState player) =>
    [
        .. from song in player.Records.Songs
           where BestOf(player, song.musicID) is not null
           let place = RankOf(player.Id, song.musicID)
           where place is >= 0 and < Places
           orderby place
           select place,
    ];

    /// <summary>What such places bring together.</summary>
    /// <param name="places">The best first: no more count than the season allows.</param>
    public Goods[] RewardsFor(int[] places) => Goods.Together(
        places.Take(Season?.rewardAchieveCount ?? places.Length).SelectMany(place => rewards.Last(it => it.rank <= place + 1).rewards));

    private IEnumerable<MusicRank.Item> Players(short music) =>
        from id in call.Store.List("SELECT player FROM state WHERE area = 'records'", static row => row.GetInt64(0))
        let player = call.Find(id)
        let best = BestOf(player, music)
        where best is not null
        select Row(player.Me, best.cards, best.worldRecordHighscore ?? 0, best.worldrecordUpdatedAt ?? 0);

    private static MusicRank.Item? Row(Inhabitant person, short music, CardData[][] cards, long start, long end)
    {
        (int Score, long At)? best = null;
        for (DateOnly week = ServerTime.WeekOf(ServerTime.DayOf(start)); ServerTime.Start(week) <= end; week = week.AddDays(7))
            foreach ((int Score, long At) play in person.PlaysOf(music, week))
                if (play.At >= start && play.At <= end && play.Score > (best?.Score ?? 0))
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
