namespace Kiln;

/// <summary>What tags can change within a text.</summary>
/// <param name="Size">In logical pixels.</param>
/// <param name="Color">Null for the text's own colour.</param>
internal readonly record struct GlyphStyle(float Size, bool IsBold, bool IsItalic, Color? Color);
