/*
 * Checks scrolling by finger, wheel and code, and lists that reuse a few cells for many items.
 * PutView and PutList build views of 400 by 300, swipes or jumps move them, and Step lets motion
 * play out before offsets or visible cells are compared. An offset grows as the content moves up,
 * so cells above the view's upper edge have negative positions in the expected texts.
 */
namespace Lumora.Tests.Kiln;

public class CanvasScrollTest : CanvasTest
{
    /// <summary>
    /// The farthest offset is contentHeight - 300, so 1700 for a content of 2000. A content lower
    /// than 300 has nowhere to go.
    /// </summary>
    private ScrollView PutView(float contentHeight)
    {
        ScrollView view = Put<ScrollView>(Screen, "view", 0, 0, 400, 300);
        view.Content = Put<Box>(view.Node, "Content", 0, 0, 400, contentHeight).CanvasNode;
        return view;
    }

    [Fact]
    public void A_thrown_content_rolls_on_and_comes_to_rest_within_its_ends()
    {
        ScrollView view = PutView(2000);
        int rests = 0;
        view.Rested += () => rests++;
        Swipe(new(200, 250), new(200, 150), frames: 5);
        float left = view.Offset.Y;
        // The finger travels 100, and the content may lag behind it by up to 25.
        Assert.InRange(left, 75, 100);
        Step(30);
        Assert.InRange(view.Offset.Y, left + 50, 1000);
        Step(300);
        Assert.Equal((1, Vector2.Zero), (rests, view.Velocity));

        // Pulls far beyond the beginning: the offset turns negative, but by no more than the
        // view's height, and springs back once released.
        Swipe(new(200, 10), new(200, 900), frames: 4);
        Assert.InRange(view.Offset.Y, -300, -1);
        Step(120);
        Assert.InRange(view.Offset.Y, -0.5f, 0);

        // Zero is the lower end of the content, not its beginning.
        view.NormalizedPosition = Vector2.Zero;
        Assert.Equal(1700, view.Offset.Y, 0.01);
        // The wheel acts on what lies under the pointer, so the pointer has to be over the view
        // first.
        DeviceInput.FeedPointer(At(200, 200));
        DeviceInput.FeedWheel(new(0, 1));
        Step(30);
        Assert.InRange(view.Offset.Y, 1500, 1600);
    }

    [Fact]
    public void A_content_that_fits_stays_and_the_way_across_belongs_to_the_view_around()
    {
        ScrollView small = PutView(200);
        Swipe(new(200, 150), new(200, 50));
        Step(60);
        Assert.Equal(0, small.Offset.Y, 0.5);

        // The order of 1 puts this view in front of the small one at the same place, so the swipes
        // below reach it and the view inside it.
        ScrollView across = Put<ScrollView>(NewCanvas("Front", 1).Node, "across", 0, 0, 400, 300, view => (view.Horizontal, view.Vertical) = (true, false));
        across.Content = Put<Box>(across.Node, "Content", 0, 0, 2000, 300).CanvasNode;
        ScrollView down = Put<ScrollView>(across.Content!, "down", 0, 0, 400, 300);
        down.Content = Put<Box>(down.Node, "Content", 0, 0, 400, 900).CanvasNode;
        // 100 across and only 5 up: the whole swipe goes to the outer view, and the inner one does
        // not move even by the 5.
        Swipe(new(300, 150), new(200, 145));
        Assert.True(across.Offset.X > 50);
        Assert.Equal(0, down.Offset.Y);
        // Back to the left end, so that the exact zero below shows that the upward swipe did not
        // move the outer view.
        across.NormalizedPosition = new(0, 1);
        Swipe(new(300, 250), new(295, 150));
        Assert.True(down.Offset.Y > 50);
        Assert.Equal(0, across.Offset.X);
    }

    private RecyclingList PutList(Action<RecyclingList>? set = null)
    {
        RecyclingList list = Put<RecyclingList>(Screen, "list", 0, 0, 400, 300, list =>
        {
            CanvasNode content = new SceneObject("Content", list.Node).CanvasNode!;
            content.Stretch();
            list.Content = content;
            // The list's template, whose height of 100 is the size of a cell unless CellSize is
            // set.
            Put<Box>(content, "Cell", 0, 0, 400, 100);
            list.Bind = static (cell, index) => cell.Name = $"{index}";
            // Runs after the defaults, so a test can replace Bind.
            set?.Invoke(list);
        });
        return list;
    }

    /// <summary>What can be seen: name and upper edge of each cell from the view's upper edge.</summary>
    private static string Seen(RecyclingList list) => string.Join(' ', list.Content!.Children.Cast<CanvasNode>().Where(static it => it.Object.ActiveSelf)
        .Select(static it => (it.Name, Top: 0 - it.AnchoredPosition.Y)).OrderBy(static it => it.Top).Select(static it => $"{it.Name}:{it.Top:0}"));

