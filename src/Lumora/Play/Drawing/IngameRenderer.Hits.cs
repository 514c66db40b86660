namespace Lumora;

// What answers the player: bursts on the lanes, light on pressed ones, the word for a judgement, the shake of a miss.
public partial class IngameRenderer
{
    /// <summary>A held note bursts again when this part of the last burst is over.</summary>
    private const float RepeatFrom = 0.3f;

    /// <summary>The burst on a lane, one for each channel; the layout gives the first.</summary>
    public Coolbomb NoteCoolbomb = null!;

    public Color NoteColor;
    public Color LongNoteColor;
    public Color SpecialNoteColor;

    /// <summary>Glows on the judgement line while a note is held.</summary>
    public tessel.UICache TargetBarAnimObj = null!;

    /// <summary>The words, by judgement.</summary>
    public AnimationPlayer[] Judges = [];

    public AnimationPlayer Combo = null!;
    public Text ComboNum = null!;

    public LaneStrips TouchTracks = null!;

    /// <summary>Seconds that a lane's light needs to fade.</summary>
    public float TouchTrackOut;

    public Node MissShakeAnimTrans = null!;
    public float MissShakeAnimPower;
    public float MissShakeAnimAccel;
    public float MissShakeAnimSec;

    private readonly Coolbomb[] coolbombs = new Coolbomb[PlayField.ChannelCount];
    private readonly bool[] isHeld = new bool[PlayField.ChannelCount];
    private float missShakeAnimSecRemain;

    private void AwakeHits()
    {
        coolbombs[0] = NoteCoolbomb;
        for (int i = 1; i < coolbombs.Length; i++)
            coolbombs[i] = NoteCoolbomb.Object.Clone().Get<Coolbomb>()!;
    }

    private void ClearHits()
    {
        PlayField field = View!.Field;
        for (int channel = 0; channel < coolbombs.Length; channel++)
        {
            coolbombs[channel].Object.SetActive(false);
            coolbombs[channel].Node.LocalPosition = new(field.CenterOf(channel), field.Lanes.Bottom, 0f);
            coolbombs[channel].Node.LocalScale = new(field.NoteFit);
        }
        TargetBarAnimObj.AnimationPlayAndShow(false, false);
        HideJudgement();
        missShakeAnimSecRemain = 0f;
        MissShakeAnimTrans.SetLocalPositionX(0f);
    }

    public void RenderCoolbomb(Note note, bool isFirst)
    {
        if (!note.IsJudged || note.Judge == Note.JUDGEMENT.Miss || note.IsLongNote && !isFirst)
            return;
        coolbombs[note.ChannelId].Play(note.IsSpecial ? SpecialNoteColor : note.IsLongNote ? LongNoteColor : NoteColor);
    }

    /// <summary>Effects of held notes on the lanes l and r, -1 for none.</summary>
    public void RenderLongCoolbomb(bool on, int l, int r)
    {
        if (TargetBarAnimObj.gameObject!.ActiveSelf != on)
            TargetBarAnimObj.AnimationPlayAndShow(on, true);
        Array.Clear(isHeld);
        Hold(l);
        Hold(r);

        void Hold(int channel)
        {
            if (channel < 0)
                return;
            isHeld[channel] = true;
            if (coolbombs[channel].Time01 > RepeatFrom)
                coolbombs[channel].Play(LongNoteColor);
        }
    }

    public void RenderJudgement(Note note, uint combo, bool isFirst)
    {
        if (!note.IsJudged)
            return;
        for (int i = 0; i < Judges.Length; i++)
            if (i != (int)note.Judge)
                Judges[i].Object.SetActive(false);
        Show(Judges[(int)note.Judge]);
        bool isHit = note.Judge != Note.JUDGEMENT.Miss;
        if (isHit && combo > 0)
        {
            ComboNum.SetNumber(combo);
            Show(Combo);
        }
        else
            Combo.Object.SetActive(false);
        if (isHit && isFirst)
            FlashCard();
        else if (!isHit)
            JudgeCardFxBase.Object.SetActive(false);
    }

    /// <summary>Both the word and the combo.</summary>
    public void HideJudgement()
    {
        foreach (AnimationPlayer judge in Judges)
            judge.Object.SetActive(false);
        Combo.Object.SetActive(false);
    }

    public void PlayMissShake()
    {
        if (missShakeAnimSecRemain <= 0f)
            missShakeAnimSecRemain = MissShakeAnimSec;
    }

    private static void Show(AnimationPlayer effect)
    {
        // One that has only just begun need not begin again.
        if (effect.IsPlaying && effect.State(effect.DefaultClip!.Name) is { Time: 0f })
            return;
        effect.Object.SetActive(true);
        effect.ForcePlay(rewind: true);
    }

    private void HideEnded()
    {
        foreach (Coolbomb coolbomb in coolbombs)
            if (coolbomb.Object.ActiveSelf && !coolbomb.animation.IsPlaying)
                coolbomb.Object.SetActive(false);
        foreach (AnimationPlayer judge in Judges)
            if (judge.Object.ActiveSelf && !judge.IsPlaying)
                judge.Object.SetActive(false);
        if (Combo.Object.ActiveSelf && !Combo.IsPlaying)
            Combo.Object.SetActive(false);
    }

    private void RenderTrack(IngameView.TrackInfo[] useChannels)
    {
        for (int channel = 0; channel < useChannels.Length; channel++)
        {
            float alpha = useChannels[channel].IsPressed ? 1f : Math.Max(0f, TouchTracks.ColorOf(channel).A - Clock.Delta / TouchTrackOut);
            TouchTracks.SetColor(channel, (isHeld[channel] ? LongNoteColor : selected.PressBeamColor).WithAlpha(alpha));
        }
    }

    /// <summary>Throws the field from side to side, less and less.</summary>
    private void UpdateMissShake()
    {
        if (missShakeAnimSecRemain <= 0f)
            return;
        missShakeAnimSecRemain = Math.Max(0f, missShakeAnimSecRemain - Clock.Delta);
        float way = MathF.Pow(missShakeAnimSecRemain / MissShakeAnimSec, MissShakeAnimAccel) * MissShakeAnimPower;
        MissShakeAnimTrans.SetLocalPositionX(MissShakeAnimTrans.LocalPosition.X >= 0f ? -way : way);
    }
}
