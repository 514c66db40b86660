namespace Lumora;

// Notes, the ribbons between the members of long ones, and the lanes under them.
public partial class IngameRenderer
{
    private const int NoteOrder = 20_000_000;
    private const int LineOrder = 10_000_000;
    private const int OrderOfId = 100;

    // Part of the way down a lane at which its mark begins to light up, and is fully lit.
    private const float GUIDE_ALPHA_START = 0.3f;
    private const float GUIDE_ALPHA_LAST = 0.8f;
    private const float GUIDE_ALPHA_END = 1f;

    /// <summary>Thickness of a ribbon against the height of its notes; one that runs down the lanes is wider.</summary>
    private const float LineHeightScale = 0.4f;

    private const float LineWidening = 1.3f;

    /// <summary>Where a ribbon is parted, from the far end on: over a long piece that widens its picture would bend.</summary>
    private static readonly float[] LinePieces = [0f, 0.2f, 0.5f, 1f];

    public UIBatchSpriteSorter NoteBatchSorter = null!;
    public UIBatchSprite NoteBatchSprite = null!;
    public UIBatchSpriteSorter LineBatchSorter = null!;
    public UIBatchPolySprite LineBatchPolySprite = null!;

    /// <summary>Drawings of notes: single, long, special.</summary>
    public string[] NoteDrawings = [];

    /// <summary>Size of the drawings against the notes, for the glow around them.</summary>
    public Vector2 NoteOverhang = Vector2.One;

    /// <summary>Notes and ribbons appear at this part of their way.</summary>
    public float NoteCutOut = 0.5f;

    public float LineCutOut = 0.5f;
    public Color MissedColor;
    public Color LineColor;
    public Color HeldLineColor;

    public Crowd Crowd = null!;
    public LaneStrips Floor = null!;
    public LaneStrips EverySecondLane = null!;
    public LaneStrips Lines = null!;
    public LaneStrips[] Edges = [];
    public LaneStrips[] Sides = [];

    /// <summary>The mark on the judgement line for each channel; the layout gives the first.</summary>
    public UISprite Guide = null!;

    /// <summary>How visible a mark is while nothing comes.</summary>
    public float GuideAlpha;

    private readonly UISprite[] guides = new UISprite[PlayField.ChannelCount];

    private void AwakeNotes()
    {
        NoteBatchSprite.SpriteNames = [.. from drawing in NoteDrawings from frame in Enumerable.Range(0, ArtAtlas.FramesOfBeat) select $"{drawing} {frame}"];
        guides[0] = Guide;
        for (int i = 1; i < guides.Length; i++)
            guides[i] = Guide.Object.Clone().Get<UISprite>()!;
    }

    public void RenderNote(Note note, float beat01)
    {
        // The head of a note that is being held goes on in the effects on the line.
        bool isHit = note.IsJudged && note.Judge != Note.JUDGEMENT.Miss;
        if (note.Pos01 < NoteCutOut || isHit && note.Pos01 > 1f || note.PosAccel01 > Floor.To || !NoteBatchSprite.IsAvailablePool)
            return;
        var quad = (UIBatchSprite.DefaultSpriteCache)NoteBatchSprite.RenderSprite(NoteOrder - OrderOfId * note.Id);
        quad.UpdatePosition(note.Pos2d, note.RenderSize2d * NoteOverhang, NoteBatchSprite.SpriteDefaultPivot);
        int drawing = note.IsSpecial ? 2 : note.IsLongNote ? 1 : 0, picture = drawing * ArtAtlas.FramesOfBeat + (int)(beat01 * (ArtAtlas.FramesOfBeat - 0.01f));
        if (quad.sprIdx != picture)
            quad.UpdateUV(NoteBatchSprite, picture);
        quad.color = note.LongInfo is { IsMiss: true } && !isHit ? MissedColor : Color.White;
    }

