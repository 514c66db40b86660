/*
 * Checks the notices that run over the menus: lines of the server, pages about what is new,
 * achievements of the player and news in the lobby. Each test hands rows to a control and reads
 * back what it would show next; the one on the long line and the one on what is new also step
 * frames for the view or popup. The clock stands at Now unless a test moves it, so intervals and
 * ends can be reckoned exactly.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Lobby;

/// <summary>What is told over the menus, by the server and by the game itself.</summary>
public sealed class NoticesTest : ViewsTest
{
    private const long Now = 1_798_000_000_000;

    public NoticesTest()
    {
        LocaleControl.Open();
        TimeControl.Sync(Now);
    }

    /// <summary>
    /// The interval is in minutes, while the end is a time in milliseconds like Now.
    /// </summary>
    private static SimpleNotice Line(string text, short minutes, bool isEnable = true, long? end = null)
        => new() { commentEN = text, intervalTime = minutes, isEnable = isEnable, timeEndAt = end };

    [Fact]
    public void Lines_of_the_server_take_turns_and_wait_for_their_intervals()
    {
        List<SimpleNotice> lines = [Line("off", 10, isEnable: false), Line("over", 10, end: Now - 1), Line("A", 10), Line("B", 20)];
        ServerNoticeControl.Take(lines, 1);
        string?[] heard = [ServerNoticeControl.GetServerNotice(), ServerNoticeControl.GetServerNotice(), ServerNoticeControl.GetServerNotice()];
        // The line switched off and the one that ended a millisecond ago are skipped. A and B are
        // heard once each, and then both must wait.
        Assert.Equal(["A", "B", null], heard);
        // This is ten minutes and a second later: A with its 10 minutes is due again, B with its
        // 20 is not.
        TimeControl.Sync(Now + 601_000);
        heard = [ServerNoticeControl.GetServerNotice(), ServerNoticeControl.GetServerNotice()];
        Assert.Equal(["A", null], heard);
        // The same edition changes nothing, a new one begins anew.
        ServerNoticeControl.Take(lines, 1);
        Assert.Null(ServerNoticeControl.GetServerNotice());
        // A was heard at this very time, so it can come again only because the new edition forgets
        // the intervals.
        ServerNoticeControl.Take(lines, 2);
        Assert.Equal("A", ServerNoticeControl.GetServerNotice());
    }

    [Fact]
    public void What_is_new_in_the_game_is_told_once()
    {
        UserControl.Open(new() { objectID = 7 });
        List<UpdateNoticeInfo> notices = [new() { title = "A", targetLanguage = LocaleControl.LanguageBuiltInType }];
        Assert.Equal([1, 0], [Tell(), Tell()]);
        notices.Add(new() { title = "B", targetLanguage = LocaleControl.LanguageBuiltInType });
        // Only B counts as new here, since A was told above; the page count would be 2 otherwise.
        Assert.Equal([1, 0], [Tell(), Tell()]);
        UserControl.Close();
        UpdateNoticeControl.Close();

        // Gives the number of pages shown, or 0 when no popup opens. The callback is awaited in
        // both cases, so a notice that has nothing to tell must answer too.
        int Tell()
        {
            UpdateNoticeControl.Take(notices);
            bool? isOver = null;
            UpdateNoticeAssist.Open(isByItself: true, it => isOver = it);
            int pages = Popup.Focused is { IsOpened: true } popup ? ((UpdateNoticePopup.Params)popup.GetParam()!).notices.Count : 0;
            Popup.Focused?.OnOk();
            StepUntil(() => isOver is not null);
            return pages;
        }
    }

    [Fact]
    public void A_long_line_runs_to_its_end_before_it_goes()
    {
        ServerNotice strip = Layouts.Create("Lobby/ServerNotice", null)!.Get<ServerNotice>()!;
        ServerNoticeControl.Take([Line(string.Concat(Enumerable.Repeat("長いお知らせ。", 20)), 10)], 1);
        Step(5);
        Assert.False(strip.strip.Object.ActiveSelf);
        ServerNoticeControl.StartServerNotice();
        Step(5);
        Assert.True(strip.strip.Object.ActiveSelf);
        // The line is wider than its room, so this is negative: the label moves left until its
        // right edge meets that of the room. It has to stop at exactly this place, and only then
        // may the strip vanish.
        float end = strip.room.Size.X - strip.label.PreferredWidth;
        StepUntil(() => strip.label.CanvasNode!.AnchoredPosition.X == end);
        StepUntil(() => !strip.strip.Object.ActiveSelf);
    }

    [Fact]
    public void Achievements_come_three_at_a_time_and_not_at_all_for_those_who_switched_them_off()
    {
        // The second "0" is dropped as a repetition, or the first three would be 0, 1, 0.
        foreach (string name in (string[])["0", "1", "0", "2", "3"])
            LocalNoticeControl.AddLocalNotice(LocalNoticeControl.TitleType.DayMission, () => name);
        // What is added while the setting is off is lost and does not turn up once it is on again,
        // so "4" is never seen below.
        Setting.LocalNotice = false;
        LocalNoticeControl.AddLocalNotice(LocalNoticeControl.TitleType.DayMission, static () => "4");
        Setting.LocalNotice = true;
        // Next only looks at the first ones and leaves them there; Take removes them, and may be
        // asked for more than are left.
        Assert.Equal(["0", "1", "2"], LocalNoticeControl.Next(3).Select(static it => it.Content));
        LocalNoticeControl.Take(3);
        Assert.Equal(["3"], LocalNoticeControl.Next(3).Select(static it => it.Content));
        LocalNoticeControl.Take(3);
        Assert.False(LocalNoticeControl.IsLocalNotice);
        Assert.NotEmpty(new LocalNoticeControl.Data(LocalNoticeControl.TitleType.CombackEventMissionOpen, static () => "").Title);
    }

    [Fact]
    public void News_are_those_of_the_language_and_the_hour_in_their_order()
    {
        News Row(int id, short index, string uri = "zr://selectmusic", Language language = Language.jaJP, long? end = null, string color = "")
            => new() { ObjectID = id, index = index, uri = uri, targetLanguage = language, timeEndAt = end, bannerLocate = 1, textColor = color };
        // Rows 4 to 7 have index 0 and would lead the list if they were let in. They drop out for
        // their language, their past end, an address that leads nowhere and an end that is no
        // time.
        NewsControl.Take(
        [
            Row(1, 3), Row(2, 1, color: "FF0000FF"), Row(3, 2, color: "red"), Row(4, 0, language: Language.koKR), Row(5, 0, end: Now - 1000),
            Row(6, 0, uri: "nowhere"),
            Row(7, 0, end: long.MaxValue), new() { ObjectID = 8, uri = "ZR://PopupBanner" },
        ]);
        List<NewsControl.Data> shown = NewsControl.LobbyDisplayList;
        Assert.Equal([2, 3, 1], shown.Select(static it => it.Raw.ObjectID));
        // Eight hex digits are read as red, green, blue and alpha. A word like "red" or an empty
        // text gives no colour, yet the row stays.
        Assert.Equal([new Color(1, 0, 0, 1), null, null], shown.Select(static it => it.TextColor));
        Assert.True(Assert.Single(NewsControl.BannerDisplayList).IsOpenPopupBannerURI);
        // The one whose time is none is told, and keeps no other out.
        Assert.Single(Errors);
    }
}
