namespace Lumora;

// Fingers and keys: which lane each of them plays.
public partial class IngameView
{
    private const int MaxTouches = 16;
    private const int KeyFinger = 100;

    /// <summary>The song stood still since fingers were read last.</summary>
    private bool isBreakOver;

    private readonly FixedPool<IngameTouch> touches = new(MaxTouches, MaxTouches, static _ => new IngameTouch());
    private readonly IngameTouch[] autoTouches = [new() { Id = 10001, Phase = TouchPhase.Ended }, new() { Id = 10002, Phase = TouchPhase.Ended }];

    /// <summary>The key of each lane, from the left.</summary>
    public KeyPlace[] LaneKeys { get; private set; } = [];

    /// <summary>One a channel.</summary>
    public TrackInfo[] Tracks { get; } = [.. Enumerable.Range(0, PlayField.ChannelCount).Select(_ => new TrackInfo())];

    /// <summary>A note was judged on the channel in this frame.</summary>
    public bool[] TouchTrackJudgement { get; } = new bool[PlayField.ChannelCount];

    /// <summary>The fingers of this frame.</summary>
    public FixedPool<IngameTouch> Touches => touches;

    /// <summary>Presses every note by itself.</summary>
    public bool IsAutoPlay { get; set; }

    /// <summary>First step of a frame; while the song stands still no finger is read.</summary>
    public void UpdateInput(bool trackEnabled, float sec)
    {
        foreach (TrackInfo track in Tracks)
            if (track.State is TrackInfo.TRACK_STATE.Lost or TrackInfo.TRACK_STATE.End)
                track.State = TrackInfo.TRACK_STATE.Idle;
            else if (!trackEnabled && track.State != TrackInfo.TRACK_STATE.None)
                track.State = TrackInfo.TRACK_STATE.Lost;
        Array.Clear(TouchTrackJudgement);
        if (!trackEnabled)
        {
            isBreakOver = true;
            return;
        }

        MakeIngameTouches();
        isBreakOver = false;
        for (int i = 0; i < touches.Count; i++)
        {
            IngameTouch touch = touches[i];
            if (touch.AutoAimNote is { } note)
                touch.AutoAimDistance = Vector2.Distance(touch.Pos, note.Pos2d);
            if (ContainsTrack(touch, sec))
                UpdateInputParse(touch);
            else
                ContainsGUI(touch);
            if (touch.IsOver)
                FreeTracksOf(touch);
        }
        if (IsAutoPlay)
            foreach (IngameTouch touch in autoTouches)
            {
                touch.Phase = TouchPhase.Ended;
                UpdateInputParse(touch);
                touch.OriginChannelId = -1;
            }
    }

    private void MakeIngameTouches()
    {
        int known = touches.Count;
        for (int i = 0; i < known; i++)
            touches[i].EraseMask = true;

        foreach (Touch touch in DeviceInput.Touches)
            if (!touch.IsTaken)
                Report(touch.Finger, PlayField.FromScreen(touch.Position), touch.Phase, touch.Time, known);
        for (int i = 0; i < LaneKeys.Length; i++)
        {
            KeyPlace key = LaneKeys[i];
            if (key.IsDown || key.WentUp)
                Report(
                    KeyFinger + i,
                    Field.Lanes.BottomCenPos[i * Field.ChannelStride],
                    key.WentUp ? TouchPhase.Ended : key.WentDown ? TouchPhase.Began : TouchPhase.Stationary,
                    key.Time,
                    known);
        }

        // A finger that vanished ends its lane in this frame and leaves in the next.
        for (int i = touches.Count - 1; i >= 0; i--)
            if (touches[i].EraseMask)
                if (touches[i].IsOver)
                    touches.RemoveAt(i);
                else
                    touches[i].Phase = TouchPhase.Canceled;
    }

    private void Report(int finger, Vector2 pos, TouchPhase phase, double time, int known)
    {
        bool isOver = phase is TouchPhase.Ended or TouchPhase.Canceled;
        if (phase != TouchPhase.Began || isBreakOver)
            for (int i = 0; i < known; i++)
                if (touches[i].Id == finger)
                {
                    // It may have been up meanwhile: it presses its lane anew, and holds on to what it held.
                    if (isBreakOver && !isOver)
                        touches[i].Reset(finger, pos, 0f);
                    else
                        (touches[i].Pos, touches[i].Phase, touches[i].EraseMask) = (pos, phase, false);
                    return;
                }
        // One that came down while the song stood still counts from now on, unless it leaves already.
        if (!isOver && touches.IsAvailablePool)
            touches.Alloc().Reset(finger, pos, phase == TouchPhase.Began ? (float)Math.Max(0, Clock.Now - time) : 0f);
    }

