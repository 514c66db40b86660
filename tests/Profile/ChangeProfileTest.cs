/*
 * Checks the choice of a portrait, from the popup's first selection to the answer after it is
 * cancelled. The constructor fills the artist table before ArtistControl opens on it.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Profile;

public sealed class ChangeProfileTest : ViewsTest
{
    public ChangeProfileTest()
    {
        LocaleControl.Open();
        Storage<int, ArtistData>.Open([Artist(18000, true), Artist(18001, false), Artist(18002, true)], static it => it.code32);
        ArtistControl.Open();
    }

    private static ArtistData Artist(int code, bool hasPortrait) => new() { code32 = code, isProfileImage = hasPortrait };

    [Theory]
    [InlineData(18002, 1)]
    [InlineData(18001, -1)]
    public void A_portrait_must_be_chosen_and_whoever_thinks_better_of_it_keeps_the_old_one(int before, int selected)
    {
        Flow<(bool, int)> change = ChangeProfileAssist.Open(before, isCancellable: true);
        StepUntil(static () => Popup.Focused is ChangeProfilePopup { IsOpened: true });
        Step(2);
        ChangeProfilePopup popup = (ChangeProfilePopup)Popup.Focused!;
        // Only artists with a portrait have a cell: 18000 is at 0 and 18002 at 1. 18001 has none,
        // so nothing is selected and OK stays disabled.
        Assert.Equal((selected, selected >= 0), (popup.SelectedIndex, popup.BtnOkEnable));
        Click(popup.items.CellAt(0)!.Node);
        Assert.Equal((0, true), (popup.SelectedIndex, popup.BtnOkEnable));
        popup.OnX();
        Step(2);
        // The cell clicked above is dropped and the answer carries the old code.
        Assert.Equal((false, before), change.Answer);
    }
}
