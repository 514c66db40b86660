/*
 * Tests how songs, groups and artists refer to each other once their tables are loaded, and how
 * the player's list of songs is sorted and filtered. The constructor fills the storages and then
 * opens the controls, so each test starts from the same small set of rows. Most song tests change
 * the settings in LoginControl, call UpdateDisplayList and compare the codes of the list. The rest
 * covers favourites, play counts, and the yearly days that raise a bonus.
 */
using SORT = Lumora.MusicSortType;

namespace Lumora.Tests.Data;

/// <summary>The catalogues of songs, groups and artists, as the tables of a login fill them.</summary>
public sealed class SongListTest : EngineTest
{
    /// <summary>
    /// Release dates are in milliseconds, so 9 * Day is 10 January 1970.
    /// </summary>
    private static readonly long Day = TimeSpan.MillisecondsPerDay;

    public SongListTest()
    {
        LocaleControl.Open();
        AssetControl.OpenStorage<int, LocaleData>("""
            [{"code":1,"jaJP":"ゆ","koKR":"가"}, {"code":2,"jaJP":"あ","koKR":"나"}, {"code":3,"jaJP":"か"},
             {"code":4,"jaJP":"さ"}, {"code":9,"jaJP":"2001-05-06"}]
            """, static row => row.code32);
        AssetControl.OpenStorage<int, ArtistData>("""
            [{"code":101,"group":10,"orderIndex":2,"position":1,"birthday":9}, {"code":102,"group":10,"orderIndex":0,"position":0},
             {"code":103,"group":10,"orderIndex":3,"position":1}, {"code":104,"group":10,"orderIndex":9}]
            """, static row => row.code32);
        AssetControl.OpenStorage<short, MajorGroupData>("""[{"code":5}]""", static row => row.code);
        AssetControl.OpenStorage<int, GroupData>("""
            [{"code":10,"equipableSlot":4,"emblemIndex":1,"integrateCode":5,"groupType":1}, {"code":11,"emblemIndex":2,"integrateCode":5,"groupType":0},
             {"code":12,"emblemIndex":3,"integrateCode":6}, {"code":13,"emblemIndex":4,"localeName":1}, {"code":14,"localeName":2}]
            """, static row => row.code32);
        // Songs 4 and 5 are never listed: one is hidden, and the mask of the other names the
        // region in which the test runs. They stay in the map all the same.
        AssetControl.OpenStorage<short, MusicData>($$"""
            [{"code":1,"localeName":1,"orderIndex":2,"secondOrderIndex":7,"groupData":10,"musicType":"3","releaseDate":{{5 * Day}}},
             {"code":2,"localeName":2,"orderIndex":1,"secondOrderIndex":8,"groupData":11,"musicType":"","releaseDate":{{9 * Day}},"priorMusic":1},
             {"code":3,"localeName":3,"orderIndex":3,"secondOrderIndex":6,"groupData":12,"musicType":"1,3","releaseDate":{{9 * Day}},"priorMusic":1,
              "artistCode":"[101,102,999]"},
             {"code":4,"localeName":4,"orderIndex":0,"isHidden":true},
             {"code":5,"localeName":4,"RegionMask":"jaJP,{{ZRT.MyRegion()}}"}]
            """, static row => row.code);
        ArtistControl.Open();
        MajorGroupControl.Open();
        GroupControl.Open();
        MusicControl.Open();
        UserControl.OpenGuest();
    }

    /// <summary>
    /// The codes in list order as one string, such as "213"; this works because each code has one
    /// digit.
    /// </summary>
    private static string Listed => string.Concat(MusicControl.DisplayList.Select(static music => music.Code));

