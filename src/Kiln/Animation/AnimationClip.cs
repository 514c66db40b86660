using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Kiln;

/// <summary>
/// A short piece of motion: tracks write fields of components over time, events call methods. Layouts hold it:
/// <code>
/// &lt;AnimationClip name="PopupOpen" length=".2"&gt;
///   &lt;Track path="Frame" field="Node.LocalScale"&gt;&lt;Key t="0" v=".94" ease="out"/&gt;&lt;Key t=".2" v="1"/&gt;&lt;/Track&gt;
///   &lt;Event t=".2" method="OnEvent" value="1"/&gt;
/// &lt;/AnimationClip&gt;
/// </code>
/// </summary>
public sealed class AnimationClip(string name, float length, bool loop = false)
{
    public string Name { get; } = name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = length;

    public bool Loop { get; } = loop;

    public List<AnimationTrack> Tracks { get; } = [];

    /// <summary>In the order of their times.</summary>
    public List<AnimationEvent> Events { get; } = [];

    /// <summary>Reads a clip's element.</summary>
    /// <exception cref="FormatException">Something in it has no meaning; the message says what and where.</exception>
    public static AnimationClip Read(XElement element)
    {
        AnimationClip clip = new(Text(element, "name"), Number(element, "length"), (string?)element.Attribute("loop") == "true");
        foreach (XElement part in element.Elements())
            if (part.Name.LocalName == "Track")
                clip.Tracks.Add(new((string?)part.Attribute("path") ?? "", Text(part, "field"), ReadKeys(part)));
            else if (part.Name.LocalName == "Event")
                clip.Events.Add(new(Math.Min(Number(part, "t"), clip.Length), Text(part, "method"), (string?)part.Attribute("value")));
            else
                throw Wrong(part, $"a clip has no <{part.Name.LocalName}>");
        clip.Events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return clip;
    }

    public override string ToString() => Name;

    private static AnimationKey[] ReadKeys(XElement track)
    {
        AnimationKey[] keys = [.. track.Elements("Key").Select(ReadKey).OrderBy(static key => key.Time)];
        if (keys.Length == 0)
            throw Wrong(track, "a track needs at least one <Key>");
        // One number among longer rows is meant for all of the row.
        int longest = keys.Max(static key => key.Count);
        return [.. keys.Select(key => key.Count == 1 && longest > 1 ? key with { Value = new(key.Value.X), Count = longest } : key)];
    }

    private static AnimationKey ReadKey(XElement key)
    {
        string easing = ((string?)key.Attribute("ease") ?? nameof(Ease.Linear)).Replace("-", "");
        if (!Enum.TryParse(easing, ignoreCase: true, out Ease ease))
            throw Wrong(key, $"'{easing}' is none of {string.Join(", ", Enum.GetNames<Ease>())}");
        try
        {
            var (value, count) = AnimationKey.ReadValue(Text(key, "v"));
            return new(Number(key, "t"), value, count, ease);
        }
        catch (FormatException fault)
        {
            throw Wrong(key, fault.Message);
        }
    }

    private static string Text(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw Wrong(element, $"'{attribute}' is missing");

    private static float Number(XElement element, string attribute)
        => float.TryParse(Text(element, attribute), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number : throw Wrong(element, $"'{attribute}' is no number");

    private static FormatException Wrong(XElement element, string what) =>
        new($"{what} (<{element.Name.LocalName}>, line {((IXmlLineInfo)element).LineNumber})");
}
