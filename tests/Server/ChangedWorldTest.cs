/*
 * Changes the sources or the songs of the world between two visits and checks what the player
 * still has, what joins in and when, and how faults are reported. The usual path is Begin with
 * sound sources, OpenSources to work on a copy of them, an edit by a helper, and then GoTo or a
 * draft, which builds a new world from the edited files. The folder of the assets is shared by the
 * whole process, so Dispose has to set it back. Some tests leave the files alone and alter the
 * loaded world, the stored texts or the player's own cards instead.
 */
using System.Text.RegularExpressions;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The world changes under a player, who keeps everything else.</summary>
public sealed partial class ChangedWorldTest : CallTest
{
    /// <summary>
    /// The code given to added lines. It must be free in the sources used, for a code that is there
    /// twice is refused as a fault.
    /// </summary>
    private const short Added = 90;

    /// <summary>
    /// Noted before a test can redirect the folder; Dispose sets it back and OpenSources copies
    /// from it.
    /// </summary>
    private readonly string assets = AppFolders.Assets;

    private Server.Calls.LumLeague League => new(call);

    /// <summary>What the player has begun and found, in the words of the world.</summary>
    private IEnumerable<string> Kept
    {
        // Written as titles and not as codes: if an added line shifted the numbers, progress would
        // appear under another title and the comparison would show it.
        get
        {
            // Looked up by pass for the rewards below. Tiers count from 1 and the list of what was
            // taken from 0, so tier 1 is found at index 0.
            Dictionary<short, StarPassStateInfo> passes = new Server.Calls.StarPass(call).getPassStatus().ToDictionary(static it => it.starPassID);
            // A mission is looked for among those of events, then among those of passes. One found
            // in neither still counts with its progress, but with an empty title.
            return
            [
                .. new Missions(call).List(Enum.GetValues<MISSION_CATEGORY_TYPE>()).Where(static it => it.progress > 0)
                    .Select(it => (it.progress, Row: (MissionAsset?)call.World.Find<EventMissionData>(it.code) ?? call.World.Find<PassMissionData>(it.code)))
                    .Select(static it => $"{it.progress} of {it.Row?.titleLocale}"),
                .. call.World.Current<EventManagementData>().Select(static it => $"{it.eventCode} {it.eventNameLocale}"),
                .. call.World.Current<AttendanceManagementData>().Select(static it => $"{it.code} {it.attendanceTitleLocale}"),
                .. call.World.Rows<FreePassRewardData>()
                    .Where(it => passes.TryGetValue(it.starPassID, out StarPassStateInfo? pass) && pass.tierRewards![it.passTier - 1].freePassReward)
                    .Select(static it => $"{it.reward}"),
                .. new OwnShop(call).Today.storeList.Select(it => $"{call.World.Find<MyStoreData>(it.myStoreDataCode)!.productBgImage[0]}"),
            ];
        }
    }

    public override void Dispose()
    {
        // The folder goes back first, since the copy lies inside the one that the base class
        // deletes. Left as it was, later tests would look for assets that are gone.
        AppFolders.Assets = assets;
        base.Dispose();
    }

    /// <summary>Lets the test write the sources of the world.</summary>
    private void OpenSources()
    {
        // Runs after Begin and before the first edit, so that the edits land in the copy. It works
        // once in a test: a second time the files would already exist and the copying would fail.
        string copy = Path.Combine(AppFolders.Persistent, "assets");
        foreach (string file in new[] { "art", "data", "world" }
            .SelectMany(it => Directory.GetFiles(Path.Combine(assets, it), "*", SearchOption.AllDirectories)))
        {
            string path = Path.Combine(copy, Path.GetRelativePath(assets, file));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(file, path);
        }
        // Switched only when the copy is complete, as worlds built from here on read it.
        AppFolders.Assets = copy;
    }

    /// <summary>
    /// Takes the name without its ending, and with its folder where there is one, as in
    /// "tables/MissionData".
    /// </summary>
    private static string FileOf(string source) => Path.Combine(SourceTable.Folder, $"{source}.csv");

