/*
 * Moves every widget of the scene by the game clock: Update works out positions, values and
 * colours from the time itself instead of adding up steps, so a slow frame does not make them
 * drift. Start sets the few values that Update builds on. DrawLanes and DrawStars fill their
 * batches anew in each frame, between BeginUpdate and EndUpdate.
 */
namespace Lumora;

/// <summary>Keeps the scene that shows the widget kit moving.</summary>
public sealed class WidgetShow : Component
{
    private const int Lanes = 3;
    private const int NotesPerLane = 6;

    public UIBatchSpriteSorter Sorter = null!;
    public UIBatchSprite Notes = null!;
    public UIBatchPolySprite Ribbons = null!;
    public UIBatchSpriteSorter LightSorter = null!;
    public UIBatchSprite Sparks = null!;
    public UINumber[] Numbers = null!;
    public UIFrameAnimationGauge Gauge = null!;
    public UIGaugeNormalizedAction Movement = null!;
    public UISpriteSet Stars = null!;
    public UISpriteFrame Frame = null!;
    public UIPolySprite Corners = null!;
    public UIDynamicSpriteUVAnimation Flow = null!;
    public UISpriteColorGroup Fading = null!;
    public Node Turning = null!;
    public UISwitch Switch = null!;
    public UIScrollBar Bar = null!;

    private int second;
    private float flowStart;

    private static float Time => (float)Clock.GameTime;

    protected override void Start()
    {
        // Light is drawn with the same pictures in another way.
        LightSorter.material = new(UIDrawCall.STR_ac) { MainTexture = Sparks.Atlas.texture };
        Movement.Set(0.2f);
        Gauge.Play(0);
        Flow.ResetUV();
        // Update overwrites OffsetRect.X in each frame, so the start is kept here; swinging around
        // the current value would add up.
        flowStart = Flow.OffsetRect.X;
    }

    protected override void Update()
    {
        DrawLanes();
        DrawStars();

        // Counts in steps of 7, 840 after two seconds; the remainder below keeps it to five
        // digits.
        uint count = (uint)(Time * 60) * 7;
        foreach (UINumber number in Numbers)
            number.Value = count % 100_000;

        // When one movement has ended, the next goes to the other side: from the 0.2 set in Start
        // first to 0.95, then to 0.1.
        if (!Movement.IsAction)
            Movement.Play(Movement.Value > 0.5f ? 0.1f : 0.95f, Time);
        // Has to come before the gauge reads Value, or the gauge would lag one frame behind.
        Movement.Update_(Time);
        Gauge.Value = Movement.Value;
        Gauge.Animate();

        // Runs through 0 to just under 6 twice a second.
        Frame.Current = Time * 12 % 6;
        Corners.RT = new(36 + MathF.Sin(Time * 2) * 15, 20 + MathF.Cos(Time * 3) * 10);
        Flow.OffsetRect = Flow.OffsetRect with { X = flowStart + 40 + MathF.Sin(Time) * 40, Width = 160 };
        Fading.Color.A = MathF.Sin(Time * 3) * 0.4f + 0.6f;
        Turning.LocalAngle = Time * 45;
        Bar.scrollValue = MathF.Sin(Time) * 0.5f + 0.5f;
        // The switch changes only when a new second begins, and is checked in odd ones.
        if (second == (int)Time)
            return;
        second = (int)Time;
        Switch.Chk.isChecked = second % 2 == 1;
    }

    /// <summary>Notes come down three lanes, every other one with a ribbon behind it, and go up in sparks.</summary>
    private void DrawLanes()
    {
        // Sprites may be added only after these calls. At the end each batch takes its order from
        // its sorter before that sorter ends, the ribbons ahead of the notes, behind which they
        // are to lie.
        Sorter.BeginUpdate();
        Notes.BeginUpdate();
        Ribbons.BeginUpdate();
        LightSorter.BeginUpdate();
        Sparks.BeginUpdate();
        for (int i = 0; i < Lanes * NotesPerLane; i++)
        {
            int lane = i % Lanes;
            // Goes from 0 to 1 in 2.5 seconds, with the 18 notes 1/18 apart. Half way, a note of
            // lane 2 is at x = 90 * 0.65 = 58.5 and y = 0; its size grows with way too.
            float way = (Time * 0.4f + (float)i / (Lanes * NotesPerLane)) % 1, x = (lane - 1) * 90 * (0.3f + way * 0.7f), y = 90 - way * 180;
            // Each note has a number of its own and so meets its entry again in the next frame;
            // that is why the UV is written only when the picture changes.
            var note = (UIBatchSprite.DefaultSpriteCache)Notes.RenderSprite(1000 + i);
            note.UpdatePosition(x, y, 72 * way, 40 * way, Notes.SpriteDefaultPivot);
            int picture = (int)(Time * 12) % Notes.SpriteNames.Length;
            if (note.sprIdx != picture)
                note.UpdateUV(Notes, picture);
            if (i % 2 == 0)
                DrawRibbon(x, y, way);
            // The last tenth of the way becomes an age from 0 to 1: 0.95 gives 0.5.
            if (way > 0.9f)
                DrawSparks(x, y, (way - 0.9f) * 10);
        }
        Ribbons.EndUpdate(Sorter.UpdateRenderingOrder());
        Notes.EndUpdate(Sorter.UpdateRenderingOrder());
        Sorter.EndUpdate();
        Sparks.EndUpdate(LightSorter.UpdateRenderingOrder());
        LightSorter.EndUpdate();
    }

    private void DrawRibbon(float x, float y, float way)
    {
        // The corners go from top right to bottom right, bottom left and top left, and the UVs
        // must keep the same order. The upper end is half as wide and nearer the middle, as the
        // lanes are up there.
        var ribbon = (UIBatchPolySprite.PolyCache)Ribbons.RenderSprite(0);
        Rect uv = Ribbons.GetSpriteUV(0);
        float half = 12 * way, up = 40 * way;
        (ribbon.pos[0], ribbon.pos[1], ribbon.pos[2], ribbon.pos[3]) =
            (new(x * 0.8f + half / 2, y + up), new(x + half, y), new(x - half, y), new(x * 0.8f - half / 2, y + up));
        (ribbon.uv[0], ribbon.uv[1], ribbon.uv[2], ribbon.uv[3]) = (uv.Max, new(uv.XMax, uv.YMin), uv.Min, new(uv.XMin, uv.YMax));
        ribbon.count = 1;
    }

    private void DrawSparks(float x, float y, float age)
    {
        // Eight sparks, 45 degrees apart, spread on an ellipse that turns with age, and are fully
        // transparent at age 1.
        for (int i = 0; i < 8; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 8 + age);
            var spark = (UIBatchSprite.DefaultSpriteCache)Sparks.RenderSprite(0);
            spark.UpdatePosition(x + cos * age * 40, y + sin * age * 25, 24, 24, Sparks.SpriteDefaultPivot);
            spark.UpdateUV(Sparks, 0);
            spark.color = Color.White.WithAlpha(1 - age);
        }
    }

    /// <summary>As many stars as the time says; those that are not named any more go.</summary>
    private void DrawStars()
    {
        Stars.BeginUpdate();
        // One to five stars, 26 apart: at second 7 there are three, at -52, -26 and 0.
        for (int i = 0; i < 1 + (int)Time % 5; i++)
            Stars.RenderSprite(i, new(i * 26 - 52, MathF.Sin(Time * 4 + i) * 5), 22, 22, 0, depth: 20);
        Stars.EndUpdate();
    }
}
