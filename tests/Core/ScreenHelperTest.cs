/*
 * Checks how a screen's proportions select a ratio, a direction of extension and a working size,
 * plus a few colour and rounding helpers. The tests set the shared screen size first, because the
 * helpers under test read it from there.
 */
namespace Lumora.Tests.Core;

public sealed class ScreenHelperTest : IDisposable
{
    /// <summary>
    /// The screen size is static and would leak into other tests if it were not put back.
    /// </summary>
    public void Dispose() => KilnExtension.ScreenSize = ScreenInfo.Size;

    /// <summary>
    /// One side keeps its base length and the other grows: 2340x1080 gives 640 * 2340 / 1080,
    /// rounded to 1387, while 2048x1536 gives 1136 * 1536 / 2048 = 852.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, ScreenHelper.ScreenType.ratio_16v9, ScreenHelper.SizeType.Invalid, 1136, 640)]
    [InlineData(2340, 1080, ScreenHelper.ScreenType.ratio_19_5v9, ScreenHelper.SizeType.Horizontal, 1387, 640)]
    [InlineData(2048, 1536, ScreenHelper.ScreenType.ratio_4v3, ScreenHelper.SizeType.Vertical, 1136, 852)]
    [InlineData(1280, 800, ScreenHelper.ScreenType.ratio_16v10, ScreenHelper.SizeType.Vertical, 1136, 710)]
    [InlineData(1000, 440, ScreenHelper.ScreenType.Unkwoun, ScreenHelper.SizeType.Horizontal, 1455, 640)]
    public void The_working_size_follows_the_shape_of_the_screen(int width, int height, ScreenHelper.ScreenType type, ScreenHelper.SizeType sizeType, int x,
        int y)
    {
        KilnExtension.ScreenSize = new(width, height);
        Assert.Equal(type, ScreenHelper.GetScreenRatio());
        Assert.Equal(sizeType, ScreenHelper.GetSizeType());
        Assert.Equal(new(x, y), ScreenHelper.GetCurrentScreenSize());
    }

    [Fact]
    public void Sizes_are_extended_unless_their_kind_is_left_out()
    {
        KilnExtension.ScreenSize = new(2048, 1536);
        // The last argument names the kind to leave alone. This screen is Vertical, so excluding
        // Horizontal still extends the size, and excluding Vertical returns it unchanged.
        ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out Vector2 size, ScreenHelper.SizeType.Horizontal);
        Assert.Equal(852f * 16 / 9, size.X, 0.01);
        ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out size, ScreenHelper.SizeType.Vertical);
        Assert.Equal(ScreenHelper.BaseSize, size);
        Assert.Equal(new(255, 128, 0, 255), KilnExtension.ToColor32("FF8000FF"));
        Assert.Equal(new(0, 255, 128, 0), KilnExtension.ToColor32("0xFF8000"));
        // Cuts downward, where rounding would give 1.24.
        Assert.Equal(1.23f, KilnExtension.Floor(1.239f, 2));
    }
}
