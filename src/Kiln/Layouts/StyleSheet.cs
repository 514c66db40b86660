/*
 * Reads the style file from top to bottom into two tables, which Resolve and Style then answer
 * from. Order matters: a token or style can build only on those above it, and a later one of the
 * same name takes the earlier one's place. Mistakes are gathered in Problems while the rest is
 * still loaded.
 */
using System.Xml.Linq;

namespace Kiln;

/// <summary>
/// The style file: tokens (a name for a colour, a gradient, a number) and styles (a name for a set of attributes).
/// </summary>
internal sealed class StyleSheet
{
    private readonly Dictionary<string, string> tokens = [];
    private readonly Dictionary<string, List<LayoutAttribute>> styles = [];

    public List<LayoutProblem> Problems { get; } = [];

    public static StyleSheet Load()
    {
        StyleSheet sheet = new();
        if (LayoutFiles.Exists(LayoutFiles.StyleFile) && LayoutFiles.Open(LayoutFiles.StyleFile, sheet.Problems) is { } root)
            foreach (XElement element in root.Elements())
                sheet.Add(element);
        return sheet;
    }

    /// <summary>What a name stands for; any other text is itself.</summary>
    public string Resolve(string text) => tokens.GetValueOrDefault(text, text);

    public IReadOnlyList<LayoutAttribute>? Style(string name) => styles.GetValueOrDefault(name);

    private void Add(XElement element)
    {
        SourceLine at = SourceLine.Of(LayoutFiles.StyleFile, element);
        if (element.Name.LocalName == "Tokens")
        {
            // Resolved at once: after rose="#FF4F9A", accent="rose" is stored as "#FF4F9A". Only a
            // whole value counts as a name, so "rose/.5" stays as written.
            foreach (XAttribute token in element.Attributes())
                tokens[token.Name.LocalName] = Resolve(token.Value);
            return;
        }
        if (element.Name.LocalName != "Style" || (string?)element.Attribute("name") is not { } name)
        {
            Problems.Add(new(at.File, at.Line, $"<{element.Name.LocalName}> is neither <Tokens> nor a <Style> with a name"));
            return;
        }
        List<LayoutAttribute> attributes = [];
        if ((string?)element.Attribute("extends") is { } other)
        {
            // The inherited entries are copied into a new list, so changes below leave the other
            // style as it is.
            if (styles.TryGetValue(other, out List<LayoutAttribute>? inherited))
                attributes.AddRange(inherited);
            else
                Problems.Add(new(at.File, at.Line, $"Style '{name}' extends '{other}', which no style above has as its name"));
        }
        foreach (XAttribute attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "name" or "extends")
                continue;
            // Case is ignored as in LayoutTag.Set, so "Width" replaces an inherited "width".
            attributes.RemoveAll(it => it.Name.Equals(attribute.Name.LocalName, StringComparison.OrdinalIgnoreCase));
            attributes.Add(new(attribute.Name.LocalName, attribute.Value, SourceLine.Of(at.File, attribute)));
        }
        styles[name] = attributes;
    }
}
