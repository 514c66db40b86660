/*
 * Calls the public openers of ViewControl and checks the popups they lead to, the notices that
 * replace missing layouts and texts, and the order of loading tips. The largest test finds its
 * openers by reflection, so a new one with a callback is covered without being listed, and
 * SampleOf makes an argument for each parameter. Its callbacks share the field answers, adding 1
 * for a yes and 100 for a no. The constructor opens LocaleControl because the texts come from
 * there.
 */
using System.Reflection;

namespace Lumora.Tests.Views;

public class ViewControlTest : ViewsTest
{
    private int answers;

    public ViewControlTest() => LocaleControl.Open();

    [Theory]
    [InlineData(Language.jaJP)]
    [InlineData(Language.zhTW)]
    [InlineData(Language.koKR)]
    public void Every_notice_and_error_opens_with_its_texts_and_answers_once(Language language)
    {
        LocaleControl.LanguageCode = (short)language;
        int count = 0;
        foreach (MethodInfo opener in typeof(ViewControl).GetMethods(BindingFlags.Static | BindingFlags.Public))
        {
            ParameterInfo[] wanted = opener.GetParameters();
            // Those that end or restart the game have no callback; one opens a browser when it is confirmed, two say nothing without news.
            if (!Array.Exists(wanted, static it => it.Name == "callback")
                || opener.Name is "OpenSeverPopup" or "OpenHelpPopup" or "OpenCustomMessagePopup" or "OpenWebSignUpPopup" or "OpenCardBookGradeupPopup"
                or "OpenMembershipPopup")
                continue;
            count++;
            answers = 0;
            opener.Invoke(null, [.. wanted.Select(SampleOf)]);
            Step();
            // Exactly one popup may be open, so the eight steps at the end of each round matter:
            // they let the last popup go before the next opener runs.
            Popup popup = Assert.Single(Popup.Opened);
            // A "{0}" still in the message would mean that a format text was shown without its
            // value.
            bool isShown = popup is { IsOpened: true, BtnOkVisible: true } && popup.GetMessageString(0) is { Length: > 0 } text && !text.Contains("{0}");
            Assert.True(isShown, $"{opener.Name} shows '{popup.TitleString}', '{popup.MessageString}' and '{popup.BtnOkString}'");
            // Fits scales the preferred width down to the smallest size the text may shrink to:
            // 600 wide at size 30 with a smallest size of 20 counts as 400. The cancel label is
            // measured even where the button is hidden.
            Assert.True(Fits(popup.title!, 576) && Fits(popup.btnOk!.Label!, 244) && Fits(popup.btnCancel!.Label!, 244),
                $"{opener.Name}: '{popup.TitleString}', '{popup.BtnCancelString}' or '{popup.BtnOkString}' is too long");
            popup.OnOk();
            // A second OK during closing must not reach the callback again.
            popup.OnOk();
            Step(8);
            // Only a single yes gives 1; two give 2, and a no gives at least 100.
            Assert.True(answers == 1, $"{opener.Name} answers {answers} times");
        }
        Assert.Empty(Errors);
        // Keeps the filter honest: openers are picked by a parameter named "callback", so renaming
        // it would otherwise drop them from the test unnoticed.
        Assert.True(count >= 60);
    }

    /// <summary>Without an end in "…".</summary>
    private static bool Fits(Text text, float width) => text.PreferredWidth * text.SmallestSize / text.Size <= width;

    /// <summary>
    /// Types are matched first, then names, and what is left gets its default instance, such as 0
    /// or false. A new parameter type without a parameterless constructor makes Activator throw, so
    /// it needs its own case here.
    /// </summary>
    private object? SampleOf(ParameterInfo parameter)
    {
        Type type = parameter.ParameterType;
        if (type == typeof(Action))
            return () => { answers++; };
        if (type == typeof(Action<bool>))
            return (bool isOk) => { answers += isOk ? 1 : 100; };
        if (type == typeof(Action<Popup.Result>))
            return (Popup.Result result) => { answers += result.isOk ? 1 : 100; };
        if (type == typeof(Popup.OnResultCallback))
            return new Popup.OnResultCallback((_, result) => answers += result.isOk ? 1 : 100);
        if (type == typeof(Popup.Params))
            return new Popup.Params { message = "message", btnOkText = "OK" };
        if (type == typeof(string) || type == typeof(object))
            return "text";
        return parameter.Name switch
        {
            "popupCode" => 98,
            "messageCode" => 60403001,
            _ => type == typeof(NetworkHandler) ? new NetworkHandler(null, ignoreAsset: false, "", "", []) : Activator.CreateInstance(type),
        };
    }

