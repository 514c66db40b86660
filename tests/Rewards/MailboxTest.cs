/*
 * Takes gifts, tickets and packs out of a mailbox and checks that game and server agree
 * afterwards. AtServer reads or changes the player on the server's side directly, while the popups
 * and controls hold the game's side. A test usually sends messages first, then opens the list,
 * takes from it and confirms what comes up. CompareBalances compares both sides in the middle of a
 * test, and Compare logs in again to see whether the server kept everything. Popups take time to
 * open and close, so the helpers wait for them before they act.
 */
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Rewards;

/// <summary>A player's mailbox at the game's own server.</summary>
public sealed class MailboxTest : RealServerTest
{
    /// <summary>
    /// The tables are opened before the login, so they are there when the player's data arrives.
    /// </summary>
    public MailboxTest() => Begin(static () =>
    {
        OpenTables();
        LoginWithCards();
    });

    /// <summary>
    /// Codes of a face and a background that are sent as gifts and later looked up among the
    /// player's things.
    /// </summary>
    private const int NewFace = 2000001, NewBackground = 8;

    /// <summary>
    /// Looked up anew at each use, so it is valid only while the list exists.
    /// </summary>
    private static MessageListPopup List => World.First<MessageListPopup>()!;

    /// <summary>All that the player has, as the game counts it.</summary>
    private static string State => Json.Write(new
    {
        UserControl.PaidDiamond, UserControl.FreeDiamond, UserControl.PaidRhythmPoint, UserControl.FreeRhythmPoint, UserControl.PaidHeadphone,
        UserControl.FreeHeadphone,
        UserControl.PaidVexaCoin, UserControl.FreeVexaCoin, UserControl.PaidMic, UserControl.FreeMic, UserControl.PaidArenaCoin, UserControl.FreeArenaCoin,
        UserControl.NicknameChanger, UserControl.ThemeChanger, UserControl.CardInvenMaxCount,
        cards = InventoryControl.CardMap.Keys.Order(), book = CardBookControl.MyInfo!.Count, points = CardBookControl.GetThemePoint(),
        tickets = Enum.GetValues<PaymentCategory>().Distinct()
            .SelectMany(static kind => Enumerable.Range(0, 5).Select(code => UserControl.FindSelectCardCount(kind, code))),
        faces = ProfileControl.Map.Keys.Where(UserControl.IsOwnProfile),
    });

    /// <summary>Puts a message into the mailbox behind the back of the server.</summary>
    private static void Send(PaymentCategory item, int quantity, string? sub = null, EventCardSelectContext? offer = null, int code = 0) => AtServer(player =>
    {
        // The subject is the name of the kind, which lets a test tell its own message from a first
        // mail with the same item.
        player.Mail.Add(new() { type = MessageType.GIFT, subject = $"{item}", provideItem = item, quantity = quantity, provideItemSub = sub }, offer, code);
        player.Save();
        return true;
    });

    /// <summary>What can be counted, as the server has it and as the game does.</summary>
    private static void CompareBalances(PaymentCategory after)
    {
        // The kind is part of both tuples only so that a failure names the thing after which the
        // sides differed.
        Assert.Equal((after, AtServer(static it => Write(it.Me, it.Cards.Owned.Count))), (after, Write(UserControl.Me!, InventoryControl.CardMapCount)));

        // One projection serves both players, so the same fields are written in the same order and
        // the texts can be compared.
        static string Write(Player me, int cards) => Json.Write(new
        {
            me.diamond, me.freeDiamond, me.rhythmPoint, me.freeRhythmPoint, me.headphone, me.freeHeadphone, me.vexaCoin, me.freeVexaCoin, me.mic, me.freeMic,
            me.arenaCoin, me.freeArenaCoin, me.nicknameChanger, me.themeChanger, me.maxCardInvenCount, cards,
        });
    }

    /// <summary>
    /// Gives the first message of the kind; callers must be sure that there is one.
    /// </summary>
    private static MessageControl.Data Find(PaymentCategory item) => MessageControl.DisplayList.Find(it => it.Item == item)!;

