namespace Lumora;

/// <summary>
/// Where lanes, notes and fingers are in a play. All of it counts in units of the play field: 1136 x 640 of them fill
/// the screen, the origin is in its middle, y goes up.
/// </summary>
public class PlayField : Component
{
    public const int ChannelCount = Note.NOTES_CHANNEL_MAX_COUNT + 1;

    private const float TouchScaleX = 1.1f;

    /// <summary>One lane for each channel; wider lanes lie around the channels that they use.</summary>
    public Perspective2dSettings Lanes = null!;

    /// <summary>Size of a note on the judgement line.</summary>
    public Vector2 NoteScaleMaximum;

    public Vector2 LongNoteScaleMaximum;

    /// <summary>Fingers above this height are not meant for the lanes.</summary>
    public float TouchTop;

    public Vector2 PauseButtonCenter;
    public float PauseButtonRadius;

    /// <summary>The player's own factor for the size of notes.</summary>
    [NotInLayout] public float NoteScale = 1f;

    /// <summary>One rectangle a lane, from the left.</summary>
    public Rect[] TrackRects { get; private set; } = [];

    /// <summary>Beside the lanes; they count as the outermost ones.</summary>
    public Rect LeftSideRect { get; private set; }

    public Rect RightSideRect { get; private set; }

    public Rect TouchTrackArea { get; private set; }

    /// <summary>Channels from one lane to the next.</summary>
    public int ChannelStride { get; private set; } = 1;

    /// <summary>Notes of narrow lanes are smaller, or one would cover its neighbours and catch their fingers.</summary>
    public float NoteFit { get; private set; } = 1f;

    /// <summary>From logical pixels counted from the lower left corner, as touches have them.</summary>
    public static Vector2 FromScreen(Vector2 position) => ScreenInfo.ToWorld(position) * (ScreenHelper.BaseSize.Y / ScreenInfo.Height);

    public static Vector2 ToScreen(Vector2 position) => position * (ScreenInfo.Height / ScreenHelper.BaseSize.Y) + ScreenInfo.Size / 2f;

    public void SetLanes(int channelStride)
    {
        ChannelStride = channelStride;
        Vector2 half = ScreenHelper.BaseSize / 2f;
        float width = Lanes.HalfWidth / 7f * channelStride;
        NoteFit = MathF.Min(1f, width / NoteScaleMaximum.X);
        TrackRects = new Rect[Note.NOTES_CHANNEL_MAX_COUNT / channelStride + 1];
        for (int i = 0; i < TrackRects.Length; i++)
            TrackRects[i] = Rect.FromEdges(CenterOf(i * channelStride) - width / 2f, -half.Y, CenterOf(i * channelStride) + width / 2f, TouchTop);
        LeftSideRect = Rect.FromEdges(-half.X, -half.Y, TrackRects[0].XMin, TouchTop);
        RightSideRect = Rect.FromEdges(TrackRects[^1].XMax, -half.Y, half.X, TouchTop);
        TouchTrackArea = Rect.FromEdges(-half.X, -half.Y, half.X, TouchTop);
    }

    /// <summary>The middle of a channel's lane on the judgement line.</summary>
    public float CenterOf(int channel) => Lanes.BottomCenPos[channel].X;

    /// <summary>Channel of the lane under a finger, -1 for none.</summary>
    public int ChannelAt(Vector2 position)
    {
        for (int i = 0; i < TrackRects.Length; i++)
            if (TrackRects[i].Contains(position))
                return i * ChannelStride;
        if (LeftSideRect.Contains(position))
            return 0;
        return RightSideRect.Contains(position) ? Note.NOTES_CHANNEL_MAX_COUNT : -1;
    }

    public bool IsOnPauseButton(Vector2 position) => Vector2.Distance(position, PauseButtonCenter) <= PauseButtonRadius;

    /// <summary>Puts a note on the screen, with the rectangle in which a finger finds it.</summary>
    /// <param name="note">The note.</param>
    /// <param name="drawn01">Its way along the lane by the drawn time.</param>
    /// <param name="judged01">The same by the judged time.</param>
    public void Place(Note note, float drawn01, float judged01)
    {
        note.Pos01 = drawn01;
        note.PosCali01 = judged01;
        note.PosAccel01 = Lanes.ToAcceleration(drawn01);
        note.PosCaliAccel01 = Lanes.ToAcceleration(judged01);
        note.Pos2d = Lanes.SampleTopToBottomCen(note.ChannelId, note.PosAccel01);
        note.PosCali2d = Lanes.SampleTopToBottomCen(note.ChannelId, note.PosCaliAccel01);

        note.Size2d = NoteScaleMaximum * (note.PosAccel01 * NoteFit * NoteScale);
        note.RenderSize2d = note.IsLongMiddle ? LongNoteScaleMaximum * (note.PosAccel01 * NoteFit * NoteScale) : note.Size2d;
        if (note.SpecialType == Note.SPECIAL_TYPE.Lumora)
            note.RenderSize2d *= 1.1f;
        note.Rect2d = Around(note.Pos2d, note.Size2d);

        // The player's note size changes what one sees, not what one has to hit.
        note.TouchSize2d = NoteScaleMaximum * (note.PosCaliAccel01 * NoteFit) * new Vector2(TouchScaleX, note.IsLongMiddle ? 2.5f : 2f);
        note.TouchRect2d = Around(note.PosCali2d, note.TouchSize2d);
    }

    private static Rect Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2f, center.Y - size.Y / 2f, size.X, size.Y);
}
