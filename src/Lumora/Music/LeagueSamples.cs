/*
 * Opens the song change popup with made-up league data, so that it can be looked at without a
 * running league.
 */
namespace Lumora;

internal static class LeagueSamples
{
    [Sample("Custom/Popup_Change_Music")]
    private static void Change(SceneObject shown)
    {
        // Song looks its code up without a null check, so the song table has to be filled first.
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        shown.Get<Popup>()!.Open(new ChangeMusicPopup.Params { itemParams = Song(1004, 2), recycle = false }, null, static it =>
            ((ChangeMusicPopup)it).prevAlbumItem.Refresh(Song(1004, 2)), null, false);
    }

    private static AlbumLumItemView.Params Song(short code, int day) => new()
    {
        index = day, addScore = 10, musicCode = code, musicName = MusicControl.GetData(code)!.MusicName,
        groupName = MusicControl.GetData(code)!.DisplayGroupName, score = 812_400,
    };
}
