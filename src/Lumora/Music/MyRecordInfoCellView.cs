using System.Globalization;

namespace Lumora;

/// <summary>The best of one month in a song.</summary>
public sealed class MyRecordInfoCellView : Component
{
    private const int MonthName = 100102056;
    private const float UsualAlpha = 0.05f, EmptyAlpha = 0.03f, Shift = 0.02f;

    public Box ground = null!;
    public Text month = null!;
    public RollingNumber score = null!;

    /// <summary>Seen for the present month, when the goal was reached, for the best month of the year, and without a play.</summary>
    public SceneObject selectBgObj = null!, reachedObj = null!, bestObj = null!, noScore = null!;

    /// <summary>Some of the deck that reached it.</summary>
    public CardFrame[] cards = [];

    /// <param name="index">0 for January.</param>
    /// <param name="info">What was reached.</param>
    /// <param name="isNow">It is the present month.</param>
    /// <param name="isReached">The song's goal.</param>
    /// <param name="isBest">No other month of the year was better.</param>
    public void Show(int index, RecordControl.MyRecordInfo info, bool isNow, bool isReached, bool isBest)
    {
        bool isPlay = info is { isPlay: true, score: > 0 };
        month.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(MonthName), index + 1);
        ground.Color = Color.White.WithAlpha(isPlay || isNow ? UsualAlpha : EmptyAlpha);
        selectBgObj.SetActive(isNow);
        reachedObj.SetActive(isPlay && isReached);
        bestObj.SetActive(isPlay && isBest);
        noScore.SetActive(!isPlay);
        score.Object.SetActive(isPlay);
        score.Value = 0;
        score.Value = info.score;
        for (int i = 0; i < cards.Length; i++)
        {
            LeaderCard? card = isPlay ? info.cards.ElementAtOrDefault(i) : null;
            cards[i].Object.SetActive(card is not null);
            if (card is null)
                continue;
            cards[i].Show(card.grade, 0);
            DeliveredPicture.On(cards[i].Picture).Show(CardControl.Find(card.cardID)?.SmallImagePath);
        }
        Object.Get<AnimationPlayer>().ForcePlay(-index * Shift);
    }
}
