using Lumora;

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
}
