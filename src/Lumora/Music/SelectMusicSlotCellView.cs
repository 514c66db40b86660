using Lumora.Art;

namespace Lumora;

/// <summary>
/// A song in the row. It has a small and a large look; between them one turns into the other. Elements of one name come
/// in pairs, the small one first.
/// </summary>
public sealed class SelectMusicSlotCellView : View
{
    /// <summary>Alpha by distance from the middle, in tiles.</summary>
    private static readonly float[] Fading = [1, 1, 0.85f, 0.55f, 0.4f];

    /// <summary>What is pressed; as large as the tile seems.</summary>
    public CanvasNode body = null!;

    public CanvasGroup[] looks = [];
    public Image[] albums = [];
    public Text[] musicNames = [];
    public Text[] groupNames = [];
    public StarRow[] stars = [];

    /// <summary>Free room beside the large tile.</summary>
    public float gap = 24;

    public int Index { get; set; }

    /// <summary>Told the index when the tile is pressed.</summary>
    public Action<int>? Clicked { get; set; }

    /// <summary>Called by the layout.</summary>
    public void OnSelect() => Clicked?.Invoke(Index);

    public void Show(MusicControl.Data music, int starCount)
    {
        for (int i = 0; i < looks.Length; i++)
        {
            albums[i].Sprite = CoverPicture.Tile(music.Code, albums[i].CanvasNode!.Size, i == 0 ? 24 : 27);
            musicNames[i].Value = music.MusicName;
            groupNames[i].Value = music.DisplayGroupName;
            stars[i].Show(starCount);
        }
    }

    /// <param name="away">Distance from the middle in tiles, negative to the left.</param>
    public void Place(float away)
    {
        float distance = MathF.Abs(away), near = Math.Clamp(1 - distance, 0, 1);
        Vector2 small = looks[0].CanvasNode!.Size, large = looks[1].CanvasNode!.Size, size = Vector2.Lerp(small, large, near);
        body.SizeDelta = size;
        body.AnchoredPosition = new(MathF.Sign(away) * Math.Min(distance, 1) * (large.X - small.X) / 2, 0);
        looks[0].Node.LocalScale = new(size / small, 1);
        looks[1].Node.LocalScale = new(size / large, 1);
        int step = Math.Min((int)distance, Fading.Length - 2);
        float alpha = Fading[step] + (Fading[step + 1] - Fading[step]) * Math.Min(distance - step, 1);
        // The change is soon over: nobody should read two texts at once.
        looks[1].Alpha = Math.Min(near * 4, 1);
        looks[0].Alpha = looks[1].Alpha < 1 ? alpha : 0;
    }
}
