using System.Numerics;
using Kiln;
using Xunit;

namespace Lumora.Tests.Kiln;

public class GraphicsStillGroundTest
{
    private readonly Painter painter = new();
    private readonly StillGround ground = new();
    private readonly Texture picture = new("Picture", 4, 4);
    private bool isKeptAnew;

    [Fact]
    public void Only_what_changes_is_drawn_again()
    {
        Assert.True(Follow(Color.Black, 0));
        Assert.False(Follow(Color.Black, 0));
        ground.Forget();
        Assert.True(Follow(Color.Black, 0));

        int kept = 0;
        for (int i = 1; i < 100; i++)
        {
            Assert.True(Follow(Color.Black, i));
            kept += isKeptAnew ? 1 : 0;
        }
        // The two areas at the back, of two triangles each.
        Assert.Equal((1, 12), (kept, ground.Kept));

        // Another colour, another picture on the same place: the ground is no longer the one that was kept.
        Assert.True(Follow(Color.White, 100));
        Assert.Equal(0, ground.Kept);
        for (int i = 101; i < 150; i++)
            Follow(Color.White, i);
        Assert.Equal(12, ground.Kept);
        picture.MarkChanged();
        Assert.True(Follow(Color.White, 149));
        Assert.Equal(0, ground.Kept);
    }

    /// <summary>A plain area, a picture, and something that moves in front of them.</summary>
    private bool Follow(Color back, float x)
    {
        painter.Begin();
        painter.Quad(null, new(-800, -400, 1600, 800), default, back, Matrix4x4.Identity);
        painter.Quad(picture, new(-100, -100, 200, 200), new(0, 0, 1, 1), Color.White, Matrix4x4.Identity);
        painter.Quad(picture, new(x, 0, 10, 10), new(0, 0, 1, 1), Color.White, Matrix4x4.Identity);
        return ground.Follow(painter, painter.Finish(), out isKeptAnew);
    }
}
