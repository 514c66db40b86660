/*
 * Draws a small card and, through RefreshWithMark, one mark chosen from its flags; a plain Refresh
 * leaves the card without a mark.
 */
namespace Lumora;

/// <summary>A card in a list or a deck, with a mark that says what it is doing.</summary>
public sealed class CardSmallView : CardView
{
    public new sealed class Params : CardView.Params
    {
        public bool isEquip, isMaterial, isNew, isLock, isLeader;
    }

    /// <summary>The places in <see cref="markPictures"/>.</summary>
    public enum MARK_INDEX
    {
        /// <summary>
        /// The values index both markPictures and markColors, so a new one needs its entry in each,
        /// at the same place.
        /// </summary>
        Equip,
        Material,
        New,
        Lock,
        Leader,
    }

    public Graphic mark = null!;
    public Image markPicture = null!;
    public SpritesComponent markPictures = null!;
    public Color[] markColors = [];

    public void RefreshWithMark(Params? p)
    {
        // Has to come first, since OnRefresh hides the mark.
        Refresh(p);
        // The first match wins: a leader that is also equipped shows Leader. Null matches none and
        // hides the mark.
        MARK_INDEX? index = p switch
        {
            { isLeader: true } => MARK_INDEX.Leader,
            { isEquip: true } => MARK_INDEX.Equip,
            { isLock: true } => MARK_INDEX.Lock,
            { isMaterial: true } => MARK_INDEX.Material,
            { isNew: true } => MARK_INDEX.New,
            _ => null,
        };
        mark.Object.SetActive(index is not null);
        if (index is not { } shown)
            return;
        markPicture.Sprite = markPictures.GetSprite((int)shown);
        markPicture.Color = markColors[(int)shown];
        // The mark follows the width of the frame: 160 wide gives a mark of 40 and a picture of
        // 24.8.
        float size = MathF.Round(0.25f * Frame.CanvasNode!.Size.X);
        mark.CanvasNode!.SetSize(new(size));
        markPicture.CanvasNode!.SetSize(new(0.62f * size));
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        mark.Object.SetActive(false);
    }
}
