namespace Lumora;

/// <summary>The deck with which the selected song is played. A press leads to it.</summary>
public sealed class SelectMusicInfoView : View
{
    public sealed class Params
    {
        /// <summary>One for each member; empty places too.</summary>
        public CardSmallView.Params[] cardParams = [];

        /// <summary>What grade and set add to a score; 0 for nothing.</summary>
        public int gradeBonusValue;

        /// <summary>How much of the deck belongs to one set; empty for too little.</summary>
        public string themeText = "";
    }

    /// <summary>So many cards have their full size.</summary>
    private const int FullSizeCards = 5;

    private const float SmallGap = 10;

    public SceneObject barBase = null!;
    public CanvasNode cardListBase = null!;

    /// <summary>What cards are copied from.</summary>
    public CardSmallView card = null!;

    public Text grade = null!, theme = null!;

    private readonly List<CardSmallView> cards = [];

    /// <param name="p">Null for no deck.</param>
    public void Refresh(Params? p)
    {
        Object.Get<Button>()!.Interactable = p is not null;
        barBase.SetActive(p is not null);
        int count = p?.cardParams.Length ?? 0;
        while (cards.Count < count)
            cards.Add(card.Object.Clone(cardListBase).Get<CardSmallView>()!);
        for (int i = 0; i < cards.Count; i++)
        {
            cards[i].Object.SetActive(i < count);
            if (i < count)
                cards[i].Refresh(p!.cardParams[i]);
        }
        if (p is null)
            return;
        CardListAllocatePosition(count);
        grade.Value = p.gradeBonusValue > 0 ? $"+{p.gradeBonusValue.ToCommaSeparatedStringI()}" : "-";
        theme.Value = p.themeText;
    }

    /// <summary>More than a few cards are smaller, so that all of them have room.</summary>
    private void CardListAllocatePosition(int count)
    {
        Vector2 area = cardListBase.Size, full = card.CanvasNode!.Size;
        float width = count > FullSizeCards ? (area.X - SmallGap * (count - 1)) / count : full.X;
        cardListBase.Object.Get<LayoutGroup>()!.Gap = new(count > FullSizeCards ? SmallGap : (area.X - FullSizeCards * full.X) / (FullSizeCards - 1));
        Vector2 size = full * (width / full.X);
        for (int i = 0; i < count; i++)
            cards[i].CanvasNode!.SetSize(size);
    }
}
