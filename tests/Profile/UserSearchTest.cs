/*
 * Searches for players by name in InfoUserSearchPopup and checks the order of the results, the way
 * to a player's page and back, and which names are accepted. The popup is opened once in the
 * constructor; Search types a name and waits for the server, and Seen reads the visible rows.
 */
using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Profile;

public sealed class UserSearchTest : ViewsTest
{
    private readonly StandInServer server = new();
    private readonly List<bool> answers = [];
    private readonly InfoUserSearchPopup popup;

    public UserSearchTest()
    {
        LocaleControl.Open();
        InfoUserSearchAssist.Open(answers.Add);
        Step();
        popup = (InfoUserSearchPopup)Popup.Focused!;
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Rows that are not active are skipped, since the list may hold cells without a result.
    /// </summary>
    private string Seen => string.Join(' ', popup.list.Content!.Children.Where(static it =>
        it.Object.ActiveSelf).Select(static it => it.Object.Get<UserSearchItemView>()!.nickname.nickname[0].Value));

    private void Search(string name)
    {
        // Counted before the click, so that the wait below needs a new call and does not end on an
        // earlier one.
        int calls = server.Received.Count;
        popup.InputString = name;
        Step();
        Click(popup.btnOk!.transform!);
        StepUntil(() => server.Received.Count > calls && !LoadingIndicator.IsActive);
    }

    [Fact]
    public void Whoever_has_the_very_name_comes_first_and_a_press_leads_there_and_back()
    {
        server.On("Account.searchUser", new SearchUserInfo[] { new() { nickname = "Lumina" }, new() { nickname = "Lumi", objectID = 7 } });
        Search(" Lumi\u3000");
        // The blank in front and the wide one behind (U+3000) are cut off before the name is sent.
        Assert.EndsWith(",\"Lumi\"]", server.Params("Account.searchUser"));
        // The server gave Lumina first; the exact match is moved ahead of it.
        Assert.Equal("Lumi Lumina", Seen);

        Click(popup.list.CellAt(0)!.Node);
        StepUntil(() => Popup.Focused != popup && !LoadingIndicator.IsActive);
        // The search is only hidden behind the page, not closed, and confirming the page brings it
        // back.
        Assert.True(popup.contentsBase.transform.IsHideTransform());
        Popup.Focused!.OnOk();
        Step(3);
        Assert.False(popup.contentsBase.transform.IsHideTransform());
        popup.OnX();
        Assert.Equal([false], answers);
    }

    [Fact]
    public void Nobody_is_a_result_too_and_told_once()
    {
        server.On("Account.searchUser", Array.Empty<SearchUserInfo>());
        Search("Nobody");
        // The text in the list already tells that there is nobody, so there must be no toast
        // besides.
        Assert.Equal((true, false), (popup.searchViewDefaultText.Object.ActiveSelf, Toast.IsActive));
        Assert.Empty(answers);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("a", false)]
    [InlineData("ab", true)]
    [InlineData("a b", false)]
    [InlineData("a-b", true)]
    [InlineData("そらまめ", true)]
    public void Only_names_that_players_can_have_are_looked_for(string name, bool isValid)
    {
        // A different name first makes the empty one a real change too.
        popup.InputString = "before";
        popup.InputString = name;
        Assert.Equal(isValid, popup.BtnOkEnable);
        popup.OnClick(popup.btnOk!.Button!);
        // With a valid name the popup stays open for the results; a press with an invalid one
        // closes it.
        Assert.Equal(isValid, popup.IsOpened);
    }
}
