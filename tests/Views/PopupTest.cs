/*
 * Opens popups from layouts, steps the engine and checks what they show, what they answer and
 * whether the scene behind them is hidden. Both Open helpers end in Popup.Load followed by
 * popup.Open, with a callback that writes one line to answers: the message, then ok, x or -, then
 * ! for a user action. Count keeps hides as a running balance, one up for hidden and one down for
 * shown, so 1 means hidden and 0 means visible again. The event is static while xUnit makes a new
 * instance per test, so Dispose has to undo the constructor's subscription.
 */
namespace Lumora.Tests.Views;

public class PopupTest : ViewsTest
{
    private const string OneButton = "System/Popup_Notice_1Btn", TwoButtons = "System/Popup_Notice_2Btn";

    private readonly List<string> answers = [];
    private int hides;

    public PopupTest() => Popup.OnPopupShowEvents += Count;

    public override void Dispose()
    {
        Popup.OnPopupShowEvents -= Count;
        base.Dispose();
    }

    private void Count(bool hidden) => hides += hidden ? 1 : -1;

    /// <summary>
    /// The cancel caption is null unless the layout is TwoButtons. Scenes are hidden by default
    /// here, so a popup opened this way brings hides to 1 unless the caller passes hideScene:
    /// false.
    /// </summary>
    private Popup Open(string message, string layout = TwoButtons, bool hideScene = true, bool foremost = false)
        => Open(layout, new() { title = "Title", message = message, btnOkText = "OK", btnCancelText = layout == TwoButtons ? "Cancel" : null,
            hideScene = hideScene, foremost = foremost });

    private Popup Open(string layout, Popup.Params p)
    {
        Popup popup = Popup.Load(layout, p.foremost)!;
        // The lambda reads p.message when the answer comes, not when the popup opens, so a record
        // changed in between shows up in the answer line.
        popup.Open(p, (_, it) => answers.Add($"{p.message} {(it.isOk ? "ok" : it.isX ? "x" : "-")}{(it.isUserAction ? "!" : "")}"), null, null, false);
        return popup;
    }

    /// <summary>
    /// Being alive is tested first, so a destroyed popup counts as unseen without its base being
    /// touched.
    /// </summary>
    private static bool IsSeen(Popup popup) => popup.IsAlive() && !popup.popupBase.transform.IsHideTransform();

    [Fact]
    public void A_popup_shows_what_its_record_says_and_hides_the_rest()
    {
        int loaded = 0;
        Popup popup = Popup.Load(OneButton, false)!;
        // Loading alone leaves the popup hidden; it is the Open call that makes it visible.
        Assert.False(IsSeen(popup));
        popup.Open(new() { title = "Title", messageList = ["one", null, "three"], btnOkText = "OK", useBtnX = false }, null, _ => loaded++, null, false);
        Step();
        Assert.True(IsSeen(popup));
        // The null in the middle of messageList keeps its place: message 1 reads as an empty
        // string and its text object is off, instead of "three" moving up.
        Assert.Equal((1, "Title", "one", "", "OK"), (loaded, popup.TitleString, popup.MessageString, popup.GetMessageString(1), popup.BtnOkString));
        Assert.Equal((true, false, false, false), (popup.BtnOkVisible, popup.BtnCancelVisible, popup.BtnXVisible, popup.GetMessageText(1)!.Object.ActiveSelf));
        popup.TitleString = "";
        Assert.False(popup.TitleVisible);
    }

