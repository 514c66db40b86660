namespace Lumora;

/// <summary>Shows how a week of a league has ended.</summary>
public abstract class WeekEndPopup<T> : Popup<T> where T : Popup.Params, new()
{
    /// <summary>For the first place.</summary>
    public AnimationPlayer rankedTopEffect = null!;

    /// <param name="hasWon">The player has the first place.</param>
    /// <param name="canLeave">Whoever has won can look away at once.</param>
    protected void Crown(bool hasWon, bool canLeave = false)
    {
        rankedTopEffect.Object.SetActive(hasWon);
        if (!hasWon)
            return;
        SoundFx.Play(AssetControl.SOUND_WEEKLY_LEAGUE_TOP);
        rankedTopEffect.ForcePlay(rewind: true);
        if (canLeave)
            return;
        BtnXVisible = false;
        LockWhile(rankedTopEffect, () => BtnXVisible = true);
    }
}