    /// <summary>
    /// By orderIndex the songs are 2, 1, 3 and by secondOrderIndex 3, 1, 2. The release date puts
    /// the newest first, and songs 2 and 3, out on the same day, fall back to orderIndex: "231".
    /// The solo and group filters keep that order, and song 3 passes both. The list of often played
    /// songs goes by count, 9 before 3. Filters without data give an empty list.
    /// </summary>
    [Theory]
    [InlineData(SORT.NEW_SONG, "213")]
    [InlineData(SORT.DIFFICULTY_ASC, "312")]
    [InlineData(SORT.DIFFICULTY_DESC, "213")]
    [InlineData(SORT.RELEASE_DATE, "231")]
    [InlineData(SORT.MUSIC_TYPE, "312")]
    [InlineData(SORT.ALPHABET, "231")]
    [InlineData(SORT.FILTER_SOLO, "23")]
    [InlineData(SORT.FILTER_GROUP, "31")]
    [InlineData(SORT.FILTER_MY_OFTEN_PLAY, "31")]
    [InlineData(SORT.FILTER_WORLD_FAVORITE_PLAY, "")]
    [InlineData(SORT.FILTER_BONUS, "")]
    [InlineData(SORT.FILTER_WITHOUT_ACHIEVEMENT, "231")]
    public void Songs_are_listed_as_the_player_sorts_them(SORT sort, string codes)
    {
        // Code 99 belongs to no song and must drop out of the list.
        MusicControl.SetOftenPlayList([new() { code = 1, count = 3 }, new() { code = 3, count = 9 }, new() { code = 99, count = 1 }]);
        LoginControl.MusicSorting = sort;
        MusicControl.UpdateDisplayList();
        Assert.Equal(codes, Listed);

        // Folders have an order of their own.
        LoginControl.SortType = SelectMusicControl.OPTION.Group;
        // The result is the same for each sort above, even for those that leave the plain list
        // empty.
        MusicControl.UpdateDisplayList();
        Assert.Equal("213", Listed);
    }

    [Fact]
    public void Names_have_the_order_of_the_language_that_the_player_reads()
    {
        // Group 14 and song 2 are called あ, group 13 and song 1 ゆ, so the higher code comes first.
        // In Korean they are 나 and 가, which turns the order round.
        Assert.Equal((true, true), (IsFirst(14, 13), MusicControl.GetData(2)!.IndexAlphabet < MusicControl.GetData(1)!.IndexAlphabet));
        LocaleControl.LanguageCode = (short)Language.koKR;
        // The places are stored, not worked out on reading, so both catalogues have to be sorted
        // again after a change of language.
        GroupControl.SortNames();
        MusicControl.SortNames();
        Assert.Equal((false, false), (IsFirst(14, 13), MusicControl.GetData(2)!.IndexAlphabet < MusicControl.GetData(1)!.IndexAlphabet));

        static bool IsFirst(int group, int other) => GroupControl.Find(group)!.OrderIndexAlphabet < GroupControl.Find(other)!.OrderIndexAlphabet;
    }

    [Fact]
    public void Favourites_come_first_and_the_server_hears_of_changes_later()
    {
        // This list comes from the server, so it leaves no change to report, and the unknown 99 is
        // not counted. Songs 3 and 1 make two favourites.
        MusicControl.SetFavoriteList([3, 99]);
        MusicControl.AddFavoriteMusic(1, isUserSet: true);
        // Song 2 was no favourite, yet its removal is noted as a change.
        MusicControl.RemoveFavoriteMusic(2);
        Assert.Equal((2, "1:True 2:False"),
            (MusicControl.FavoriteCount, string.Join(' ', LoginControl.MusicFavoriteList.Select(static it => $"{it.Key}:{it.Value}"))));
        LoginControl.IsFavoriteSort = true;
        // The plain list shows favourites only, whereas the folder order below puts them first and
        // lets song 2 follow.
        MusicControl.UpdateDisplayList();
        Assert.Equal("13", Listed);
        LoginControl.SortType = SelectMusicControl.OPTION.Group;
        MusicControl.UpdateDisplayList();
        Assert.Equal("132", Listed);

        GroupControl.AddFavoriteGroup(10, isUserSet: false);
        GroupControl.AddFavoriteGroup(99, isUserSet: true);
        Assert.Equal((1, true, 1), (InventoryControl.FavoriteCount, GroupControl.Find(10)!.IsFavorite, LoginControl.GroupFavoriteList.Count));
        MusicControl.SetMusicPlayCount([new() { code = 1, count = 4 }, new() { code = 2, count = 5 }]);
        // Songs take their counts first, because the groups add up those of their songs. Song 3
        // has none, so group 12 ends at 0.
        MusicControl.UpdatePlayCount();
        GroupControl.UpdatePlayCount();
        Assert.Equal((4, 5, 0), (GroupControl.Find(10)!.PlayCount, GroupControl.Find(11)!.PlayCount, GroupControl.Find(12)!.PlayCount));
    }

