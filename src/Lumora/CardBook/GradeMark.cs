using System.Globalization;

namespace Lumora;

/// <summary>A grade by its letter and, for the highest one, its level.</summary>
public sealed class GradeMark : Component
{
    public Text letter = null!, level = null!;

    /// <summary>On the colours of the highest grade.</summary>
    public Color HighestText = Color.White;

    /// <summary>By grade; without them the mark keeps its look.</summary>
    public Gradient[] fills = [];

    public void Show(CardGrade grade, int number, bool isMax)
    {
        letter.Value = grade <= CardGrade.R ? grade.ToString() : "–";
        level.Value = grade != CardGrade.R ? "" : isMax ? "MAX" : number.ToString(CultureInfo.InvariantCulture);
        level.Object.SetActive(level.Value != "");
        if (fills.ElementAtOrDefault((int)grade) is { } fill)
        {
            Object.Get<Box>()!.Fill = fill;
            letter.Color = level.Color = grade == CardGrade.R ? HighestText : Color.White;
        }
    }
}
