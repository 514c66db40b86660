namespace Lumora;

/// <summary>
/// Keeps what the player likes and plays in step with the server. A heart shows at once and is noted on this machine;
/// the server hears of all of them together, now or after a later login.
/// </summary>
public static class FavoriteControl
{
    private static bool isTold;

    /// <summary>The server still has to tell what this player and the world like.</summary>
    public static bool IsAwaited => LoginControl.IsLogined && !isTold;

    /// <summary>Until the server has told of hearts and plays, no order goes by them.</summary>
    /// <param name="order">A <see cref="MusicSortType"/> or a <see cref="GroupSortType"/>.</param>
    public static bool Holds(int order) => !IsAwaited || order is not ((int)MusicSortType.FILTER_MY_OFTEN_PLAY
        or (int)MusicSortType.FILTER_WORLD_OFTEN_PLAY or (int)MusicSortType.FILTER_WORLD_FAVORITE_PLAY or (int)GroupSortType.FILTER_OFTEN_PLAY);

    /// <summary>The player chooses an order now: it holds with what is known.</summary>
    public static void StopWaiting() => isTold = true;

    internal static void ForgetPlayer() => isTold = false;

    /// <param name="callback">Gets the server's code. After a failure all stays as it was.</param>
    public static NetworkHandler GetFavoriteDatas(Action<int>? callback) => Game.getFavorites((handle, answer) =>
    {
        if (answer is not null)
            Take(answer);
        callback?.Invoke(handle.code);
    });

    /// <summary>Sends what has changed, if anything has.</summary>
    public static void CheckToSendFavoriteDatas()
    {
        Dictionary<int, bool> musics = LoginControl.MusicFavoriteList, groups = LoginControl.GroupFavoriteList;
        if (musics.Count + groups.Count == 0)
            return;
        Game.setFavorites(handle =>
        {
            if (!handle.isSucceed)
                return;
            LoginControl.MusicFavoriteList = Without(LoginControl.MusicFavoriteList, musics);
            LoginControl.GroupFavoriteList = Without(LoginControl.GroupFavoriteList, groups);
        }, Of(musics, true), Of(groups, true), Of(musics, false), Of(groups, false));

        static int[] Of(Dictionary<int, bool> changes, bool isAdded) => [.. changes.Where(it => it.Value == isAdded).Select(static it => it.Key)];
    }

    private static void Take(FavoriteInfo answer)
    {
        isTold = true;
        MusicControl.InitFavoriteLocalData();
        GroupControl.InitFavoriteLocalData();
        MusicControl.SetFavoriteList(Changed(answer.favoriteMusics?.Select(static code => (int)code), LoginControl.MusicFavoriteList)
            .Select(static code => (short)code));
        GroupControl.SetFavoriteList(Changed(answer.favoriteGroups, LoginControl.GroupFavoriteList));
        MusicControl.SetMusicPlayCount(answer.playCount ?? []);
        MusicControl.SetOftenPlayList(answer.oftenPlayMusics);
        MusicControl.SetWorldOftenPlayCountList(answer.worldOftenPlayCount);
        MusicControl.SetWorldFavoriteCountList(answer.worldFavoriteCount);
        GroupControl.SetWorldOftenPlayCountList(answer.oftenPlayGroups);
        MusicControl.UpdatePlayCount();
        GroupControl.UpdatePlayCount();
    }

    /// <summary>What the server doesn't know yet holds already.</summary>
    private static IEnumerable<int> Changed(IEnumerable<int>? known, Dictionary<int, bool> changes) =>
        (known ?? []).Where(code => !changes.ContainsKey(code)).Concat(changes.Where(static it => it.Value).Select(static it => it.Key));

    /// <summary>A heart that was pressed again since then still has to be sent.</summary>
    private static Dictionary<int, bool> Without(Dictionary<int, bool> now, Dictionary<int, bool> sent) => now.Except(sent).ToDictionary();
}