    [Fact]
    public void Catalogues_know_their_neighbours()
    {
        Assert.Equal((3, 5), (MusicControl.MusicCount, MusicControl.Map.Count));
        // The link is read backwards: songs 2 and 3 both name 1 as their priorMusic.
        Assert.Equal([2, 3], MusicControl.FindPriorMusicTarget(1).Select(static code => (int)code));
        Assert.Empty(MusicControl.FindPriorMusicTarget(2));
        Assert.Same(MusicControl.GetData(1), MusicControl.GetData(2)!.PriorMusic);

        GroupControl.Data group = GroupControl.Find(10)!;
        // orderIndex is the slot in the group, not a rank. Nobody has slot 1, so it stays null,
        // and artist 104 with index 9 does not fit into four slots and is logged.
        Assert.Equal([102, null, 101, 103], group.ArtistList.Select(static artist => artist?.Code));
        // Two artists share the second position, which is listed once.
        Assert.Equal([PositionType.VOCAL, PositionType.DANCE], group.Summary);
        Assert.Contains("104", Assert.Single(Errors));
        // Two groups share the emblem of the first major group; there is no second one.
        Assert.Equal(2, GroupControl.GroupCount);
        // The pictures of four artists, the emblems of six groups, and two files for each song.
        Assert.Equal(4 * 4 + 6 + 5 * 2, AssetControl.DownloadPathList!.Count);
    }

    /// <summary>
    /// Looks for the day within three days on either side, from midnight of the first to just
    /// before the last second of the last. Around New Year the match may lie in the next or the
    /// previous year. 29 February is found only in a leap year. DateTime.MinValue means that there
    /// is none, and in the year 1 the search must not step out of the range of DateTime.
    /// </summary>
    [Theory]
    [InlineData("2024-03-12", "2020-03-15", "2024-03-15")]
    [InlineData("2024-03-18 23:59:58", "2020-03-15", "2024-03-15")]
    [InlineData("2024-03-18 23:59:59", "2020-03-15", null)]
    [InlineData("2023-12-31", "2020-01-02", "2024-01-02")]
    [InlineData("2024-01-02", "2020-12-31", "2023-12-31")]
    [InlineData("2024-02-27", "2020-02-29", "2024-02-29")]
    [InlineData("2023-02-28", "2020-02-29", null)]
    [InlineData("0001-01-01", "2020-01-01", null)]
    public void Days_return_every_year(string now, string day, string? found) =>
        Assert.Equal(found is null ? DateTime.MinValue : DateTime.Parse(found), AnniversaryDay.Find(DateTime.Parse(now), DateTime.Parse(day), 3));

    [Fact]
    public void Plays_earn_more_around_the_days_of_song_and_singers()
    {
        MusicControl.Data music = MusicControl.GetData(3)!, hidden = MusicControl.GetData(4)!;
        // The bonus depends on the static start time of the game, so that is set before each
        // reading.
        double On(MusicControl.Data song, int month, int day)
        {
            GameControl.CurrentGameStartTime = new(2024, month, day);
            return song.TimeAnniversaryBonusValue;
        }

        // Released on 10 January; the first singer was born on 6 May.
        Assert.Equal([1, 0, 0.5, 0], new[] { On(music, 1, 9), On(music, 2, 9), On(music, 5, 9), On(music, 6, 9) });
        // Song 4 has no release date. A zero taken for a date would fall on 1 January and earn a
        // bonus here.
        Assert.Equal(0, On(hidden, 1, 1));
    }
}
