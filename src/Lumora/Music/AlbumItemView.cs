using Lumora.Art;

namespace Lumora;

/// <summary>A song: the cover of its album, its name, and the stars that were earned.</summary>
public sealed class AlbumItemView : View
{
    public sealed class Params
    {
        public short musicCode;
        public string musicName = "", groupName = "";
        public int starCount;

        /// <summary>The stars shine for a play with nothing but super perfects.</summary>
        public bool isAllSuperPerfect;

        /// <summary>Open to the player; others have no stars.</summary>
        public bool isCleared;
    }

    public Image album = null!;
    public Text musicName = null!, groupName = null!;
    public StarRow? stars;

    /// <summary>Radius of the cover's corners in pixels.</summary>
    public float corner = 24;

    public void Refresh(Params p, bool isHideStars = false)
    {
        album.Sprite = CoverPicture.Tile(p.musicCode, album.CanvasNode!.Size, corner);
        musicName.Value = p.musicName;
        groupName.Value = p.groupName;
        stars?.Object.SetActive(!isHideStars && p.isCleared);
        stars?.Show(p.starCount, p.isAllSuperPerfect);
    }
}
