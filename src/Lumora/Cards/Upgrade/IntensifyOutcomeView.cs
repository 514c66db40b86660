using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>What became of the cards that were used up, and what the card has gained by them.</summary>
public sealed class IntensifyOutcomeView : View
{
    private const int LevelText = 120202007, GradeText = 50603003;

    /// <summary>For success, a new grade, and failure.</summary>
    public SceneObject[] headers = [];

    /// <summary>What they are called, and by how much they rise: level, score and energy.</summary>
    public Text[] captions = [], rises = [];
    public Text level = null!;
    public RollingNumber score = null!, energy = null!;

    /// <summary>Stands in place of the level after a failure.</summary>
    public SceneObject unchanged = null!;
    public UsedCardView[] used = [];

    /// <summary>Nothing is known yet.</summary>
    /// <param name="card">The one that they are used for, as it is.</param>
    /// <param name="isGradeUp">The grade rises instead of the level.</param>
    public void Begin(CardItem card, bool isGradeUp)
    {
        ShowHeader(-1);
        captions[0].Value = LocaleControl.GetString(isGradeUp ? GradeText : LevelText);
        Write(card, isGradeUp);
        score.Finish();
        energy.Finish();
        foreach (Text rise in rises)
            rise.Value = "";
    }

    /// <param name="isSuccess">Of one of them at least.</param>
    /// <param name="isGradeUp">The grade has risen instead of the level.</param>
    public void Tell(bool isSuccess, bool isGradeUp) => ShowHeader(!isSuccess ? 2 : isGradeUp ? 1 : 0);

    /// <summary>Lets the values run to what they are now.</summary>
    public void Raise(CardItem before, CardItem card, bool isGradeUp)
    {
        Write(card, isGradeUp);
        int[] by = [isGradeUp ? 0 : card.Level - before.Level, card.Score - before.Score, card.Energy - before.Energy];
        for (int i = 0; i < rises.Length; i++)
            rises[i].Value = by[i] > 0 ? $"+{by[i]}" : "";
    }

    private void ShowHeader(int shown)
    {
        for (int i = 0; i < headers.Length; i++)
            headers[i].SetActive(i == shown);
        bool isFailure = shown == 2;
        unchanged.SetActive(isFailure);
        captions[0].Object.SetActive(!isFailure);
        level.Object.SetActive(!isFailure);
    }

    private void Write(CardItem card, bool isGradeUp)
    {
        level.Value = isGradeUp ? $"{card.Grade}" : $"{card.Level}";
        (score.Value, energy.Value) = (card.Score, card.Energy);
    }
}
