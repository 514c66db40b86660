using System.Xml;
using System.Xml.Linq;

namespace Kiln;

/// <summary>A line in a file, for whoever has to mend it.</summary>
internal readonly record struct SourceLine(string File, int Line)
{
    public static SourceLine Of(string file, IXmlLineInfo at) => new(file, at.LineNumber);
}

internal readonly record struct LayoutAttribute(string Name, string Text, SourceLine At);

/// <summary>An element to be built: includes, slots, parameters and styles are resolved already.</summary>
internal sealed class LayoutTag(XElement source, SourceLine at)
{
    /// <summary>A component class, or Node.</summary>
    public string Name => Source.Name.LocalName;

    public XElement Source { get; } = source;

    public SourceLine At { get; } = at;

    public List<LayoutAttribute> Attributes { get; } = [];

    public List<LayoutTag> Children { get; } = [];

    public string? Text(string attribute)
    {
        foreach (LayoutAttribute it in Attributes)
            if (it.Name.Equals(attribute, StringComparison.OrdinalIgnoreCase))
                return it.Text;
        return null;
    }

    /// <summary>A later value of the same attribute takes the place of the earlier one.</summary>
    public void Set(LayoutAttribute attribute)
    {
        int index = Attributes.FindIndex(it => it.Name.Equals(attribute.Name, StringComparison.OrdinalIgnoreCase));
        if (index < 0)
            Attributes.Add(attribute);
        else
            Attributes[index] = attribute;
    }
}
