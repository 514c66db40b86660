using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>What became of a card that was used up.</summary>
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

    /// <summary>The turn of a card has come; nothing is known of it yet.</summary>
    /// <param name="card">The one that it is used for, as it is.</param>
    /// <param name="isGradeUp">The grade rises instead of the level.</param>
    /// <param name="index">Its place in the row.</param>
    public void Begin(CardItem card, bool isGradeUp, int index)
    {
        ShowHeader(-1);
        captions[0].Value = LocaleControl.GetString(isGradeUp ? GradeText : LevelText);
        Write(card, isGradeUp);
        score.Finish();
        energy.Finish();
        foreach (Text rise in rises)
            rise.Value = "";
        for (int i = 0; i <= index; i++)
            used[i].Take(isNow: i == index);
    }

    public void Tell(bool isSuccess, bool isGradeUp, int index)
    {
        ShowHeader(!isSuccess ? 2 : isGradeUp ? 1 : 0);
        used[index].Mark(isSuccess);
    }

    /// <summary>Lets them run to what they are now.</summary>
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
