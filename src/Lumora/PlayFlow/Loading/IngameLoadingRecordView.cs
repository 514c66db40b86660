namespace Lumora;

/// <summary>One best score of the song: the world's or the player's own.</summary>
public class IngameLoadingRecordView : View
{
    public Text nickname = null!;
    public Text score = null!;

    /// <summary>Stands in place of a score.</summary>
    public Text noRecord = null!;

    public void Refresh(string name, int value)
    {
        nickname.Value = name;
        score.Value = value.ToCommaSeparatedStringI();
        score.Object.SetActive(value > 0);
        noRecord.Object.SetActive(value <= 0);
    }
}
