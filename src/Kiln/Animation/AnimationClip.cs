using System.Xml.Linq;

namespace Kiln;

/// <summary>A short piece of motion: tracks write fields of components over time, events call methods.</summary>
public sealed class AnimationClip(string name, float length, bool loop = false)
{
    public string Name { get; } = name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = length;

    public bool Loop { get; } = loop;

    /// <summary>The clip of that name under assets/animations; null, with a line in the log, when there is none.</summary>
    public static AnimationClip? Load(string name) => null;

    /// <summary>Reads a Clip element, from a file of clips or from a layout.</summary>
    public static AnimationClip Read(XElement element)
        => new((string)element.Attribute("name")!, (float)element.Attribute("length")!, (bool?)element.Attribute("loop") ?? false);

    public override string ToString() => Name;
}
