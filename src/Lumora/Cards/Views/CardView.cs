namespace Lumora;

/// <summary>A card in its frame, wherever one is shown. Its pictures follow when they are there.</summary>
public abstract class CardView : View
{
    /// <summary>What a view shows; <see cref="ViewControl"/> makes it.</summary>
    public class Params
    {
        public WWWFile.DownloadPath? photoPath;

        /// <summary>What the kind of its set adds to the frame.</summary>
        public WWWFile.DownloadPath? tierPath;

        /// <summary>As it is at first, the view is a place without a card.</summary>
        public CardGrade tier = CardGrade.EMPTY;

        /// <summary>0 shows none.</summary>
        public int level;

        /// <summary>It only strengthens others, and has no frame.</summary>
        public bool isMaterialCard;

        /// <summary>The player doesn't have it.</summary>
        public bool isGray;
    }

    private static readonly Color Gray = new(0.55f, 0.52f, 0.75f, 0.35f);

    /// <summary>Round a card that was chosen.</summary>
    [field: LayoutField(Optional = true)]
    public Box? Ring { get; set; }

    /// <summary>Seen where there is no card.</summary>
    [field: LayoutField(Optional = true)]
    public SceneObject? Place { get; set; }

    public bool IsSelected
    {
        get => Ring is { Object.ActiveSelf: true };
        set
        {
            Ring?.Radius = Frame.Radius - Ring.CanvasNode!.OffsetMin.X;
            Ring?.Object.SetActive(value);
        }
    }

    public CardFrame Frame => field ??= Object.Get<CardFrame>()!;

    protected Params? ParamBuffer { get; private set; }

    public void Refresh(Params? p)
    {
        ParamBuffer = p;
        OnRefresh();
    }

    protected virtual void OnRefresh()
    {
        Params p = ParamBuffer ?? new();
        bool isThere = p.tier != CardGrade.EMPTY;
        Frame.Show(isThere && !p.isMaterialCard ? p.tier : CardGrade.NON, p.level);
        Frame.Picture.Color = p.isGray ? Gray : Color.White;
        Frame.Ornament.Object.SetActive(isThere);
        DeliveredPicture.On(Frame.Picture).Show(p.photoPath);
        DeliveredPicture.On(Frame.Ornament).Show(p.tierPath);
        Place?.SetActive(!isThere);
    }
}
