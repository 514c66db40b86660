namespace Lumora;

/// <summary>Bands of light that run over a card as it is turned, and once in a while by themselves.</summary>
public sealed class Sheen : Graphic
{
    private const int Rows = 28;

    /// <summary>How bright a band is from one side to the other.</summary>
    private static readonly float[] Profile = [0, 0.55f, 1, 0.55f, 0];

    /// <param name="Place">Of its middle on the upright card, as a share of its width from the middle.</param>
    /// <param name="Width">The same for half of it.</param>
    private readonly record struct Band(float Place, float Width, float Alpha);

    private static readonly Band[] Bands = [new(-0.62f, 0.24f, 1), new(-0.2f, 0.07f, 0.7f), new(0.95f, 0.16f, 0.8f)];

    public float Radius;

    /// <summary>On its left, in its middle and on its right.</summary>
    public Color[] Colors = [Color.White, Color.White, Color.White];

    /// <summary>Card widths that the light goes for a quarter turn.</summary>
    public float Run = 2.2f;

    /// <summary>How far a band leans to the right from its lower to its upper end, as a share of the height.</summary>
    public float Lean = 0.45f;

    private Turn? turn;

    protected override void Draw(Painter painter, Color tint)
    {
        turn ??= Object.GetInParents<Turn>()!;
        Rect area = CanvasNode!.Rect;
        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        float run = Run * MathF.Sin(turn.Angle * MathF.PI / 180);
        foreach (Band band in Bands)
        {
            float middle = (band.Place + run) * area.Width, half = band.Width * area.Width, reach = half + Lean * area.Height / 2;
            if (MathF.Abs(middle) - reach < area.Width / 2)
                DrawBand(painter, area, toWorld, middle, half, tint.WithAlpha(tint.A * band.Alpha));
        }
    }

    private void DrawBand(Painter painter, Rect area, Matrix4x4 toWorld, float middle, float half, Color tint)
    {
        Span<Vertex> corners = painter.AddQuads(null, Rows * (Profile.Length - 1));
        for (int row = 0; row < Rows; row++)
            for (int part = 1; part < Profile.Length; part++)
            {
                corners[0] = Corner(row, part - 1);
                corners[1] = Corner(row, part);
                corners[2] = Corner(row + 1, part);
                corners[3] = Corner(row + 1, part - 1);
                corners = corners[4..];
            }

        Vertex Corner(int row, int part)
        {
            // Closer to each other where the corners of the card are round.
            float y = -MathF.Cos(row * MathF.PI / Rows) * area.Height / 2;
            float round = Math.Max(MathF.Abs(y) - (area.Height / 2 - Radius), 0);
            float side = area.Width / 2 - Radius + MathF.Sqrt(Math.Max(Radius * Radius - round * round, 0));
            float across = 2f * part / (Profile.Length - 1) - 1, place = middle + Lean * y + across * half, seen = Math.Clamp(place, -side, side);
            // A band that the card cuts off is as bright there as it would be.
            float at = Math.Clamp((seen - middle - Lean * y) / half, -1, 1), step = (at + 1) / 2 * (Profile.Length - 1);
            int left = Math.Min((int)step, Profile.Length - 2);
            float alpha = Profile[left] + (Profile[left + 1] - Profile[left]) * (step - left);
            Color color = Color.Lerp(Colors[1], at < 0 ? Colors[0] : Colors[2], MathF.Abs(at));
            Vector4 light = Painter.Premultiply(color * tint) * alpha;
            return new(Vector2.Transform(area.Center + new Vector2(seen, y), toWorld), light, default);
        }
    }
}