    /// <summary>Finds the lane that a finger plays and draws it to the nearest note that it can hit; false for none.</summary>
    private bool ContainsTrack(IngameTouch touch, float sec)
    {
        touch.OldChannelId = touch.ChannelId;
        if (!Field.TouchTrackArea.Contains(touch.Pos))
        {
            touch.ClearAutoAim();
            touch.OriginChannelId = -1;
            return false;
        }

        bool isAimed = false;
        if (!touch.IsOver)
            for (LinkedListNode<Note>? at = BottomNotes.First; at is not null; at = at.Next)
                if (CanAimAt(touch, at.Value, sec))
                    isAimed |= AimAt(touch, at.Value);

        int channel = Field.ChannelAt(touch.Pos);
        if (channel != touch.OriginChannelId && !isAimed)
            touch.ClearAutoAim();
        touch.OriginChannelId = channel;
        return touch.ChannelId != -1;
    }

    private static bool CanAimAt(IngameTouch touch, Note note, float sec)
    {
        if (note.IsJudged || !note.TouchRect2d.Contains(touch.Pos))
            return false;
        if (touch.Phase == TouchPhase.Began)
            return !note.IsLongMiddle;
        return note is { IsLongMiddle: true, LongInfo: { IsMiss: false, Current: { } current } chain }
            && chain.Touch == touch
            && (note == current || (note == current.LongNext && GetRateLong(sec, note.SecCali) > 0f));
    }

    private static bool AimAt(IngameTouch touch, Note note)
    {
        if (touch.AutoAimNote == note)
            return true;
        float distance = Vector2.Distance(touch.Pos, note.Pos2d);
        bool isBetter = touch.AutoAimNote is not { IsEnd: false, IsJudged: false } aimed
            || (touch.Phase == TouchPhase.Began && aimed.Pos01 < note.Pos01)
            || distance < touch.AutoAimDistance;
        if (isBetter)
            touch.SetAutoAim(note.ChannelId, distance, note);
        return isBetter;
    }

    private void UpdateInputParse(IngameTouch touch)
    {
        TrackInfo? now = touch.ChannelId >= 0 ? Tracks[touch.ChannelId] : null;
        TrackInfo? before = touch.OldChannelId >= 0 ? Tracks[touch.OldChannelId] : null;
        if (touch.IsOver)
        {
            now?.Set(TrackInfo.TRACK_STATE.End, null);
            before?.Set(TrackInfo.TRACK_STATE.End, null);
            return;
        }
        if (touch.Phase == TouchPhase.Began)
            now?.Set(TrackInfo.TRACK_STATE.UseBegan, touch);
        else if (now is not null && (now.State == TrackInfo.TRACK_STATE.Use || before is { IsPressed: true }))
            now.Set(now == before ? TrackInfo.TRACK_STATE.Use : TrackInfo.TRACK_STATE.UseMoved, touch);
        if (before is not null && before != now)
            before.Set(before.State == TrackInfo.TRACK_STATE.End ? TrackInfo.TRACK_STATE.End : TrackInfo.TRACK_STATE.Lost, null);
    }

    /// <summary>A finger that slid off the lanes keeps its last one until it is lifted, wherever that is.</summary>
    private void FreeTracksOf(IngameTouch touch)
    {
        foreach (TrackInfo track in Tracks)
            if (track.Touch == touch)
                track.Set(TrackInfo.TRACK_STATE.End, null);
    }

    private void ContainsGUI(IngameTouch touch)
    {
        if (touch.Phase == TouchPhase.Began && !IsTutorialPlay && !IsSyncMode && Field.IsOnPauseButton(touch.Pos))
            OnPauseButton();
    }

    /// <summary>Presses a note that has come to the line, if one of the two automatic fingers is free.</summary>
    private void UpdateAutoPlay(Note note, int tick)
    {
        if (note.IsJudged || !note.IsPlayNote || tick < note.Tick)
            return;
        foreach (IngameTouch touch in autoTouches)
            if (touch.OriginChannelId == -1)
            {
                touch.Phase = TouchPhase.Began;
                touch.OriginChannelId = note.ChannelId;
                touch.Pos = Field.Lanes.BottomCenPos[note.ChannelId];
                Tracks[note.ChannelId].Set(TrackInfo.TRACK_STATE.UseBegan, touch);
                return;
            }
    }
}
