namespace Lumora.Server;

/// <summary>The best scores of each song and season, as files that the game fetches.</summary>
public static class Rankings
{
    public static void Map(WebApplication app, GameEndpoint game)
    {
        app.MapGet("/rank/{season}/{music}/latest.json", (short season, short music) => Json.Write(Best(season, music)));
        app.MapGet("/rank/{season}/{music}/latest_first.json", (short season, short music) => Json.Write(Best(season, music).Take(1)));

        MusicRank.Item[] Best(short season, short music) => game.Look(call => new SeasonRanking(call, season).Best(music));
    }
}
