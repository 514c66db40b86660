namespace Lumora;

/// <summary>The audience on both sides of the lanes: rows of light sticks that sway with the music, as a wave.</summary>
public sealed class Crowd : FieldGraphic
{
    private readonly record struct Stick(Vector2 Foot, float Size, float Tilt, float Phase, Color32 Color);

    public Color[] LeftColors = [];
    public Color[] RightColors = [];

    /// <summary>Way down the field of the farthest row, of the nearest one, and between two of them in the distance.</summary>
    public float FirstRow;

    public float LastRow;
    public float RowStep;

    /// <summary>Free room beside the vanishing point's line to the rails, and from stick to stick, on the judgement line.</summary>
    public float Distance;

    /// <summary>Size of a stick with its glow on the judgement line, and how high above the foot its middle lies.</summary>
    public Vector2 StickSize;

    /// <summary>Degrees to each side.</summary>
    public float Sway;

    /// <summary>Sticks are dimmer behind the displays, in these parts of the field.</summary>
    public Rect[] Displays = [];

    private Stick[] sticks = [];
    private Perspective2dSettings? rails;
    private float width;
    private float beat;

    /// <summary>Beats since the song began; one sway takes two.</summary>
    public float Beat
    {
        set
        {
            beat = value;
            isChanged = true;
        }
    }

    /// <summary>What the window shows, in the units of the play.</summary>
    private static float SeenWidth => ScreenHelper.SeenWidth / ScreenInfo.Width * ScreenHelper.BaseSize.X;

    protected override void Update()
    {
        if (rails is not null && width != SeenWidth)
            Gather(rails);
    }

    /// <summary>Fills both sides, from the rails to the edges of the window.</summary>
    public void Gather(Perspective2dSettings rails)
    {
        this.rails = rails;
        width = SeenWidth;
        Random chance = new(7);
        List<Stick> gathered = [];
        for (float row = MathF.Sqrt(FirstRow); row * row < LastRow; row += RowStep)
            for (int side = -1; side <= 1; side += 2)
                GatherRow(gathered, rails, row * row, side, chance);
        sticks = [.. gathered];
        isChanged = true;
    }

    private void GatherRow(List<Stick> gathered, Perspective2dSettings rails, float way, int side, Random chance)
    {
        float edge = width / 2f + Distance, rail = rails.BottomPos[^1].X * way + Distance * way * 0.8f;
        Color[] colors = side < 0 ? LeftColors : RightColors;
        for (float x = rail + Between(0f, Distance * way); x < edge; x += Distance * way * Between(0.75f, 1.2f))
        {
            // Some look elsewhere.
            if (chance.Next(14) == 0)
                continue;
            Vector2 foot = new(side * x, rails.TopPos.Y + (rails.Bottom - rails.TopPos.Y) * (way + Between(0f, 0.012f)));
            float light = Math.Clamp((way - 0.13f) * 2.3f, 0.05f, 0.85f) * float.Lerp(1f, 0.4f, (x - rail) / (edge - rail)) * Between(0.85f, 1.1f);
            foreach (Rect display in Displays)
                if (display.Contains(foot))
                    light *= 0.5f;
            gathered.Add(new(foot, way * Between(0.8f, 1.1f), Between(-4f, 4f), x / 190f + way * 3f, colors[chance.Next(colors.Length)].WithAlpha(light)));
        }

        float Between(float from, float to) => float.Lerp(from, to, chance.NextSingle());
    }

    protected override int CalcVertexCapacity() => sticks.Length * 4;

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        Rect uv = outerUV;
        Span<Vector3> places = verts.AddSlots(sticks.Length * 4);
        Span<Vector2> points = uvs.AddSlots(sticks.Length * 4);
        Span<Color32> colors = cols.AddSlots(sticks.Length * 4);
        for (int i = 0; i < sticks.Length; i++)
        {
            ref readonly Stick stick = ref sticks[i];
            float angle = float.DegreesToRadians(stick.Tilt + Sway * MathF.Sin((beat / 2f + stick.Phase) * MathF.Tau));
            (float sin, float cos) = MathF.SinCos(angle);
            Vector2 up = new Vector2(sin, cos) * (StickSize.Y / 2f * stick.Size), right = new Vector2(cos, -sin) * (StickSize.X / 2f * stick.Size);
            Vector2 middle = stick.Foot + up * 0.5f;
            int at = i * 4;
            places[at] = new(middle + right + up, 0f);
            places[at + 1] = new(middle + right - up, 0f);
            places[at + 2] = new(middle - right - up, 0f);
            places[at + 3] = new(middle - right + up, 0f);
            (points[at], points[at + 1], points[at + 2], points[at + 3]) = (uv.Max, new(uv.XMax, uv.YMin), uv.Min, new(uv.XMin, uv.YMax));
            colors.Slice(at, 4).Fill(stick.Color);
        }
    }
}
