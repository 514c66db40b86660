/*
 * Turns a layout file into a tree of LayoutTags, with includes, slots, conditions and parameters
 * worked out. Read calls ReadFile for the outermost file; Expand walks its elements and hands each
 * Include back to ReadFile one level deeper. A Scope carries what belongs to one file, so a
 * parameter is looked up only in the file whose text names it. Mistakes go to the problem list
 * handed in, and reading goes on where it can.
 */
using System.Xml.Linq;

namespace Kiln;

/// <summary>
/// Reads a layout with everything it includes.
/// <code>
/// &lt;Layout title="" width="672"&gt;           parameters with their defaults, around the one element of the file
///   &lt;Box w="{width}" h="480"&gt;
///     &lt;Text if="{title}" text="{title}"/&gt;  only where the parameter says something; if="!{title}" where it does not
///     &lt;Slot/&gt;                              here stands what the include holds; its own children stand in for it
///     &lt;Slot name="buttons"/&gt;               here what the include holds with slot="buttons"
/// </code>
/// Attributes of an Include that are no parameters go to the included element.
/// </summary>
internal sealed class LayoutReader(StyleSheet styles, List<LayoutProblem> problems)
{
    /// <summary>
    /// The outermost file has depth 0, so includes may nest 32 deep; the 33rd is reported, which
    /// ends a layout that includes itself.
    /// </summary>
    private const int DeepestInclude = 32;

    /// <summary>
    /// Filling holds tags that are finished already, each with the slot it is meant for; the empty
    /// name stands for the slot without a name.
    /// </summary>
    private sealed record Scope(string File, Dictionary<string, string> Parameters, List<(string Slot, LayoutTag Tag)> Filling, int Depth);

    /// <summary>Every file that took part.</summary>
    public HashSet<string> Files { get; } = [LayoutFiles.StyleFile];

    /// <summary>
    /// Null unless exactly one tag comes out: a root whose condition fails gives none, and a root
    /// Slot may give several.
    /// </summary>
    public LayoutTag? Read(string layout) => ReadFile(layout, new(LayoutFiles.FileOf(layout), 0), [], [], 0) is [LayoutTag root] ? root : null;

    private List<LayoutTag> ReadFile(string layout, SourceLine from, List<LayoutAttribute> given, List<(string Slot, LayoutTag Tag)> filling, int depth)
    {
        string file = LayoutFiles.FileOf(layout);
        // Noted before any check, so a file that is missing or broken counts as having taken part
        // too.
        Files.Add(file);
        List<LayoutTag> made = [];
        if (!LayoutFiles.Exists(file))
            Report(from, $"There is no layout '{layout}'");
        else if (depth > DeepestInclude)
            Report(from, $"'{layout}' includes itself");
        else if (LayoutFiles.Open(file, problems) is { } root)
        {
            Dictionary<string, string> parameters = [];
            if (root.Name.LocalName == "Layout")
            {
                foreach (XAttribute parameter in root.Attributes())
                    parameters[parameter.Name.LocalName] = parameter.Value;
                if (root.Elements().Count() != 1)
                {
                    Report(SourceLine.Of(file, root), "<Layout> holds exactly one element");
                    return made;
                }
                root = root.Elements().Single();
            }
            // Names are compared with their case here, unlike in LayoutTag.Set: width="300"
            // replaces a default of 672, while Width="300" is no parameter and goes to the
            // element.
            foreach (LayoutAttribute attribute in given)
                if (parameters.ContainsKey(attribute.Name))
                    parameters[attribute.Name] = attribute.Text;

            Expand(root, new(file, parameters, filling, depth), made);
            // These come after the element's own attributes and so win over them, and a style
            // among them is applied in the same way.
            if (made is [LayoutTag only])
                SetAll(only, given.Where(it => !parameters.ContainsKey(it.Name)));
        }
        return made;
    }

    private void Expand(XElement element, Scope scope, List<LayoutTag> into)
    {
        SourceLine at = SourceLine.Of(scope.File, element);
        // With title empty, "!{title}" becomes "!" and holds, while "{title}" becomes "" and drops
        // the element with everything in it.
        if (element.Attribute("if") is { } condition && !Holds(Fill(condition, scope)))
            return;
        switch (element.Name.LocalName)
        {
            case "Slot":
                string slot = (string?)element.Attribute("name") ?? "";
                int before = into.Count;
                // These tags were made in the scope of the including file, so they go in as they
                // are, in the order written there.
                foreach ((string wanted, LayoutTag tag) in scope.Filling)
                    if (wanted == slot)
                        into.Add(tag);
                if (into.Count == before)
                    foreach (XElement child in element.Elements())
                        Expand(child, scope, into);
                break;
            case "Include":
                Include(element, at, scope, into);
                break;
            default:
                into.Add(Make(element, at, scope));
                break;
        }
    }

