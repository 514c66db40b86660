using Lumora.Art;

namespace Lumora;

// The cards beside the lanes, and the colours that the stage takes from the one in front.
public partial class IngameRenderer
{
    /// <summary>The three cards; its clip moves the rear ones forward.</summary>
    public AnimationPlayer CardBase = null!;

    public IngameCardObject CardFront = null!;
    public IngameCardObject CardRear = null!;
    public IngameCardObject CardTemp = null!;

    /// <summary>Flashes round the front card with each hit.</summary>
    public AnimationPlayer JudgeCardFxBase = null!;

    public Box JudgeCardFx = null!;
    public AnimationPlayer CardBonus = null!;
    public Text CardBonusNum = null!;
    public Text CardName = null!;

    // By grade, beginning with the empty slot.
    public Color[] CardTierColors = [];
    public Color[] CardTierColorsDark = [];
    public Color[] CardTierColorsFont = [];

    /// <summary>What takes the three colours.</summary>
    public UIWidget[] TierParts = [];
    public UIWidget[] DarkTierParts = [];
    public UIWidget[] LightTierParts = [];

    /// <summary>The pictures of the deck's cards, one a member.</summary>
    public Sprite[] CardAtlasSprites { get; private set; } = [];

    /// <summary>What stands on them, one a member; null for nothing.</summary>
    public Sprite?[] Grades { get; private set; } = [];

    public Texture?[] Signatures { get; private set; } = [];

    /// <summary>Takes the place of the stage.</summary>
    public UITexture Background = null!;

    private string[] cardNames = [];

    private void ClearCards()
    {
        CardBase.Object.SetActive(IngameView.EnableCardAction && View!.Cards.Count > 0);
        JudgeCardFxBase.Object.SetActive(false);
        CardBonus.Object.SetActive(false);
        SetCardTierColor(-1);
    }

    /// <summary>Takes over what was loaded; a member without a picture gets a plain one.</summary>
    public void LoadCardSprites(IngameLoadingDatas datas, int cardCount)
    {
        Texture? atlas = datas.LoadedIngameResources?.IngameAtlas4.texture;
        cardNames = [.. datas.LoadedCardNames];
        Grades = [.. datas.LoadedGrades.Select(static it => it?.Value.Texture is { } picture ? new Sprite(picture) : null)];
        Signatures = [.. datas.LoadedSignatures.Select(static it => it?.Value.Texture)];
        Background.mainTexture = datas.LoadedBackground?.Value.Texture;
        Background.Object.SetActive(Background.mainTexture is not null);
        Crowd.Object.SetActive(Background.mainTexture is null);
        CardAtlasSprites = new Sprite[cardCount];
        for (int i = 0; i < cardCount; i++)
            CardAtlasSprites[i] = atlas is not null && datas.LoadedCardAtlasSprites.ElementAtOrDefault(i) is { } loaded
                ? new(loaded.name, atlas, loaded.outer)
                : new(CardAtlas.Draw(ArtistLook.Of(i, 0)));
    }

    /// <summary>Shows three cards by their place in the deck; empty slots have no card.</summary>
    public void ResetCardImage(int front, IngameView.IngameCard? frontCard, int rear, IngameView.IngameCard? rearCard, int temp,
        IngameView.IngameCard? tempCard)
    {
        CardBase.Stop();
        CardBase.Rewind();
        CardBase.Sample();
        CardFront.Refresh(this, front, frontCard);
        CardRear.Refresh(this, rear, rearCard);
        CardTemp.Refresh(this, temp, tempCard);
        CardName.Value = cardNames.ElementAtOrDefault(front) ?? "";
    }

    public void SetCardTierColor(int frontTier)
    {
        Paint(TierParts, CardTierColors[frontTier + 1]);
        Paint(DarkTierParts, CardTierColorsDark[frontTier + 1]);
        Paint(LightTierParts, CardTierColorsFont[frontTier + 1]);
        CardBonusNum.Color = CardTierColorsFont[frontTier + 1];
        JudgeCardFx.Glow = JudgeCardFx.Glow with { Color = CardTierColors[frontTier + 1] };

        static void Paint(UIWidget[] parts, Color color)
        {
            foreach (UIWidget part in parts)
                part.color = color.WithAlpha(part.alpha);
        }
    }

    public void PlayCardChange() => CardBase.Play();

    public bool IsPlayCardChangeEnd() => !CardBase.IsPlaying;

    public void RenderCardBonus(Note note, int cardBonus)
    {
        if (!CardBase.Object.ActiveSelf)
            return;
        CardBonusNum.SetNumber(cardBonus, BonusFormat);
        Show(CardBonus);
    }

    /// <summary>Not while the card goes.</summary>
    private void FlashCard()
    {
        if (CardBase.Object.ActiveSelf && CardFront.Parent.LocalScale.X == 1f)
            Show(JudgeCardFxBase);
    }
}
