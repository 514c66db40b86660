/*
 * Helpers for plain arrays and lists: searches within a range, arrays of running or drawn indices,
 * a shuffle and a stable sort. Ranges include their start and exclude their end. The searches
 * share one check of their arguments and one test of equality, by which value types compare by
 * value, NaN matches nothing, and classes compare by reference even if they override Equals. The
 * random index arrays are filled in order first and then mixed by Shuffle.
 */
namespace Ext.Collection;

/// <summary>Searches in a range, shuffles, arrays of indices.</summary>
public static class ArrayExtension
{
    /// <summary>The first index from <paramref name="startIdx"/> on and below <paramref name="endIdx"/>, or -1. Objects match only themselves.</summary>
    public static int IndexOf<T>(this T[] array, int startIdx, int endIdx, T value)
    {
        Check(array, startIdx, endIdx, value);
        // A range whose end is not above its start is no error; the loop doesn't run and the
        // answer is -1.
        for (int i = startIdx; i < endIdx; i++)
            if (IsSame(array[i], value))
                return i;
        return -1;
    }

    public static int LastIndexOf<T>(this T[] array, int startIdx, int endIdx, T value)
    {
        Check(array, startIdx, endIdx, value);
        // Begins at endIdx - 1 because the end is excluded, yet the result is still an index into
        // the whole array.
        for (int i = endIdx - 1; i >= startIdx; i--)
            if (IsSame(array[i], value))
                return i;
        return -1;
    }

    public static bool Contains<T>(this T[] array, int startIdx, int endIdx, T value) => IndexOf(array, startIdx, endIdx, value) >= 0;

    private static void Check<T>(T[] array, int startIdx, int endIdx, T value)
    {
        if (array is not null && startIdx >= 0)
            return;
        string kind = typeof(T).IsValueType ? "" : "(CLASS)", values = $"START:{startIdx}, END:{endIdx}, VALUE:{value}, TYPE:{typeof(T).Name}";
        throw array is null
            ? new ArgumentNullException(null, $"INDEXOF{kind}_ARRAY_IS_NULL! {values}")
            : new ArgumentException($"INDEXOF{kind}_INVALID_ARGS! {values}");
    }

    // Numbers compare as numbers: one that is none equals nothing.
    private static bool IsSame<T>(T a, T b) => typeof(T).IsValueType
        ? EqualityComparer<T>.Default.Equals(a, b) && b is not (float.NaN or double.NaN)
        : ReferenceEquals(a, b);

    /// <summary>0, 1, 2 and so on.</summary>
    public static T[] ToIndexArray<T>(this T count) where T : INumber<T>
    {
        // A negative count gives an empty array and a fraction is cut off: 2.7 gives two elements,
        // 0 and 1.
        T[] indices = new T[Math.Max(0, int.CreateTruncating(count))];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = T.CreateTruncating(i);
        return indices;
    }

    public static T[] ToIndexArrayWithRandom<T>(this T count) where T : INumber<T>
    {
        T[] indices = ToIndexArray(count);
        indices.Shuffle();
        return indices;
    }

    /// <summary>A random number of different indices out of a range, in random order.</summary>
    public static int[] ToIndexArrayAdvanced(int countMin, int countMax, int startIndex, int endIndex)
    {
        if (endIndex < startIndex || countMax < countMin || countMin < 0 || startIndex < 0)
            throw new ArgumentException($"GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:INVALID_ARGS:C_MIN:{countMin}, C_MAX:{countMax}, S:{startIndex}, E:{endIndex}");
        int range = endIndex - startIndex;
        // Compared with the largest count and not with the one drawn later, so that a call fails
        // or succeeds regardless of chance. From 10 to 14 there are four indices, 10 to 13; a
        // countMax of 5 throws.
        if (range < countMax)
            throw new ArgumentException(
                $"GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:CANT_GENERATE:RANDOM_RANGE:{range}, C_MIN:{countMin}, C_MAX:{countMax}, S:{startIndex}, E:{endIndex}");
        // With counts from 2 to 4 and a RandomValue of 0.3 this is 2.6, rounded to 3.
        int count = (int)Math.Round(countMin + SystemExtension.RandomValue * (countMax - countMin));
        int[] indices = [.. Enumerable.Range(startIndex, range)];
        indices.Shuffle();
        // The whole range was mixed, so its first elements are a draw without repeats.
        return indices[..count];
    }

    /// <summary>Every order has the same chance.</summary>
    public static void Shuffle<T>(this IList<T>? list)
    {
        // Goes from the end down: what lies behind i is settled and isn't touched again. A null
        // list counts as empty, and one element needs no swap.
        for (int i = (list?.Count ?? 0) - 1; i > 0; i--)
        {
            int other = SystemExtension.RandomRange(0, i + 1);
            (list![i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>Keeps the order of equal elements.</summary>
    public static void InsertionSort<T>(this IList<T> list, Comparison<T> comparison)
    {
        ArgumentNullException.ThrowIfNull(list, "ARRAY_EXTENSION:LIST_IS_NULL");
        ArgumentNullException.ThrowIfNull(comparison, "ARRAY_EXTENSION:COMPARISON_IS_NULL");
        for (int i = 1; i < list.Count; i++)
        {
            T taken = list[i];
            int at = i;
            // Moves larger elements up by one until the place for the taken one is free. Only a
            // result above 0 moves them; with >= equal elements would swap their order. A list
            // that is already sorted costs one comparison for each element after the first.
            for (; at > 0 && comparison(list[at - 1], taken) > 0; at--)
                list[at] = list[at - 1];
            list[at] = taken;
        }
    }

    /// <summary>A part of the array as a new one.</summary>
    public static T[]? Trim<T>(this T[]? array, int start, int count) => array?.AsSpan(start, count).ToArray();
}
