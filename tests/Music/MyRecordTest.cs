/*
 * Drives three parts of the record keeping through their real popups and calls: the player's
 * months for one song, the world record list of a season, and the reward for a month that is over.
 * The constructor opens the tables, logs in and selects the song, which the popups need before
 * they open. Tests then write records through Remember, straight into the player's stored state,
 * and open a popup or send a call that has to bring those records back.
 */
using Lumora.Server;
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Music;

/// <summary>The records of a song, month by month, at the game's own server.</summary>
public sealed class MyRecordTest : RealServerTest
{
    private const short Song = 1001;

    public MyRecordTest()
    {
        OpenTables();
        Assert.Equal(1000, Login());
        GameControl.SelectedMusicCode = Song;
    }

    private static MyRecordInfoPopup Records => World.First<MyRecordInfoPopup>()!;

    /// <summary>Changes what the server knows behind its back.</summary>
    private static T Remember<T>(Func<PlayerState, T> change)
    {
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        // The state belongs to the user who is logged in, so this works only after Login has set
        // UserControl.ObjectID. The change reaches the database with Save, which has to run before
        // the store is disposed.
        PlayerState player = new(store, UserControl.ObjectID);
        T result = change(player);
        player.Save();
        return result;
    }

    [Fact]
    public void Each_month_shows_its_best_score_and_an_earlier_year_those_before()
    {
        int now = TimeControl.CurrentTime.Year;
        Remember(player =>
        {
            // The third row is a decoy: it belongs to song 1002, so its May must stay empty in the
            // records of song 1001.
            player.Records.Months.AddRange([new() { musicID = Song, yearMonth = $"{now}02", highscore = 250_000 },
                new() { musicID = Song, yearMonth = $"{now - 1}03", highscore = 90_000 }, new() { musicID = 1002, yearMonth = $"{now}05", highscore = 1 }]);
            return 0;
        });
        bool isClosed = false;
        MyRecordInfoAssist.Open(() => isClosed = true);
        StepUntil(static () => Popup.Focused is MyRecordInfoPopup);
        Step(60);
        // Items are counted from January at 0: index 1 is February with its 250,000, and index 4
        // is May, whose score stays hidden.
        Assert.Equal((250_000L, true, false), (Records.myRecordInfoItems[1].score.Value, Records.myRecordInfoItems[1].reachedObj.ActiveSelf,
            Records.myRecordInfoItems[4].score.Object.ActiveSelf));
        // The player is new: there is no earlier year to turn to.
        Assert.False(Records.leftButton.Interactable || Records.rightButton.Interactable);
        Popup.Focused!.OnBack();
        StepUntil(() => isClosed);

        // Asking for the year before directly replaces what is held: February is 0 there, not this
        // year's 250,000, and March at index 2 has the 90,000.
        Assert.Equal(1000, AnswerOf(answer => RecordControl.GetMyRecords(answer, Song, now - 1)));
        Assert.Equal((0, 90_000), (RecordControl.myRecords[1].score, RecordControl.myRecords[2].score));
    }

    [Fact]
    public void The_worlds_best_of_a_season_show_their_decks_and_the_players_own_place()
    {
        // The season is asked for instead of written down, so the record below falls into the one
        // that the popup opens with.
        short season = RecordControl.GetCurrentWorldRecordCode();
        Remember(player =>
        {
            player.Records.Months.Add(new() { musicID = Song, yearMonth = "202612", worldRecordHighscore = 5_000_000, seasonCode = season,
                cards = [new() { cardID = CardControl.Map.Keys.First() }] });
            return 0;
        });
        // Null means that the popup has not answered yet, which tells a missing call from an
        // answer of false.
        bool? isAway = null;
        NewWorldRecordAssist.Open(it => isAway = it);
        StepUntil(static () => Popup.Focused is NewWorldRecordPopup);
        NewWorldRecordPopup popup = (NewWorldRecordPopup)Popup.Focused!;
        Step(60);
        WorldRecordItemCellView first = popup.list.CellAt(0)!.Get<WorldRecordItemCellView>()!;
        Assert.Equal(("1", "5,000,000", true, "1位"), (first.rank.Value, first.score.Value, first.selectObj.ActiveSelf, popup.rank.Value));
        // The record was stored with a single card, so the pressed row has to show exactly one,
        // however many card views the cell holds.
        first.Object.Get<Button>()!.Press();
        Step(2);
        Assert.Equal(1, popup.list.CellAt(0)!.Get<WorldRecordItemCellView>()!.cards.Count(static card => card.Object.ActiveInHierarchy));

        // Nobody had played in the season before.
        Assert.False(popup.rightButton.Interactable);
        popup.leftButton.Press();
        // The right button could not be pressed in the newest season, so its waking up shows that
        // the earlier one has arrived.
        StepUntil(() => popup.rightButton.Interactable);
        Assert.Equal(("-", "-"), (popup.rank.Value, popup.score.Value));
        popup.OnBack();
        StepUntil(() => isAway is not null);
        Assert.False(isAway);
    }

    [Fact]
    public void Whoever_opens_the_records_always_hears_of_their_end()
    {
        // With -1 no song is chosen. No frame is stepped before the check, so the callback has to
        // come within Open itself.
        GameControl.SelectedMusicCode = -1;
        bool isClosed = false;
        MyRecordInfoAssist.Open(() => isClosed = true);
        Assert.True(isClosed);
    }

    [Fact]
    public void A_month_that_is_over_has_its_reward_in_the_mailbox_once()
    {
        int before = Remember(static player =>
        {
            player.Records.SeenMonths = ["202001"];
            player.Records.Months.AddRange([.. new short[] { 1001, 1002,
                1003 }.Select(static song => new MyRecord { musicID = song, yearMonth = "202001", highscore = song == 1003 ? 5 : 500_000 })]);
            return player.Mail.Messages.Count;
        });
        // The second round asks for the same month again; a reward given twice would make
        // Assert.Single fail on the messages added since the count was taken.
        for (int i = 0; i < 2; i++)
            Assert.Equal(1000, AnswerOf(GameControl.GetStageStatus));
        Message reward = Assert.Single(Remember(player => player.Mail.Messages[before..]));
        Assert.Equal((PaymentCategory.FREE_RHYTHM_POINT, 3000), (reward.provideItem, reward.quantity));
    }
}
