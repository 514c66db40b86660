namespace Lumora;

/// <summary>A text in which ①, ② and ③ look as the numbers on the picture above it.</summary>
public sealed class NumberedText : Component
{
    private const string Clear = "<color=#FFFFFF00>";

    /// <summary>The discs in the words have holes for digits, through which the text behind them is seen.</summary>
    public Text words = null!, digits = null!;

    public string Value
    {
        set
        {
            string front = value, behind = $"{Clear}{value}</color>";
            foreach ((char number, char disc) in "①②③".Zip("❶❷❸"))
            {
                front = front.Replace($"{number}", $"<color=#FF4F9A><size=30>{disc}</size></color>", StringComparison.Ordinal);
                behind = behind.Replace($"{number}", $"</color><size=30>●</size>{Clear}", StringComparison.Ordinal);
            }
            (words.Markup, digits.Markup) = (front, behind);
        }
    }
}
