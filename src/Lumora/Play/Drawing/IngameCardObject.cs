namespace Lumora;

/// <summary>A card of the deck as the play shows it: picture, frame of its grade, letter, stars or level.</summary>
public sealed class IngameCardObject : NView
{
    private static readonly string[] Letters = ["", "C", "B", "A", "S", "R"];

    /// <summary>What the changes of cards move.</summary>
    public Node Parent = null!;

    public Image Fill = null!;

    /// <summary>The frame and the corner for the letter.</summary>
    public Box[] Tier = [];

    /// <summary>Their fills by grade, beginning with the empty slot.</summary>
    public Gradient[] TierFills = [];

    public Text Letter = null!;
    public SceneObject TierLiveTheme = null!;
    public SceneObject Signature = null!;
    public SceneObject StarBase = null!;
    public Image[] Stars = [];
    public Color StarColor;
    public Color NoStarColor;

    /// <summary>The level of cards that have more than stars can show.</summary>
    public Text StarCount = null!;

    /// <summary>Only round the highest grade.</summary>
    public SceneObject Glow = null!;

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
        Fill.Sprite = renderer.CardAtlasSprites.ElementAtOrDefault(cardNumber);
        foreach (Box part in Tier)
            part.Fill = TierFills[cardTier + 1];
        bool isCard = type == IngameView.CardType.Card, isHighest = isCard && cardTier == (int)CardGrade.R;
        Tier[^1].Object.SetActive(isCard);
        Letter.Value = Letters[cardTier + 1];
        TierLiveTheme.SetActive(type == IngameView.CardType.LiveTheme);
        Signature.SetActive(type == IngameView.CardType.LiveTheme && isSignature);
        Glow.SetActive(isHighest);
        StarCount.Object.SetActive(isHighest);
        if (isHighest)
            StarCount.Value = $"Lv {starCount}";
        StarBase.SetActive(isCard && !isHighest);
        for (int i = 0; i < Stars.Length; i++)
            Stars[i].Color = i < starCount ? StarColor : NoStarColor;
    }
}
