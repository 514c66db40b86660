namespace Lumora;

/// <summary>A day of the league that is still to come.</summary>
public sealed class AlbumLockView : View
{
    public Text dayText = null!, addScoreText = null!;
    public SceneObject tagObj = null!;

    /// <param name="day">1 for the first day.</param>
    /// <param name="addScore">Percent that it will add to every score.</param>
    public void Refresh(int day, int addScore)
    {
        dayText.Value = $"DAY {day}";
        tagObj.SetActive(addScore > 0);
        addScoreText.Value = $"{addScore}%";
    }
}
