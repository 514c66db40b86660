namespace Lumora.Server;

/// <summary>The best scores of each song, as files that the game fetches.</summary>
public sealed class Rankings(GameWorld world, Population people, ServerTime time)
{
    private const int Weeks = 4;

    public void Map(WebApplication app)
    {
        app.MapGet("/rank/{season}/{music}/latest.json", (short season, short music) => Json.Write(Best(music)));
        app.MapGet("/rank/{season}/{music}/latest_first.json", (short season, short music) => Json.Write(Best(music).Take(1)));
    }

    /// <summary>The best first. Only who has passed the song's goal is on the list.</summary>
    private object[] Best(short music)
    {
        int goal = world.Rows<MusicData>().FirstOrDefault(it => it.code == music)?.worldrecordQualifyingScore ?? int.MaxValue;
        return
        [
            .. from person in people.All
               let best = Enumerable.Range(0, Weeks).Select(ago => person.Best(music, time.Week.AddDays(-7 * ago), time.Now)).Max()
               where best?.Score >= goal
               orderby best.Value.Score descending, best.Value.At
               select new
               {
                   person.User.objectID,
                   person.User.specialUserCode,
                   person.User.nickname,
                   person.User.profileCode,
                   person.User.leaderCard,
                   cards = person.Cards,
                   highscore = best.Value.Score,
                   updatedAt = best.Value.At,
               },
        ];
    }
}
