/*
 * Checks the calculations under the widgets with fixed inputs and results worked out by hand:
 * texture coordinates, limits, springs, screen positions, number formats and the list type. Nearly
 * all of it is plain input and output. The screen position test is different, because it changes a
 * static setup and has to put it back.
 */
namespace Lumora.Tests.Widgets;

public sealed class KitMathTest
{
    [Fact]
    public void Rectangles_of_a_picture_lead_to_texture_coordinates_and_back()
    {
        // Pixels count from the top and shares from the bottom, so the top row of height 0.25
        // begins at 1 - 0.25 = 0.75.
        Rect pixels = new(0, 0, 64, 32), shares = new(0, 0.75f, 0.25f, 0.25f);
        Assert.Equal(shares, TESSELMath.ConvertToTexCoords(pixels, 256, 128));
        Assert.Equal(pixels, TESSELMath.ConvertToPixels(shares, 256, 128, round: true));
        // A texture without width cannot be divided by, so the rectangle comes back unchanged.
        Assert.Equal(pixels, TESSELMath.ConvertToTexCoords(pixels, 0, 128));
    }

    /// <summary>
    /// A rectangle that fits is moved inside 0 to 100. One that is wider has to cover the area
    /// instead: -10 to 100 does, while -20 to 90 leaves a gap of 10 and is moved by that much.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 0)]
    [InlineData(-5, 5, 5)]
    [InlineData(95, 105, -5)]
    [InlineData(-10, 100, 0)]
    [InlineData(-20, 90, 10)]
    public void A_rectangle_is_brought_back_into_its_area(float from, float to, float way)
        => Assert.Equal(way, TESSELMath.ConstrainRect(new(from, 0), new(to, 1), Vector2.Zero, new(100, 1)).X);

    [Fact]
    public void Springs_step_by_whole_milliseconds()
    {
        // Each of the 16 milliseconds closes 10 * 0.001 = 0.01 of what is left. A time of 0.4 ms
        // rounds to no step, so the start value 3 comes back.
        Assert.Equal(1 - MathF.Pow(0.99f, 16), TESSELMath.SpringLerp(10, 0.016f), 1e-4f);
        Assert.Equal(3, TESSELMath.SpringLerp(3, 9, 10, 0.0004f));
        Vector2 speed = new(100, 0);
        Vector2 way = TESSELMath.SpringDampen(ref speed, 100, 0.002f);
        // Each millisecond adds 0.06 of the speed to the way and then takes a tenth off the speed:
        // 6 at 100, 5.4 at 90, and 81 remains.
        Assert.Equal((6 + 5.4f, 81), (way.X, speed.X));
    }

    [Fact]
    public void The_virtual_screen_lies_in_the_middle_of_the_real_one()
    {
        Assert.Equal(new Vector2(0, 0), TESSELPosition.TouchPosToTESSELLocalPos(852, 480));
        Assert.Equal(new Vector2(-568, -320), TESSELPosition.TouchPosToTESSELLocalPos(0, 0));
        Vector2 place = new(100, -50);
        Assert.Equal(place, TESSELPosition.ConvertTESSELWorldPosToLocalPos(TESSELPosition.ConvertTESSELLocalPosToWorldPos(place)));
        try
        {
            TESSELPosition.Setup(640, 480);
            // The scale is now 2, so the corner lies at -852 / 2 and -480 / 2, and 1704 - 640 * 2
            // = 424 is left over in width.
            Assert.Equal((new Vector2(-426, -240), 424), (TESSELPosition.TouchPosToTESSELLocalPos(0, 0), TESSELPosition.CurrentBezelOffsetX));
        }
        finally
        {
            // The setup is static and would otherwise stay for the tests that follow.
            TESSELPosition.Setup(1136, 640);
        }
    }

    [Fact]
    public void Numbers_stay_in_their_ranges_and_colours_survive_the_way_there_and_back()
    {
        Assert.Equal((0, 2, 2, 1), (TESSELMath.ClampIndex(-4, 3), TESSELMath.ClampIndex(9, 3), TESSELMath.RepeatIndex(-1, 3), TESSELMath.RepeatIndex(4, 3)));
        // From 10 the short way to 300 leads down through 0, so a step of 20 ends at -10; 360 is
        // added to compare it as 350.
        Assert.Equal((-170, 350, 0.75f), (TESSELMath.WrapAngle(190), TESSELMath.RotateTowards(10, 300, 20) + 360, TESSELMath.Wrap01(-0.25f)));
        Assert.Equal((11, 'B', "FF", "00000B", "0011"), (TESSELMath.HexToDecimal('b'), TESSELMath.DecimalToHexChar(11), TESSELMath.DecimalToHex8(-1),
            TESSELMath.DecimalToHex24(11), TESSELMath.IntToBinary(3, 4)));
        Color rose = new Color32(255, 79, 154);
        Assert.Equal((rose, rose), (TESSELMath.IntToColor(TESSELMath.ColorToInt(rose)), TESSELTools.ParseColor("#" + TESSELTools.EncodeColor(rose), 1)));
    }

    [Fact]
    public void Lists_keep_their_buffer_and_their_order()
    {
        BetterList<int> list = new(4);
        for (int i = 0; i < 5; i++)
            list.Add(i);
        // The fifth item does not double the buffer to 8; it grows to 32 at once.
        Assert.Equal(32, list.Capacity);
        Assert.True(list.Remove(2));
        // An index past the end is ignored.
        list.RemoveAt(9);
        Assert.False(list.Remove(2));
        list.Insert(2, 7);
        list.Sort(static (a, b) => b - a);
        Assert.Equal([7, 4, 3, 1, 0], list.ToArray());
        list.Sort(static (a, b) => a - b);
        Assert.True(list.Remove(7));
        Assert.Equal([0, 1, 3, 4], list);
        list.Clear();
        // Clear only sets the size back: the buffer stays, and slot 2 still holds the 3.
        Assert.Equal((0, 32, 3), (list.size, list.Capacity, list[2]));
    }
}
