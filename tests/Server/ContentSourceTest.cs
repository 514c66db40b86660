/*
 * Checks how content written as CSV, time expressions and formulas turns into values. Write puts a
 * small things.csv into the source folder; SourceTable splits it into rows and RecordReader fills
 * a record from a row, placing texts and picture addresses in the WorldDraft. SourceTime and
 * Formula are tested directly, without a file. Write redirects the static AppFolders.Assets, so
 * Dispose has to put it back for whatever runs next in the process.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class ContentSourceTest : EngineTest
{
    /// <summary>
    /// Captured when the test object is built, before Write can change the static folder.
    /// </summary>
    private readonly string assets = AppFolders.Assets;

    public override void Dispose()
    {
        AppFolders.Assets = assets;
        base.Dispose();
    }

    private static void Write(string text)
    {
        // Has to come before SourceTable.Folder is used, so that things.csv doesn't land among the
        // real assets.
        AppFolders.Assets = AppFolders.Persistent;
        Directory.CreateDirectory(SourceTable.Folder);
        File.WriteAllText(Path.Combine(SourceTable.Folder, "things.csv"), text);
    }

    [Theory]
    [InlineData("code,price\n1,ten", "things.csv(2): error SOURCE: price is \"ten\"")]
    [InlineData("# notes\n\ncode,price\n1,5\n2,5,6", "things.csv(5): error SOURCE: there are 3 cells for 2 columns")]
    [InlineData("code,colour\n1,red", "things.csv(2): error SOURCE: CardSellData has no column colour")]
    [InlineData("code,price\n70000,5", "things.csv(2): error SOURCE: code is \"70000\"")]
    public void A_fault_names_its_file_and_line(string text, string message)
    {
        Write(text);
        RecordReader<CardSellData> reader = new(new WorldDraft(default, new AddressBook("")));
        // Select is lazy, so ToArray is what makes the reader run inside Assert.Throws.
        Assert.Contains(message, Assert.Throws<SourceException>(() => SourceTable.Read("things").Select(reader.Read).ToArray()).Message);
    }

    [Theory]
    [InlineData("5,1 card\n6,2 cards\n5,3 cards", "things.csv(4): error SOURCE: day is \"5\"")]
    [InlineData("five,1 card", "things.csv(2): error SOURCE: day is \"five\"")]
    public void Lines_that_are_looked_up_differ(string lines, string message)
    {
        Write($"day,rewards\n{lines}");
        Assert.Contains(message, Assert.Throws<SourceException>(static () => SourceTable.ReadBy<int>("things", "day")).Message);
    }

    [Fact]
    public void Cells_become_texts_pictures_and_times()
    {
        WorldDraft world = new(new DateOnly(2026, 12, 23), new AddressBook("http://here/"));
        // The quotes keep the comma inside the description, " | " parts its languages, and the
        // empty sellEndAt must become null.
        Write("code,lobbyBgID,description,sellStartAt,sellEndAt,price,analyticsData\n1,5,\"夜, 星 | 夜 | 밤\",today-1,,2.5,/icon/star/10");
        LobbyBgStoreData row = new RecordReader<LobbyBgStoreData>(world).Read(SourceTable.Read("things").Single());
        Assert.Equal((1, 5, 2.5, null), (row.code, row.lobbyBgID, row.price, row.timeEndAt));
        Assert.Equal(ServerTime.Start(new DateOnly(2026, 12, 22)), row.timeStartAt);
        // The record holds a code rather than the words; the words are found in the world's texts
        // under that code.
        Assert.Equal("夜, 星", world.Texts.Rows.Single(text => text.code32 == row.description).jaJP);
        Assert.StartsWith("http://here/icon/star/10.png?v=", world.Addresses.Rows.Single(address => $"{address.code64}" == row.analyticsData).url);
    }

    /// <summary>
    /// Today is Wednesday 2026-12-23 and "first" is 2026-12-20. A date without a year is the latest
    /// one that isn't after today: 04-09 stays in 2026, but 12-24 would be tomorrow and so falls in
    /// 2025. "week" is the Monday and "sunday" the end of the same week.
    /// </summary>
    [Theory]
    [InlineData("2026-04-09", "2026-04-09")]
    [InlineData("04-09", "2026-04-09")]
    [InlineData("04-09+3", "2026-04-12")]
    [InlineData("12-24", "2025-12-24")]
    [InlineData("today+9 18:30", "2027-01-01 18:30")]
    [InlineData("week", "2026-12-21")]
    [InlineData("sunday", "2026-12-27")]
    [InlineData("month-1", "2026-11-01")]
    [InlineData("first+1", "2026-12-21")]
    [InlineData("soon", null)]
    [InlineData("today+x", null)]
    public void Times_move_with_the_day(string text, string? expected)
    {
        Assert.Equal(expected is not null, SourceTime.TryParse(text, new DateOnly(2026, 12, 23), new DateOnly(2026, 12, 20), out long time));
        if (expected is not null)
            Assert.Equal(ServerTime.Parse(expected)?.ToUnixTimeMilliseconds(), time);
    }

    /// <summary>
    /// The power binds first: 3 * 16 / 8 + 2 is 8. A true comparison counts as 1, so 5 - 1 * 2 is
    /// 3. Subtraction runs from the left: 4 + 3 - 8 - 1 is -2.
    /// </summary>
    [Theory]
    [InlineData("2 + 3 * 4 ^ 2 / 8", 8)]
    [InlineData("min(10, a) - (a > 3) * 2", 3)]
    [InlineData("round(7 / 2) + floor(7 / 2) - 8 - 1", -2)]
    public void Formulas_follow_the_usual_order(string text, double value) => Assert.Equal(value, new Formula(text).Of(("a", 5)));

    /// <summary>
    /// Parsing and evaluation both stand inside the lambda, so the fault may show in either; "b"
    /// fails because only a is given a value.
    /// </summary>
    [Theory]
    [InlineData("2 +")]
    [InlineData("(2")]
    [InlineData("min(2)")]
    [InlineData("2 3")]
    [InlineData("b")]
    public void A_wrong_formula_says_so(string text) => Assert.Throws<FormatException>(() => new Formula(text).Of(("a", 5)));
}
