/*
 * Checks how popups and flows work together, a flow being an iterator that waits for answers and
 * ends with a value. A test opens a popup or asks a question, steps frames so that the flows go
 * on, and answers through the focused popup. StepAside hides a popup while something else runs and
 * brings it back afterwards, and most tests are about this return: after failures, aborts, nested
 * calls and reuse. Popups are reused, so the same object may serve several callers in turn, and
 * state left over from one must not reach the next.
 */
using System.Collections;

namespace Lumora.Tests.Views;

public class FlowTest : ViewsTest
{
    private const string Notice = "System/Popup_Notice_1Btn";

    private readonly List<string> heard = [];

    /// <summary>
    /// A popup that has stepped aside is hidden but still open, so IsOpened would not tell the
    /// difference.
    /// </summary>
    private static bool IsSeen(Popup popup) => !popup.contentsBase.transform.IsHideTransform();

    [Fact]
    public void An_answer_holds_on_though_its_popup_is_used_again()
    {
        Flow.Run<string>(Ask, heard.Add);
        InputPopup input = (InputPopup)Popup.Focused!;
        Step();
        input.InputString = "Lumi";
        // The flow does not go on until the next frame, and by then the popup belongs to another
        // caller. The answer must therefore keep its text from the moment of OnOk.
        input.OnOk();
        // Before the task goes on, somebody else gets the same popup.
        Assert.Same(input, ViewControl.OpenPopup("System/Popup_Input_2Btn", new(), null));
        Step();
        Assert.Equal(["Lumi"], heard);

        static IEnumerator Ask(Flow<string> flow)
        {
            PopupAnswer name = ViewControl.Ask("System/Popup_Input_2Btn", new InputPopup.Params { btnOkText = "OK" });
            yield return name;
            flow.End(name.IsOk ? name.Text : "nothing");
        }
    }

    /// <summary>
    /// Each flow tells its result exactly once. A second End is ignored, so 1 stands, and a flow
    /// that fails or runs out without End gives the otherwise value, -1.
    /// </summary>
    [Fact]
    public void A_flow_ends_once_whatever_becomes_of_its_steps()
    {
        string[] ways = ["answers", "answers twice", "forgets", "fails at once", "fails later", "fails while it waits"];
        foreach (string way in ways)
            Flow.Run<int>(flow => Steps(flow, way), answer => heard.Add($"{way}: {answer}"), otherwise: -1);
        Step(5);
        // In ordinal order the space comes before the colon, which puts "answers twice" ahead of
        // "answers".
        Assert.Equal(["answers twice: 1", "answers: 1", "fails at once: -1", "fails later: -1", "fails while it waits: -1", "forgets: -1"],
            heard.Order(StringComparer.Ordinal));
        // Only the three failing ways are recorded as errors. Forgetting to end is not one.
        Assert.Equal(3, Errors.Count());

        static IEnumerator Steps(Flow<int> flow, string way)
        {
            // This throws before the first yield, so the flow fails on its very first step.
            if (way == "fails at once")
                throw new InvalidOperationException(way);
            yield return null;
            if (way == "fails later")
                throw new InvalidOperationException(way);
            if (way == "fails while it waits")
                yield return Until.True(() => throw new InvalidOperationException(way));
            if (way.StartsWith("answers"))
                flow.End(1);
            if (way == "answers twice")
                flow.End(2);
        }
    }

