using com.vexmoor.project.app.view;
using com.vexmoor.project.app.view.popup;
using Lumora.Server;
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Rewards;

/// <summary>A player's mailbox at the game's own server.</summary>
public sealed class MailboxTest : RealServerTest
{
    public MailboxTest()
    {
        OpenTables();
        Assert.Equal(1000, Login());
    }

    private static MessageListPopup List => World.First<MessageListPopup>()!;

    /// <summary>All that the player has, as the game counts it.</summary>
    private static string State => Json.Write(new
    {
        UserControl.PaidDiamond, UserControl.FreeDiamond, UserControl.PaidRhythmPoint, UserControl.FreeRhythmPoint, UserControl.PaidHeadphone, UserControl.FreeHeadphone,
        UserControl.PaidVexaCoin, UserControl.FreeVexaCoin, UserControl.PaidMic, UserControl.FreeMic, UserControl.PaidArenaCoin, UserControl.FreeArenaCoin,
        UserControl.NicknameChanger, UserControl.ThemeChanger, UserControl.CardInvenMaxCount,
        cards = InventoryControl.CardMap.Keys.Order(), book = CardBookControl.MyInfo!.Count, points = CardBookControl.GetThemePoint(),
        tickets = Enum.GetValues<PaymentCategory>().Distinct().SelectMany(static kind => Enumerable.Range(0, 5).Select(code => UserControl.FindSelectCardCount(kind, code))),
        faces = ProfileControl.Map.Keys.Where(UserControl.IsOwnProfile),
    });

    /// <summary>Puts a message into the mailbox behind the back of the server.</summary>
    private static void Send(PaymentCategory item, int quantity, string? sub = null)
    {
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        PlayerState player = new(store, UserControl.ObjectID);
        player.Mail.Add(new() { type = MessageType.GIFT, subject = $"{item}", provideItem = item, quantity = quantity, provideItemSub = sub });
        player.Save();
    }

    private static void Open()
    {
        bool isClosed = false;
        MessageAssist.Open((_, _) => isClosed = true);
        StepUntil(() => isClosed || World.First<MessageListPopup>() is { IsOpened: true });
        Assert.False(isClosed);
    }

    /// <summary>Confirms every popup that comes over the list.</summary>
    private static void ConfirmAll()
    {
        int quiet = 0;
        StepUntil(() =>
        {
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup && popup != List)
                popup.OnClick(popup.btnOk!.Button!);
            quiet = Popup.Focused == List && !LoadingIndicator.IsActive && !List.contentsBase.transform.IsHideTransform() ? quiet + 1 : 0;
            return quiet > 30;
        });
    }

    private static void Compare()
    {
        string counted = State;
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.Equal(State, counted);
    }

    [Fact]
    public void The_first_mails_are_taken_one_by_one()
    {
        Open();
        Assert.Equal(8, MessageControl.DisplayList.Count);
        foreach (MessageControl.Data message in MessageControl.DisplayList.Where(static it => !it.IsCardSelect))
        {
            List.OnTake(message);
            ConfirmAll();
            Assert.Null(MessageControl.Find(message.ObjectID));
        }
        Assert.Equal((300, 3000, 500, 7), (UserControl.FreeDiamond, UserControl.FreeRhythmPoint, UserControl.PaidRhythmPoint, UserControl.Headphone));
        Assert.Empty(Errors);
        List.OnX();
        Compare();
    }

    [Fact]
    public void Everything_that_can_be_given_is_taken_at_once_and_counted_alike()
    {
        PaymentCategory[] others = [PaymentCategory.MEMBERSHIP, PaymentCategory.RANDOM_BOX, PaymentCategory.TIER_POINT, PaymentCategory.MAX, PaymentCategory.NONE];
        foreach (PaymentCategory item in Enum.GetValues<PaymentCategory>().Distinct().Except(others).Where(static it => !PaymentCategoryControl.IsCardSelect(it)))
            Send(item, 1, item is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP ? "A" : null);
        Open();
        List.OnClick(List.btnOk!.Button!);
        ConfirmAll();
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
        UserControl.CardInvenMaxCount = InventoryControl.CardMapCount + 10;
        Open();
        int count = MessageControl.DisplayList.Count;
        List.OnTake(MessageControl.DisplayList.Find(static it => it.Item == PaymentCategory.CARD_PACK_PREMIUM_30)!);
        StepUntil(static () => Popup.Focused is { IsOpened: true } popup && popup != List);
        Assert.EndsWith("Popup_Inventory_Full", Popup.Focused!.Name);
        ConfirmAll();
        Assert.Equal(count, MessageControl.DisplayList.Count);
        UserControl.CardInvenMaxCount = room;
    }
}
