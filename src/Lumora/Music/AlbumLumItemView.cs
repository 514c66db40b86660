using Lumora.Art;

namespace Lumora;

/// <summary>The song of a day in the league.</summary>
public sealed class AlbumLumItemView : View
{
    public sealed class Params
    {
        /// <summary>0 for the first day.</summary>
        public int index;

        /// <summary>Percent that the day adds to every score.</summary>
        public int addScore;

        /// <summary>-1 for none.</summary>
        public short musicCode = -1;
        public string musicName = "", groupName = "";
        public long score;
        public int changeCount;
    }

    public Image album = null!;
    public Text musicName = null!, groupName = null!, score = null!, addScoreText = null!;
    public SceneObject tagObj = null!;

    /// <summary>Radius of the cover's corners in pixels.</summary>
    public float corner = 24;

    public void Refresh(Params p)
    {
        album.Sprite = CoverPicture.Tile(p.musicCode, album.CanvasNode!.Size, corner);
        musicName.Value = p.musicName;
        groupName.Value = p.groupName;
        score.Value = p.score > 0 ? $"{p.score:#,0}" : "";
        tagObj.SetActive(p.addScore > 0);
        addScoreText.Value = $"{p.addScore}%";
    }
}