    [Fact]
    public void Ten_thousand_rows_need_as_many_cells_as_can_be_seen()
    {
        // Cell i starts at 20 + 110 * i, so at offset 145 cell 1 stands at 130 - 145 = -15, and
        // cell 0, which ends at 120, is gone.
        RecyclingList list = PutList(static list => (list.Gap, list.Padding) = (10, 20));
        list.SetCount(10_000);
        Assert.Equal("0:20 1:130 2:240", Seen(list));
        list.ScrollTo(new(0, 145), 0);
        Assert.Equal("1:-15 2:95 3:205", Seen(list));
        Assert.Equal(1, list.FirstIndex);

        // The last row cannot reach the upper edge: the list stops at its end, with the row's
        // lower edge at 280 and the padding of 20 below it.
        list.JumpTo(9_999);
        Assert.Equal("9997:-40 9998:70 9999:180", Seen(list));
        list.JumpTo(500);
        Assert.Equal("500:0 501:110 502:220", Seen(list));
        for (int i = 0; i < 200; i++)
            list.ScrollTo(new(0, i * 37), 0);
        Assert.InRange(list.Content!.ChildCount, 4, 6);

        // The offset was 199 * 37 = 7363 before this. With two rows there is nothing to scroll, so
        // the list goes back to the start.
        list.SetCount(2);
        Assert.Equal("0:20 1:130", Seen(list));
        list.SetCount(0);
        Assert.Equal("", Seen(list));
        Assert.Equal(-1, list.FirstIndex);
    }

    [Fact]
    public void Cells_can_have_sizes_of_their_own()
    {
        // The sizes 50, 250, 50 and 50 add up to 400. Cell 1 ends exactly at the lower edge, 300,
        // so cell 2 is not shown yet.
        RecyclingList list = PutList(static list => list.CellSize = static index => index == 1 ? 250 : 50);
        list.SetCount(4);
        Assert.Equal("0:0 1:50", Seen(list));
        // A place of 1 aligns the cell with the lower edge, which takes an offset of 400 - 300 =
        // 100.
        list.JumpTo(3, place: 1);
        Assert.Equal("1:-50 2:200 3:250", Seen(list));
        Assert.Equal(250, list.CellAt(1)!.CanvasNode!.Size.Y);
    }

    private sealed class NameCell : Component, ICell<string>
    {
        public void Show(string item) => Name = item;
    }

    [Fact]
    public void Items_are_shown_side_by_side_by_cells_that_know_their_kind()
    {
        RecyclingList list = PutList(static list => (list.Columns, list.Gap) = (3, 10));
        // Show needs a template with a component that implements ICell for the kind of item, and
        // throws until there is one.
        Assert.Throws<InvalidOperationException>(() => list.Show(["a"]));
        list.Template!.Add<NameCell>();
        list.Template.CanvasNode!.SetSize(new(120, 140));
        list.Show([.. Enumerable.Range(0, 8).Select(static it => $"n{it}")]);
        Assert.Equal("n0:0,0 n1:130,0 n2:260,0 n3:0,150 n4:130,150 n5:260,150", Places());
        // Eight items in three columns make three rows, 3 * 140 + 2 * 10 = 440 high, so the end
        // lies at offset 140.
        list.JumpTo(7, place: 1);
        Assert.Equal("n0:0,-140 n1:130,-140 n2:260,-140 n3:0,10 n4:130,10 n5:260,10 n6:0,160 n7:130,160", Places());
        list.Show(["x", "y"]);
        Assert.Equal("x:0,0 y:130,0", Places());

        string Places() => string.Join(' ', list.Content!.Children.Cast<CanvasNode>().Where(static it => it.Object.ActiveSelf).OrderBy(static it => it.Name)
            .Select(static it => $"{it.Name}:{it.AnchoredPosition.X:0},{0 - it.AnchoredPosition.Y:0}"));
    }

    [Fact]
    public void A_paging_list_turns_one_page_at_a_time_and_a_loop_has_no_end()
    {
        // A page is as high as the view, so one cell fills it. Three swipes lead from 0 through 1
        // and 2 round to 0 again, and the swipe back goes to 2, one page only although it is three
        // times as long.
        RecyclingList list = PutList(static list => (list.Paging, list.Loop, list.CellSize) = (true, true, static _ => 300));
        list.SetCount(3);
        List<int> pages = [];
        list.Rested += () => pages.Add(list.MiddleIndex);
        for (int i = 0; i < 3; i++)
        {
            Swipe(new(200, 200), new(200, 140), frames: 4);
            Step(40);
        }
        Swipe(new(200, 100), new(200, 280), frames: 4);
        Step(40);
        list.JumpTo(1, 0.1f);
        Step(20);
        Assert.Equal([1, 2, 0, 2, 1], pages);
        Assert.Equal("1:0", Seen(list));
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        // Naming the cells would create strings and spoil the measurement.
        RecyclingList list = PutList(static list => list.Bind = null);
        list.SetCount(1000);
        // The first rounds create the cells and whatever else is made only once, so that the
        // measured rounds have only reuse left to do.
        for (int i = 0; i < 50; i++)
            Scroll(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 50; i < 100; i++)
            Scroll(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Scroll(int i)
        {
            list.ScrollTo(new(0, i * 30), 0);
            Engine.Step();
        }
    }
}
