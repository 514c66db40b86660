namespace Lumora;

/// <summary>The score that the song asks for this month.</summary>
public sealed class SelectMusicScoreView : View
{
    /// <summary>Still to be reached, and reached.</summary>
    public SceneObject normal = null!, clear = null!;

    /// <summary>In both looks.</summary>
    public Text[] score = [];

    /// <param name="qualifyingScore">Null for none.</param>
    public void Refresh(int? qualifyingScore, bool isClear)
    {
        foreach (Text text in score)
            text.SetNumber(qualifyingScore ?? 0, "#,0");
        normal.SetActive(qualifyingScore is not null && !isClear);
        clear.SetActive(qualifyingScore is not null && isClear);
    }
}
