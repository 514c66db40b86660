namespace Lumora;

// What goes on beside the lanes and under them, in time with the music.
public partial class IngameRenderer
{
    /// <summary>The two rails.</summary>
    public Perspective2dSettings Side2dSetting = null!;

    public tessel.UICache SideBallLeft = null!;
    public tessel.UICache SideBallRight = null!;

    /// <summary>Seconds in which a ball drifts up its rail and back.</summary>
    public float SideBallAnimTime_L;

    public float SideBallAnimTime_R;

    /// <summary>Seconds by which it is ahead at the start.</summary>
    public float SideBallAnimStart_R;

    /// <summary>The keys of the lanes; the layout gives the first.</summary>
    public KeyCap KeyCap = null!;

    public CanvasGroup Keys = null!;

    /// <summary>Where they stand on their lanes; the judgement line is at 1.</summary>
    public float KeysAt;

    /// <summary>Seconds of the song in which they are shown in full.</summary>
    public float KeysSec;

    /// <summary>How visible they stay for players who have not cleared a song as hard as this one.</summary>
    public float KeysAlpha;

    private readonly List<KeyCap> keyCaps = [];
    private float beats, lastBeat01, keysRest;

    private void ClearSide()
    {
        beats = lastBeat01 = 0f;
        PlayField field = View!.Field;
        KeyPlace[] keys = View.LaneKeys;
        keysRest = GameControl.HasClearedAny((Difficult)View.Difficult) ? 0f : KeysAlpha;
        while (keyCaps.Count < keys.Length)
            keyCaps.Add(keyCaps.Count == 0 ? KeyCap : KeyCap.Object.Clone().Get<KeyCap>()!);
        for (int i = 0; i < keyCaps.Count; i++)
        {
            keyCaps[i].Object.SetActive(i < keys.Length);
            if (i >= keys.Length)
                continue;
            keyCaps[i].Show(keys[i]);
            keyCaps[i].CanvasNode!.AnchoredPosition = ScreenInfo.ToWorld(PlayField.ToScreen(field.Lanes.SampleTopToBottomCen(i * field.ChannelStride, KeysAt)));
        }
        RenderSide(0f);
    }

    public void RenderSide(float beat01)
    {
        beats += beat01 - lastBeat01 + (beat01 < lastBeat01 ? 1f : 0f);
        lastBeat01 = beat01;
        Crowd.Beat = beats;
        RenderBall(SideBallLeft, 0, Now / SideBallAnimTime_L, beat01);
        RenderBall(SideBallRight, 1, (Now + SideBallAnimStart_R) / SideBallAnimTime_R, beat01);
        // Lessons speak of them.
        Keys.Alpha = IngameView.IsCustomMode ? 1f : Math.Clamp(KeysSec - (View!.Sequencer?.Sec ?? 0f), keysRest, 1f);
    }

    private void RenderBall(tessel.UICache ball, int rail, float phase, float beat01)
    {
        phase -= MathF.Floor(phase);
        float way = Side2dSetting.ToAcceleration((phase < 0.5f ? 2f * phase : 2f - 2f * phase) * 0.55f + 0.45f);
        ball.transform!.LocalPosition = new(Side2dSetting.SampleTopToBottom(rail, way), 0f);
        ball.transform.LocalScale = new(way * 0.5f + 0.5f);
        ball.defaultAnimState!.NormalizedTime = beat01;
        ball.animation!.Sample();
    }
}
