namespace Lumora;

/// <summary>What the gallery shows of the song choice.</summary>
internal static class MusicSamples
{
    /// <summary>As guests have it, who ask no server.</summary>
    [Sample("Scenes/SelectMusicScene")]
    private static void Songs(SceneObject shown)
    {
        SampleCards.Open(60);
        UserControl.Close();
        MusicControl.SetBuiltIn();
        SampleScene.Run(new SelectMusicScene(), shown);
    }

    [Sample("Custom/Popup_FavoriteMusic")]
    private static Popup.Params Orders() => new FavoriteMusicPopup.Params
    {
        sortInfo = new() { [0] = LocaleControl.GetString(120807000), [1] = LocaleControl.GetString(120807150) },
    };
}
