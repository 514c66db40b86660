/*
 * Checks that the rehearsal popup reports changes of deck and HUD to its callbacks, but not the
 * values it sets while opening.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.PlayFlow;

public class RehearsalTest : ViewsTest
{
    [Fact]
    public void Only_what_the_player_changes_is_told()
    {
        UserControl.Open(new() { objectID = 5 });
        GameControl.SelectedRehearsalHUD = RehearsalHUD.HUD_OFF;
        List<string> told = [];
        var popup = (RehearsalConfigPopup)ViewControl.OpenPopup("Custom/Popup_Rehearsal_Config", new RehearsalConfigPopup.Params
        {
            onEventDeck = (_, index) => told.Add($"deck {index}"),
            onEventHUD = (_, index) => told.Add($"hud {index}"),
        }, null)!;
        // Gives the popup some frames to fill its switches, during which nothing may be reported.
        Step(5);
        Assert.Empty(told);
        popup.deck.ChosenIndex = 1;
        popup.hud.ChosenIndex = 0;
        // Has no callback here, so the list must stay at two entries.
        popup.birthday.ChosenIndex = 1;
        Assert.Equal(["deck 1", "hud 0"], told);
        UserControl.Close();
    }
}
