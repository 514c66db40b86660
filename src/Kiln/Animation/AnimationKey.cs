using System.Globalization;
using System.Numerics;

namespace Kiln;

/// <summary>A value at a time of a clip.</summary>
/// <param name="Time">Seconds.</param>
/// <param name="Value">As many numbers as the field has, from X on.</param>
/// <param name="Count">How many there are: one is meant for all, the others of a longer field keep their value.</param>
/// <param name="Ease">The way to the next key.</param>
public readonly record struct AnimationKey(float Time, Vector4 Value, int Count = 1, Ease Ease = Ease.Linear)
{
    /// <summary>Reads "1.5", "10 -20", "true" or a colour such as "#FF4F9A" or "#FF4F9A80".</summary>
    /// <exception cref="FormatException">It is none of these.</exception>
    internal static (Vector4 Value, int Count) ReadValue(string text)
    {
        if (bool.TryParse(text, out bool flag))
            return (new(flag ? 1 : 0), 1);
        if (Color32.TryParse(text, out Color32 color))
            return (new Vector4(color.R, color.G, color.B, color.A) / 255f, text.Length == 7 ? 3 : 4);
        string[] words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        Vector4 value = Vector4.Zero;
        if (words.Length is 0 or > 4)
            throw new FormatException($"'{text}' is no value");
        for (int i = 0; i < words.Length; i++)
            value[i] = float.Parse(words[i], CultureInfo.InvariantCulture);
        return (value, words.Length);
    }
}
