/*
 * Explains the anniversary bonus of the song in Given.music. OnBuild does all the work: it takes
 * the message templates from the popup's locale texts, fills in the day windows from GameControl,
 * and switches the release and birthday parts by what the song reports.
 */
using System.Globalization;

namespace Lumora;

/// <summary>What a song earns on top these days, and why.</summary>
public sealed class MusicAnniversaryPopup : Popup<MusicAnniversaryPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public MusicControl.Data? music;
    }

    private const int Texts = 68, Bonus = 120806003;

    /// <summary>The bonus of now, and when there is one.</summary>
    public Text[] messages = [];

    public SceneObject release = null!, noRelease = null!, noBirthday = null!;
    public Text releaseDate = null!, releaseBonus = null!, releasePeriod = null!;
    public RecyclingList birthdays = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        // Without a song or without texts the layout stays as it is, since all that follows needs
        // both.
        if (Given.music is not { } music || LocalePopupControl.Find(Texts) is not { } texts)
            return;
        int aroundBirthday = GameControl.BirthdayBonusDays, aroundRelease = GameControl.ReleaseBonusDays;
        messages[0].Value = Fill(texts.GetMessage(0), music.AnniversaryBonusValue);
        // A window reaches the given days to both sides of the day itself, hence twice the days
        // plus one: 3 days around make 7 in all.
        messages[1].Value = Fill(texts.GetMessage(1), aroundBirthday, (aroundBirthday * 2) + 1, aroundRelease, (aroundRelease * 2) + 1);
        release.SetActive(music.IsReleaseBonus);
        noRelease.SetActive(!music.IsReleaseBonus);
        releaseDate.Value = TimeControl.LongDate(music.ReleaseDate.MsToDateTime());
        releaseBonus.Value = Fill(LocaleControl.GetString(Bonus), music.ReleaseBonusValue);
        releasePeriod.Value = music.AnniversaryPeriod;
        birthdays.Show(music.BirthdayArtists);
        noBirthday.SetActive(music.BirthdayArtists.Count == 0);

        static string Fill(string text, params object[] values) => string.Format(CultureInfo.CurrentCulture, text, values);
    }
}
