namespace Lumora;

/// <summary>Lists what a day brings that has a box or the birthday of an artist.</summary>
public sealed class AttendanceRewardPopup : Popup<AttendanceRewardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public AttendanceControl.Data? day;

        /// <summary>For a day of any other calendar: its name and what it brings.</summary>
        public string name = "";
        public Goods[] rewards = [];
    }

    private const int ThisMonth = 31023003, Congratulations = 31063002;

    public GoodsView[] items = [];

    /// <summary>Only on birthdays.</summary>
    public SceneObject birthdayObj = null!;
    public Profile face = null!;
    public Text dayText = null!, names = null!, celebration = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Goods[] rewards = Given.day?.Rewards ?? Given.rewards;
        for (int i = 0; i < items.Length; i++)
            items[i].Show(rewards.ElementAtOrDefault(i));
        birthdayObj.SetActive(Given.day is { IsBirthday: true });
        celebration.Value = Given.name;
        if (Given.day is not { } day)
            return;
        celebration.Value = LocaleControl.GetString(day.IsBirthday ? Congratulations : ThisMonth);
        if (day.Artists is not [var artist, ..])
            return;
        face.UpdateFace(artist.ProfileImagePath);
        (dayText.Value, names.Value) = (artist.BirthdayInWords, day.Names);
    }
}
