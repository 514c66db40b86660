using System.Globalization;
using System.Text.Json;

namespace Lumora;

public abstract partial class MusicControl
{
    // Around the yearly return of its first day, and of its singers' birthdays, a song earns more.
    public sealed partial class Data
    {
        private DateTime anniversaryUpdateTime, anniversaryReleaseDate;
        private double releaseBonusValue, birthdayBonusValue;
        private readonly List<ArtistControl.Data> birthdayArtists = [];

        public bool IsAnniversary => IsReleaseBonus || IsBirthdayBonus;

        public bool IsReleaseBonus => Checked().anniversaryReleaseDate > DateTime.MinValue;

        public bool IsBirthdayBonus => BirthdayArtists.Count > 0;

        /// <summary>Percentages that plays earn on top.</summary>
        public double ReleaseBonusValue => Checked().releaseBonusValue;

        public double BirthdayBonusValue => Checked().birthdayBonusValue;

        public double AnniversaryBonusValue => ReleaseBonusValue + BirthdayBonusValue;

        /// <summary>The same for the play that runs: a play keeps the day on which it began.</summary>
        public double TimeAnniversaryBonusValue
        {
            get
            {
                CheckAnniversary(newTime: true);
                return releaseBonusValue + birthdayBonusValue;
            }
        }

        public List<ArtistControl.Data> BirthdayArtists => Checked().birthdayArtists;

        /// <summary>From when to when the song's own day is celebrated.</summary>
        public string AnniversaryPeriod => AnniversaryDay.Period(anniversaryReleaseDate, GameControl.ReleaseBonusDays);

        /// <summary>Looks what there is to celebrate, once a day.</summary>
        /// <param name="newTime">Takes the start of the play that runs for now.</param>
        public void CheckAnniversary(bool newTime)
        {
            DateTime now = newTime && GameControl.CurrentGameStartTime > DateTime.MinValue ? GameControl.CurrentGameStartTime : TimeControl.CurrentTime;
            if (now.Date == anniversaryUpdateTime.Date)
                return;
            anniversaryUpdateTime = now;
            anniversaryReleaseDate = model.releaseDate is { } release
                ? AnniversaryDay.Find(now, release.MsToDateTime(), GameControl.ReleaseBonusDays) : DateTime.MinValue;
            releaseBonusValue = anniversaryReleaseDate > DateTime.MinValue ? GameControl.ReleaseBonusValue : 0;

            birthdayArtists.Clear();
            foreach (int code in SingerCodes())
                if (ArtistControl.Find(code) is { } artist
                    && DateTime.TryParseExact(artist.BonusBirthday, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime birthday)
                    && artist.BirthdayAnniversaryDate(now, birthday) > DateTime.MinValue)
                    birthdayArtists.Add(artist);
            birthdayBonusValue = birthdayArtists.Count * GameControl.BirthdayBonusValue;
        }

        private Data Checked()
        {
            CheckAnniversary(newTime: false);
            return this;
        }

        private int[] SingerCodes()
        {
            try
            {
                return model.artistCode.Length == 0 ? [] : Json.Read<int[]>(model.artistCode) ?? [];
            }
            catch (JsonException)
            {
                return [];
            }
        }
    }
}