    [Fact]
    public void Without_other_words_a_popup_speaks_as_its_layout_does_in_the_language_of_now()
    {
        const string Layout = "Custom/Popup_Language";
        // The codes whose texts the layout has to show wherever the record leaves a field unset.
        const int Kind = 40801001, Title = 40802001, Message = 40803001, Ok = 40804001;
        LocaleControl.Open();
        LocaleControl.LanguageCode = (short)Language.jaJP;
        Popup popup = Open(Layout, new());
        Step();
        Assert.Equal(WordsIn(Language.jaJP), Shown());

        // Used again, it must not say what the last opener wanted.
        popup.Close();
        // Closed but not yet stepped, the popup is handed out again for the same layout. An empty
        // title is a wish of its own and hides the title, whereas an unset one falls back to the
        // layout's words.
        Assert.Same(popup, Open(Layout, new() { icon = "Kind", title = "", messageList = ["Message"], btnOkText = "Yes" }));
        Assert.Equal(("Kind", "", "Message", "Yes"), Shown());
        Assert.False(popup.TitleVisible);
        popup.Close();
        Assert.Same(popup, Open(Layout, new()));
        Assert.Equal(WordsIn(Language.jaJP), Shown());
        // The popup is still open and no frame passes, so the new language has to reach texts
        // already on show within this assignment.
        LocaleControl.LanguageCode = (short)Language.koKR;
        Assert.Equal(WordsIn(Language.koKR), Shown());
        LocaleControl.Close();

        (string, string, string, string) Shown() => (popup.icon!.Value, popup.TitleString, popup.MessageString, popup.BtnOkString);

        static (string, string, string, string) WordsIn(Language language)
            => (In(language, Kind), In(language, Title), In(language, Message), In(language, Ok));

        static string In(Language language, int code) => LocaleControl.GetStringWantlang(code, (short)language);
    }

    [Fact]
    public void Whatever_closes_a_popup_it_answers_once()
    {
        (string Answer, Action<Popup> Close)[] ways =
        [
            ("ok!", it => Click(it.btnOk!.transform!)),
            ("-!", it => Click(it.btnCancel!.transform!)),
            ("x!", it => Click(it.btnX!.transform!)),
            ("x", _ => SceneControl.Back()),
            ("ok", it => it.OnOk()),
            ("-", it => it.Close()),
            ("-", _ => PopupRoot.Instance!.ClosePopupForce()),
            ("-", _ => Popup.CloseAll(isAbort: false)),
        ];
        SceneControl.IsEnableBackButton = true;
        foreach ((string answer, Action<Popup> close) in ways)
        {
            answers.Clear();
            Popup popup = Open("it");
            Step();
            Assert.Equal(1, hides);
            close(popup);
            // The popup has already answered by now. Closing it once more and pressing OK on its
            // way out must add no second line.
            popup.Close();
            popup.OnClick(popup.btnOk!.Button!);
            Step(10);
            Assert.Equal([$"it {answer}"], answers);
            Assert.Equal((0, 0, false), (hides, Popup.OpenCount, popup.IsAlive()));
        }
    }

    [Fact]
    public void Opening_an_open_popup_answers_the_first_opener()
    {
        Popup popup = Open("first");
        Step();
        // The first opener is told that its question ended without a yes, and the scene stays
        // hidden once, not twice, as the popup passes to the second opener.
        popup.Open(new() { message = "second" }, null, null, null, false);
        Assert.Equal(["first -"], answers);
        Assert.Equal((1, "second"), (hides, popup.MessageString));
        // The second opener gave no callback, so the list can only show that the first one is not
        // answered again.
        popup.Abort();
        Assert.Equal(["first -"], answers);
        Assert.Equal(0, hides);
    }

    [Fact]
    public void The_scene_comes_back_with_the_last_popup_that_hid_it()
    {
        Popup hiding = Open("hides the scene"), other = Open("leaves it", hideScene: false);
        Step();
        // This popup never hid the scene, so closing it must leave the balance at 1.
        other.Close();
        Assert.Equal(1, hides);
        // Switching popups off brings the scene back while the hiding one is still open. It is
        // closed in that state, so switching on again has nothing left to hide the scene for.
        Popup.IsActive = false;
        Assert.Equal(0, hides);
        hiding.Close();
        Popup.IsActive = true;
        Assert.Equal(0, hides);

        // From one dialog to the next the scene never flashes up.
        List<int> seen = [];
        // Handlers run in the order they were added and Count was added in the constructor, so
        // each entry is the balance after the change.
        Popup.OnPopupShowEvents += _ => seen.Add(hides);
        Popup first = Popup.Load(OneButton, false)!;
        // The next popup opens inside the first one's answer. If the first released the scene
        // before that, a 0 would turn up in seen.
        first.Open(new(), (_, _) => Open("next", OneButton), null, null, false);
        first.Close();
        Assert.DoesNotContain(0, seen);
    }

