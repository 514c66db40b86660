using System.Globalization;
using System.Text;

namespace Ext;

/// <summary>Chance, streams and conversions of single values.</summary>
public static class SystemExtension
{
    /// <summary>Stands in date fields that are not set.</summary>
    public static readonly DateTime DateNone = DateTime.MinValue;

    private static readonly Lock RandomSafeLock = new();
    private static Random randomSafe = Engine.NewRandom();

    public static Stream ToStream(this byte[] bytes) => new MemoryStream(bytes);

    public static Stream ToStream(this string str) => new MemoryStream(Encoding.UTF8.GetBytes(str));

    public static void RandomSeed(int seed) => Engine.Random = new(seed);

    /// <summary>From <paramref name="min"/> on and below <paramref name="max"/>.</summary>
    public static int RandomRange(int min, int max) => Engine.Random.Next(min, max);

    /// <summary>From 0 on and below 1.</summary>
    public static double RandomValue => Engine.Random.NextDouble();

    public static void RandomSeedSafe(int seed)
    {
        lock (RandomSafeLock)
            randomSafe = new(seed);
    }

    /// <summary>As <see cref="RandomRange"/>, from any thread.</summary>
    public static int RandomRangeSafe(int min, int max)
    {
        lock (RandomSafeLock)
            return randomSafe.Next(min, max);
    }

    /// <summary>As <see cref="RandomValue"/>, from any thread.</summary>
    public static double RandomValueSafe
    {
        get
        {
            lock (RandomSafeLock)
                return randomSafe.NextDouble();
        }
    }

    /// <summary>Numbers, texts and truth values into each other; null stays null.</summary>
    public static T? ChangeType<T>(this object? obj)
    {
        Type target = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        return obj is null ? default : (T)Convert.ChangeType(obj, target, CultureInfo.InvariantCulture);
    }

    public static void ForEachAction<T>(this IEnumerable<T> ie, Action<T> action)
    {
        foreach (T element in ie)
            action(element);
    }
}