    [Fact]
    public void In_a_set_with_two_buttons_the_first_cancels()
    {
        List<bool> heard = [];
        Popup popup = ViewControl.OpenLocalePopup(62, heard.Add)!;
        Step();
        // In this set the text ending in 401 belongs to cancel and the one ending in 402 to OK,
        // the reverse of how a single button might suggest.
        Assert.Equal((LocaleControl.GetString(90062402), LocaleControl.GetString(90062401)), (popup.BtnOkString, popup.BtnCancelString));
        Click(popup.btnCancel!.transform!);
        // This set has one button, so cancel is hidden, and the "3" has to appear inside the
        // message.
        popup = ViewControl.OpenLocalePopupMessageFormat(76, "3", heard.Add)!;
        Step();
        Assert.Equal((false, true), (popup.BtnCancelVisible, popup.MessageString.Contains('3')));
        popup.OnOk();
        Assert.Equal([false, true], heard);
    }

    [Fact]
    public void Missing_layouts_and_texts_leave_a_plain_notice()
    {
        string answer = "";
        Popup.Params question = new() { message = "Really?", btnOkText = "Yes", btnCancelText = "No" };
        // The layout does not exist, but a plain message and two buttons fit into a notice, so the
        // callback still gets a popup and the real answer.
        Popup popup = ViewControl.OpenPopup("Custom/Popup_None", question, (it, result) => answer += $"{it is not null} {result.isOk}, ")!;
        Step();
        Assert.Equal(("Really?", "No"), (popup.MessageString, popup.BtnCancelString));
        popup.OnOk();

        // Whoever expects more than a notice can tell must not take it for a yes.
        Assert.Null(ViewControl.OpenPopup("Custom/Popup_None", new InputPopup.Params { btnOkText = "OK" },
            (it, result) => answer += $"{it is not null} {result.isOk}, "));
        Step();
        // The focused popup is the notice shown instead. Although OK is pressed, the callback gets
        // null and a no, since no input was ever asked for.
        Popup.Focused!.OnOk();
        Assert.Equal("True True, False False, ", answer);

        List<bool> heard = [];
        // An unknown set still shows some message, and confirming it is reported as false.
        ViewControl.OpenLocalePopup(9999, heard.Add);
        Step();
        Assert.NotEqual("", Popup.Focused!.MessageString);
        Popup.Focused.OnOk();
        Assert.Equal([false], heard);
        // The two missing layouts and the unknown set leave three errors between them.
        Assert.Equal(3, Errors.Count());
    }

    [Fact]
    public void No_error_hides_behind_what_covers_the_screen()
    {
        // Both covers are put up on purpose, and the flow is never completed, so opening the error
        // popup has to clear them.
        LoadingIndicator.While(new Flow<bool>());
        Fade.Out(Color.Black, 0, null, 0);
        Popup popup = ViewControl.OpenNetworkFailedPopup(-32002, null, "timeout")!;
        Step(3);
        // The code and its detail go into the second message, one below the other.
        Assert.Equal("-32002\ntimeout", popup.GetMessageString(1));
        Assert.False(Fade.Instance!.IsActivate || LoadingIndicator.IsActive);
    }

    [Fact]
    public void Every_tip_comes_once_before_one_comes_again()
    {
        // Another number of tips gives a new order, wherever the last one stood.
        ViewControl.GetLoadingTip(0);
        // Draws exactly as many tips as there are, one full round, so any repeat means the order
        // was not used up first.
        string[] tips = [.. Enumerable.Range(0, ViewControl.LoadingTipCount).Select(static _ => ViewControl.GetLoadingTip())];
        Assert.Equal(tips.Length, tips.Distinct().Count());
        Assert.DoesNotContain("", tips);
        Assert.Contains(ViewControl.GetLoadingTip(3), tips);
        // Tuple items are evaluated from left to right, so the length is read while the order for
        // three tips stands, before the call with 0 gives an empty tip.
        Assert.Equal((3, ""), (ViewControl.LoadingTipSuffle!.Length, ViewControl.GetLoadingTip(0)));
    }
}