    /// <summary>Adds a line above one like it, with a code of its own or with the day on which it was added.</summary>
    private static void AddLine(string source, string like, string? day = null)
    {
        List<string> lines = [.. File.ReadAllLines(FileOf(source))];
        // Takes the first line that begins so. If there is none, the place is -1 and the next step
        // throws, so a mistyped beginning does not pass unseen.
        int place = lines.FindIndex(it => it.StartsWith(like, StringComparison.Ordinal));
        // Without a day "missions,2,…" becomes "missions,90,…"; the braces around the 1 keep it
        // from being read together with the 90 as one group number. With a day the copy keeps its
        // beginning and gets ",2026-12-23" at its end.
        lines.Insert(place, day is null ? Code().Replace(lines[place], $"${{1}}{Added}") : $"{lines[place]},{day}");
        File.WriteAllLines(FileOf(source), lines);
    }

    /// <summary>Leaves so many of each line like this.</summary>
    private static void Repeat(string source, string like, int times) => File.WriteAllLines(FileOf(source), File.ReadAllLines(FileOf(source))
        .SelectMany(it => Enumerable.Repeat(it, it.StartsWith(like, StringComparison.Ordinal) ? times : 1)));

    /// <summary>Says of lines when they were added.</summary>
    private static void Date(string source, string day, params string[] lines) => File.WriteAllLines(FileOf(source), File.ReadAllLines(FileOf(source))
        .Select(it => lines.Contains(it.Split(',')[0]) ? $"{OwnDay().Replace(it, "")},{day}" : it));

    /// <summary>
    /// A day that already ends the line. Date cuts it off before it adds its own, so the line does
    /// not end with two.
    /// </summary>
    [GeneratedRegex(@",\d{4}-\d\d-\d\d$")]
    private static partial Regex OwnDay();

    /// <summary>
    /// Finds the code at the start of a line, behind a kind in small letters if there is one: the 2
    /// in "main,2," and the 8 in "8,". The kind is kept as the first group.
    /// </summary>
    [GeneratedRegex(@"^([a-z]+,)?\d+(?=,)")]
    private static partial Regex Code();

    [Fact]
    public void Lines_that_are_added_leave_players_what_they_have()
    {
        const string Day = "2026-12-23T12:00", Today = "2026-12-23";
        Begin(Day);
        // Clearing the visible songs gives missions some progress, without which Kept would have
        // little to compare.
        foreach (MusicData song in call.World.Rows<MusicData>().Where(static it => !it.isHidden))
            call.Did(Deed.SongCleared, song, Difficult.HARD);
        foreach (StarPassStateInfo pass in new Server.Calls.StarPass(call).getPassStatus())
        {
            // Enough points to reach tiers in each pass, whose rewards are then taken. After this
            // nothing waits, so what waits at the end can only come from the change.
            call.Grant("", new Goods(PaymentCategory.TIER_POINT, 20_000, pass.starPassID));
            new SeasonPasses(call).TakeAll(pass.starPassID);
        }
        // Copied out now, because Kept reads the present call and GoTo is about to replace it.
        string[] before = [.. Kept];
        OpenSources();
        AddLine("event-missions", "missions,2,");
        AddLine("pass-missions", "8,");
        AddLine("pass-tiers", "main,2,");
        AddLine("own-shop", "0,");
        AddLine("events", "missions,", Today);
        AddLine("calendars", "week,", Today);
        // The same minute as before: only the files differ, so a difference in the result comes
        // from them and not from the clock.
        GoTo(Day);
        // Looks in one direction only: nothing from before may be missing, while new entries are
        // welcome.
        Assert.Empty(before.Except(Kept));
        // The added tier lies within what the player had already reached, so its reward waits; a
        // tier taken earlier must not wait again.
        Assert.Equal([Added], call.Player.Pass.Seasons.Values.SelectMany(static it => it.Waiting).Select(static it => it.Tier).Distinct());
    }

