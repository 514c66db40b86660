/*
 * Checks how typed readers treat tables that are closed, incomplete or hold unusable values. The
 * tests fill the static Storage tables by hand with a few rows, or open the shipped configuration,
 * and then ask ConfigControl, CommonControl and InputControl for values. A reader gives its
 * default or a neutral value where a table or a cell has nothing for it, so callers need no check
 * of their own.
 */
namespace Lumora.Tests.Shell;

public class ConfigControlTest : ShellTest
{
    /// <summary>
    /// The rows are keyed by code32, the same number that Row makes from the enum member.
    /// </summary>
    private static void Open(params GameConfigData[] rows) => Storage<int, GameConfigData>.Open(rows, static row => row.code32);

    /// <summary>
    /// A column that is left out stays null, which the readers take as missing and not as zero or
    /// false.
    /// </summary>
    private static GameConfigData Row(GameConfig key, string? text = null, int? number = null, float? real = null, bool? flag = null) =>
        new() { code32 = (int)key, stringValue = text, integerValue = number, floatValue = real, booleanValue = flag };

    [Fact]
    public void Readers_fall_back_from_type_to_type_and_then_to_the_default()
    {
        // No table is open yet, so the default comes back.
        Assert.Equal(5, ConfigControl.GetSafe(5, GameConfig.LIFE_GAUGE));
        Open(Row(GameConfig.LIFE_GAUGE, number: 7, real: 2.5f), Row(GameConfig.RP_BONUS, real: -2.7f), Row(GameConfig.DIA_IMAGE, text: ""),
            Row(GameConfig.APP_SIZE, text: "FF000080"), Row(GameConfig.APRIL_FOOL_START_PERIOD, "2023-04-01"),
            Row(GameConfig.APRIL_FOOL_END_PERIOD, "2023-04-02 12:00"));

        // With both numbers present each reader takes its own type: 7 as an integer and 2.5 as a
        // float.
        Assert.Equal((7, 2.5f, 2.5f), (ConfigControl.GetSafe(0, GameConfig.LIFE_GAUGE), ConfigControl.GetSafe(0f, GameConfig.LIFE_GAUGE),
            ConfigControl.GetSafeValue(0f, GameConfig.LIFE_GAUGE)));
        // The row has a float alone. GetSafe falls back to it and cuts -2.7 to -2, while
        // GetSafeValue stays with its own type and returns the default 9.
        Assert.Equal((-2, 9, -2L), (ConfigControl.GetSafe(0, GameConfig.RP_BONUS), ConfigControl.GetSafeValue(9, GameConfig.RP_BONUS),
            ConfigControl.GetSafe(0L, GameConfig.RP_BONUS)));
        // An empty text counts as missing, so "x" comes back instead of "".
        Assert.Equal(("x", true), (ConfigControl.GetSafe("x", GameConfig.DIA_IMAGE), ConfigControl.GetSafe(true, GameConfig.DIA_IMAGE)));
        // The text is read as hexadecimal pairs in the order red, green, blue, alpha; 80 is 128.
        Assert.Equal(new Color32(255, 0, 0, 128), ConfigControl.GetSafe(Color32.White, GameConfig.APP_SIZE));

        (DateTime, DateTime) none = default;
        Assert.Equal((new(2023, 4, 1), new(2023, 4, 2, 12, 0, 0)),
            ConfigControl.GetSafeEventAt(none, GameConfig.APRIL_FOOL_START_PERIOD, GameConfig.APRIL_FOOL_END_PERIOD));
        // One unusable end discards the whole period, although its start is a sound date. Here the
        // end is empty, below it is a text that is no date.
        Assert.Equal(none, ConfigControl.GetSafeEventAt(none, GameConfig.APRIL_FOOL_START_PERIOD, GameConfig.DIA_IMAGE));
        Assert.Equal(none, ConfigControl.GetSafeEventAt(none, GameConfig.APRIL_FOOL_START_PERIOD, GameConfig.APP_SIZE));
    }

    [Fact]
    public void The_shipped_configuration_names_its_keys_rightly()
    {
        ConfigControl.Open();
        Assert.Empty(Errors);
        Assert.Equal((10f, "[901,902]"), (ConfigControl.GetSafe(0f, GameConfig.TIMER_TIME_SYNC), ConfigControl.GetSafe("", GameConfig.CARD_BOOK_BADGE_GO)));
        // The first three lines are no data rows. After them the first column must name the enum
        // member whose number is in the second.
        foreach (string line in File.ReadLines(Path.Combine(AppFolders.Assets, "data", "game_config_builtin.csv")).Skip(3))
            Assert.True(Enum.TryParse(line.Split(',')[0], out GameConfig key) && (int)key == int.Parse(line.Split(',')[1]), line);
        Assert.All(Storage<int, GameConfigData>.Values, static row =>
            Assert.True(row.stringValue is not null || row.integerValue is not null || row.floatValue is not null || row.booleanValue is not null,
                row.code32.ToString()));
    }

    [Fact]
    public void Common_values_and_character_ranges_answer_neutrally_while_closed()
    {
        Assert.Equal(("", 0, false), (CommonControl.GetString(3, 0), CommonControl.GetValue(3, 0), InputControl.IsVaild('a')));
        Storage<short, CommonData>.Open([new() { code = 3, value2 = 5, strValue1 = "x" }], static row => row.code);
        // The limits are hexadecimal character codes, so 61 to 7A is a to z. The second row cannot
        // be read; it must cost one error and leave the first row working.
        Storage<short, InputCharRangeData>.Open([new() { code = 1, min = "61", max = "7A" }, new() { code = 2, min = "?", max = "" }], static row => row.code);
        CommonControl.Open();
        InputControl.Open();
        // The index counts from zero: 1 reads value2, and 2 finds no value and gives 0.
        Assert.Equal(("x", 5, 0), (CommonControl.GetString(3, 0), CommonControl.GetValue(3, 1), CommonControl.GetValue(3, 2)));
        Assert.Equal((true, false), (InputControl.IsVaild('z'), InputControl.IsVaild('Z')));
        Assert.Single(Errors);
        CommonControl.Close();
        InputControl.Close();
    }
}
