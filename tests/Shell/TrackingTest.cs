/*
 * Checks what analytics is told about a player: amounts as ranges, leagues as names, and received
 * items as one event line. The first two tests call pure lookups, while the last one listens to
 * Log.Written and needs a settings file in the test's home.
 */
namespace Lumora.Tests.Shell;

public sealed class TrackingTest : ShellTest
{
    [Theory]
    [InlineData(0, "0~100")]
    [InlineData(100, "0~100")]
    [InlineData(101, "101~300")]
    [InlineData(301, "301~")]
    public void What_a_player_has_is_told_in_ranges(int value, string range) => Assert.Equal(range, TrackingBusinessControl.RangeOf(value, [100, 300]));

    [Theory]
    [InlineData(0, "bronze 01")]
    [InlineData(5, "silver 03")]
    [InlineData(11, "platinum 03")]
    [InlineData(12, "")]
    public void Classes_have_names(int league, string name) => Assert.Equal(name, TrackingBusinessControl.NameOfClass(league));

    [Fact]
    public void What_comes_is_told_by_its_reason_and_only_to_those_who_asked()
    {
        ProvideControl.Data[] given =
        [
            new(new() { tag = "takeAttachment", item = PaymentCategory.DIAMOND, quantity = 30 }),
            new(new() { tag = "takeAttachment", item = PaymentCategory.FREE_DIAMOND, quantity = 20 }),
            new(new() { tag = "takeAttachment", item = PaymentCategory.PROFILE, quantity = 1 }),
        ];
        List<string> lines = [];
        void Listen(LogLevel level, string line) => lines.Add(line);
        Log.Written += Listen;
        // No settings ask for analytics yet, so this call must add no line.
        TrackingBusinessControl.SendProvideList(given);
        WriteHome("settings.json", """{ "analytics": true }""");
        TrackingBusinessControl.SendProvideList(given);
        Log.Written -= Listen;
        // Both kinds of diamond are summed into one event, 30 + 20 = 50, and the profile item adds
        // nothing to it.
        Assert.Equal(["event 01_economy earnDia message quantity=50 PAID_message=30 FREE_message=20"], lines);
    }
}
