/*
 * Pins down the array helpers and the sorted dictionary that holds several values under a key.
 * Searches work on a part of an array, index arrays are made in order or at random, and the order
 * of equal elements is kept.
 */
namespace Lumora.Tests.Core;

public class ArrayExtensionTest
{
    [Fact]
    public void A_range_is_searched_from_both_ends()
    {
        int[] numbers = [5, 7, 5];
        // The second number is an end, not a count: 1 to 3 covers places 1 and 2, and 3 to 3 is
        // empty.
        Assert.Equal((0, 2, 2, -1), (numbers.IndexOf(0, 3, 5), numbers.LastIndexOf(0, 3, 5), numbers.IndexOf(1, 3, 5), numbers.IndexOf(3, 3, 5)));
        // Numbers are compared as by ==, so NaN is not found even where it stands, while -0.0
        // matches 0.0.
        Assert.Equal((-1, 0), (new[] { float.NaN }.IndexOf(0, 1, float.NaN), new[] { -0.0 }.IndexOf(0, 1, 0.0)));
        // The two strings are separate objects with equal text; strings are matched by reference
        // here.
        Assert.False(new[] { new string('a', 2) }.Contains(0, 1, new string('a', 2)));
        Assert.Contains("INDEXOF_INVALID_ARGS! START:-1", Assert.Throws<ArgumentException>(() => Array.Empty<int>().IndexOf(-1, 0, 5)).Message);
    }

    [Fact]
    public void Indices_are_drawn_without_repeating()
    {
        Assert.Equal([0, 1, 2, 3], ((byte)4).ToIndexArray());
        Assert.Empty((-3).ToIndexArray());
        Assert.Equal(Enumerable.Range(0, 50), 50.ToIndexArrayWithRandom().Order());
        int[] drawn = ArrayExtension.ToIndexArrayAdvanced(2, 2, 10, 15);
        // Distinct comes before the count, so a repeated index would leave fewer than 2.
        Assert.Equal(2, drawn.Distinct().Count(static index => index is >= 10 and < 15));
        Assert.Throws<ArgumentException>(() => ArrayExtension.ToIndexArrayAdvanced(1, 6, 0, 5));
    }

    [Fact]
    public void Insertion_keeps_equal_elements_in_order()
    {
        string[] words = ["b1", "a1", "b2", "a2"];
        // Only the letter is compared, so the digits reveal whether equal elements changed places.
        words.InsertionSort(static (a, b) => a[0] - b[0]);
        Assert.Equal(["a1", "a2", "b1", "b2"], words);
    }

    [Fact]
    public void Several_values_share_a_key()
    {
        MultiSortedDictionary<string, int> map = new() { { "k", 1 }, { "j", 2 }, { "k", 1 } };
        Assert.Equal([new("j", 2), new("k", 1), new("k", 1)], map);
        // Reading an unknown key gives an empty result and adds nothing, as the count of 3 shows.
        Assert.Empty(map["new"]);
        Assert.Equal(3, map.Count);
        // Removing a key takes all its values along, here both ones.
        Assert.True(map.Remove("k"));
        Assert.False(map.ContainsValue(1));
    }
}
