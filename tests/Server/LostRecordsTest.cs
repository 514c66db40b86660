/*
 * Damages the saved areas of a player one at a time and checks what the next entry makes of it.
 * For each area the test breaks the JSON in the store and lets Look enter twice. Both entries
 * share that store, so the first has to mend and save the area, or the second would tell of the
 * loss again.
 */
using System.Reflection;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class LostRecordsTest : CallTest
{
    [Fact]
    public void Whatever_record_is_damaged_begins_as_a_new_player_has_it_and_leaves_the_others_alone()
    {
        const int Player = 1000;
        PropertyInfo[] areas = [.. typeof(PlayerState).GetProperties().Where(static it => it.Name != nameof(PlayerState.Id))];
        Begin();
        call.Store.Execute("INSERT INTO player (id, nickname, created) VALUES (?1, 'ルミ', 1)", Player);
        call.Player.Me.tutorialStep = TutorialStep.PROFILE_SETTING;
        NewPlayer.GiveCards(call);
        call.Save();
        // Were the counts different, the loop below could pass over an area of PlayerState.
        Assert.Equal(areas.Length, LostRecords.Names.Count);
        foreach ((string area, int name) in LostRecords.Names)
        {
            call.Store.Execute("INSERT OR REPLACE INTO state (player, area, json) VALUES (?1, ?2, '{\"object')", Player, area);
            Assert.Equal([name], Look());
            // One deleted row proves that the broken text was kept unchanged under the area's name
            // with ".damaged" behind it.
            Assert.Equal(1, call.Store.Execute("DELETE FROM state WHERE player = ?1 AND area = ?2 AND json = '{\"object'", Player, $"{area}.damaged"));
            Assert.Equal([], Look());
        }

        // Which texts the game is told.
        object?[] Look()
        {
            call = new(call.Store, call.Time, call.World, call.People);
            call.Enter(Player);
            // The values are thrown away: the reading itself is what matters, so that no area is
            // left untouched before the save.
            foreach (PropertyInfo area in areas)
                area.GetValue(call.Player);
            call.Save();
            Player me = call.Player.Me;
            Assert.Equal((Player, "ルミ", TutorialStep.PROFILE_SETTING), (me.objectID, me.nickname, me.tutorialStep));
            Assert.Contains(call.Player.Cards.Owned, it => call.World.Find<CardData>(it.cardID)!.material == 0);
            Assert.NotEmpty(call.Player.Things.Codes(PaymentCategory.LIVE_THEME_CARD));
            Assert.NotEmpty(call.Player.Mail.Messages);
            return [.. call.Pushes.Where(static it => it.method == "recordsLost").SelectMany(static it => it.paramz!)];
        }
    }
}
