namespace Lumora;

/// <summary>The light round an emblem, in the colour of its mark.</summary>
public sealed class EmblemGlow : Component
{
    /// <summary>Names of emblems, and the colour in which each one glows.</summary>
    public string[] emblems = [];

    public Color[] colors = [];

    public void Show(string? emblem) => Object.Get<Graphic>()!.Color = colors.ElementAtOrDefault(Array.IndexOf(emblems, emblem));
}
