using System.Xml;

namespace Ext.Xml;

/// <summary>Finds nodes by their name without its prefix.</summary>
public static class XmlUtils
{
    public static XmlNode? GetNode(XmlNodeList? nodes, string? localName) => GetNodes(nodes, localName)?[0];

    /// <summary>Null, not an empty list, when there is none.</summary>
    public static List<XmlNode>? GetNodes(XmlNodeList? nodes, string? localName) =>
        nodes?.Cast<XmlNode>().Where(node => node.LocalName == localName).ToList() is { Count: > 0 } found ? found : null;

    public static XmlAttribute? GetAttribute(XmlAttributeCollection? attributes, string? localName) =>
        attributes?.Cast<XmlAttribute>().FirstOrDefault(attribute => attribute.LocalName == localName);
}
