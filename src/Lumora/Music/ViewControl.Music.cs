namespace com.vexmoor.project.app.control;

// What the views of songs show.
public static partial class ViewControl
{
    /// <summary>The song with its stars at the selected difficulty.</summary>
    public static AlbumItemView.Params GetAlbumItemViewData(MusicControl.Data music) => new()
    {
        musicCode = music.Code,
        musicName = music.MusicName,
        groupName = music.DisplayGroupName,
        starCount = GameControl.GetMusicStarCount(music.Code, GameControl.SelectedDifficult),
        isAllSuperPerfect = GameControl.IsAllSuperPerfectCleared(music, GameControl.SelectedDifficult),
        isCleared = GameControl.IsCleared(music, GameControl.SelectedDifficult),
    };

    /// <summary>The song of a day in the league.</summary>
    /// <param name="index">0 for the first day.</param>
    /// <param name="music">Null for a song that nobody knows.</param>
    /// <param name="info">What the player has done with it.</param>
    public static AlbumLumItemView.Params GetAlbumLumItemViewData(int index, MusicControl.Data? music, LumoraLeagueMusic.MusicInfo info) => new()
    {
        index = index,
        addScore = LumoraLeagueControl.Rules.ScoreBonus(index),
        musicCode = music?.Code ?? -1,
        musicName = music?.MusicName ?? "",
        groupName = music?.DisplayGroupName ?? "",
        score = info.score,
        changeCount = info.changeCount,
    };
}