    /// <summary>
    /// 23 December 2026 is a Wednesday. What was added then joins the day from the 24th and the
    /// week from Monday the 28th, never the day or week already running.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23", false, false)]
    [InlineData("2026-12-24", true, false)]
    [InlineData("2026-12-28", true, true)]
    public void What_was_added_takes_part_in_the_days_and_weeks_after_it(string day, bool isInDay, bool isInWeek)
    {
        const string Added = "2026-12-23";
        const int Orbina = 18, GroupOfDay = 2, OfDay = 1, GroupOfWeek = 102, OfWeek = 101;
        Begin($"{Added}T12:00");
        OpenSources();
        // Songs of groups above 18 are dated as new. Until they join, 18 is the latest group left,
        // which is what the two missions about a group then ask for.
        string[] newer = [.. call.World.Rows<MusicData>().Where(static it => it.group > Orbina).Select(static it => $"{it.code}")];
        Date("songs", Added, newer);
        // The two missions themselves also get the day, so they are missing from the lists until
        // their day or week comes.
        Date("tables/MissionData", Added, $"{OfDay}", $"{OfWeek}");
        GoTo($"{day}T12:00");

        MissionInfo[] missions = new Missions(call).List(MISSION_CATEGORY_TYPE.Daily, MISSION_CATEGORY_TYPE.Weekly);
        Assert.Equal((isInDay, isInWeek), (missions.Any(static it => it.code == OfDay), missions.Any(static it => it.code == OfWeek)));
        bool IsOfOrbina(int mission) => missions.Single(it => it.code == mission).conditionScript!.Value.GetProperty("group").GetInt32() == Orbina;
        Assert.Equal((!isInDay, !isInWeek), (IsOfOrbina(GroupOfDay), IsOfOrbina(GroupOfWeek)));
        Assert.Equal(isInWeek, League.getWeekPlayMusic().musicList.Any(it => newer.Contains($"{it.music}")));
        // Rivals are worked out for a given week, so the same question can be put for the week now
        // running and for the one before.
        bool AreHeard(DateOnly week) => new Rivals(call, week).Strongest(10, 5, long.MaxValue).SelectMany(static it => it.Songs)
            .Any(it => newer.Contains($"{it.MusicID}"));
        // The reward of the week before may still wait.
        Assert.Equal((isInWeek, false), (AreHeard(call.Time.Week), AreHeard(call.Time.Week.AddDays(-7))));
    }

    /// <summary>
    /// Two copies of a line stand for a double entry and none for a missing one; the last text is
    /// part of the message expected.
    /// </summary>
    [Theory]
    [InlineData("gifts", "Lobby,", 2, "place is \"Lobby\", as in a line above")]
    [InlineData("mails", "following,1,", 2, "code is \"1\", as in a line above")]
    [InlineData("calendars", "return,", 2, "kind is \"return\", as in a line above")]
    [InlineData("events", "festival,", 0, "no line has the kind \"festival\"")]
    public void A_source_tells_which_line_it_lacks_or_has_twice(string source, string line, int times, string fault)
    {
        // The player begins while the sources are still sound; with the fault in place, building
        // this first world would fail already.
        Begin();
        OpenSources();
        Repeat(source, line, times);
        Assert.Contains(fault, Assert.Throws<SourceException>(static () => GameWorld.Draft("http://here/", new(2026, 12, 23))).Message);
    }

