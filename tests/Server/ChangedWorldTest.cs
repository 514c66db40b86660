using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The world changes under a player, who keeps everything else.</summary>
public sealed class ChangedWorldTest : CallTest
{
    private Server.Calls.LumLeague League => new(call);

    [Fact]
    public void Nothing_asks_for_a_song_that_was_taken_out()
    {
        Begin("2026-12-21T12:00");
        int[] Songs() => Array.ConvertAll(League.getWeekPlayMusic().musicList, static it => it.music);
        int[] before = Songs();
        foreach (short song in before)
            call.Player.Records.Add(song, "202612", new(500_000, ScoreGrade.EASY_ONE_STAR, false, call.Time.Now, 107, true), []);
        GoTo("2026-12-23T12:00");
        int today = before[2];
        call.World.Find<MusicData>(today)!.isHidden = true;
        Assert.NotNull(new Server.Calls.Game(call).getStageStatus());
        Assert.Equal([.. before[..2], .. before[3..]], Songs().Except(Songs()[2..3]));
        Assert.DoesNotContain(today, Songs());
        League.vexaStageStart(day: 3, Difficult.EASY, 0);
    }

    [Fact]
    public void A_card_without_its_set_keeps_none_out_of_the_deck()
    {
        const int Known = 180200, Gone = 180900;
        Begin();
        call.Player.Cards.Owned.AddRange([new() { objectID = 1, cardID = Known }, new() { objectID = 2, cardID = Gone, isEquip = true }]);
        new Server.Calls.CardInventory(call).equip(1);
        Assert.True(call.Player.Cards.Owned[0].isEquip);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Assert.Throws<Refusal>(() => new Server.Calls.CardInventory(call).equip(2)).Code);
    }
}
