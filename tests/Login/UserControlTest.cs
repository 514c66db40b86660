/*
 * Checks what UserControl keeps for the player who is logged in, from diamonds and headphones to
 * settings and memberships. Its state is static, so a test opens a player first, and some open
 * another after it to see what is carried over. Time stands still unless Wait moves it: the clock
 * reads the field now, and TimeControl and the refill of headphones follow from there.
 */
namespace Lumora.Tests.Login;

public class UserControlTest : EngineTest
{
    private double now = 1;

    public UserControlTest()
    {
        // The clock needs its source before Sync, which is given the time read from it. The lambda
        // reads the field on each call, so Wait only has to change now.
        Clock.SetSource(() => now);
        TimeControl.Sync(new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds());
    }

    private void Wait(double seconds)
    {
        now += seconds;
        TimeControl.Update();
        // The second call comes with no time passed, so a refill given twice would show in the
        // counts.
        UserControl.UpdateHeadphone(true);
        UserControl.UpdateHeadphone(true);
    }

    /// <summary>
    /// Of 30, 20 are paid and 10 free, which leaves 0 and 40. With 80 against 70 both end at 0 and
    /// the answer is false. A negative amount adds: to the paid ones if there are some, else to the
    /// free ones, and with neither it changes nothing and gives false.
    /// </summary>
    [Theory]
    [InlineData(20, 50, 30, 0, 40, true)]
    [InlineData(20, 50, 80, 0, 0, false)]
    [InlineData(0, 10, 10, 0, 0, true)]
    [InlineData(3, 4, 0, 3, 4, true)]
    [InlineData(5, 1, -2, 7, 1, true)]
    [InlineData(0, 4, -2, 0, 6, true)]
    [InlineData(0, 0, -2, 0, 0, false)]
    public void What_was_paid_for_is_spent_first(int paid, int free, int amount, int paidLeft, int freeLeft, bool isCovered)
    {
        UserControl.Open(new() { objectID = 5, diamond = paid, freeDiamond = free });
        int told = 0;
        // Added after Open, so told counts only what DecreaseDiamond sends: two messages in every
        // row, even for an amount of 0.
        BroadcastTunnel<string, object[]>.Add("com.vexmoor.account.user.diamond", _ => told++);
        Assert.Equal(isCovered, UserControl.DecreaseDiamond(amount));
        Assert.Equal((paidLeft, freeLeft, 2), (UserControl.PaidDiamond, UserControl.FreeDiamond, told));
    }

    [Fact]
    public void Nothing_of_a_player_is_left_to_the_next_one()
    {
        UserControl.Open(new() { objectID = 5 });
        UserControl.AddOwnProfile(3);
        UserControl.AddJumpUpTicketCount(2);
        GameControl.ChallengeMission.Set(new() { musicID = 7, remainingCount = 2 });
        UserControl.Close();
        GameControl.Close();
        Assert.Equal(0, UserControl.FindJumpUpTicketCount());
        UserControl.Open(new() { objectID = 6 });
        Assert.Equal((false, false), (UserControl.IsOwnProfile(3), GameControl.ChallengeMission.IsMision()));
    }

    [Fact]
    public void Headphones_refill_with_the_time_and_stop_at_their_limit()
    {
        long start = TimeControl.CurrentTimeMs;
        UserControl.Open(new() { objectID = 5, headphone = 1, freeHeadphone = 1, lastHeadphoneCharge = start });
        // One comes every 300 seconds: of the 310, 10 count towards the next, which leaves 290
        // seconds.
        Wait(310);
        Assert.Equal((3, 290_000L), (UserControl.Headphone, UserControl.HeadphoneRemainingTimeMs));
        Wait(24 * 3600);
        Assert.Equal((5, 1, TimeControl.CurrentTimeMs), (UserControl.Headphone, UserControl.PaidHeadphone, UserControl.LastHeadphoneChargeMs));

        // The next one comes a whole period after the limit was left.
        Wait(200);
        // The 200 seconds at the limit do not count. If they did, the refill would come after 100
        // seconds and not after 300.
        UserControl.UseHeadphone(1);
        Wait(299);
        Assert.Equal(4, UserControl.Headphone);
        Wait(2);
        Assert.Equal(5, UserControl.Headphone);

        UserControl.DecreaseHeadphone(5);
        Assert.Throws<InvalidOperationException>(static () => UserControl.UseHeadphone(1));
        Assert.Throws<InvalidOperationException>(static () => UserControl.UseMic(1));
    }

    [Fact]
    public void Players_of_one_device_keep_their_settings_apart()
    {
        UserControl.Prefs.SetInt("x", 1);
        UserControl.Open(new() { objectID = 42 });
        UserControl.Prefs.SetInt("cfg_dif", 2);
        UserControl.CardFavoriteGroupList = [3, 7, 9];
        UserControl.IsCardBookGroupFavoriteServerSave = true;
        UserControl.CardFavoriteGroupList_ChangeCode(7);
        Assert.Equal([3, 9], UserControl.CardFavoriteGroupList!);
        Assert.False(UserControl.IsCardBookGroupFavoriteServerSave);
        UserControl.SaveDayCheck("seen");
        Assert.True(UserControl.SameDayCheck("seen"));
        Wait(24 * 3600);
        Assert.Equal((false, false), (UserControl.SameDayCheck("seen"), UserControl.SameDayCheck("seen")));

        UserControl.Open(new() { objectID = 43 });
        // The setting of 42 lies in the shared Prefs under 42_cfg_dif, so 43 gets the default.
        Assert.Equal((0, 2, 0), (UserControl.Prefs.GetInt("cfg_dif", 0), Prefs.GetInt("42_cfg_dif"), UserControl.Prefs.GetInt("x", 0)));
        Assert.Null(UserControl.CardFavoriteGroupList);
        Assert.Equal(DateTime.MinValue, UserControl.MyStoreRefreshTime);
        UserControl.MyStoreRefreshTime = TimeControl.CurrentTime;
        Assert.Equal(TimeControl.CurrentTime, UserControl.MyStoreRefreshTime);
    }

    [Fact]
    public void Items_and_memberships_are_counted()
    {
        UserControl.Open(new() { objectID = 5, myLobbyBg = 7 });
        Assert.Equal([7], UserControl.MyLobbySlide);
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, 1, 3);
        // The cards stop at 0 and do not go to -2, while the groups, which had none, keep the -5.
        // A headphone is not counted here at all.
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, 1, -5);
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_GROUP, 1, -5);
        UserControl.AddSelectCardCount(PaymentCategory.HEADPHONE, 1, 9);
        Assert.Equal((0L, -5L, 0L), (UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 1),
            UserControl.FindSelectCardCount(PaymentCategory.SELECT_GROUP, 1), UserControl.FindSelectCardCount(PaymentCategory.HEADPHONE, 1)));

        UserControl.AddMembershipReward(new() { code = "8", totalCount = "7", product = "1" });
        UserControl.AddMembershipReward(new() { code = "7", totalCount = "7", product = "2" });
        // Code 8 lies beyond the totalCount of 7 and is not kept; code 7 just fits.
        Assert.Equal((1, null, 2), (UserControl.GetMembershipRewardCount(), UserControl.FindMembershipReward(1), UserControl.GetMembershipReward(0)?.Product));
        Assert.True(UserControl.IsRemainMembership());
        Wait(24 * 3600);
        Assert.False(UserControl.IsRemainMembership());
        Assert.Empty(UserControl.Item!.membershipReward);
    }
}