    [Fact]
    public void A_popup_used_again_is_on_the_right_layer_and_has_the_back_key()
    {
        Popup popup = Open("first");
        Step();
        popup.OnOk();
        // The other layout is used here, so this popup cannot take up the instance that has just
        // been answered and is still closing.
        Popup below = Open("below", OneButton);
        Popup again = Open("again", foremost: true);
        Assert.Same(popup, again);
        Step();
        // The instance was first loaded without foremost, so reuse has to move it to the other
        // canvas and put it in front of the popup opened in between.
        Assert.Same(PopupRoot.Instance!.ForemostCanvasTrans, again.Node.Parent);
        Assert.Same(again, Popup.Focused);
        Popup.Focused!.OnBack();
        Assert.Equal(["first ok", "again x"], answers);
        // After these frames the reused popup is gone, and the focus falls back to the one that
        // stayed open.
        Step(7);
        Assert.False(again.IsAlive());
        Assert.Same(below, Popup.Focused);
    }

    [Fact]
    public void The_back_key_does_what_the_record_says_now()
    {
        // The record is changed after opening, so OnBack must look at it on each press: a locked
        // key does nothing, and with backBtnIsOk the press counts as ok instead of x.
        Popup.Params p = new() { message = "it", backBtnLock = true };
        Popup popup = Open(OneButton, p);
        Step();
        popup.OnBack();
        Assert.Empty(answers);
        (p.backBtnLock, p.backBtnIsOk) = (false, true);
        popup.OnBack();
        Assert.Equal(["it ok"], answers);
    }

    [Fact]
    public void Closing_all_ends_though_an_answer_opens_its_dialog_again()
    {
        int count = 0;
        Ask();
        Step();
        // The answer opens the dialog anew, which raises count to 2. That new popup must outlive
        // this call, or closing and asking would go on forever.
        Popup.CloseAll(isAbort: false);
        Assert.Equal(2, count);
        Assert.Single(Popup.Opened);
        // An abort gives no answer, so Ask does not run again: count stays 2 and nothing is open.
        Popup.CloseAll(isAbort: true);
        Assert.Equal((2, 0), (count, Popup.OpenCount));

        void Ask()
        {
            count++;
            Popup.Load(OneButton, false)!.Open(new(), (_, _) => Ask(), null, null, false);
        }
    }

    [Fact]
    public void A_long_message_scrolls_and_a_short_one_does_not()
    {
        foreach ((int lines, bool scrolls) in new[] { (1, false), (12, true) })
        {
            // Counts the calls of the resize callback, which has to come once per opening whether
            // the text scrolls or not.
            int resized = 0;
            Popup popup = Popup.Load(OneButton, false)!;
            popup.Open(new() { message = string.Join('\n', Enumerable.Repeat("長い文章", lines)), btnOkText = "OK" }, null, null, _ => resized++, false);
            Step(2);
            Assert.Equal((1, scrolls), (resized, popup.scroller!.Enabled));
            popup.Close();
            Step(10);
        }
    }

    [Fact]
    public void An_answer_that_fails_still_lets_the_popup_go()
    {
        Popup popup = Popup.Load(OneButton, false)!;
        popup.Open(new(), (_, _) => throw new InvalidOperationException("broken answer"), null, null, false);
        Step();
        // The exception must not leave Close: it ends up among the errors, and the scene is still
        // given back.
        popup.Close();
        Assert.Equal(0, hides);
        Assert.Contains(Errors, static it => it.Contains("broken answer"));
    }

    [Fact]
    public void Popups_are_not_seen_while_a_song_is_played()
    {
        List<bool> locks = Listen(Popup.SCREEN_LOCK);
        Popup popup = Open("it");
        Step();
        // Switching off only hides the popup's node; the popup itself stays and is seen again when
        // IsActive returns.
        Popup.IsActive = false;
        Assert.True(popup.Node.IsHidden);
        Popup.IsActive = true;
        Assert.False(popup.Node.IsHidden);
        Popup.Purge();
        // One lock and one release over the whole sequence, so the detour through IsActive adds no
        // pair of its own.
        Assert.Equal([true, false], locks);
    }
}
