namespace Lumora;

/// <summary>
/// What stands in a place of the row. It has a small and a large look; between them one turns into the other. Elements of
/// one name come in pairs, the small one first.
/// </summary>
public abstract class SelectMusicTile : View
{
    /// <summary>Alpha by distance from the middle, in tiles.</summary>
    private static readonly float[] Fading = [1, 1, 0.85f, 0.55f, 0.4f];

    public CanvasGroup[] looks = [];

    /// <summary>How far it is the large look, 0 to 1.</summary>
    /// <param name="distance">From the middle in tiles.</param>
    /// <returns>The size that the tile seems to have.</returns>
    public Vector2 Place(float distance)
    {
        float near = Math.Clamp(1 - distance, 0, 1);
        Vector2 small = looks[0].CanvasNode!.Size, large = looks[1].CanvasNode!.Size, size = Vector2.Lerp(small, large, near);
        looks[0].Node.LocalScale = new(size / small, 1);
        looks[1].Node.LocalScale = new(size / large, 1);
        int step = Math.Min((int)distance, Fading.Length - 2);
        float alpha = Fading[step] + (Fading[step + 1] - Fading[step]) * Math.Min(distance - step, 1);
        // The change is soon over: nobody should read two texts at once.
        looks[1].Alpha = Math.Min(near * 4, 1);
        looks[1].TakesTouches = near == 1;
        looks[0].Alpha = looks[1].Alpha < 1 ? alpha : 0;
        return size;
    }
}
