/*
 * Shows the player's place in the ended week and the move from the old class to the new one. The
 * sign of the difference between the two classes decides title, colours, sound and animation, all
 * set once in OnBuild. LeagueRewardAssist opens it only when the classes differ, after any jump by
 * ticket has been settled.
 */
using System.Globalization;

namespace Lumora;

/// <summary>Leads the player into another class.</summary>
public sealed class LeagueResultPopup : Popup<LeagueResultPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The player's place in the week that has ended.</summary>
        public Ranking ranking = new();

        /// <summary>The class in that week, and from now on.</summary>
        public LeagueWeeklyClass leagueClass, updateClass;

        /// <summary>Classes that the player has risen; below 0 for a fall.</summary>
        public int Risen => updateClass - leagueClass;

        /// <summary>
        /// A difference of 0 would count as a fall here, so callers must pass two different
        /// classes.
        /// </summary>
        public bool IsPromote => Risen > 0;
    }

    private const int Promoted = 30112002, PromotedFar = 30112003;
    private const string ANIM_PROMOTE = "Promote", ANIM_DEGRADE = "Degrade";

    public AnimationPlayer anim = null!;
    public Profile profile = null!;
    public NickName nickname = null!;
    public Text rank = null!;
    public LeagueClassView current = null!, updated = null!;

    /// <summary>Shines in the colour of the new class.</summary>
    public Box glow = null!;
    public Image arrow = null!;
    public Color promoteColor, degradeColor;

    protected override void OnBuild()
    {
        base.OnBuild();
        // From class 4 to 6 Risen is 2, which takes PromotedFar; a rise of 1 takes Promoted. After
        // a fall the title is left as it was.
        if (Given.IsPromote)
            TitleString = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Given.Risen > 1 ? PromotedFar : Promoted), Given.Risen);
        profile.UpdateFace(ViewControl.ToProfilePath(Given.ranking.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(Given.ranking.Name, Given.ranking.SpecialUserCode));
        // Rank counts from 0, the shown place from 1.
        rank.Value = ToOrdinal(Given.ranking.Rank + 1);
        rank.Color = arrow.Color = Given.IsPromote ? promoteColor : degradeColor;
        current.Index = (int)Given.leagueClass;
        updated.Index = (int)Given.updateClass;
        glow.Color = LeagueWeeklyInfoControl.Find(Given.updateClass)?.ClassColor ?? Color.White;
        // The voice takes the place of the sound, so the two never overlap; a fall plays neither.
        if (Given.IsPromote && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.TierUp))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.TierUp);
        else if (Given.IsPromote)
            SoundFx.Play(AssetControl.SOUND_EXCELLENT);
        anim.Stop();
        anim.Play(Given.IsPromote ? ANIM_PROMOTE : ANIM_DEGRADE);
        LockWhile(anim);
    }

    /// <summary>
    /// The place counts from 1: 2 gives "2nd" and 12 gives "12th".
    /// </summary>
    private static string ToOrdinal(int place) =>
        string.Create(CultureInfo.InvariantCulture, $"{place}{place switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" }}");
}
