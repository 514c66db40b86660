/*
 * Checks that StillParts notices when a frame differs from the last and keeps the parts that stand
 * still, and that CoveredArea finds the regions these parts cover. Follow paints one frame with a
 * moving picture between two still layers and hands it to StillParts, so the calls build on one
 * another.
 */
namespace Lumora.Tests.Kiln;

public class GraphicsStillPartsTest
{
    private const float Screen = 1600 * 800;

    private readonly Painter painter = new();
    private readonly StillParts parts = new();
    private readonly Texture picture = new("Picture", 4, 4);
    private bool isKeptAnew;

    [Fact]
    public void Only_what_changes_is_drawn_again()
    {
        Assert.True(Follow(Color.Black, 0));
        Assert.False(Follow(Color.Black, 0));
        parts.Forget();
        Assert.True(Follow(Color.Black, 0));

        int kept = 0;
        for (int i = 1; i < 100; i++)
        {
            Assert.True(Follow(Color.Black, i));
            kept += isKeptAnew ? 1 : 0;
        }
        // Two areas below what moves and two above it, of two triangles each.
        Assert.Equal(1, kept);
        // A quad takes six indices: the lower two fill 0 to 12, the moving one 12 to 18, the upper
        // two 18 to 30.
        Assert.Equal([new(0, 12, 0), new(18, 30, 1)], parts.Kept);

        // Another colour, another picture on the same place: that part is no longer what was kept.
        Assert.True(Follow(Color.White, 100));
        // Only the lower layer changed colour, so the upper part stays and keeps its number 1.
        Assert.Equal([new(18, 30, 1)], parts.Kept);
        for (int i = 101; i < 150; i++)
            Follow(Color.White, i);
        Assert.Equal(2, parts.Kept.Count);
        picture.MarkChanged();
        // The place is that of the last frame, so only the changed picture can cause the redraw.
        // Both layers show it, so both parts are dropped.
        Assert.True(Follow(Color.White, 149));
        Assert.Empty(parts.Kept);
    }

    [Fact]
    public void What_is_kept_is_copied_wherever_it_lies_and_only_once()
    {
        painter.Begin();
        Fill(Color.Black);
        // The last box hangs over the right and lower edges; only 10 by 10 of it lies on the
        // screen.
        Rect[] boxes = [new(3, 5, 90, 20), new(700, 300, 333, 77), new(1590, 790, 40, 40)];
        foreach (Rect box in boxes)
            painter.Quad(picture, box, new(0, 0, 1, 1), Color.White, Matrix4x4.Identity);
        // Starting at index 12 skips the two quads of Fill, which would cover the whole screen.
        List<Rect> areas = CoveredArea.Find(painter, painter.Finish(), 12, int.MaxValue, 1600, 800);
        foreach (Rect box in boxes)
            for (float x = box.XMin + 0.5f; x < Math.Min(box.XMax, 1600); x++)
                for (float y = box.YMin + 0.5f; y < Math.Min(box.YMax, 800); y++)
                    Assert.Single(areas, area => x > area.XMin && x < area.XMax && y > area.YMin && y < area.YMax);
        // The boxes show 1800 + 25641 + 100 = 27541 pixels. The limit of 320000 leaves room for
        // coarse areas but rules out copying everything.
        Assert.InRange(areas.Sum(static area => area.Width * area.Height), 1, Screen / 4);
    }

    /// <summary>The whole screen and a picture, something that moves, and the same again in front of it.</summary>
    private bool Follow(Color back, float x)
    {
        painter.Begin();
        Fill(back);
        painter.Quad(picture, new(x, 0, 10, 10), new(0, 0, 1, 1), Color.White, Matrix4x4.Identity);
        Fill(Color.Black);
        return parts.Follow(painter, painter.Finish(), Screen, out isKeptAnew);
    }

    private void Fill(Color color)
    {
        painter.Quad(null, new(-800, -400, 1600, 800), default, color, Matrix4x4.Identity);
        painter.Quad(picture, new(-600, -400, 1200, 800), new(0, 0, 1, 1), Color.White, Matrix4x4.Identity);
    }
}
