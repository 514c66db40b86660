namespace Lumora;

/// <summary>A day in the calendar of the month: what it brings, or the stamp of one whose reward was taken.</summary>
public sealed class CalendarItemView : Component
{
    private const float StampedAlpha = 0.22f, UsualSign = 5, RaisedSign = 10;
    private static readonly Color Sunday = new(1, 0.56f, 0.75f), Saturday = new(0.49f, 0.86f, 1), Gold = new(1, 0.79f, 0.3f);

    public Text date = null!, amount = null!, badgeText = null!;
    public Image sign = null!;
    public CanvasGroup reward = null!;
    public SceneObject stampBase = null!, ground = null!, stamped = null!, waiting = null!, today = null!, badge = null!;
    public AnimationPlayer anim = null!;

    public DateTime Day { get; private set; }

    private AttendancePopup Calendar => Object.GetInParents<AttendancePopup>()!;

    /// <param name="day">The day.</param>
    /// <param name="isOfMonth">Days of other months stay empty.</param>
    /// <param name="size">Of sign and stamp, where the month needs small cells.</param>
    public void Show(DateTime day, bool isOfMonth, float size)
    {
        Day = day;
        AttendanceControl.Data? row = isOfMonth ? AttendanceControl.Find(day) : null;
        bool isToday = isOfMonth && day == AttendanceSystemControl.LastOpenTime.Date, isTaken = isOfMonth && AttendanceSystemControl.IsTaken(day.Day);
        // Any day claims that of today; later one can only look into the boxes.
        Object.Get<Button>()!.Enabled = isOfMonth && (!AttendanceSystemControl.IsTakeReward || !isToday && row is { IsBox: true });
        ground.SetActive(isOfMonth && !isTaken);
        date.Value = isOfMonth ? $"{day.Day}" : "";
        date.Color = isToday && !isTaken ? Gold : day.DayOfWeek switch { DayOfWeek.Sunday => Sunday, DayOfWeek.Saturday => Saturday, _ => Color.White };
        reward.Object.SetActive(row is { Rewards.Length: > 0 });
        if (row is { Rewards: [var first, ..] })
        {
            bool isPack = !row.IsBox && GoodsCodes.IsPack(first.Kind);
            sign.Sprite = row.IsBirthday ? VectorArt.Get("icons/birthday") : row.IsBox ? VectorArt.Get("icons/present") : RewardLook.IconOf(first.Kind);
            amount.Value = row.IsBox || isPack || isTaken ? "" : first.Quantity.ToCommaSeparatedStringI();
            badge.SetActive(isPack && !isTaken);
            badgeText.Value = $"{first.Quantity}";
        }
        reward.Alpha = isTaken ? StampedAlpha : 1;
        sign.Node.LocalScale = stampBase.Node.LocalScale = new(size, size, 1);
        sign.CanvasNode!.SetAnchoredPositionY(size < 1 ? RaisedSign : UsualSign);
        stampBase.SetActive(isTaken);
        stamped.SetActive(isTaken);
        today.SetActive(isToday && isTaken);
        waiting.SetActive(isToday && !isTaken && row is not null);
    }

    /// <summary>The stamp falls.</summary>
    public AnimationPlayer Stamp()
    {
        anim.Play("Fall");
        return anim;
    }

    /// <summary>The stamp lights up once.</summary>
    public void Flash() => anim.Play("Flash");

    // Called by the layout.
    private void OnPress() => Calendar.OnDay(this);
}
