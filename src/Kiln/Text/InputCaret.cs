using System.Numerics;

namespace Kiln;

/// <summary>
/// Draws what belongs to writing, behind the letters of an input field: the caret, what is selected, and a line below
/// what the input method is still composing.
/// </summary>
public sealed class InputCaret : Graphic
{
    internal const float Width = 3f;

    /// <summary>How far it stands before the first letter, or before the hint in its place.</summary>
    private const float Gap = 3f;

    private const double BlinkSeconds = 1.06;
    private const float SelectionAlpha = 0.35f;

    private Text? label;
    private int caret, composition, compositionLength, selectionStart, selectionEnd;
    private double shownSince;

    public InputCaret()
    {
        TakesTouch = false;
        Color = new Color32(0x35, 0xE0, 0xFF);
    }

    /// <summary>Shows the caret now, however far its blinking is.</summary>
    internal void Blink() => shownSince = Clock.RealTime;

    internal void Hide() => label = null;

    internal void Show(Text text, int caretAt, int composedFrom, int composedLength, int selectedFrom, int selectedTo)
        => (label, caret, composition, compositionLength, selectionStart, selectionEnd) =
            (text, caretAt, composedFrom, composedLength, selectedFrom, selectedTo);

    protected internal override void Draw(Painter painter, Color tint)
    {
        if (!label.IsAlive())
            return;
        // Moving this object moves the caret against the letters.
        Matrix4x4 place = Matrix4x4.CreateTranslation(new(CanvasNode!.AnchoredPosition, 0)) * label.Node.LocalToWorld;
        float height = label.Size * 1.2f, bottom = label.FirstLineMiddle - height / 2;
        Rect room = label.CanvasNode!.Rect;
        if (selectionEnd > selectionStart)
            Bar(selectionStart, selectionEnd, bottom, height, SelectionAlpha);
        if (compositionLength > 0)
            Bar(composition, composition + compositionLength, bottom, 2, 1);
        if ((Clock.RealTime - shownSince) % BlinkSeconds < BlinkSeconds / 2)
            painter.Quad(null, new(label.XOf(caret) - (caret == 0 ? Gap + Width : 0), bottom, Width, height), default, tint, place);

        void Bar(int from, int to, float y, float thickness, float alpha)
        {
            float left = Math.Max(label.XOf(from), room.XMin), right = Math.Min(label.XOf(to), room.XMax);
            if (right > left)
                painter.Quad(null, new(left, y, right - left, thickness), default, tint.WithAlpha(tint.A * alpha), place);
        }
    }
}
