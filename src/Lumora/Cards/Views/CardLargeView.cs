namespace Lumora;

/// <summary>A card that is looked at, with the names of its artist and its set and the emblem of the group.</summary>
public sealed class CardLargeView : CardView
{
    public new sealed class Params : CardView.Params
    {
        public WWWFile.DownloadPath? emblemPath, themePath, artistPath;

        /// <summary>How far they stand from their usual places, as the kind of the set wants it.</summary>
        public Vector2 emblemPosition, themePosition, namePosition;

        /// <summary>Light over the picture, and what moves in it, with the seconds of a round.</summary>
        public WWWFile.DownloadPath? backgroundPath;
        public List<WWWFile.DownloadPath>? backgroundAnimPathList;
        public double backgroundAnimTime;
    }

    public Image background = null!;
    public CardGlimmer backgroundAnim = null!;

    // Not on every card: where its names stand beside it, it needs none.
    [LayoutField(Optional = true)] private Image? emblem, themeName, artistName;
    private Vector2[]? places;

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Image?[] parts = [emblem, themeName, artistName];
        places ??= Array.ConvertAll(parts, static part => part?.CanvasNode!.AnchoredPosition ?? default);
        Params? p = ParamBuffer is Params { isMaterialCard: false } large ? large : null;
        WWWFile.DownloadPath?[] paths = [p?.emblemPath, p?.themePath, p?.artistPath];
        Vector2[] offsets = [p?.emblemPosition ?? default, p?.themePosition ?? default, p?.namePosition ?? default];
        for (int i = 0; i < parts.Length; i++)
            if (parts[i] is { } part)
            {
                part.CanvasNode!.AnchoredPosition = places[i] + offsets[i];
                DeliveredPicture.On(part).Show(paths[i]);
            }
        DeliveredPicture.On(background).Show(p?.backgroundPath);
        backgroundAnim.Show(p?.backgroundAnimPathList ?? [], p?.backgroundAnimTime ?? 0);
    }
}
