/*
 * Checks a number display that puts its digits on a row of sprites. The constructor adds ten digit
 * pictures to the atlas, then places, a comma and two signs under the number. The tests set a
 * value and read the sprites back: Read gives the digits as text, At the position of one place.
 */
namespace Lumora.Tests.Widgets;

public sealed class NumberTest : WidgetTest
{
    private readonly UINumber number;
    private readonly UISprite comma, plus, minus;

    public NumberTest()
    {
        // The names n0 to n9 are the prefix followed by the digit, which is how the number finds
        // its pictures.
        for (int i = 0; i < 10; i++)
            Atlas.spriteList.Add(new() { name = $"n{i}", outer = new(i * 10, 32, 10, 16) });
        number = new SceneObject("Number", Panel.Node).Add<UINumber>();
        number.NumberSpriteNamePrefix = "n";
        // Five places 12 apart, from 48 on the left down to 0.
        for (int i = 0; i < 5; i++)
            AddSprite("n0", new(48 - i * 12, 0), new(10, 16), number.Node).Object.Name = i.ToString();
        // Lies midway between the hundreds at 24 and the thousands at 12.
        comma = AddSprite("a", new(18, 0), parent: number.Node);
        plus = AddSprite("a", new(-20, 5), parent: number.Node);
        minus = AddSprite("a", new(-20, 5), parent: number.Node);
        number.Commas = [new(comma.Object)];
        number.Signs = [new(plus.Object), new(minus.Object)];
    }

    /// <summary>
    /// Only places have names that are whole numbers, so the comma and the signs drop out. The
    /// highest place comes first, and [1..] takes the "n" off the picture name.
    /// </summary>
    private string Read() => string.Concat(number.Node.Children.Where(static it => int.TryParse(it.Name, out _) && it.Object.ActiveSelf)
        .OrderByDescending(static it => int.Parse(it.Name)).Select(static it => it.Object.Get<UISprite>()!.spriteName[1..]));

    private float At(int place) => number.NumberSprites[place].transform!.LocalPosition.X;

    [Theory]
    [InlineData(0u, 0, "0")]
    [InlineData(0u, 3, "000")]
    [InlineData(42u, 4, "0042")]
    [InlineData(42u, 9, "00042")]
    [InlineData(12345u, 0, "12345")]
    [InlineData(4_000_000_000u, 0, "99999")]
    public void A_number_shows_its_digits_zeros_in_front_and_at_most_what_fits(uint value, int zeros, string text)
    {
        number.FillZero = zeros;
        number.ForceSetValue(value);
        Assert.Equal(text, Read());
        // Value itself is limited too: five places hold 99999 at most, and four billion is stored
        // as that.
        Assert.Equal(uint.Parse(text), number.Value);
    }

    [Theory]
    [InlineData(UINumber.PivotType.Left, 48, 36)]
    [InlineData(UINumber.PivotType.Center, 30, 18)]
    [InlineData(UINumber.PivotType.Right, 12, 0)]
    [InlineData(UINumber.PivotType.Fixed, 48, 36)]
    [InlineData(UINumber.PivotType.Fixed_LeftAlign, 24, 12)]
    public void A_short_number_stands_in_its_row_as_the_pivot_says(UINumber.PivotType pivot, float units, float tens)
    {
        number.Pivot = pivot;
        number.Value = 42;
        // Two digits leave three places unused, 36 units in all. Left shifts the digits by none of
        // that, Center by 18 and Right by all 36; Fixed leaves them where they are and
        // Fixed_LeftAlign shifts them by 24.
        Assert.Equal((units, tens), (At(0), At(1)));
        number.Value = 12345;
        // All places are taken, so no pivot has anything to shift.
        Assert.Equal((48, 0), (At(0), At(4)));
    }

    [Fact]
    public void Commas_part_thousands_and_the_sign_stands_before_the_first_digit()
    {
        number.Pivot = UINumber.PivotType.Fixed;
        (number.SelectedSign, number.SignPadding) = (1, 3);
        number.Value = 123;
        Assert.Equal((false, false, true), (comma.Object.ActiveSelf, plus.Object.ActiveSelf, minus.Object.ActiveSelf));
        // The highest digit is centred on 24 and 10 wide, so its edge is at 19, and the padding of
        // 3 brings the sign to 16. Its height is left alone.
        Assert.Equal(24 - 5 - 3, minus.Node.LocalPosition.X, 0.01f);
        Assert.Equal(5, minus.Node.LocalPosition.Y);
        number.Value = 1234;
        Assert.True(comma.Object.ActiveSelf);

        number.Enabled = false;
        Assert.Equal("", Read());
        number.Enabled = true;
        // The value outlasts the time switched off and is shown again without being set.
        Assert.Equal("1234", Read());
    }
}
