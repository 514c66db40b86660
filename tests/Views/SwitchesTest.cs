/*
 * Works the switches, folding sections and toggles of one layout by clicks and direct calls. The
 * constructor builds the layout on a canvas and steps once, and the tests then look up their
 * controls in page by type. The button toggle and the sections move over several frames, so they
 * are checked once on the way and again after they have settled.
 */
namespace Lumora.Tests.Views;

public class SwitchesTest : ViewsTest
{
    private readonly SceneObject page;

    public SwitchesTest()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        page = Layouts.Create("Show/Switches", screen.Node)!;
        Step();
    }

    [Fact]
    public void A_switch_glides_to_its_other_end_and_tells_of_it_once()
    {
        ButtonToggle toggle = page.GetInChildren<ButtonToggle>()!;
        List<bool> heard = [];
        toggle.onValueChanged += heard.Add;
        Text riding = (Text)toggle.onItem.text!;
        // Both starting places are kept: the knob has to end at the mirrored one, while its text
        // has to return to where it was.
        float from = toggle.follower.LocalPosition.X, rest = riding.Node.LocalPosition.X;

        Click(toggle.onItem.button.Node);
        Step(3);
        Assert.True(toggle.IsMoving);
        Assert.Empty(heard);
        Assert.Equal(toggle.follower.LocalPosition.X, riding.Node.LocalPosition.X);
        // A click during the glide must be ignored; otherwise a second event would be heard or the
        // switch would turn back.
        Click(toggle.onItem.button.Node);
        Step(4);
        // On the way, the text already says OFF and the event has fired with false, yet IsOn stays
        // true until the glide is over.
        Assert.Equal((true, "OFF", false), (toggle.IsOn, riding.Value, heard.Single()));

        Step(10);
        Assert.Equal((false, false, "ON", rest), (toggle.IsMoving, toggle.IsOn, riding.Value, riding.Node.LocalPosition.X));
        Assert.Equal(-from, toggle.follower.LocalPosition.X, 0.01f);
        Assert.Single(heard);

        // Without any time the knob arrives within the call, so the state, place and event are
        // checked without a step.
        toggle.totalTime = 0;
        toggle.OnClick(true);
        Assert.Equal((true, from), (toggle.IsOn, toggle.follower.LocalPosition.X));
        Assert.Equal([false, true], heard);
    }

    [Fact]
    public void A_switch_that_asks_first_moves_only_when_it_may_and_lets_the_screen_go()
    {
        RehearsalToggle rehearsal = page.GetInChildren<RehearsalToggle>()!;
        // Answering with the opposite of the value asked about refuses the change, so no glide may
        // start.
        rehearsal.onValueChangedStart += static (isOn, answer) => answer(!isOn);
        rehearsal.OnClick(true);
        Assert.False(rehearsal.IsMoving);

        ButtonToggle toggle = page.GetInChildren<ButtonToggle>()!;
        Action? proceed = null;
        // The handler keeps the continuation instead of calling it. Until proceed runs the switch
        // must wait, here for 30 frames.
        toggle.onPopupOpenEvent += it => proceed = it;
        toggle.OnClick(false);
        Step(30);
        Assert.True(toggle.IsOn);
        // Nothing here completes this flow, so the indicator cannot have ended by its own flow
        // finishing.
        LoadingIndicator.While(new Flow<bool>());
        proceed!();
        // Whoever leaves the screen meanwhile must not leave it locked.
        page.DestroyNow();
        Step(30);
        Assert.False(LoadingIndicator.IsActive);
    }

    [Fact]
    public void One_section_opens_to_the_height_of_its_contents_while_the_other_folds()
    {
        const float Header = 64;
        // Header, a fixed 12, and 104 for each row: three rows give 388 and two give 284.
        static float Open(int rows) => Header + 12 + (rows * 104);
        List<UIAccordionElement> sections = page.GetAllInChildren<UIAccordionElement>();
        Assert.Equal([Header, Open(3), Header], sections.Select(static it => it.CanvasNode!.Size.Y));
        Click(sections[0].pressImage!.Node);
        Step(5);
        // Five frames after the click both sections are on their way, one growing and the other
        // shrinking at the same time.
        Assert.InRange(sections[0].CanvasNode!.Size.Y, 100, 250);
        Assert.InRange(sections[1].CanvasNode!.Size.Y, 100, 390);
        Step(20);
        Assert.Equal([Open(2), Header, Header], sections.Select(static it => it.CanvasNode!.Size.Y));

        // After a height of -1, turning the section on brings it to the bare header of 64, not to
        // a negative size.
        sections[0].SetHeight(-1);
        sections[0].OnValueChanged(true);
        Step(2);
        Assert.Equal(Header, sections[0].CanvasNode!.Size.Y);
    }

    [Fact]
    public void Whoever_is_chosen_while_a_toggle_is_away_takes_its_place()
    {
        ToggleEx[] tabs = [.. page.GetAllInChildren<ToggleEx>()];
        // The other tab is pressed while this one is inactive. Once active again it must give way,
        // or two tabs would be on together.
        tabs[0].Object.SetActive(false);
        Click(tabs[1].Node);
        tabs[0].Object.SetActive(true);
        Assert.Equal([false, true], tabs.Select(static it => it.IsOn));
    }

    [Fact]
    public void Marks_and_colours_follow_a_press()
    {
        List<ToggleSwitch> marks = page.GetAllInChildren<ToggleSwitch>();
        Click(marks[2].Node);
        Assert.Equal([false, false, true], marks.Select(static it => it.checkMarkSelf.ActiveSelf));

        List<DisableToggle> choices = page.GetAllInChildren<DisableToggle>();
        Click(choices[1].Node);
        // The pressed choice takes the on colour and its neighbours the off colour. The colours of
        // the first choice serve as the measure for all three.
        Assert.Equal([choices[0].disabledOFF, choices[0].disabledOn, choices[0].disabledOFF], choices.Select(static it => it.Object.Get<Graphic>()!.Color));
    }
}
