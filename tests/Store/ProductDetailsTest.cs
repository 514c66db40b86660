using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Shop;

/// <summary>What players see of a product before they buy it, and what a membership tells them afterwards.</summary>
public sealed class ProductDetailsTest : ViewsTest
{
    /// <summary>
    /// Theme codes: Limited gets limitedType 1 below, and OfYear is the one named in the themeList
    /// of the year pack.
    /// </summary>
    private const int Usual = 1801, Limited = 1802, OfYear = 1901;

    private readonly StandInServer server = new();

    public ProductDetailsTest()
    {
        SampleCards.Open(1);
        ApiExceptControl.Open();
        TimeControl.Sync(1_798_000_000_000);
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_preview_shows_what_can_come_out_of_that_pack_now()
    {
        Storage<int, ThemeData>.Open([new() { code32 = Usual }, new() { code32 = Limited, limitedType = 1 }, new() { code32 = OfYear }],
            static it => it.code32);
        // Cards 3 and 4 must stay out of every preview: the time of card 3 runs from 1 to 2, long
        // before the clock set in the constructor, and card 4 has material = 1. Card 5 comes first
        // here, so the ascending results also show that the preview sorts.
        Storage<int, CardData>.Open(
        [
            Card(5, OfYear, 19), Card(1, Usual, 18), Card(2, Limited, 18),
            new() { code32 = 3, theme = Usual, group = 18, percentage = 1, timeStartAt = 1, timeEndAt = 2 },
            new() { code32 = 4, theme = Usual, group = 18, percentage = 1, material = 1 },
        ], static it => it.code32);
        Storage<int, CardPackYearData>.Open([new() { code32 = 1, name = "0", category = PaymentCategory.CARD_PACK_YEAR_2025, themeList = $"[{OfYear}]" }],
            static it => it.code32);
        ThemeControl.Open();
        CardControl.Open();
        CardPackYearControl.Open();

        // The normal pack leaves out card 2 for its limited theme, the premium one includes it,
        // and the year pack keeps only theme 1901, which leaves card 5.
        Assert.Equal([1, 5], Codes(PaymentCategory.CARD_PACK_NORMAL_1));
        Assert.Equal([1, 2, 5], Codes(PaymentCategory.CARD_PACK_PREMIUM_10));
        Assert.Equal([5], Codes(PaymentCategory.CARD_PACK_YEAR_2025));

        static CardData Card(int code, int set, int group) => new() { code32 = code, theme = set, group = group, percentage = 1 };
        static int[] Codes(PaymentCategory pack) => [.. CardPackPreviewAssist.CardsOf(pack).Select(static it => it.Code)];
    }

    [Fact]
    public void The_preview_of_a_pack_narrows_to_a_group_and_sells_it()
    {
        PopupAnswer preview = CardPackPreviewAssist.Open(PaymentCategory.CARD_PACK_PREMIUM, "");
        StepUntil(static () => Popup.Focused is CardPackPreviewPopup { IsOpened: true });
        Step(30);
        CardPackPreviewPopup popup = (CardPackPreviewPopup)Popup.Focused!;
        int all = popup.list.Count;
        Click(popup.tabs.CellAt(2)!.Node);
        Step(2);
        // The tab must take away at least one card and still leave three, so neither an unfiltered
        // nor an almost empty list passes.
        Assert.InRange(popup.list.Count, 3, all - 1);
        Click(popup.tabs.CellAt(0)!.Node);
        Step(2);
        Assert.Equal(all, popup.list.Count);
        popup.OnOk();
        Assert.True(preview.IsOk);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("-", "")]
    [InlineData("nowhere", "'nowhere' is no web page and stays closed")]
    public void A_pack_for_beginners_leads_to_the_page_of_chances_where_there_is_one(string page, string said)
    {
        NetworkControl.Manifest = new() { ProbabilityUrl = page };
        ViewControl.Ask("Custom/Popup_StarterPack");
        Step(30);
        StarterPackPopup popup = (StarterPackPopup)Popup.Focused!;
        // A page of "-" hides the button, and that case ends here. With "nowhere" the button is
        // there, but pressing it only logs a line and keeps the popup in front.
        Assert.Equal(said != "", popup.rootBoxDetails.ActiveSelf);
        if (said == "")
            return;
        Do("press rootBoxDetails");
        Step(10);
        Assert.Contains(Logged, it => it.Text == said);
        Assert.Equal(popup, Popup.Focused);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_a_part_of_an_offer_already_is_asked_first(bool wants)
    {
        Storage<short, RecommendStoreData>.Open([new() { code = 7, targetDevice = Channel.COMMON }], static it => it.code);
        RecommendStoreControl.Open();
        // One duplicate in the answer is enough to bring up Reward_Notice as the second popup.
        server.On("Store.checkDuplicateItem", new DuplicateItemCheck { items = [new() { bgCode = 1 }] });
        server.On("Store.buyRecommendItem", Array.Empty<RecentProvide>());
        Flow<int> purchase = RecommendStoreControl.Find(7)!.Buy();
        List<string> seen = [];
        StepUntil(() =>
        {
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup)
            {
                seen.Add(popup.Name.Split('_', 2)[^1]);
                // The first popup is confirmed in both cases, so that the notice is reached; only
                // there does the answer depend on wants.
                if (wants || seen.Count == 1)
                    popup.OnOk();
                else
                    popup.OnX();
                Step(2);
            }
            return purchase.IsDone && Popup.OpenCount == 0;
        });
        Assert.Equal("Reward_Notice", seen[1]);
        // Declining ends the flow with 0 and sends no purchase; confirming ends it with 1000.
        Assert.Equal((wants ? 1000 : 0, wants), (purchase.Answer, server.Calls.Contains("Store.buyRecommendItem")));
    }

    [Fact]
    public void The_lobby_tells_of_a_membership_once_on_its_second_day()
    {
        // The elements run from left to right and share what was remembered, so the second "2"
        // finds the notice already given.
        Assert.Equal([false, true, false, false], [Tells("1"), Tells("2"), Tells("2"), Tells("3")]);

        bool Tells(string gifts)
        {
            server.On("Store.getMembership", new MembershipReward[] { new() { product = "11", code = gifts, totalCount = "3" } });
            Flow<int> load = Flow.Of<int>(StoreControl.GetMembership);
            StepUntil(() => load.IsDone);
            Flow<bool> told = MembershipAssist.Open(null);
            // Without a notice the flow ends by itself; with one it waits until the popup is
            // closed below.
            StepUntil(() => told.IsDone || Popup.Focused is { IsOpened: true });
            Popup.Focused?.OnX();
            StepUntil(() => told.IsDone && Popup.OpenCount == 0);
            return told.Answer;
        }
    }
}
