namespace Lumora;

/// <summary>Draws the play. It knows no rules: the play view tells it once a frame what there is to see.</summary>
public class IngameRenderer : Component
{
    /// <summary>Everything back to the look of a play that has not begun.</summary>
    public void Clear() { }

    public void BeginRender() { }

    /// <param name="useChannels">What happens on the lanes, one a channel.</param>
    public void EndRender(IngameView.TrackInfo[] useChannels) { }

    public void RenderNote(Note note, float beat01) { }

    /// <summary>The part of a long note from one member to the next.</summary>
    public void RenderLongLine(Note note, Note next, float beat01, bool isMissState) { }

    /// <summary>The mark under a lane that lights up as a note nears.</summary>
    public void RenderNoteGuide(Note note) { }

    public void HideNoteGuide(Note note) { }

    public void RenderCoolbomb(Note note, bool isFirst) { }

    /// <summary>Effects of held notes on the lanes l and r, -1 for none.</summary>
    public void RenderLongCoolbomb(bool on, int l, int r) { }

    public void RenderJudgement(Note note, uint combo, bool isFirst) { }

    public void RenderCardBonus(Note note, int cardBonus) { }

    public void RenderFeverAndLifeGauge(int feverLevel, float gaugeValue, bool force) { }

    public void RenderSide(float beat01) { }

    public void RenderTopView(int score) { }

    public void PlayRaveComplete(int raveBonus) { }

    public void SetTopRaveBonus(int bonus) { }

    public void HideTopRaveBonus(bool force) { }

    public void SetTopMission(int value) { }

    public void SetCollectCount(int count) { }

    public void HideCollectEvent() { }

    public void PlayMissShake() { }

    /// <summary>Adds one to the counter of a judgement that rehearsals show.</summary>
    public void SetComboCount(Note.JUDGEMENT type) { }

    /// <summary>Shows three cards by their place in the deck; empty slots have no card.</summary>
    public void ResetCardImage(int front, IngameView.IngameCard? frontCard, int rear, IngameView.IngameCard? rearCard, int temp, IngameView.IngameCard? tempCard) { }

    public void SetCardTierColor(int frontTier) { }

    public void PlayCardChange() { }

    public bool IsPlayCardChangeEnd() => true;
}