    /// <summary>The part of a long note from one member to the next.</summary>
    public void RenderLongLine(Note note, Note next, float beat01, bool isMissState)
    {
        float farWay = next.IsView ? next.PosAccel01 : 0f;
        if (note.Pos01 < LineCutOut || farWay >= Floor.To || !LineBatchPolySprite.IsAvailablePool)
            return;
        var line = (UIBatchPolySprite.PolyCache)LineBatchPolySprite.RenderSprite(LineOrder - OrderOfId * note.Id);
        Vector2 far = next.IsView ? next.Pos2d : View!.Field.Lanes.TopPos, near = note.Pos2d, along = Vector2.Normalize(far - near);
        float farHalf = next.IsView ? next.Size2d.Y * LineHeightScale / 2f : 0.5f, nearHalf = note.Size2d.Y * LineHeightScale / 2f;
        // In a window higher than the screen there is something to be seen below the floor.
        float end = (Floor.To - farWay) / (note.PosAccel01 - farWay);
        if (end < 1f)
            (near, nearHalf) = (Vector2.Lerp(far, near, end), float.Lerp(farHalf, nearHalf, end));
        Vector2 aside = new(along.Y * LineWidening, -along.X);
        // The picture fades out at its top: where no note is to be seen yet, the ribbon comes out of the dark.
        Rect uv = LineBatchPolySprite.GetSpriteUV(0);
        float full = float.Lerp(uv.YMin, uv.YMax, 0.1f), faded = next.Pos01 < NoteCutOut ? uv.YMax : full;
        for (int piece = 0; piece < LinePieces.Length - 1; piece++)
        {
            Span<Vector2> pos = line.pos.AsSpan(piece * 4, 4), uvs = line.uv.AsSpan(piece * 4, 4);
            (pos[0], pos[3]) = Ends(LinePieces[piece]);
            (pos[1], pos[2]) = Ends(LinePieces[piece + 1]);
            float v = piece == 0 ? faded : full;
            (uvs[0], uvs[1], uvs[2], uvs[3]) = (new(uv.XMax, v), new(uv.XMax, full), new(uv.XMin, full), new(uv.XMin, v));
        }
        line.count = LinePieces.Length - 1;
        line.color = isMissState ? MissedColor : note.IsLongCurrent ? HeldLineColor : LineColor;

        (Vector2, Vector2) Ends(float way)
        {
            Vector2 middle = Vector2.Lerp(far, near, way), reach = aside * float.Lerp(farHalf, nearHalf, way);
            // A slanting ribbon ends level with the floor, not with a corner below it.
            Vector2 level = way == 1f && end < 1f ? along * Math.Clamp(reach.Y / along.Y, -nearHalf, nearHalf) : default;
            return (middle + reach - level, middle - reach + level);
        }
    }

    /// <summary>The mark under a lane that lights up as a note nears.</summary>
    public void RenderNoteGuide(Note note)
    {
        if (note.PosAccel01 < GUIDE_ALPHA_START)
            return;
        float near = Math.Min(note.PosAccel01, GUIDE_ALPHA_LAST) - GUIDE_ALPHA_START;
        float alpha = note.PosAccel01 <= GUIDE_ALPHA_END ? near / (GUIDE_ALPHA_LAST - GUIDE_ALPHA_START) : 0f;
        UISprite guide = guides[note.ChannelId];
        alpha = float.Lerp(GuideAlpha, 1f, alpha);
        if (alpha > guide.alpha || alpha == GuideAlpha)
            guide.alpha = alpha;
    }

    public void HideNoteGuide(Note note) => guides[note.ChannelId].alpha = GuideAlpha;

    /// <summary>Puts everything that belongs to a lane in its place.</summary>
    private void LayLanes(PlayField field)
    {
        Rect[] lanes = field.TrackRects;
        float left = lanes[0].XMin, right = lanes[^1].XMax;
        Floor.Lay(field.Lanes, new LaneStrips.Strip(left, right, Color.White));
        EverySecondLane.Lay(field.Lanes,
            [.. lanes.Where(static (_, i) => i % 2 == 0).Select(static lane => new LaneStrips.Strip(lane.XMin, lane.XMax, Color.White))]);
        Lines.LayLines(field.Lanes, lanes.Skip(1).Select(static lane => lane.XMin));
        foreach (LaneStrips edge in Edges)
            edge.LayLines(field.Lanes, left, right);
        foreach (LaneStrips side in Sides)
            side.LayLines(Side2dSetting, Side2dSetting.BottomPos.Select(static it => it.X));
        Crowd.Gather(Side2dSetting);
        TouchTracks.Lay(field.Lanes, [.. Enumerable.Range(0, PlayField.ChannelCount).Select(channel => new LaneStrips.Strip(
            field.CenterOf(channel) - lanes[0].Width / 2f, field.CenterOf(channel) + lanes[0].Width / 2f, Color.Clear))]);

        float width = Guide.sprite!.outer.Width * field.NoteFit;
        for (int channel = 0; channel < guides.Length; channel++)
        {
            guides[channel].Object.SetActive(channel % field.ChannelStride == 0);
            guides[channel].Node.LocalPosition = new(field.CenterOf(channel), field.Lanes.Bottom, 0f);
            guides[channel].Node.LocalScale = new(width, guides[channel].Node.LocalScale.Y, 1f);
            guides[channel].alpha = GuideAlpha;
        }
    }
}