    private void Include(XElement element, SourceLine at, Scope scope, List<LayoutTag> into)
    {
        if (element.Attribute("layout") is not { } layout)
        {
            Report(at, "<Include> needs the attribute 'layout'");
            return;
        }
        List<LayoutAttribute> given = [];
        foreach (XAttribute attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("layout" or "if" or "slot"))
                given.Add(new(attribute.Name.LocalName, Fill(attribute, scope), SourceLine.Of(scope.File, attribute)));

        List<(string, LayoutTag)> filling = [];
        foreach (XElement child in element.Elements())
        {
            // Children are read in the including file's scope. One child may make several tags or
            // none, and each tag takes the slot its child names.
            List<LayoutTag> made = [];
            Expand(child, scope, made);
            string slot = (string?)child.Attribute("slot") ?? "";
            foreach (LayoutTag tag in made)
                filling.Add((slot, tag));
        }
        into.AddRange(ReadFile(Fill(layout, scope), at, given, filling, scope.Depth + 1));
    }

    private LayoutTag Make(XElement element, SourceLine at, Scope scope)
    {
        LayoutTag tag = new(element, at);
        SetAll(tag, element.Attributes().Where(static it => it.Name.LocalName is not ("if" or "slot"))
            .Select(it => new LayoutAttribute(it.Name.LocalName, Fill(it, scope), SourceLine.Of(scope.File, it))));
        // A clip reads its own tracks.
        if (tag.Name != nameof(AnimationClip))
            foreach (XElement child in element.Elements())
                Expand(child, scope, tag.Children);
        return tag;
    }

    /// <summary>Styles first, wherever they stand: what an element says itself holds.</summary>
    private void SetAll(LayoutTag tag, IEnumerable<LayoutAttribute> attributes)
    {
        // Copied into a list because it is walked twice: Fill runs as the sequence is read, and a
        // second run would report an unknown parameter twice.
        List<LayoutAttribute> own = [.. attributes];
        foreach (LayoutAttribute names in own.Where(static it => it.Name == "style"))
            foreach (string name in names.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (styles.Style(name) is { } style)
                    foreach (LayoutAttribute attribute in style)
                        tag.Set(attribute);
                else
                    Report(names.At, $"There is no style '{name}'");
        // The texts of "is" are joined instead of replaced: a style's "x" and the element's "y"
        // give "x y".
        foreach (LayoutAttribute attribute in own)
            if (attribute.Name == "is" && tag.Text("is") is { } before)
                tag.Set(attribute with { Text = $"{before} {attribute.Text}" });
            else if (attribute.Name != "style")
                tag.Set(attribute);
    }

    /// <summary>The attribute's text with the parameters put in. Texts may hold places like {0}: a parameter's name begins with a letter.</summary>
    private string Fill(XAttribute attribute, Scope scope)
    {
        string text = attribute.Value;
        // With width 672, "{width}px" becomes "672px" and the search goes on at index 3, behind
        // the value. Braces inside a value are therefore not read as parameters.
        for (int open = text.IndexOf('{'); open >= 0 && open + 1 < text.Length; open = text.IndexOf('{', open))
        {
            int close = text.IndexOf('}', open);
            if (close < 0)
                break;
            if (!char.IsLetter(text[open + 1]))
            {
                open = close;
                continue;
            }
            string name = text[(open + 1)..close];
            if (!scope.Parameters.TryGetValue(name, out string? value))
                Report(SourceLine.Of(scope.File, attribute), $"There is no parameter '{name}'");
            text = string.Concat(text.AsSpan(0, open), value, text.AsSpan(close + 1));
            open += value?.Length ?? 0;
        }
        return text;
    }

    /// <summary>
    /// The texts are compared exactly, so "0" and "False" hold; each leading "!" turns the answer
    /// round, so "!!x" holds as x does.
    /// </summary>
    private static bool Holds(string condition) => condition.StartsWith('!') ? !Holds(condition[1..]) : condition is not ("" or "false");

    private void Report(SourceLine at, string text) => problems.Add(new(at.File, at.Line, text));
}
