/*
 * Drives three popups, for text input, for progress and for the choice of a language, from opening
 * to answer. Each test fills a Params object with callbacks, opens the popup through Open, and
 * then clicks, feeds text or lets frames pass before it compares what the popup shows. The
 * callbacks close over locals of the test, so changing a local between steps changes what the open
 * popup is told.
 */
namespace Lumora.Tests.Views;

/// <summary>The popups that hold more than a message.</summary>
public class FormPopupsTest : ViewsTest
{
    private static T Open<T>(string layout, Popup.Params p, Popup.OnResultCallback? callback = null) where T : Popup
    {
        // The cast throws if the layout holds another kind of popup. The step after it gives the
        // popup one frame before the caller looks at it.
        T popup = (T)ViewControl.OpenPopup(layout, p, callback)!;
        Step();
        return popup;
    }

    [Fact]
    public void An_input_popup_confirms_only_what_its_opener_accepts()
    {
        List<string> heard = [];
        bool isTaken = true;
        InputPopup.Params p = new()
        {
            btnOkText = "OK",
            isAutoDisableIfEmpty = true,
            verify = "hint",
            defaultInputValues = [new(4, "", "name")],
            updateCallback = [(_, text) => heard.Add(text)],
            onValidateCallback = [(_, _, _, added) => added == '!' ? '\0' : added],
            tryConfirmCallback = it =>
            {
                // The text and the return value go together: "taken" with false keeps the popup
                // open and marks the input as wrong, an empty text goes with consent.
                it.VerifyString = isTaken ? "taken" : "";
                return !isTaken;
            },
        };
        // Both rounds share one Params object, so a "taken" left over from the first would fail
        // the check for "hint" in the second.
        for (int round = 0; round < 2; round++)
        {
            heard.Clear();
            isTaken = true;
            bool isOk = false;
            InputPopup popup = Open<InputPopup>("System/Popup_Input_2Btn", p, (_, result) => isOk = result.isOk);
            Assert.Equal((false, "hint", false), (popup.BtnOkEnable, popup.VerifyString, popup.Input!.IsWrong));

            popup.Input.Focus();
            // The validator turns '!' into '\0', which drops it and leaves "abcde"; the limit of 4
            // then cuts the 'e'. The update callback is heard once, with the finished text.
            DeviceInput.FeedText("ab!cde");
            Step();
            Assert.Equal(("abcd", true), (popup.InputString, popup.BtnOkEnable));
            Assert.Equal(["abcd"], heard);

            Click(popup.btnOk!.transform!);
            Assert.Equal((true, "taken", true), (popup.IsOpened, popup.VerifyString, popup.Input.IsWrong));
            isTaken = false;
            Click(popup.btnOk.transform!);
            Assert.True(isOk);
            // Any sooner it would be a double click on the next question.
            Step(40);
        }
    }

    [Fact]
    public void A_gauge_turns_cancel_into_confirm_when_it_is_full()
    {
        float progress = -0.5f;
        int asked = 0;
        GaugePopup.Params p = new()
        {
            title = "loading", btnOkText = "OK", btnCancelText = "Cancel", delegateTipMessage = () => "tip",
            progressCallback = _ =>
            {
                asked++;
                return progress;
            },
        };
        GaugePopup popup = Open<GaugePopup>("System/Popup_Gauge", p);
        Step(5);
        // The progress of -0.5 is shown as 0, and 1.3 further down as 1.
        Assert.Equal((false, true, 0f, "tip"), (popup.BtnOkVisible, popup.BtnCancelVisible, popup.gauge.Value, popup.tip!.message.Value));
        (p.title, p.message, progress) = ("done", "100 %", 1.3f);
        Step(30);
        Assert.Equal((true, false, "done", "100 %"), (popup.BtnOkVisible, popup.BtnCancelVisible, popup.TitleString, popup.MessageString));
        Assert.Equal(1, popup.gauge.Value, 0.01);
        popup.OnOk();

        progress = 0.5f;
        Open<GaugePopup>("System/Popup_Gauge", p).Close();
        // Open has already stepped a frame in which the popup may ask, so the count starts again
        // after Close.
        asked = 0;
        Step(5);
        Assert.Equal(0, asked);
    }

    [Fact]
    public void The_language_popup_wants_an_answer_when_none_was_ever_given()
    {
        LanguagePopup.Result? answer = null;
        int pressed = 0;
        LanguagePopup.Params p = new() { btnOkText = "OK", backBtnLock = true,
            updateCallback = (it, language) => { pressed++; it.Refresh(language, "message"); } };
        LanguagePopup popup = Open<LanguagePopup>("Custom/Popup_Language", p, (_, result) => answer = (LanguagePopup.Result)result);
        Assert.Equal((false, false), (popup.BtnOkEnable, popup.BtnXVisible));
        // Both presses are counted, but the last one decides: the answer carries Korean.
        Click(popup.taiwan.Node);
        Click(popup.korean.Node);
        Assert.Equal((2, true, "message"), (pressed, popup.BtnOkEnable, popup.MessageString));
        Click(popup.btnOk!.transform!);
        Assert.Equal((true, (short)Language.koKR), (answer!.isChanged, answer.language));
    }
}
