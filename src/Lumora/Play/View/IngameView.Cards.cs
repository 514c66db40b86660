namespace Lumora;

// The deck's cards take turns in front: the front one raises the score of every note and softens misses.
public partial class IngameView
{
    public enum CardType
    {
        /// <summary>An empty slot.</summary>
        None,
        Card,
        LiveTheme,
    }

    /// <summary>A card of the deck as the play needs it.</summary>
    public sealed class IngameCard
    {
        public int Grade;
        public int Level;
        public int Score;
        public int Energy;
        public bool IsRaveBonusEffect;
        public CardType cardType;
        public bool isLiveTheme;
        public bool isSignature;
    }

    private bool isCardChanging;
    private int cardRotationBeforeMeasure;
    private int cardRotationByMeasure;

    /// <summary>Measures that each card stays in front.</summary>
    public static float CardRotation { get; set; } = 4f;

    /// <summary>Grade of the front card, -1 for an empty slot.</summary>
    public static int CurrentCardTier { get; private set; } = -1;

    /// <summary>One a member of the artist group; slots may be empty.</summary>
    public List<IngameCard?> Cards { get; private set; } = [];

    /// <summary>The order in which they come, as places in <see cref="Cards"/>.</summary>
    public FastValueArray<int> CardRandomList { get; private set; } = new(0);

    /// <summary>Place in the order of the card in front.</summary>
    public int CardIndexer { get; private set; }

    public int CardFrontIndex => CardAt(CardIndexer);
    public int CardRearIndex => CardAt(CardIndexer + 1);
    public int CardTempIndex => CardAt(CardIndexer + 2);

    private int CardAt(int place) => CardRandomList[place % CardRandomList.Count];

    private void LoadCard(IngameLoadingDatas datas)
    {
        CardRandomList = datas.LoadedCardRandomList;
        Cards = IsLogin && EnableCardData ? datas.LoadedCardList : [.. new IngameCard?[CardRandomList.Count]];
        Renderer.LoadCardSprites(datas, Cards.Count);
        if (!IsTutorialPlay && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.InGame_Ready))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.InGame_Ready);
    }

    private void ResetCards()
    {
        CardIndexer = cardRotationBeforeMeasure = cardRotationByMeasure = 0;
        isCardChanging = false;
        if (Cards.Count == 0)
            return;
        ResetCardImage();
        SetCardInfo();
    }

    private void SetCardInfo()
    {
        IngameCard? front = Cards[CardFrontIndex];
        CurrentCardTier = front?.Grade ?? -1;
        Score.NextCard(CardFrontIndex);
        ScoreData.CurrentCardPointValue = front?.Score ?? 0;
        CurrentLifeGaugeCardPoint = front?.Energy ?? 0;
        if (EnableCardAction)
            Renderer.SetCardTierColor(CurrentCardTier);
        if (EnableTopScore)
            Renderer.RenderTopView(Score.CurrentScore);
    }

    private void ResetCardImage() => Renderer.ResetCardImage(
        CardFrontIndex, Cards[CardFrontIndex],
        CardRearIndex, Cards[CardRearIndex],
        CardTempIndex, Cards[CardTempIndex]);

    private void UpdateCard(bool isPlaying, float measure)
    {
        if (!EnableCardAction || !EnableCardChange || Cards.Count == 0)
            return;
        if (isCardChanging && Renderer.IsPlayCardChangeEnd())
        {
            isCardChanging = false;
            ResetCardImage();
        }
        if (!isPlaying)
            return;
        if ((int)measure != cardRotationBeforeMeasure)
        {
            cardRotationBeforeMeasure = (int)measure;
            cardRotationByMeasure++;
        }
        int indexer = (int)(cardRotationByMeasure / CardRotation);
        if (indexer == CardIndexer)
            return;
        CardIndexer = indexer;
        isCardChanging = true;
        SetCardInfo();
        Renderer.PlayCardChange();
    }
}
