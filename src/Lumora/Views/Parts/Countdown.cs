using System.Globalization;

namespace Lumora;

/// <summary>Writes into the text on its object, second by second, how long something still lasts by the server's clock.</summary>
public sealed class Countdown : Component
{
    private const int MinutesAndSeconds = 62503017;

    /// <summary>With places for hours, minutes and seconds, like "{0}:{1:00}:{2:00}"; without one the two largest units are named.</summary>
    public string Format = "";

    private Text text = null!;
    private DateTime? end;
    private Action? ended;
    private int shownSeconds;

    /// <summary>Words of the owner's own, in place of the format.</summary>
    public Func<TimeSpan, string>? Wording { get; set; }

    /// <summary>Never below zero.</summary>
    public TimeSpan Left => end - TimeControl.CurrentTime is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    /// <param name="end">By the server's clock.</param>
    /// <param name="ended">Runs once when it is reached, at once for one that has passed.</param>
    public void Run(DateTime end, Action? ended = null)
    {
        (this.end, this.ended, shownSeconds) = (end, ended, -1);
        Update();
    }

    /// <summary>Leaves what is written there.</summary>
    public void Stop() => end = null;

    /// <summary>The two largest units of a time.</summary>
    public static string Words(TimeSpan left) => left.TotalMinutes >= 1 ? TimeControl.GetTimeString(left)
        : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(MinutesAndSeconds), 0, left.Seconds);

    protected override void Awake() => text = Object.Get<Text>()!;

    protected override void Update()
    {
        // It shows 1 until the last second is over.
        int seconds = (int)Math.Ceiling(Left.TotalSeconds);
        if (end is null || seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        TimeSpan left = TimeSpan.FromSeconds(seconds);
        text.Value = Wording?.Invoke(left)
            ?? (Format != "" ? string.Format(CultureInfo.CurrentCulture, Format, (int)left.TotalHours, left.Minutes, left.Seconds)
            : Words(left));
        if (seconds > 0)
            return;
        end = null;
        ended?.Invoke();
    }
}