    /// <summary>
    /// The message names the line that cannot be fulfilled, which need not be in the edited file: a
    /// group 99 written into MissionDetailData is reported at the pass mission that asks for it. A
    /// leading line break in the text ties it to the start of a line, which lets the message be
    /// checked for an exact line number.
    /// </summary>
    [Theory]
    [InlineData("tables/MissionDetailData", "33,artist_clear_none_difficult,\"{\"\"group\"\":18", "33,artist_clear_none_difficult,\"{\"\"group\"\":99",
        @"pass-missions\.csv\(\d+\): .*asks is ""33"", .* group 99")]
    [InlineData("tables/MissionDetailData", "\"\"music\"\":1004}", "\"\"music\"\":999}", @"MusicContentsData\.csv\(\d+\): .* music 999")]
    [InlineData("tables/MissionDetailData", "{\"\"group\"\":0}", "{\"\"grup\"\":0}", @"MissionData\.csv\(\d+\): .* grup 0")]
    [InlineData("tables/MissionData", "1,0,1,3,", "1,0,999,3,", @"MissionData\.csv\(\d+\): .*conditionCode is ""999""")]
    [InlineData("tables/MissionData", "\n1,0,1,3,", "\n1,0,,3,", @"MissionData\.csv\(4\): .*conditionCode is """"")]
    [InlineData("tables/MissionData", "\n1,0,1,3,", "\n1,0,1,0,", @"MissionData\.csv\(4\): .*value is ""0""")]
    [InlineData("tables/MissionDetailData", "\"{\"\"group\"\":0}\"", "group", @"MissionDetailData\.csv\(9\): .*conditionScript is ""group""")]
    [InlineData("event-missions", "event_clear_count,1,", "event_clear_count,-1,", @"event-missions\.csv\(\d+\): .*times is ""-1""")]
    [InlineData("gifts", "Lobby,8", "Lobby,-8", @"gifts\.csv\(\d+\): .*hours is ""-8""")]
    public void A_mission_or_gift_that_nobody_can_have_names_its_line(string source, string text, string other, string fault)
    {
        Begin();
        OpenSources();
        // A text that is not found changes nothing; the draft then succeeds and the test fails for
        // want of an exception.
        File.WriteAllText(FileOf(source), File.ReadAllText(FileOf(source)).Replace(text, other));
        Assert.Matches(fault, Assert.Throws<SourceException>(static () => GameWorld.Draft("http://here/", new(2026, 12, 23))).Message);
    }

    [Fact]
    public void Pages_for_a_day_that_all_came_today_wait_for_tomorrow()
    {
        Begin();
        OpenSources();
        // The daily pages now all date from the 23rd. On that day none can be shown, on the 24th
        // one appears in each language, and the two counts differ by just that.
        File.WriteAllText(FileOf("news"), PageForDay().Replace(File.ReadAllText(FileOf("news")), "$1,2026-12-23,"));
        int CountOn(int day) => GameWorld.Draft("http://here/", new(2026, 12, day)).Rows<News>().Count;
        Assert.Equal(CountOn(23) + Enum.GetValues<Language>().Length, CountOn(24));
    }

    /// <summary>
    /// Finds the day of a daily page, filled in or empty, by the three commas that end the line
    /// after it. The last two are only looked at, so they survive the replacement, as does a
    /// carriage return.
    /// </summary>
    [GeneratedRegex(@"^(daily,.*),[-\d]*,(?=,,\r?$)", RegexOptions.Multiline)]
    private static partial Regex PageForDay();

    [Fact]
    public void A_damaged_memory_of_texts_holds_no_world_up()
    {
        const string Day = "2026-12-23T12:00";
        Begin(Day);
        // Asking for the manifest is what writes the file of texts; the value itself is not
        // needed.
        _ = call.World.Manifest;
        string file = Path.Combine(AppFolders.Persistent, "server", "texts.json"), whole = File.ReadAllText(file);
        // Puts null in place of the first text, which leaves valid JSON with a hole in it.
        File.WriteAllText(file, AnyText().Replace(whole, "$1null", count: 1));
        GoTo(Day);
        _ = call.World.Manifest;
        // The new world has to fill the hole and write the file again; its length is compared, not
        // its content.
        Assert.Equal(whole.Length, File.ReadAllText(file).Length);
    }

    [GeneratedRegex(@"("":)\{[^}]*\}")]
    private static partial Regex AnyText();

