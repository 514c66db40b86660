namespace Lumora.Server;

/// <summary>The best scores of each song and season, as files that the game fetches.</summary>
public sealed class Rankings(GameWorld world, Population people, ServerTime time, GameEndpoint game)
{
    public void Map(WebApplication app)
    {
        app.MapGet("/rank/{season}/{music}/latest.json", (short season, short music) => Json.Write(Best(season, music)));
        app.MapGet("/rank/{season}/{music}/latest_first.json", (short season, short music) => Json.Write(Best(season, music).Take(1)));
    }

    /// <summary>The best first. Only who has passed the song's goal is on the list.</summary>
    private MusicRank.Item[] Best(short seasonCode, short music)
    {
        int goal = world.Rows<MusicData>().FirstOrDefault(it => it.code == music)?.worldrecordQualifyingScore ?? int.MaxValue;
        return world.Rows<WorldRecordData>().FirstOrDefault(it => it.seasonCode == seasonCode) is not { } season ? [] :
        [
            .. people.All.Select(person => Row(person, music, season)).OfType<MusicRank.Item>()
                .Concat(game.Look(call => Players(call, music, seasonCode)))
                .Where(it => it.highscore >= goal)
                .OrderByDescending(static it => it.highscore)
                .ThenBy(static it => it.updatedAt),
        ];
    }

    private MusicRank.Item? Row(Inhabitant person, short music, WorldRecordData season)
    {
        (int Score, long At)? best = null;
        long end = Math.Min(season.timeEndAt!.Value, time.Now);
        for (DateOnly week = ServerTime.WeekOf(season.timeStartAt!.Value); ServerTime.Start(week) <= end; week = week.AddDays(7))
            if (person.Best(music, week, end) is { } play && play.At >= season.timeStartAt && play.Score > (best?.Score ?? 0))
                best = play;
        return best is null ? null : Row(person.User, person.Cards, best.Value.Score, best.Value.At);
    }

    private static List<MusicRank.Item> Players(Call call, short music, short season) =>
    [
        .. from id in call.Store.List("SELECT player FROM state WHERE area = 'records'", static row => row.GetInt64(0))
           let player = call.Find(id)
           let record = player.Records.Songs.Find(it => it.musicID == music && it.seasonCode == season)
           where record is not null
           let deck = player.Records.Months.Where(it => it.musicID == music).MaxBy(static it => it.highscore)?.cards ?? []
           select Row(player.Me, deck, record.worldRecordHighscore ?? 0, record.worldrecordUpdatedAt ?? 0),
    ];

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
