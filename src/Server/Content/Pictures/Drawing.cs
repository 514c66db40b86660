namespace Lumora.Server;

/// <summary>A picture that can be made: its drawing, and its size in pixels.</summary>
public readonly record struct Drawing(string Svg, int Width, int Height);
