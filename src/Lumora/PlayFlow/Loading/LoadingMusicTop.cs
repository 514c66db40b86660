using Lumora.Art;

namespace Lumora;

/// <summary>Which song is being played: on the loading screen, in the pause menu, beside the result.</summary>
public class LoadingMusicTop : View
{
    public Image album = null!;
    public Text musicName = null!;
    public Text groupName = null!;
    public DifficultyTag? difficult;

    /// <summary>Radius of the picture's corners as a share of its side.</summary>
    public float corner = 0.08f;

    public void Show(MusicControl.Data music, Difficult difficulty)
    {
        album.Sprite = CoverPicture.Get(music.Code, corner);
        musicName.Value = music.MusicName;
        groupName.Value = music.DisplayGroupName;
        difficult?.Show(difficulty);
    }
}
