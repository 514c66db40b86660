using System.Globalization;

namespace Lumora.Studio;

/// <summary>One line of a source, read word by word.</summary>
public sealed class SourceLine(string file, int number, string text)
{
    private readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    private int at;

    public bool IsIndented { get; } = text.StartsWith(' ');

    public bool AtEnd => at == words.Length;

    /// <summary>The lines of a source that say something; "//" begins a comment.</summary>
    public static IEnumerable<SourceLine> ReadAll(string file)
    {
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            int comment = line.IndexOf("//", StringComparison.Ordinal);
            string text = (comment < 0 ? line : line[..comment]).TrimEnd();
            if (text.Length > 0)
                yield return new SourceLine(file, number, text);
        }
    }

    public string Word(string meaning) => AtEnd ? throw Wrong($"{meaning} is missing") : words[at++];

    public double Number(string meaning, double least = double.MinValue, double most = double.MaxValue) => Number(Word(meaning), meaning, least, most);

    /// <summary>The number that a part of a word stands for.</summary>
    public double Number(string word, string meaning, double least, double most)
    {
        if (!double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) || !double.IsFinite(value))
            throw Wrong($"{meaning} should be a number, not \"{word}\"");
        if (value < least || value > most)
            throw Wrong($"{meaning} is {word}, outside {least.ToString(CultureInfo.InvariantCulture)} to {most.ToString(CultureInfo.InvariantCulture)}");
        return value;
    }

    public int Whole(string meaning, int least, int most)
    {
        double value = Number(meaning, least, most);
        return value == Math.Floor(value) ? (int)value : throw Wrong($"{meaning} should be a whole number");
    }

    /// <summary>All that is left, as one text.</summary>
    public string Rest(string meaning)
    {
        string rest = string.Join(' ', words[at..]);
        at = words.Length;
        return rest.Length > 0 ? rest : throw Wrong($"{meaning} is missing");
    }

    /// <summary>The next word when it begins with the mark, without the mark; else null, and the word stays.</summary>
    public string? Marked(char mark) => !AtEnd && words[at][0] == mark ? words[at++][1..] : null;

    public void End()
    {
        if (!AtEnd)
            throw Wrong($"\"{words[at]}\" has no meaning here");
    }

    public SourceException Wrong(string message) => new(file, number, message);
}
