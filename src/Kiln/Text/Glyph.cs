namespace Kiln;

/// <summary>A character as a typeface shows it.</summary>
/// <param name="Face">The typeface.</param>
/// <param name="Id">The face's own number for it.</param>
/// <param name="Advance">How far the next character stands, for a size of 1.</param>
internal readonly record struct Glyph(FontFace Face, ushort Id, float Advance);
