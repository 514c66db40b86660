/*
 * Drives a scrolling list of reused controls by count, position and finger, and reads back which
 * items the controls show and where they stand. The constructor builds the list and collects its
 * update and release events in told. Each test changes the list, lets frames pass where motion
 * needs them, and compares Row and Take with positions worked out from items 100 wide in a view of
 * 400.
 */
namespace Lumora.Tests.Widgets;

/// <summary>Five controls of 100 units, four of them in view, for any number of values.</summary>
public sealed class CircularPanelTest : WidgetTest
{
    private readonly UIDraggableCircularPanel list;
    private readonly List<string> told = [];

    public CircularPanelTest()
    {
        SceneObject it = new("List", Panel.Node, active: false);
        // The list counts from its left edge, so an origin at -200 centres the 400 wide view, and
        // the touch box centred on 200 covers it from 0 to 400.
        it.Node.LocalPosition = new(-200, 0, 0);
        list = it.Add<UIDraggableCircularPanel>();
        (list.ViewSize, list.ItemSize, list.BasePositionTransfrom) = (400, 100, new SceneObject("Strip", it.Node).Node);
        for (int i = 0; i < 5; i++)
            _ = new SceneObject(i.ToString(), list.BasePositionTransfrom);
        TouchBox box = it.Add<TouchBox>();
        (box.center, box.size) = (new(200, 0, 0), new(400, 100, 0));
        list.OnEventUpdateData += it => told.Add($"{it.offsetIndex}");
        list.OnEventReleaseData += it => told.Add($"-{it.offsetIndex}");
        it.SetActive(true);
    }

    /// <summary>
    /// Empties the record as it reads it, so each check sees only the events since the last one.
    /// </summary>
    private string Take()
    {
        string all = string.Join(" ", told);
        told.Clear();
        return all;
    }

    private string Row => string.Join(" ", list.Items.Where(static it => it.go!.ActiveSelf).Select(static it => $"{it.go!.Name}@{it.go.Node.LocalPosition.X}"));

    [Fact]
    public void Only_controls_that_show_something_else_are_told_of()
    {
        list.SetItemCount(10, 0, true);
        Assert.Equal(("0 1 2 3 4", "0@0 1@100 2@200 3@300 4@400"), (Take(), Row));
        list.SetScroll(130, false);
        // Item i stands at i * 100 - 130. Only the control that held item 0 gets a new one, item 5
        // at 370, so one event comes.
        Assert.Equal(("5", "1@-30 2@70 3@170 4@270 5@370"), (Take(), Row));
        // At the end the fifth control is blank.
        list.SetScroll(5000, false);
        // Ten items of 100 less the view of 400 leave 600 as the farthest scroll.
        Assert.Equal((600, "6@0 7@100 8@200 9@300"), (list.CurrentScrollPosition, Row));
        Take();
        list.SetItemCount(0, 0, true);
        Assert.Equal(("", ""), (Take(), Row));
    }

    [Fact]
    public void A_circular_list_begins_again_and_a_glide_ends_where_it_should()
    {
        list.ListAlgorithm = UIDraggableCircularPanel.LIST_ALGORITHM.Circular;
        list.SetItemCount(6, 0, true);
        list.SetScroll(-100, false);
        Assert.Equal("5@0 0@100 1@200 2@300 3@400", Row);
        list.SetAnimateScroll(700);
        Step(120);
        // Six items make a ring of 600, so a glide to 700 ends at 100.
        Assert.Equal((100, false), (list.CurrentScrollPosition, list.IsMoving));
    }

    [Theory]
    [InlineData(UIDraggableCircularPanel.LIST_ALGORITHM.Limit, UIDraggableCircularPanel.DRAG_ALGORITHM.Page, -60, 100)]
    [InlineData(UIDraggableCircularPanel.LIST_ALGORITHM.LimitSpring, UIDraggableCircularPanel.DRAG_ALGORITHM.Momentum, 90, 0)]
    public void A_drag_ends_on_a_page_or_springs_back(UIDraggableCircularPanel.LIST_ALGORITHM kind, UIDraggableCircularPanel.DRAG_ALGORITHM drag, float way,
        float end)
    {
        (list.ListAlgorithm, list.DragAlgorithm) = (kind, drag);
        list.SetItemCount(10, 0, true);
        Step();
        for (int i = 0; i <= 10; i++)
        {
            DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(new Vector2(i * way / 10, 0) * 1.5f), i == 0 ? TouchPhase.Began : TouchPhase.Moved);
            Step();
        }
        // The scroll runs against the finger: a pull to the left raises it, one to the right
        // lowers it below 0.
        Assert.True(list.IsPressed && list.CurrentScrollPosition * way < 0);
        DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(new Vector2(way, 0) * 1.5f), TouchPhase.Ended);
        Step(180);
        Assert.Equal(end, list.CurrentScrollPosition);
    }
}