    [Fact]
    public void A_letter_keeps_its_picture_and_its_words()
    {
        const string Day = "2026-12-23T12:00";
        Begin(Day);
        // Follows the numbers in the letters to their Japanese texts, as a game would. A number
        // that leads nowhere gives "lost", so the comparison below fails on it. Ten digits can
        // exceed an int, hence the long.
        string[] Words() => [.. new Letters(call).Current.SelectMany(static it => Text().Matches(Json.Write(it)))
            .Select(it => call.World.Find<LocaleData>(long.Parse(it.Groups[1].Value))?.jaJP ?? "lost")];
        string[] before = Words();
        Message letter = call.Player.Mail.Messages.Single(static it => it.description.StartsWith('{'));
        // Remembers the number valid in this world, to be put out of date and then expected back
        // when the letters are read.
        string image = Picture().Match(letter.description).Value;
        // An earlier version had other numbers.
        letter.description = letter.description.Replace(image, "2094");
        Assert.Contains(image, new Letters(call).Current.Single(it => it == letter).description);
        OpenSources();
        // Takes the source of the first mail away entirely: a letter already delivered must still
        // find its words in the new world.
        Repeat("mails", "first,", 0);
        GoTo(Day);
        Assert.Equal(before, Words());
    }

    [GeneratedRegex(Message.CODE + @"(\d{10})")]
    private static partial Regex Text();

    /// <summary>
    /// Five digits or more right before a quotation mark. The old number 2094 has four, so it would
    /// not be taken for one of today's.
    /// </summary>
    [GeneratedRegex(@"\d{5,}(?="")")]
    private static partial Regex Picture();

    [Fact]
    public void A_game_that_was_open_for_a_week_is_told_to_fetch_its_tables()
    {
        Begin("2026-12-24T12:00");
        int tables = call.World.Manifest.version;
        // Five days after the tables were fetched they still serve; after seven the call is
        // refused until the game fetches new ones.
        Assert.NotEmpty(MissionsAt("2026-12-29T12:00"));
        Assert.Equal(ResponseCode.NEED_ASSET_UPDATE, Assert.Throws<Refusal>(() => MissionsAt("2026-12-31T12:00")).Code);

        MissionInfo[] MissionsAt(string day)
        {
            GoTo(day);
            // GoTo makes a call that knows nothing of the game's tables, so another is built from
            // its parts with the old version, and the player has to enter again.
            call = new(call.Store, call.Time, call.World, call.People) { Tables = tables };
            call.Enter(1000);
            return new Server.Calls.Mission(call).getMissionList();
        }
    }

    [Fact]
    public void Nothing_asks_for_a_song_that_was_taken_out()
    {
        Begin("2026-12-21T12:00");
        int[] Songs() => Array.ConvertAll(League.getWeekPlayMusic().musicList, static it => it.music);
        int[] before = Songs();
        // Gives the player a result for the songs of the week, so that the one to be hidden has a
        // record as well.
        foreach (short song in before)
            call.Player.Records.Add(song, "202612", new(500_000, ScoreGrade.EASY_ONE_STAR, false, call.Time.Now, 107, true), []);
        GoTo("2026-12-23T12:00");
        // The list runs from Monday, so Wednesday the 23rd is at index 2 and is day 3 when the
        // stage starts.
        int today = before[2];
        call.World.Find<MusicData>(today)!.isHidden = true;
        Assert.NotNull(new Server.Calls.Game(call).getStageStatus());
        // Only the third place may change. The other songs stay as they were, so nobody loses a
        // day already played.
        Assert.Equal([.. before[..2], .. before[3..]], Songs().Except(Songs()[2..3]));
        Assert.DoesNotContain(today, Songs());
        // Passes if it does not throw: the day whose song was replaced can still be played.
        League.vexaStageStart(day: 3, Difficult.EASY, 0);
    }

    [Fact]
    public void A_card_without_its_set_keeps_none_out_of_the_deck()
    {
        const int Known = 180200, Gone = 180900;
        Begin();
        // The second card is equipped, but its set is not in the world. Equipping the first has to
        // look past it when it searches for a card of the same artist, while the card itself can
        // no longer be equipped.
        call.Player.Cards.Owned.AddRange([new() { objectID = 1, cardID = Known }, new() { objectID = 2, cardID = Gone, isEquip = true }]);
        new Server.Calls.CardInventory(call).equip(1);
        Assert.True(call.Player.Cards.Owned[0].isEquip);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Assert.Throws<Refusal>(() => new Server.Calls.CardInventory(call).equip(2)).Code);
    }
}
