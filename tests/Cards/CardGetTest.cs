/*
 * Checks the popup that turns up the cards a player has got. Open shows it with the first cards of
 * a sample inventory and keeps its result in answer, which stays null until the popup closes. The
 * tests then touch it, press buttons or feed keys, and count the open faces with Shown to follow
 * the pages.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Cards;

public sealed class CardGetTest : ViewsTest
{
    private CardGetPopup.Result? answer;

    public CardGetTest() => SampleCards.Open(60);

    /// <summary>Cards whose faces can be seen.</summary>
    private static int Shown => World.All<AppearCardUnitView>().Count(static it => it is { IsRunning: true, IsOpen: true });

    private static CardGetPopup Popup => World.First<CardGetPopup>()!;

    /// <summary>
    /// A refusal text gives the popup a cancel button, and preEquip takes away the one for
    /// equipping.
    /// </summary>
    private void Open(int cards, CardGetPopup.TYPE type, bool preEquip = false, string? refusal = null)
    {
        ViewControl.OpenPopup("Custom/Popup_Card_Get", new CardGetPopup.Params { cards = [.. InventoryControl.CardMap.Values.Take(cards)], itemType = type,
            iconPath = new(WWWFile.TYPE.Texture, ""), preEquip = preEquip, btnCancelText = refusal },
            (_, result) => answer = (CardGetPopup.Result)result);
        Step(20);
    }

    private static void Touch()
    {
        Popup.OnTouch();
        Step(2);
    }

    [Fact]
    public void Cards_of_a_pack_turn_up_page_by_page()
    {
        Open(12, CardGetPopup.TYPE.Premium);
        Step(100);
        Assert.Equal(0, Shown);
        // Nothing turns up before the player acts, and going back counts as such an act here
        // instead of closing the popup.
        Popup.OnBack();
        Step(80);
        // After 80 steps the page is under way but not complete, so the cards come one after
        // another.
        Assert.InRange(Shown, 1, 9);
        StepUntil(static () => Popup.btnNext.Object.ActiveSelf);
        Assert.Equal((10, false), (Shown, Popup.BtnOkVisible));

        Touch();
        StepUntil(static () => Popup.BtnOkVisible);
        // Ten cards fill a page, so 12 leave two for the second, and only there do the final
        // buttons appear.
        Assert.Equal((2, true), (Shown, Popup.btnEquip.Object.ActiveInHierarchy));
        Click(Popup.btnEquip.Node);
        Assert.False(Popup.btnEquip.Interactable);
        Click(Popup.btnOk!.Button!.Node);
        StepUntil(() => answer is not null);
        Assert.Equal((true, true), (answer!.isOk, answer.isEquip));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_hurried_player_sees_all_at_once()
    {
        Open(10, CardGetPopup.TYPE.Normal, preEquip: true);
        Touch();
        StepUntil(static () => Shown > 0);
        // The first touch starts the cards, this one skips the rest of the animation, and the
        // third closes with OK.
        Touch();
        Step(2);
        Assert.Equal((10, true, false), (Shown, Popup.BtnOkVisible, Popup.btnEquip.Object.ActiveSelf));
        Touch();
        StepUntil(() => answer is not null);
        Assert.Equal((true, false), (answer!.isOk, answer.isEquip));
    }

    [Fact]
    public void A_touch_beside_the_buttons_takes_no_cards_that_could_be_refused()
    {
        Open(10, CardGetPopup.TYPE.Normal, preEquip: true, refusal: "Other cards");
        Touch();
        StepUntil(static () => Popup.BtnOkVisible);
        Touch();
        // Without a cancel button this touch would have closed the popup, so some time passes
        // before answer is checked.
        Step(60);
        Assert.Null(answer);
        Click(Popup.btnCancel!.Button!.Node);
        StepUntil(() => answer is not null);
        Assert.True(answer!.isRefused);
    }

    [Theory]
    [InlineData(Key.Return)]
    [InlineData(Key.Space)]
    public void Cards_without_a_pack_come_one_by_one_at_a_key_too(Key key)
    {
        Open(2, CardGetPopup.TYPE.One);
        for (int i = 0; i < 2; i++)
        {
            // Down and up each get a step of their own, so that the popup sees a complete press.
            DeviceInput.FeedKey(key, down: true);
            Step();
            DeviceInput.FeedKey(key, down: false);
            Step();
            StepUntil(() => i == 0 ? Popup.btnNext.Object.ActiveSelf : Popup.BtnOkVisible);
            Assert.Equal(1, Shown);
        }
    }
}
