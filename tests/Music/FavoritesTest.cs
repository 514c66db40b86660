/*
 * Checks that hearts set in the game stay in LoginControl as pending changes until the server has
 * accepted them, and are laid over what it sends back. The constructor fills the storages with
 * three songs in two groups before GroupControl and MusicControl open, and then opens a player.
 * GetFavoriteDatas loads, CheckToSendFavoriteDatas sends, and the tests step the game until either
 * is through.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Music;

/// <summary>Hearts of songs and groups on their way to the server and back.</summary>
public sealed class FavoritesTest : EngineTest
{
    private readonly StandInServer server;

    public FavoritesTest()
    {
        server = new();
        ApiExceptControl.Open();
        AssetControl.OpenStorage<int, GroupData>("""[{"code":18},{"code":19}]""", static row => row.code32);
        AssetControl.OpenStorage<short, MusicData>("""[{"code":1,"groupData":18},{"code":2,"groupData":18},{"code":3,"groupData":19}]""",
            static row => row.code);
        GroupControl.Open();
        MusicControl.Open();
        UserControl.Open(new() { objectID = 5 });
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    private static string Hearts => string.Concat(MusicControl.Map.Values.Where(static it => it.IsFavorite).Select(static it => it.Code));

    [Fact]
    public void A_heart_shows_before_the_server_knows_of_it_and_gets_there_in_the_end()
    {
        server.On("Game.getFavorites", new FavoriteInfo { favoriteMusics = [1, 2], oftenPlayMusics = [new() { code = 2, count = 7 }],
            playCount = [new() { code = 2, count = 9 }, new() { code = 3, count = 1 }] });
        MusicControl.AddFavoriteMusic(3, isUserSet: true);
        MusicControl.RemoveFavoriteMusic(1);
        GroupControl.AddFavoriteGroup(19, isUserSet: true);
        Load();
        // The server has 1 and 2; with 3 added and 1 taken away here, 23 is left. Group 18 gets
        // its 9 plays from song 2, group 19 its 1 from song 3.
        Assert.Equal(("23", 7, 9, 1, true), (Hearts, MusicControl.GetData(2)!.IndexMyOftenPlay, GroupControl.Find(18)!.PlayCount,
            GroupControl.Find(19)!.PlayCount, GroupControl.Find(19)!.IsFavorite));

        server.Fail("Game.setFavorites", ResponseCode.BAD_REQUEST);
        Send(1);
        Assert.Equal(2, LoginControl.MusicFavoriteList.Count);

        // Songs and groups that were added come before those that were taken away.
        FavoriteControl.CheckToSendFavoriteDatas();
        // Changed while the request is under way. The answer settles only what was sent, so 3
        // stays pending, now as false, and goes out with the next request.
        MusicControl.RemoveFavoriteMusic(3);
        StepUntil(() => LoginControl.GroupFavoriteList.Count == 0);
        // Cuts off the first two parameters; the limit of 3 leaves the commas of the rest alone.
        Assert.EndsWith("""["[3]","[19]","[1]","[]"]""", "[" + server.Params("Game.setFavorites").Split(',', 3)[2]);
        Assert.Equal((1, false), (LoginControl.MusicFavoriteList.Count, LoginControl.MusicFavoriteList[3]));
        Send(3);
        StepUntil(() => LoginControl.MusicFavoriteList.Count == 0);
        FavoriteControl.CheckToSendFavoriteDatas();
        Step(3);
        Assert.Equal(3, server.Calls.Count(static it => it == "Game.setFavorites"));

        void Send(int count)
        {
            FavoriteControl.CheckToSendFavoriteDatas();
            StepUntil(() => server.Calls.Count(static it => it == "Game.setFavorites") == count);
            Step(5);
        }
    }

    [Fact]
    public void Without_an_answer_all_stays_as_it_was()
    {
        server.On("Game.getFavorites", new FavoriteInfo { favoriteMusics = [1] });
        Load();
        server.Fail("Game.getFavorites", ResponseCode.BAD_REQUEST);
        Load();
        Assert.Equal("1", Hearts);
    }

    private void Load()
    {
        // 0 means no answer yet, so a failure has to report a code other than 0 as well.
        int code = 0;
        FavoriteControl.GetFavoriteDatas(it => code = it);
        StepUntil(() => code != 0);
    }
}
