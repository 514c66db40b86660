namespace Lumora;

/// <summary>A place in the row of songs.</summary>
public sealed class SelectMusicSlotCellView : View
{
    /// <summary>What is pressed; as large as the tile seems.</summary>
    public CanvasNode body = null!;

    public CanvasGroup fade = null!;

    public SelectMusicItemView item = null!;
    public SelectMusicFoldingView folding = null!;
    public SelectMusicLumItemView day = null!;

    private SelectMusicTile? tile;

    public int Index { get; set; }

    /// <summary>Told the index when the tile is pressed.</summary>
    public Action<int>? Clicked { get; set; }

    /// <summary>Called by the layout.</summary>
    public void OnSelect() => Clicked?.Invoke(Index);

    /// <summary>Shows one of its tiles in place of the others.</summary>
    public void Use(SelectMusicTile shown)
    {
        tile = shown;
        item.Object.SetActive(shown == item);
        folding.Object.SetActive(shown == folding);
        day.Object.SetActive(shown == day);
    }

    /// <param name="away">Distance from the middle in tiles, negative to the left.</param>
    public void Place(float away)
    {
        if (tile is null)
            return;
        float distance = MathF.Abs(away);
        body.SizeDelta = tile.Place(distance);
        // Neighbours make room for the large tile.
        float room = tile.looks[1].CanvasNode!.Size.X - tile.looks[0].CanvasNode!.Size.X;
        body.AnchoredPosition = new(MathF.Sign(away) * Math.Min(distance, 1) * room / 2, 0);
    }

    /// <param name="share">Of its way in; 1 when it is there.</param>
    /// <param name="way">Pixels that it comes up from below.</param>
    public void Come(float share, float way)
    {
        fade.Alpha = share;
        body.AnchoredPosition = body.AnchoredPosition with { Y = -way * (1 - share) };
    }
}
