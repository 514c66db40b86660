/*
 * Tells what a player plays and likes beside what everybody does, and changes the likes. The
 * player's lists come from the play counts in the records and from LikesState; those of the world
 * come from People, for the week given by a day seven days back. Top puts songs in order for both,
 * so their charts have the same length and the same rule for ties.
 */
namespace Lumora.Server.Calls;

// What the player and everybody else likes and plays.
public sealed partial class Game
{
    /// <summary>Places in the lists of what is played and liked most.</summary>
    private const int ChartLength = 10;

    public FavoriteInfo getFavorites()
    {
        MusicCountInfo[] plays = [.. Records.Plays.Select(static it => new MusicCountInfo { code = it.Key, count = it.Value })];
        // A song that has no row any more falls into group 0, which is left out of the chart of
        // groups.
        ILookup<int, MusicCountInfo> ofGroups = plays.ToLookup(it => call.World.Find<MusicData>(it.code)?.group ?? 0);
        (MusicCountInfo[] played, MusicCountInfo[] liked) = call.People.Charts(call.Time.Week.AddDays(-7));
        return new()
        {
            favoriteMusics = [.. call.Player.Likes.Musics],
            favoriteGroups = [.. call.Player.Likes.Groups],
            playCount = plays,
            oftenPlayMusics = Top(plays),
            oftenPlayGroups = [.. ofGroups.Where(static it => it.Key != 0).Select(static it =>
                new GroupCountInfo { code = it.Key, count = it.Sum(static song => song.count) }).OrderByDescending(static it => it.count).Take(ChartLength)],
            worldOftenPlayCount = Top(played),
            worldFavoriteCount = Top(liked),
        };
    }

    /// <summary>What the world does not have any more is passed over.</summary>
    public void setFavorites(short[] musicsAdded, int[] groupsAdded, short[] musicsRemoved, int[] groupsRemoved)
    {
        LikesState likes = call.Player.Likes;
        likes.Musics.UnionWith(musicsAdded.Intersect(call.World.Rows<MusicData>().Select(static it => it.code)));
        likes.Groups.UnionWith(groupsAdded.Intersect(call.World.Rows<GroupData>().Select(static it => it.code32)));
        // Removing comes last, so a code that is both added and removed ends up removed. Codes
        // without a row can still be removed.
        likes.Musics.ExceptWith(musicsRemoved);
        likes.Groups.ExceptWith(groupsRemoved);
    }

    /// <summary>
    /// Songs with equal counts stand in the order of their codes, so the chart does not change
    /// between calls.
    /// </summary>
    private static MusicCountInfo[] Top(IEnumerable<MusicCountInfo> counts) =>
        [.. counts.OrderByDescending(static it => it.count).ThenBy(static it => it.code).Take(ChartLength)];
}
