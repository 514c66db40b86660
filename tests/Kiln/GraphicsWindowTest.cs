using System.Numerics;
using Kiln;
using Xunit;

namespace Lumora.Tests.Kiln;

/// <summary>Draws into an unseen window and looks at the pixels.</summary>
public sealed class GraphicsWindowTest : EngineTest
{
    private static readonly Rect Whole = new(0, 0, 1, 1);
    private readonly Window window = Window.Open(new() { Headless = true, WindowSize = (852, 480) })!;

    private sealed class Layer : ScreenLayer
    {
        [NotInLayout] public Action<Painter>? Picture;

        protected internal override void Draw(Painter painter) => Picture?.Invoke(painter);
    }

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Quads_lie_where_world_space_says_and_additive_light_adds_up()
    {
        Texture half = new("half", 2, 1, [200, 0, 0, 255, 0, 200, 0, 255]);
        AddLayer(1, painter => painter.Quad(null, new(100, 0, 100, 100), Whole, new(0, 0, 0.5f), Matrix4x4.Identity, Blend.Additive));
        AddLayer(0, painter => painter.Quad(half, new(-200, -100, 400, 200), Whole, Color.White, Matrix4x4.Identity));

        Texture picture = Draw();
        Assert.Equal(new Color32(0, 0, 0), At(picture, -210, 0));
        Assert.Equal(new Color32(200, 0, 0), At(picture, -190, -90));
        Assert.Equal(new Color32(0, 200, 0), At(picture, 190, -90));
        Assert.Equal(new Color32(0, 200, 128), At(picture, 190, 90));
    }

    private static void AddLayer(int order, Action<Painter> picture)
    {
        Layer layer = new SceneObject("layer").Add<Layer>();
        layer.Order = order;
        layer.Picture = picture;
    }

    private Texture Draw()
    {
        Step();
        return window.Device.Read();
    }

    /// <summary>The pixel at a place in world space.</summary>
    private static Color32 At(Texture picture, float x, float y)
    {
        Vector2 place = ScreenInfo.ToWindow(ScreenInfo.FromWorld(new(x, y)));
        ReadOnlySpan<byte> pixel = picture.Pixels.AsSpan(((int)place.Y * picture.Width + (int)place.X) * 4);
        return new(pixel[0], pixel[1], pixel[2], pixel[3]);
    }
}