    [Fact]
    public void A_popup_comes_back_whatever_happened_meanwhile()
    {
        (string Name, Action<Popup> Leave)[] ways =
        [
            ("a popup", static it => it.StepAside(ViewControl.Ask(Notice))),
            ("a call back", static it => it.StepAside(done => ViewControl.OpenPopup(Notice, new(), (_, _) => done()))),
            ("a failure", static it => it.StepAside(Fail())),
            ("one within the other", static it => it.StepAside(Twice(it))),
        ];
        foreach ((string name, Action<Popup> leave) in ways)
            foreach (bool isAbort in new[] { false, true })
            {
                Popup list = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), (_, _) => heard.Add(name))!;
                Step();
                leave(list);
                Assert.False(IsSeen(list), name);
                Step(2);
                Assert.False(IsSeen(list), name);
                // The call back way returns only when its notice calls done, so it is confirmed in
                // both rounds. The others are waited for by a flow and have to survive an abort as
                // well.
                if (isAbort && name != "a call back")
                    Popup.Focused!.Abort();
                else
                    Popup.Focused!.OnOk();
                Step(3);
                Assert.True(IsSeen(list), $"After {name} the popup is gone");
                list.Close();
                Step(10);
            }
        // Each way is run twice with a list of its own, and closing that list calls back once,
        // which makes eight.
        Assert.Equal(2 * ways.Length, heard.Count);

        static IEnumerator Fail()
        {
            yield return ViewControl.Ask(Notice);
            throw new InvalidOperationException("It fails");
        }

        static IEnumerator Twice(Popup popup)
        {
            // The inner step aside is over after a frame, but the outer one still runs, so the
            // popup has to stay hidden until both have ended.
            yield return popup.StepAside(Nothing());
            Assert.False(IsSeen(popup));
            yield return ViewControl.Ask(Notice);
        }

        static IEnumerator Nothing()
        {
            yield return null;
        }
    }

    [Fact]
    public void A_popup_that_is_closed_after_a_question_never_flashes_up()
    {
        Popup list = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null)!;
        Step();
        Flow.Run<bool>(_ => Leave());
        // OK is pressed in frames 2 and 6, once for each question. The list must stay hidden in
        // the gap between them and before Close, so its return may not happen ahead of the flow's
        // next step.
        for (int i = 0; i < 12; i++)
        {
            if (i is 2 or 6)
                Popup.Focused!.OnOk();
            Assert.False(IsSeen(list), $"It is seen in frame {i}");
            Step();
        }
        Assert.False(list.IsOpened);

        // Closed while it was hidden, and used again for somebody else.
        Popup hidden = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null)!;
        Step();
        // Close comes while the question is still open, so nothing has brought the popup back.
        // Opening it again has to undo the hiding.
        hidden.StepAside(ViewControl.Ask(Notice));
        hidden.Close();
        Assert.Same(hidden, ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null));
        Step();
        Assert.True(IsSeen(hidden));

        IEnumerator Leave()
        {
            yield return list.StepAside(ViewControl.Ask(Notice));
            yield return list.StepAside(ViewControl.Ask(Notice));
            list.Close();
        }
    }

    [Fact]
    public void The_back_key_leaves_a_popup_alone_that_has_stepped_aside()
    {
        SceneControl.IsEnableBackButton = true;
        Popup list = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null)!;
        Step(2);
        // This flow has no steps of its own, so the popup stays aside until the test calls End.
        Flow<bool> call = list.StepAside(new Flow<bool>());
        SceneControl.Back();
        Assert.True(list.IsOpened);
        call.End(true);
        Step(3);
        // The same key that was ignored before closes the list now that it has come back.
        SceneControl.Back();
        Assert.False(list.IsOpened);
    }

    /// <summary>
    /// Three waits hang on one another: Outer on Inner, Inner on the step aside, and that on the
    /// question. The abort must end the whole chain without telling anyone, as the callback would
    /// throw and be counted as an error.
    /// </summary>
    [Fact]
    public void An_aborted_popup_ends_all_that_waits_for_it()
    {
        Popup list = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null)!;
        bool isTidy = false;
        Flow.Run<bool>(Outer, static _ => throw new InvalidOperationException("Nobody may be told"));
        Step(2);
        Popup.CloseAll(isAbort: true);
        Step(3);
        Assert.True(isTidy);
        Assert.Equal((0, 0), (Popup.OpenCount, Errors.Count()));

        IEnumerator Outer(Flow<bool> flow)
        {
            try
            {
                yield return Flow.Run<bool>(_ => Inner());
                isTidy = false;
                // If Outer went on after the abort, this popup would show up in OpenCount. The
                // finally block sets isTidy either way, so that flag proves only that the iterator
                // was brought to its end.
                ViewControl.OpenPopup(Notice, new(), null);
            }
            finally
            {
                isTidy = true;
            }
        }

        IEnumerator Inner()
        {
            yield return list.StepAside(ViewControl.Ask(Notice));
        }
    }

    [Fact]
    public void A_question_with_ready_texts_is_confirmed_by_the_right_button()
    {
        LocaleControl.Open();
        // Number 62 has a text and brings a popup with a cancel button. 9999 has none and falls
        // back to the notice with one button.
        PopupAnswer sure = ViewControl.Ask(62), unknown = ViewControl.Ask(9999);
        Step();
        Assert.True(sure.Popup!.BtnCancelVisible);
        Assert.Equal("Popup_Notice_1Btn", unknown.Popup!.Name.Split('/')[1]);
        // The popup asked for last is clicked first.
        Click(unknown.Popup.btnOk!.transform!);
        Click(sure.Popup.btnOk!.transform!);
        // Pressing OK on the notice for the unknown number finishes the question but does not
        // count as consent.
        Assert.Equal((true, true, true, false), (sure.IsDone, sure.IsOk, unknown.IsDone, unknown.IsOk));
        LocaleControl.Close();
    }
}
