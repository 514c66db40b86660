namespace Lumora;

internal static partial class Features
{
    /// <summary>The choice of a song, and what there is to know of one.</summary>
    private static Feature Songs => new()
    {
        Tables =
        [
            new(MusicContentsTabDataControl.Open, MusicContentsTabDataControl.Close),
            new(MusicContentsDataControl.Open, MusicContentsDataControl.Close),
            new(MyRecordControl.Open, MyRecordControl.Close),
        ],
        Login =
        [
            new("song contents", UserControl.GetUserMusicContentsStatus),
            new("song contents' missions", MusicContentsMissionControl.GetContentMissionList_AllTabCheck),
        ],
        Logout = [FavoriteControl.ForgetPlayer, MusicRankingControl.Close, SelectMusicControl.Close, RecordControl.Close, MusicContentsMissionControl.Close],
    };
}
