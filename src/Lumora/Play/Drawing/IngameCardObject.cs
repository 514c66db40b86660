namespace Lumora;

/// <summary>A card of the deck as the play shows it.</summary>
public sealed class IngameCardObject : NView
{
    /// <summary>What the changes of cards move.</summary>
    public Node Parent = null!;

    public CardFrame Frame = null!;
    public SceneObject TierLiveTheme = null!;
    public RawImage Signature = null!;

    /// <param name="renderer">Has the pictures.</param>
    /// <param name="cardNumber">The member's place in the group.</param>
    /// <param name="card">Null for an empty slot.</param>
    public void Refresh(IngameRenderer renderer, int cardNumber, IngameView.IngameCard? card) =>
        Refresh(renderer, cardNumber, card?.Grade ?? -1, card?.Level ?? 0, card?.cardType ?? IngameView.CardType.None, card?.isSignature ?? false);

    /// <param name="renderer">Has the pictures.</param>
    /// <param name="cardNumber">The member's place in the group.</param>
    /// <param name="cardTier">A <see cref="CardGrade"/>.</param>
    /// <param name="starCount">The card's level.</param>
    public void Refresh(IngameRenderer renderer, int cardNumber, int cardTier, int starCount, IngameView.CardType type, bool isSignature)
    {
        Frame.Picture.Sprite = renderer.CardAtlasSprites.ElementAtOrDefault(cardNumber);
        Frame.Show(type == IngameView.CardType.Card ? (CardGrade)cardTier : CardGrade.EMPTY, starCount);
        Frame.Ornament.Sprite = type == IngameView.CardType.Card ? renderer.Grades.ElementAtOrDefault(cardNumber) : null;
        Frame.Ornament.Object.SetActive(Frame.Ornament.Sprite is not null);
        TierLiveTheme.SetActive(type == IngameView.CardType.LiveTheme);
        Signature.Texture = renderer.Signatures.ElementAtOrDefault(cardNumber);
        Signature.Object.SetActive(type == IngameView.CardType.LiveTheme && isSignature && Signature.Texture is not null);
    }
}
