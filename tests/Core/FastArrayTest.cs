/*
 * Pins down the growable arrays: how their buffer grows, when it is shared, and how ranges,
 * searches and bad indices are treated. FastValueArray holds values, FastArray references, and
 * FixedArray refuses to grow by itself. Pool and ToArray hand out the buffer itself, which may be
 * longer than Count, so the tests trim it or use arrays filled to the brim.
 */
namespace Lumora.Tests.Core;

public class FastArrayTest
{
    private static FastValueArray<int> Numbers(params int[] items) => new(items.Length, items);

    /// <summary>
    /// Copies only the elements in use, leaving out the spare room of the buffer.
    /// </summary>
    private static string[] Used(FastArray<string> array) => array.Trim(0, array.Count);

    [Fact]
    public void The_buffer_grows_from_its_count_and_is_kept()
    {
        FastValueArray<int> array = new(-5);
        // A capacity below 1 is raised to 1. Growth by adding then goes to 32 and from there to
        // 64.
        Assert.Equal(1, array.Capacity);
        array.Add(1);
        array.Add(2);
        Assert.Equal(32, array.Capacity);
        array.Resize(32);
        array.Add(3);
        Assert.Equal(64, array.Capacity);

        int[] pool = array.Pool;
        array.Clear();
        array.Resize(2);
        // Clear keeps the buffer, and a value array does not wipe it, so resizing to 2 brings the
        // old 1 and 2 back.
        Assert.Same(pool, array.ToArray());
        Assert.Equal([1, 2], array.Trim(0, 2));

        array.Resize(150);
        // A resize beyond the buffer allocates just what is asked for, with no rounding up.
        Assert.Equal((150, 150), (array.Count, array.Capacity));
    }

    [Fact]
    public void A_fixed_array_fails_instead_of_growing()
    {
        FixedArray<string> array = new(2, 2);
        Assert.Equal("ERROR: FastArray.AllocateMore() failed. capacity:2, count:2", Assert.Throws<OverflowException>(() => array.Add("x")).Message);
        Assert.Equal(2, array.Count);
        // Only an explicit Reserve makes room, here for exactly one more element.
        array.Reserve(3);
        array.Add("x");
        Assert.Throws<OverflowException>(() => array.AddAt("y", 0));
        // A count of 10 above the capacity of 4 is still honoured when the array is made, by
        // growing to 32.
        Assert.Equal((32, 10), (new FixedArray<string>(4, 10).Capacity, new FixedArray<string>(4, 10).Count));

        FastArray<string> copy = FastArray<string>.Copy(array);
        // The copy is an ordinary FastArray and grows although its source may not.
        copy.Add("y");
        Assert.Equal(4, copy.Count);
    }

    [Fact]
    public void A_plain_array_is_shared_until_the_buffer_grows()
    {
        string[] plain = ["a", "b"];
        FastArray<string> array = (FastArray<string>)plain;
        array[0] = "c";
        Assert.Equal("c", plain[0]);
        // Both places are taken, so this moves the elements to a new buffer and later writes no
        // longer reach plain.
        array.Add("d");
        array[0] = "e";
        Assert.Equal("c", plain[0]);
    }

    [Fact]
    public void Elements_are_inserted_and_removed_in_order()
    {
        FastArray<string> array = new(4, ["a", "b", "c"]);
        // Takes two elements of the source from its index 1, leaving out x.
        array.AddAtRange(["x", "y", "z"], 1, 1, 2);
        Assert.Equal(["a", "y", "z", "b", "c"], Used(array));
        array.RemoveAt(0);
        Assert.True(array.Remove("z"));
        Assert.Equal(["y", "b", "c"], Used(array));
        // Neither a negative count nor one reaching past the end throws; only a start outside the
        // array does.
        array.RemoveRange(1, -1);
        array.RemoveRange(1, 5);
        Assert.Equal(["y"], Used(array));
        array.Clear();
        array.Resize(1);
        // Unlike a value array, an array of references shows no old element after Clear and
        // Resize.
        Assert.Null(array[0]);

        Assert.Contains("start idx:6, count:1", Assert.Throws<ArgumentOutOfRangeException>(() => array.RemoveRange(6, 1)).Message);
        Assert.Throws<ArgumentOutOfRangeException>(() => array.AddAt("x", 2));
        Assert.Throws<ArgumentOutOfRangeException>(() => array.RemoveAt(1));
        Assert.Equal([null], Used(array));
    }

    [Fact]
    public void Searching_and_sorting_work_on_parts()
    {
        FastValueArray<int> array = Numbers(3, 1, 3, 2);
        // The second argument of LastIndexOf is the lowest index still searched: from 2 on there
        // is a 3, from 3 on only the 2.
        Assert.Equal((0, 2), (array.IndexOf(3), array.LastIndexOf(3, 2)));
        Assert.Equal(-1, array.LastIndexOf(3, 3));
        Assert.Equal(-1, array.IndexOf(3, 1, 1));

        array.Sort(1, 2, static (a, b) => b - a);
        Assert.Equal([3, 3, 1, 2], array.Pool);
        array.Sort(static (a, b) => a - b);
        // The comparison gives key minus element and the array must be sorted accordingly; the key
        // may be of another type.
        Assert.Equal(1, array.BinarySearch("2", static (element, key) => int.Parse(key) - element));
        // A miss is plain -1, not the complement of an insertion point as with Array.BinarySearch.
        Assert.Equal(-1, array.BinarySearch(5, static (element, key) => key - element));
        array.Reverse(0, 2);
        Assert.Equal([2, 1, 3, 3], array.Pool);
    }

    [Fact]
    public void An_enumeration_visits_what_was_there_when_it_began()
    {
        FastValueArray<int> array = Numbers(1, 2, 3);
        int sum = 0;
        foreach (int number in array)
        {
            // Adding while enumerating is allowed, but the tens are not visited, or the sum would
            // exceed 6.
            array.Add(10);
            sum += number;
        }
        Assert.Equal(6, sum);
    }
}
