using System.Globalization;

namespace Lumora;

/// <summary>Reminders. Each comes once on a machine, at its hour or as soon as the player is back in the menus after it.</summary>
public abstract class LocalPushControl : Catalogue<short, LocalNoticeData, LocalPushControl.Data>
{
    public sealed class Data(LocalNoticeData model) : IEntry<LocalNoticeData, Data>
    {
        public static Data Of(LocalNoticeData row) => new(row);

        public bool IsForPlayer => model.notiType == 0 || model.notiType == UserControl.UserType;

        public string Title => LocaleControl.GetString(model.titleLocale);

        public string Body => LocaleControl.GetString(model.bodyLocale);

        /// <summary>Where the player lives; never for one that was told. The first question decides it.</summary>
        public DateTime Time
        {
            get
            {
                if (!Prefs.Has(Key))
                    Time = Clock.LocalNow.Date.AddDays(model.triggerDayInterval).AddHours(model.triggerTime);
                return DateTime.Parse(Prefs.GetText(Key), CultureInfo.InvariantCulture);
            }
            set => Prefs.SetText(Key, value.ToString("s", CultureInfo.InvariantCulture));
        }

        private string Key => $"notification_{model.code}";
    }

    private static DateTime next = DateTime.MaxValue;

    /// <summary>Looks up when the next one of this player comes.</summary>
    public static void Schedule() => next = Ordered.Where(static it => it.IsForPlayer).Select(static it => it.Time).DefaultIfEmpty(DateTime.MaxValue).Min();

    public static void ForgetPlayer() => next = DateTime.MaxValue;

    /// <summary>Hands on those whose time has come.</summary>
    public static void Tell()
    {
        if (Clock.LocalNow < next)
            return;
        foreach (Data reminder in Ordered.Where(static it => it.IsForPlayer && it.Time <= Clock.LocalNow))
        {
            LocalNoticeControl.AddLocalNotice(LocalNoticeControl.TitleType.NONE, () => reminder.Body, () => reminder.Title);
            reminder.Time = DateTime.MaxValue;
        }
        Schedule();
    }
}
