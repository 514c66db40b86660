/*
 * Checks the game's time as the server tells it, and the texts made from it. A StandInServer
 * answers with a fixed moment and Clock reads the field now, so in the first two tests time moves
 * on only when now is raised, and they wait for the server's answer before they rely on it. The
 * last two tests format given dates and spans and need LocaleControl opened first, but no server.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Shell;

public class TimeControlTest : ShellTest
{
    /// <summary>
    /// In seconds: adding 1 moves RealTimeMs by 1000.
    /// </summary>
    private double now;

    [Fact]
    public void There_is_no_time_until_the_latest_question_is_answered()
    {
        Clock.SetSource(() => now);
        using StandInServer server = new();
        server.On("Platform.getTimestamp", static _ => 1700000000000);
        List<int> answers = [];
        TimeControl.Open(_ => answers.Add(1));
        // Asked before the answer to Open has come, so the callback of Open is dropped and answers
        // holds 2 alone.
        TimeControl.Refresh(_ => answers.Add(2), false);
        Assert.Equal((-1L, 0L, DateTime.MinValue), (TimeControl.CurrentTimeMs, TimeControl.CurrentDay, TimeControl.CurrentTime));

        StepUntil(() => answers.Count > 0);
        Assert.Equal([2], answers);
        long start = TimeControl.CurrentTimeMs;
        Assert.Equal(1700000000000, start);
        now += 1;
        // RealTimeMs follows the clock at once, while CurrentTimeMs keeps its value until Update.
        Assert.Equal((start, start + 1000), (TimeControl.CurrentTimeMs, TimeControl.RealTimeMs));
        TimeControl.Update();
        Assert.Equal(start + 1000, TimeControl.CurrentTimeMs);
        Assert.Equal(TimeControl.CurrentTimeMs.MsToDateTime(), TimeControl.CurrentTime);

        TimeSpan left = default;
        // The end itself lies outside the period; one millisecond more and the time is within it.
        Assert.False(TimeControl.WithinPeriod(0, TimeControl.CurrentTimeMs, ref left));
        Assert.True(TimeControl.WithinPeriod(0, TimeControl.CurrentTimeMs + 1, ref left));
        Assert.True(TimeControl.IsTodayLogIn(TimeControl.CurrentTime));
        TimeControl.Close();
        Assert.Equal(-1, TimeControl.RealTimeMs);
    }

    [Fact]
    public void A_countdown_follows_the_servers_clock_and_ends_once()
    {
        Clock.SetSource(() => now);
        using StandInServer server = new();
        server.On("Platform.getTimestamp", static _ => 1700000000000);
        LocaleControl.Open();
        TimeControl.Open(null);
        StepUntil(static () => TimeControl.IsSynced);
        Text text = new SceneObject("left", onCanvas: true).Add<Text>();
        Countdown countdown = text.Object.Add<Countdown>();
        int ends = 0;
        countdown.Run(TimeControl.CurrentTime.AddSeconds(3661.5), () => ends++);
        Assert.Equal("あと1時間1分", text.Value);
        countdown.Format = "{0}:{1:00}:{2:00}";
        // Seconds are rounded up: 3661.5 - 1 = 3660.5 reads 1:01:01, and 3659 later the 1.5 left
        // reads 0:00:02. Past the end the text stays at zero. Select is lazy, so ends can be
        // checked only after this line has run the steps.
        Assert.Equal(["1:01:01", "0:00:02", "0:00:01", "0:00:00", "0:00:00"], new[] { 1f, 3659, 1, 1, 1 }.Select(TextAfter));
        Assert.Equal(1, ends);

        string TextAfter(float seconds)
        {
            now += seconds;
            TimeControl.Update();
            Step();
            return text.Value;
        }
    }

    [Theory]
    [InlineData(Language.jaJP, "5月1日(月) 12:30まで", "4月30日(日) 24:00まで")]
    [InlineData(Language.zhTW, "至5月1日(一) 12:30為止", "至4月30日(日) 24:00為止")]
    [InlineData(Language.koKR, "5월 1일(월) 12:30까지", "5월 1일(월) 00:00까지")]
    public void Ends_are_written_in_the_language_of_the_player(Language language, string noon, string midnight)
    {
        LocaleControl.Open();
        LocaleControl.LanguageCode = (short)language;
        Assert.Equal(noon, TimeControl.EndTimeFormat(new(2023, 5, 1, 12, 30, 0), false, false));
        // Midnight is 24:00 of the day before in Japanese and Chinese, but 00:00 of the day itself
        // in Korean.
        Assert.Equal(midnight, TimeControl.EndTimeFormat(new(2023, 5, 1), false, false));
    }

    [Fact]
    public void Remaining_times_name_their_two_largest_units()
    {
        LocaleControl.Open();
        // Less than a minute gives no text, and smaller units are cut off, not rounded.
        Assert.Equal(["", "あと1分5秒", "あと1時間0分", "あと2日3時間"],
            new[] { new TimeSpan(0, 0, 59), new(0, 1, 5), new(1, 0, 5), new(2, 3, 4, 5) }.Select(TimeControl.GetTimeString));
        Assert.Equal((new DateTime(2023, 5, 1), DateTime.MinValue), (TimeControl.IntConvertToDate(202305), TimeControl.IntConvertToDate(2023)));
        // Newer culture data puts a narrow no-break space before PM, which is made a plain one
        // here.
        Assert.Equal("May 1 (Mon) 3 PM", TimeControl.TimeFormat(new(2023, 5, 1, 15, 0, 0)).Replace('\u202F', ' '));
    }
}