    /// <summary>
    /// Waits until the popup with this name is in front and returns it. A popup with another name
    /// is not confirmed here, so the steps before must have led to the right one.
    /// </summary>
    private static Popup Await(string name)
    {
        // A reward popup whose OK is still disabled does not count yet, because pressing it would
        // come too early.
        StepUntil(() => Popup.Focused is { IsOpened: true, IsAside: false } popup and not RewardPopup { BtnOkEnable: false }
            && popup.Name.EndsWith(name, StringComparison.Ordinal));
        Step(3);
        return Popup.Focused!;
    }

    private static void Open()
    {
        // The answer comes when the list closes or cannot be opened. Waiting for either one lets a
        // failure show at the assertion instead of in a wait for a list that never comes.
        bool isClosed = false;
        MessageAssist.Open((_, _) => isClosed = true);
        StepUntil(() => isClosed || World.First<MessageListPopup>() is { IsOpened: true });
        Assert.False(isClosed);
    }

    /// <summary>Confirms every popup that comes over the list, and uses nothing.</summary>
    private static void ConfirmAll() => StepBackTo<MessageListPopup>(static () =>
    {
        // A reward that can be used at once has a cancel button, and that one is pressed, so the
        // ticket is kept. The list itself is left alone, as its own OK would take more messages.
        if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup and not ChangeGroupPopup && popup != List)
            popup.OnClick((popup is RewardPopup { BtnCancelVisible: true } ? popup.btnCancel : popup.btnOk)!.Button!);
    });

    private static void Compare()
    {
        // Counted before the player is closed. The login then builds the state from the server
        // again, and both texts must be equal.
        string counted = State;
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.Equal(State, counted);
    }

    [Fact]
    public void The_first_mails_are_taken_one_by_one()
    {
        Open();
        Assert.Equal(11, MessageControl.DisplayList.Count);
        // Messages with cards to choose are left out, because they need a choice that ConfirmAll
        // does not make.
        foreach (MessageControl.Data message in MessageControl.DisplayList.Where(static it => !it.IsCardSelect))
        {
            List.OnTake(message);
            ConfirmAll();
            Assert.Null(MessageControl.Find(message.ObjectID));
        }
        Assert.Equal((300, 3000, 500, 25), (UserControl.FreeDiamond, UserControl.FreeRhythmPoint, UserControl.PaidRhythmPoint, UserControl.Headphone));
        Assert.Empty(Errors);
        List.OnX();
        Compare();
    }

    /// <summary>All kinds but cards to choose. What is in a box is given without it.</summary>
    private static PaymentCategory[] SendEverything()
    {
        // These are not sent: the box, whose contents are given without it, and two members of the
        // enum that are no gifts.
        PaymentCategory[] others = [PaymentCategory.RANDOM_BOX, PaymentCategory.MAX, PaymentCategory.NONE];
        // Enum.GetValues repeats a value that has several names; Distinct keeps such a kind from
        // being sent twice.
        PaymentCategory[] kinds = [.. Enum.GetValues<PaymentCategory>().Distinct().Except(others).Where(static it => !PaymentCategoryControl.IsCardSelect(it))];
        foreach (PaymentCategory item in kinds)
            Send(item, 1, item is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP ? "A" : null, code: item switch
            {
                PaymentCategory.PROFILE => NewFace,
                PaymentCategory.MYLOBBY_BG => NewBackground,
                PaymentCategory.TIER_POINT => StarPassControl.DisplayDatas[0].Row.Code,
                _ => 0,
            });
        return kinds;
    }

    [Fact]
    public void Both_sides_count_alike_after_each_thing_that_is_taken()
    {
        PaymentCategory[] kinds = SendEverything();
        Open();
        foreach (PaymentCategory kind in kinds)
        {
            // The subject is compared too, since the first mails may hold the same item.
            MessageControl.Data message = MessageControl.DisplayList.Find(it => it.Item == kind && it.Subject == $"{kind}")!;
            List.OnTake(message);
            ConfirmAll();
            Assert.Null(MessageControl.Find(message.ObjectID));
            // Compared after each single gift, so that a difference cannot be hidden by a later
            // one.
            CompareBalances(kind);
        }
        Assert.True(UserControl.IsOwnProfile(NewFace) && MyLobbyControl.IsHaveBgState(NewBackground));
        // One membership and one point for the pass were sent, and the server must have counted
        // just these.
        Assert.Equal((1, 1), AtServer(static it => (it.Things.Memberships.Count, it.Pass.Seasons.Values.Sum(static season => season.Points))));
        Assert.Empty(Errors);
        List.OnX();
        Compare();
    }

    [Fact]
    public void Everything_that_can_be_given_is_taken_at_once_and_counted_alike()
    {
        SendEverything();
        Open();
        // The membership brings its first letter.
        for (int i = 0; i < 2; i++)
        {
            // Takes everything at once. The second round is for the letter that the membership
            // taken in the first one brings.
            List.OnClick(List.btnOk!.Button!);
            ConfirmAll();
        }
        // What is left either needs a choice of cards or has nothing to receive, which is also why
        // the button is gone.
        Assert.All(MessageControl.DisplayList, static it => Assert.True(it.IsCardSelect || !it.IsReceipt));
        Assert.False(List.BtnOkVisible);
        Assert.Empty(Errors);
        List.OnX();
        Compare();
    }

    [Fact]
    public void What_finds_no_room_stays_in_the_mailbox()
    {
        Send(PaymentCategory.CARD_PACK_PREMIUM_30, 30);
        Send(PaymentCategory.FREE_DIAMOND, 5);
        int room = UserControl.CardInvenMaxCount;
        // Leaves ten free places, too few for the packs sent above. Only the game's own limit is
        // changed.
        UserControl.CardInvenMaxCount = InventoryControl.CardMapCount + 10;
        Open();
        int count = MessageControl.DisplayList.Count;
        List.OnTake(MessageControl.DisplayList.Find(static it => it.Item == PaymentCategory.CARD_PACK_PREMIUM_30)!);
        StepUntil(static () => Popup.Focused is { IsOpened: true } popup && popup != List);
        Assert.EndsWith("Popup_Inventory_Full", Popup.Focused!.Name);
        ConfirmAll();
        // Nothing was taken and nothing lost: the number of messages is the same as before.
        Assert.Equal(count, MessageControl.DisplayList.Count);
        UserControl.CardInvenMaxCount = room;
    }

    [Fact]
    public void A_card_is_chosen_among_those_that_were_offered()
    {
        // Two cards of limited themes from different groups, so that each offer below can be told
        // from the other by its theme.
        CardControl.Data[] sets = [.. CardControl.Map.Values.Where(static it => it.Theme is { IsLimitedTheme: true }).DistinctBy(static it => it.GroupCode)
            .Take(2)];
        string[] themes = [.. sets.Select(static it => $"{it.ThemeCode}")];
        Send(PaymentCategory.LIMITED_CARD_SELECT, 1, null, new() { grade = (int)CardGrade.S, themeList = [themes[0]], groupLimited = true });
        // This offer names both themes but only the artist of the second set, so the artist has to
        // narrow the choice to that set's theme.
        Send(PaymentCategory.EVENT_SELECT_CARD, 1, null,
            new() { grade = (int)CardGrade.B, themeList = themes, groupLimited = true, artist = [$"{sets[1].ArtistCode}"], itemCode = 1 });
        Open();
        Choose(PaymentCategory.LIMITED_CARD_SELECT, sets[0], CardGrade.S);
        Choose(PaymentCategory.EVENT_SELECT_CARD, sets[1], CardGrade.B);
        Assert.Empty(Errors);

        void Choose(PaymentCategory kind, CardControl.Data wanted, CardGrade grade)
        {
            MessageControl.Data message = Find(kind);
            List.OnTake(message);
            // Confirms the rewards that come first, until the popup with the choice is there.
            StepUntil(() =>
            {
                if (Popup.Focused is RewardPopup { BtnOkEnable: true } reward)
                    reward.OnOk();
                return World.First<SelectCardPopup>() is { IsOpened: true };
            });
            SelectCardPopup choice = (SelectCardPopup)Await("Popup_SelectCard_Artist");
            Assert.All(choice.Choice.offer.Cards, it => Assert.Equal(wanted.ThemeCode, it.ThemeCode));
            // OK must stay disabled until a card is chosen.
            Assert.False(choice.BtnOkEnable);
            choice.Choose(wanted);
            choice.OnClick(choice.btnOk!.Button!);
            ConfirmAll();
            Assert.Null(MessageControl.Find(message.ObjectID));
            // Code and grade must both fit, as the same card may be owned in another grade.
            Assert.Contains(InventoryControl.CardMap.Values, it => it.CardID == wanted.Code && it.Grade == grade);
            CompareBalances(kind);
        }
    }

    [Fact]
    public void A_ticket_can_be_used_at_once_for_all_members_of_a_group()
    {
        // The cards owned before, to find out at the end which ones the ticket gave.
        long[] before = [.. InventoryControl.CardMap.Keys];
        Open();
        List.OnTake(Find(PaymentCategory.SELECT_GROUP));
        // OK on this reward uses the ticket at once, where ConfirmAll would have cancelled.
        Await("Popup_Reward").OnOk();
        // With as many places as cards the inventory is full, so the first use must be refused.
        // The old limit is kept for later.
        int room = SetRoom(before.Length);
        Use();
        // Without room for the cards it is kept, and the shop has more places.
        Await("Popup_Notice_1Btn").OnOk();
        StorePopup shop = (StorePopup)Await("Popup_Store");
        Assert.Equal(StorePopup.TYPE.InvenExpand, shop.Page);
        // Puts the old limit back at the server before the shop is closed and the same ticket is
        // tried again.
        SetRoom(room);
        shop.OnX();
        Use();
        ConfirmAll();
        Assert.Equal(0, UserControl.FindSelectCardCount(PaymentCategory.SELECT_GROUP, 3));
        InventoryControl.CardItem[] given = [.. InventoryControl.CardMap.Values.ExceptBy(before, static it => it.ObjectID)];
        // One card for each member: the sorted artists of the given cards must equal those of the
        // group, with none missing or doubled.
        Assert.Equal(GroupControl.Find(given[0].Card!.GroupCode)!.ArtistList.Select(static it => it!.Code).Order(),
            given.Select(static it => it.Card!.ArtistCode).Order());
        Assert.All(given, static it => Assert.Equal(CardGrade.B, it.Grade));
        List.OnX();
        Compare();

        static void Use()
        {
            ChangeGroupPopup groups = (ChangeGroupPopup)Await("Popup_ChangeGroup");
            groups.OnClickItem(groups.itemBase.Children[^1].Object);
            Await("Popup_Ticket").OnOk();
        }

        // Changes the limit at the server and returns the former one, so the caller can restore
        // it.
        static int SetRoom(int places) => AtServer(it =>
        {
            int before = it.Me.maxCardInvenCount;
            it.Me.maxCardInvenCount = places;
            it.Save();
            return before;
        });
    }

    [Fact]
    public void Saved_points_bring_a_card_to_choose_which_can_wait_in_the_mailbox()
    {
        AtServer(static player =>
        {
            (player.Things.Points[1], player.Things.Points[2]) = (1100, 200);
            player.Save();
            return true;
        });
        // Brings the points set at the server into the game, which PointRewardAssist then works
        // with.
        Assert.Equal(1000, AnswerOf(static answer => StoreControl.GetPointRewardInfo(answer, loginState: false)));
        int cards = InventoryControl.CardMapCount;
        Flow<bool> payment = PointRewardAssist.Open();
        CardControl.Data wanted = Choose()!;
        // The points are enough for another card, which is left for later, and for a pack.
        ConfirmUntil(static () => Popup.Focused is ChangeGroupPopup { IsOpened: true, IsAside: false });
        // Closing the choice does not lose the card: it is found below in the mailbox as a ticket.
        Await("Popup_ChangeGroup").OnX();
        ConfirmUntil(() => payment.IsDone);
        // One chosen card and a pack of five make six. The card left for later is not among them.
        Assert.Equal(cards + 6, InventoryControl.CardMapCount);
        Assert.Contains(InventoryControl.CardMap.Values, it => it.CardID == wanted.Code && it.Grade == CardGrade.S);
        // 1100 points pay for two cards and leave 100; 200 pay for the pack and leave nothing.
        Assert.Equal([100, 0], PointRewardControl.DisplayList.Select(static it => it.Point));
        Open();
        Assert.Equal("Sカード選択券", Find(PaymentCategory.LIMITED_CARD_SELECT).Subject);
        Assert.Empty(Errors);

        // Goes through the notice, takes the last group and the first card on offer, and returns
        // what the popup has noted as chosen.
        static CardControl.Data? Choose()
        {
            Await("Popup_Notice_1Btn").OnOk();
            ChangeGroupPopup groups = (ChangeGroupPopup)Await("Popup_ChangeGroup");
            groups.OnClickItem(groups.itemBase.Children[^1].Object);
            SelectCardPopup choice = (SelectCardPopup)Await("Popup_SelectCard_Artist");
            choice.Choose(choice.Choice.offer.Cards[0]);
            choice.OnOk();
            return choice.Choice.chosen;
        }

        static void ConfirmUntil(Func<bool> isDone) => StepUntil(() =>
        {
            // The choice of a group is never confirmed here, as the test wants to close or answer
            // it itself.
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup and not ChangeGroupPopup)
                popup.OnClick(popup.btnOk!.Button!);
            return isDone();
        });
    }

    [Fact]
    public void A_pack_that_finds_no_room_waits_in_the_mailbox_and_the_player_hears_of_it()
    {
        AtServer(static player =>
        {
            player.Things.Points[2] = 200;
            // A limit equal to the number of owned cards leaves no place for the pack that the 200
            // points bring.
            player.Me.maxCardInvenCount = player.Cards.Owned.Count;
            player.Save();
            return true;
        });
        Assert.Equal(1000, AnswerOf(static answer => StoreControl.GetPointRewardInfo(answer, loginState: false)));
        Flow<bool> reward = PointRewardAssist.Open();
        Await("Popup_Notice_1Btn").OnOk();
        Await("Popup_Inventory_Full").OnOk();
        StepUntil(() => reward.IsDone);
        Assert.True(MessageControl.DisplayList[0] is { IsInvenFullMsg: true, Item: PaymentCategory.CARD_PACK_PREMIUM_5 });
        // Both marks are cleared again once the player has been told, so the notice does not come
        // twice.
        Assert.False(MessageControl.IsNewInventoryFullMessage || Client.exceedMaxCardInventory);
    }

    [Fact]
    public void A_free_gift_comes_again_after_some_hours()
    {
        ADControl.GetAdminInfo(null);
        Open();
        Step(3);
        // Letters that can be received, counted without the gift; NewCount has one more for as
        // long as the gift is ready.
        int letters = MessageControl.DisplayList.Count(static it => it.IsReceipt);
        Assert.Equal((true, "無料ギフト", letters + 1), (List.btnGift.Interactable, List.giftText.Value, MessageControl.NewCount));
        List.OnGift();
        ConfirmAll();
        Assert.Equal((false, 500, letters), (List.btnGift.Interactable, UserControl.FreeRhythmPoint, MessageControl.NewCount));
        // Some time passes between taking the gift and reading the text, so 3 hours are accepted
        // as well as 4.
        Assert.Matches("^あと[34]時間$", List.giftText.Value);
        // Asking too early brings a notice and the answer false, and the comparison below shows
        // that no side added anything.
        Flow<bool> again = ADAssist.GetAdReward(ADType.Message);
        Await("Popup_Notice_1Btn").OnOk();
        StepUntil(() => again.IsDone);
        Assert.False(again.Answer);
        CompareBalances(PaymentCategory.FREE_RHYTHM_POINT);

        // Whoever waits for the next one sees it come.
        PopupAnswer wait = AdTimeAssist.Open(ADType.Message);
        Assert.Matches("^[34]時間[0-9]+分[0-9]+秒$", ((AdTimePopup)Await("Popup_AdTime")).timeLeft.Object.Get<Text>()!.Value);
        // Sets the clock to the moment at which the gift is due, so that the popup closes by
        // itself without hours of waiting.
        TimeControl.Sync(ADControl.RemainingTime(ADType.Message).DateTimeToUnixTimeMs());
        StepUntil(() => wait.IsDone);
        Assert.True(ADControl.IsEnabled(ADType.Message));
        Assert.Empty(Errors);
    }
}
